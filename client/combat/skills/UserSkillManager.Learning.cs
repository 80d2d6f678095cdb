/// <summary>What the player can learn, and the mental methods that he has.</summary>
public sealed partial class UserSkillManager
{
    /// <summary>By position.</summary>
    readonly Dictionary<int, XinFaPrototype> xinFaDict = [];

    public IEnumerable<Lesson> ProfessionLessons =>
        SkillLesson.Of(GetOrderLearnSkillsByProfession((EnumProfession)(User?.profession ?? 0)));

    public IEnumerable<Lesson> QigongLessons => SkillLesson.Of(GetOrderLearnSkillsByProfession(ProfessionType));

    public IEnumerable<Lesson> XinFaLessons => sortXinFaByPos(GetXinFaDict()).Select(static row => new XinFaLesson(row));

    /// <summary>Whether there is a next level, and the player has all that it takes.</summary>
    public bool CanLearnSkill(SkillLearnPrototype? row) =>
        row is { nextLevel: > 0 } && User is { } user && user.level >= row.needRoleLevel && user.SkillExp >= row.costExp
        && row.costMoney.IsEnough(1) && row.costItem.IsCostEnough(showTip: false);

    public bool canLearnSkills(IEnumerable<SkillLearnPrototype?>? rows) => rows?.Any(CanLearnSkill) ?? false;

    /// <summary>A row for each position: the level that the player has, else the first. None for a profession without skills.</summary>
    public List<SkillLearnPrototype>? GetOrderLearnSkillsByProfession(EnumProfession professionType)
    {
        var byPosition = new SortedDictionary<int, SkillLearnPrototype>();
        foreach (var skill in SkillDict.Values)
        {
            if (skill.IsNormal || skill.SkillLearnConfig is not { pos: >= 0 } row || row.profession != (int)professionType) continue;
            if (byPosition.TryGetValue(row.pos, out var other))
                LogCtrl.Error("学技能出错误，有同一个pos key值的技能 {0} {1}", other.PrototypeId, row.PrototypeId);
            if (other is null || other.PrototypeId < row.PrototypeId) byPosition[row.pos] = row;
        }
        var all = CharacterHelp.Instance.GetLearnSkillsByProfession((int)professionType);
        if (all.Count == 0) return null;
        foreach (var row in all)
            if (row.pos > 0) byPosition.TryAdd(row.pos, row);
        return [.. byPosition.Values];
    }

    /// <summary>The learnt skills that may lie on the bar.</summary>
    public List<SkillLearnPrototype> GetSettingSkillList() =>
    [
        .. SkillDict.Values
            .Where(static skill => skill.SkillLogicConfig is
                { isNormal: false, isQigongNormal: false, type: not (ESkillType.None or ESkillType.Passive) })
            .Select(static skill => skill.SkillLearnConfig).OfType<SkillLearnPrototype>().OrderBy(static row => row.pos),
    ];

    /// <summary>Only lights the points; the skill screen puts them out.</summary>
    public void CheckRedPoint()
    {
        if (User is not { } user) return;
        Light(user.profession, EnumSystemOpen.Skill_skill);
        if (user.qigongType > 0) Light(user.qigongType, EnumSystemOpen.Skill_qigong);
        WarGroupManager.Instance.CheckSkillRedPoint();

        void Light(int profession, EnumSystemOpen point)
        {
            if (canLearnSkills(GetOrderLearnSkillsByProfession((EnumProfession)profession)))
                MainUIRedPointListioner.UpdateRedPointState(point, true);
        }
    }

    /// <summary>By position; where nothing is learnt, the row of level 0.</summary>
    public Dictionary<int, XinFaPrototype> GetXinFaDict()
    {
        foreach (var row in XinFaPrototype.All)
            if (row.Level == 0) xinFaDict.TryAdd(row.Pos, row);
        return xinFaDict;
    }

    public void RefreshXinFaDict(IReadOnlyList<MentalInfo>? infoList)
    {
        if (infoList is null) LogCtrl.Error("RefreshXinFaDict: infoList is null.");
        foreach (var info in infoList ?? [])
        {
            if (XinFaPrototype.Of(info.Sid) is not { } row) continue;
            if (xinFaDict.TryGetValue(row.Pos, out var known) && known.Level >= row.Level)
                LogCtrl.Debug("Method {0} didn't rise", info.Sid);
            else xinFaDict[row.Pos] = row;
        }
    }

    public void LearnXinFa(int oldId, int newId)
    {
        if (oldId >= newId) return;
        var old = XinFaPrototype.Of(oldId);
        if (XinFaPrototype.Of(newId) is { } row && row.Pos == old?.Pos) xinFaDict[row.Pos] = row;
        else LogCtrl.Error("return");
    }

    /// <summary>Whether there is a next level, and the player has all that it takes.</summary>
    public bool CanLearnXinFa(XinFaPrototype? row) =>
        row is { NextLevelId: > 0 } && User is { } user && user.level >= row.NeedRoleLevel && user.SkillExp >= row.CostExp
        && (row.CostItem?.IsCostEnough(showTip: false) ?? true);

    static IEnumerable<XinFaPrototype> sortXinFaByPos(Dictionary<int, XinFaPrototype> slots) => slots.Values.OrderBy(static row => row.Pos);
}
