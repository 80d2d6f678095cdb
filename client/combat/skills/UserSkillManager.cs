/// <summary>The player's skills: which he has, where they lie on the bar, and which blow of his chain comes next.</summary>
public sealed partial class UserSkillManager : Singleton<UserSkillManager>
{
    const int normalAttackPosition = 0;

    readonly FromTables<int[]> openLevels = new(static () =>
        XmlUtil.ParseString<int>(SystemPrototype.GetStringParam(SystemPrototype.SkillPosOpenLevel), XmlUtil.Commas));

    int firstNormalSkillId;

    // Milliseconds: how long the chain has waited for its next blow, and how long it will; 0 while none is due.
    int curSkillInvalidTime, skillInvalidTime;

    /// <summary>By skill id.</summary>
    public Dictionary<int, Skill> SkillDict { get; } = [];

    /// <summary>Skill ids by slot of the bar, from 0.</summary>
    public SortedDictionary<int, int> SkillPosDict { get; } = [];

    public int CurNormalSkillId { get; private set; }

    /// <summary>The first slot of the page that the bar shows.</summary>
    public int SkillStartIndex { get; private set; }

    /// <summary>The player's qigong.</summary>
    public EnumProfession ProfessionType { get; private set; }

    /// <summary>What the player has picked to put on the bar.</summary>
    public int SettingSkillId { get; set; }

    public UserEntity? User => EntityManager.User;

    static UserDungeonGuideManager Loans => UserDungeonGuideManager.Instance;

    /// <summary>The list comes again after a cut line or a new qigong; cooldowns run on then, as they do on the server.</summary>
    public void InitSkillList(IReadOnlyList<SkillInfo>? skillInfos)
    {
        SkillPosDict.Clear();
        foreach (int gone in SkillDict.Keys.Except(skillInfos?.Select(static info => info.SkillId) ?? []).ToArray()) SkillDict.Remove(gone);
        if (skillInfos is not { Count: > 0 }) return;
        foreach (var info in skillInfos) AddSkill(info);
        CheckRedPoint();
    }

    /// <summary>Adds a skill, or moves one that is there. Skill 0 empties its slot.</summary>
    public void AddSkill(SkillInfo? skillInfo)
    {
        if (skillInfo is null)
        {
            LogCtrl.Error("服务器下发的技能信息是空数据");
            return;
        }
        (int id, int position) = (skillInfo.SkillId, skillInfo.Postion);
        if (position == normalAttackPosition)
        {
            firstNormalSkillId = id;
            SetNextNormalSkillId();
        }
        else if (position > 0) SkillPosDict[position - 1] = id;
        if (id < 1) return;

        if (!SkillDict.TryGetValue(id, out var skill))
        {
            SkillDict[id] = skill = new();
            skill.Initialization(id);
        }
        skill.pos = position;
    }

    /// <summary>A skill has become its next level.</summary>
    public void LearnSkill(int oldId, int newId)
    {
        if (SlotOf(oldId) is { } slot) SkillPosDict[slot] = newId;
        if (!SkillDict.Remove(oldId, out var skill)) return;
        skill.LevelUp(newId);
        SkillDict[newId] = skill;
    }

    /// <summary>Also for his figure, whose effects follow it: his own record doesn't come again after a cut line.</summary>
    public void SetProfession(int profession)
    {
        ProfessionType = (EnumProfession)profession;
        User?.qigongType = profession;
    }

    public void SetSkillStartIndex(int index) => SkillStartIndex = index;

    /// <summary>In the first battle only the normal attack is his own.</summary>
    public Skill? GetSkillByID(int skillId)
    {
        var own = SkillDict.GetValueOrDefault(skillId);
        return Loans.IsInGuideDungeon() && own?.SkillLogicConfig is not { isNormal: true } ? Loans.GetSkillById(skillId) : own;
    }

    /// <summary>0 for an empty slot.</summary>
    public int GetSkillIdByPosIndex(int posIndex) =>
        Loans.IsInGuideDungeon() ? Loans.GetSkillIdByIndex(posIndex) : SkillPosDict.GetValueOrDefault(posIndex);

    public bool IsEquipSkill(int skillId) => SlotOf(skillId) is not null;

    /// <summary>A slot that the table doesn't list never opens.</summary>
    public int GetSkillOpenLevelByPosIndex(int index) => (uint)index < openLevels.Value.Length ? openLevels.Value[index] : int.MaxValue;

    public bool IsInCommonCD() => User?.GetCommonInstance()?.IsCD() ?? true;

    public void StartCD(int skillId) => GetSkillByID(skillId)?.StartCD();

    /// <summary>Puts a skill into a slot; the slot that it comes from gets what lay there.</summary>
    public void ReplaceSkillByIndex(int index, int skillId)
    {
        if (SlotOf(skillId) is { } from) SkillPosDict[from] = GetSkillIdByPosIndex(index);
        SkillPosDict[index] = skillId;
    }

    public void ReloadConfig()
    {
        foreach (var skill in SkillDict.Values) skill.ReloadConfig();
    }

    /// <summary>Goes on to the chain's next blow, or to its first after the last.</summary>
    public void SetNextNormalSkillId()
    {
        var row = SkillLogicPrototype.Of(CurNormalSkillId);
        if (row is not { nextSkill: > 0 }) CurNormalSkillId = firstNormalSkillId;
        else (CurNormalSkillId, skillInvalidTime, curSkillInvalidTime) = (row.nextSkill, row.nextSkillInvalidTime, 0);
        if (row is not null) MessageController.Instance.SendNotification(NotificationNames.REFRESH_NORMAL_SKILL_ICON);
    }

    /// <summary>A chain that isn't carried on in time begins anew.</summary>
    public override void On_Update(float deltaTime)
    {
        if (skillInvalidTime < 1) return;
        if (curSkillInvalidTime >= skillInvalidTime)
        {
            (CurNormalSkillId, curSkillInvalidTime, skillInvalidTime) = (firstNormalSkillId, 0, 0);
            MessageController.Instance.SendNotification(NotificationNames.REFRESH_NORMAL_SKILL_ICON);
        }
        curSkillInvalidTime += (int)(deltaTime * 1000);
    }

    /// <summary>None for a skill that isn't on the bar.</summary>
    public int? SlotOf(int skillId)
    {
        foreach (var (slot, id) in SkillPosDict)
            if (id == skillId && id > 0) return slot;
        return null;
    }
}
