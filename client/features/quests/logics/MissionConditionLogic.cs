/// <summary>A quest that finishes by itself as soon as something is true of the player.</summary>
public abstract class MissionConditionLogic : MissionBaseLogic
{
    public override void OnInit(MissionInfo quest) => Refresh(quest);

    public override void OnStart(MissionInfo quest)
    {
        if (quest.ServerStatus == MissionStatusType.NotComplete && !IsMet(quest)) ShowTheWay(quest);
        else Refresh(quest);
    }

    public override void Refresh(MissionInfo quest)
    {
        if (quest.ServerStatus == MissionStatusType.Complete) quest.SendServer_DeliverMission();
        else if (quest.ServerStatus == MissionStatusType.NotComplete && IsMet(quest)) quest.SendServer_MissionComplete();
    }

    protected abstract bool IsMet(MissionInfo quest);

    protected abstract void ShowTheWay(MissionInfo quest);
}

/// <summary>Reach a level.</summary>
public sealed class MissionLogic_Level : MissionConditionLogic
{
    public override EnumMissionLogicType GetEmunMissionType() => EnumMissionLogicType.Level;

    protected override bool IsMet(MissionInfo quest) => quest.table_Mission.Numbers() is [var level] && EntityManager.User?.level >= level;

    protected override void ShowTheWay(MissionInfo quest)
    {
        if (quest.table_Mission.Numbers() is not [var level]) return;
        Screens.OpenMutexUI(EnumUIType.ActivityPanel);
        MessageTipsManager.ShowMessage(LangStringDefine.Mission_Level, level);
        Missions.StopAllMissionLogic(isPause: false);
    }
}

/// <summary>Take up a qigong.</summary>
public sealed class MissionLogic_QiGong : MissionConditionLogic
{
    const string qigongPage = "1";

    public override EnumMissionLogicType GetEmunMissionType() => EnumMissionLogicType.QiGong;

    protected override bool IsMet(MissionInfo quest) => UserSkillManager.Instance.ProfessionType != EnumProfession.None;

    protected override void ShowTheWay(MissionInfo quest) =>
        Screens.OpenMutexUI(EnumUIType.Panel_SkillLearnUI, [qigongPage]);
}

/// <summary>Choose an identity.</summary>
public sealed class MissionLogic_Identity : MissionConditionLogic
{
    public override EnumMissionLogicType GetEmunMissionType() => EnumMissionLogicType.Identity;

    protected override bool IsMet(MissionInfo quest) => IdentityManager.Instance.HasIdentity;

    protected override void ShowTheWay(MissionInfo quest) => Screens.OpenMutexUI(true, EnumUIType.GetIdentityPanel);
}
