using static NotificationNames;

/// <summary>The player's side in the caravan trade, with its level and skills, as the server says.</summary>
public sealed partial class IdentityManager : Singleton<IdentityManager>
{
    int _maxProfigSpace = -1;

    public EnumIdentityType identityCamp { get; private set; }

    /// <summary>The row of his level.</summary>
    public int identityId { get; private set; }

    public int identityLevel => LevelRow?.level ?? 0;

    /// <summary>Within the level.</summary>
    public int curExp { get; private set; }

    /// <summary>What his cart takes.</summary>
    public int capacity { get; private set; }

    public int ProfitSpace { get; private set; }

    /// <summary>The most that he may rob.</summary>
    public int MaxProfigSpace => _maxProfigSpace + SystemPrototype.GetIntConfig(EnumSystemIntParam.RunBusinessRobProfigSpace);

    /// <summary>In the order in which he learnt them.</summary>
    public List<int> skillIdList { get; } = [];

    public bool HasIdentity => identityCamp != EnumIdentityType.None;

    public IdentityLevelGrowPrototype? LevelRow => IdentityLevelGrowPrototype.Of(identityId);

    /// <summary>His identity's screen, or the choice while he has none.</summary>
    public EnumUIType Screen => HasIdentity ? EnumUIType.IdentityPanel : EnumUIType.GetIdentityPanel;

    /// <summary>For a player who needs one for what he wants, and has none.</summary>
    public static void AskToChoose()
    {
        MessageTipsManager.ShowMessage(LangStringDefine.ShrineNeedsIdentity);
        Screens.OpenMutexUI(true, EnumUIType.GetIdentityPanel);
    }

    public override void On_Init()
    {
        Listen(USER_BUILD_END, UserBuildEnd);
        Listen(SYSTEM_OPEN_FUNCTION, SystemOpen);
        Listen(IDENTITY_RERFESH_EXP_LEVEL, _ => CheckRedPoint());
        MainUIRedPointListioner.AddRedPointState(EnumSystemOpen.IdentityButton, true);
    }

    public override void On_Destroy()
    {
        identityCamp = EnumIdentityType.None;
        identityId = curExp = capacity = ProfitSpace = 0;
        skillIdList.Clear();
        ClearEquip();
    }

    /// <summary>Takes the place of all that was known.</summary>
    public void Initialization(GCLoginPushIdentity push)
    {
        identityCamp = (EnumIdentityType)push.Type;
        SetIdentityId(push.IdentityId, push.Exp, push.Capacity, push.ProfitSpace);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.IdentityButton, !HasIdentity);
        skillIdList.Clear();
        AddSkill(push.skillIdsList);
        SetEquip(push.HasIdentityEquip ? push.IdentityEquip.EquipId : 0, push.HasIdentityEquip ? push.IdentityEquip.identityAttrsList : []);
        MessageController.Instance.SendNotification(IDENTITY_CHANGE_IDENTITY);
    }

    public void SetIdentityId(int id, int exp, int cap, int profitSpace)
    {
        (identityId, curExp) = (id, exp);
        SetCapacity(cap, profitSpace);
    }

    public void SetCurExp(int exp) => curExp = exp;

    public void SetCapacity(int cap, int profitSpace) => (capacity, ProfitSpace) = (cap, profitSpace);

    public void SetRobMaxProfigSpace(int value) => _maxProfigSpace = value;

    public void AddSkill(IEnumerable<int> skillIds)
    {
        foreach (int id in skillIds)
            if (id >= 1 && !isLearnSkill(id)) skillIdList.Add(id);
    }

    public bool isLearnSkill(int skillId) => skillIdList.Contains(skillId);

    void SystemOpen(Notification notification)
    {
        if (!HasIdentity && SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.IdentityButton))
            MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.IdentityButton, true);
    }

    void UserBuildEnd(Notification notification) =>
        _maxProfigSpace = EntityManager.User?.GetIntAttribute((int)EnumAttributeType.LimtCapture) ?? 0;
}
