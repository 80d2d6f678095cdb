/// <summary>What the group teaches, and what the player has learnt of it.</summary>
public sealed partial class WarGroupManager
{
    const int sysInitSkillId = 2059;

    /// <summary>
    /// The starting row of each slot, from a comma-separated system parameter. Ids without a row
    /// are dropped. This list settles which slots GetShowSkillList returns.
    /// </summary>
    static readonly FromTables<WarGroupSkillPrototype[]> initSkillList = new(() =>
    [
        .. XmlUtil.ParseString<int>(SystemPrototype.GetStringParam(sysInitSkillId), XmlUtil.Commas)
            .Select(WarGroupSkillPrototype.Of).OfType<WarGroupSkillPrototype>(),
    ]);

    /// <summary>The group's, not spent yet.</summary>
    public int skillPoint { get; private set; }

    public List<MemberSkillData> userSkillList { get; } = [];

    /// <summary>By slot: the highest level that members may learn.</summary>
    public Dictionary<int, WarGroupSkillPrototype> skillSetList { get; } = [];

    /// <summary>
    /// An id stands for one level of a skill, so this finds nothing for a level that the player has
    /// already left.
    /// </summary>
    public MemberSkillData? GetSkillDataById(int skillId) => userSkillList.Find(skill => skill.SkillId == skillId);

    /// <summary>
    /// Null when the group has no row for the slot. CanRaise leans on this: a comparison with a
    /// missing level is false, so the skill can't be raised.
    /// </summary>
    public WarGroupSkillPrototype? GetWargroupSkillByPos(int pos) => skillSetList.GetValueOrDefault(pos);

    /// <summary>The player's row of each slot; those that the group teaches come first.</summary>
    public List<WarGroupSkillPrototype> GetShowSkillList()
    {
        // Ids without a row give null here, which is why the search below uses row?.pos.
        var learnt = userSkillList.Select(skill => WarGroupSkillPrototype.Of(skill.SkillId)).ToList();
        // Takes for each starting slot the player's last matching row, or the starting row if he
        // has none. Slots taught at level 1 or more come first, then those at level 0, then those
        // without a row, each by slot number. If slot 1 has no row, slot 2 is at level 3 and slot
        // 3 at level 0, the order is 2, 3, 1.
        return
        [
            .. initSkillList.Value.Select(first => learnt.FindLast(row => row?.pos == first.pos) ?? first)
                .OrderBy(row => GetWargroupSkillByPos(row.pos) switch { null => 2, { skillLevel: < 1 } => 1, _ => 0 })
                .ThenBy(row => row.pos),
        ];
    }

    /// <summary>The group teaches more of it, and he may take a lesson and can pay for it.</summary>
    public bool CanRaise(WarGroupSkillPrototype row) =>
        row.skillLevel < GetWargroupSkillByPos(row.pos)?.skillLevel
        && EntityManager.User?.level >= row.roleLevel && contributeAll >= row.needHistory
        && (row.HasCostItem || WarGroupSkillPrototype.costMenggong.IsEnough(1) && WarGroupSkillPrototype.costMoney.IsEnough(1));

    public void CheckSkillRedPoint()
    {
        if (uid > 0) CheckWealRedPoint();
        MainUIRedPointListioner.UpdateRedPointState(
            EnumSystemOpen.Skill_wargroup, skillSetList.Count > 0 && GetShowSkillList().Exists(CanRaise));
    }

    /// <summary>
    /// Overwrites slot by slot and clears nothing: slots that aren't in the list keep their row,
    /// and of two ids for one slot the later wins.
    /// </summary>
    public void UpdateSkillSetList(IEnumerable<int> setList)
    {
        foreach (int id in setList)
            if (WarGroupSkillPrototype.Of(id) is { } row) skillSetList[row.pos] = row;
    }

    public void AllowcationSkillPoint(GCAllocationSkillPointResult res)
    {
        // The server's total replaces the old one; no cost is subtracted here.
        skillPoint = res.SkillPoint;
        foreach (var raised in res.resultDataList)
        {
            if (WarGroupSkillPrototype.Of(raised.NewSkillId) is not { } row) continue;
            skillSetList[row.pos] = row;
            MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_SETTINGSKILL_SETSUCCESS, row.Name, row.skillLevel);
        }
        // Runs after the loop because the red mark depends on the levels just raised.
        CheckSkillRedPoint();
    }

    public void LearnSkillResult(GCLevelUpSkillResult msg)
    {
        // Has to be read before the old entry is removed. It is 0 if the player had no entry.
        int before = GetSkillDataById(msg.OldSkillId)?.NowExp ?? 0;
        userSkillList.RemoveAll(skill => skill.SkillId == msg.OldSkillId);
        userSkillList.Add(new() { SkillId = msg.NewSkillId, NowExp = msg.NowExp });
        if (WarGroupSkillPrototype.Of(msg.NewSkillId) is not { } row) return;
        // The same id means that only experience was gained: from 30 to 45 the message says 15.
        // Another id means another level, and the message names that level instead.
        if (msg.NewSkillId == msg.OldSkillId)
            MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_LEARN_SKILL_ADDEXP, row.Name, msg.NowExp - before);
        else MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_LEARN_SKILL_LEVELUP, row.Name, row.skillLevel);
    }
}
