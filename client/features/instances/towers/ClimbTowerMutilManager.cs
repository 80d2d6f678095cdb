/// <summary>The progress in the tower that teams climb.</summary>
public sealed class ClimbTowerMutilManager() : TowerManager<ClimbTowerMutilManager>(EnumUIType.Panel_ClimbTowerMutilUI,
    LangStringDefine.TeamTower_TooWeak, LangStringDefine.TeamTower_Exit_Tips, ClimbTowerModule.SendMsgCGTeamTowerExitMsg)
{
    const int fewestMembers = 1405;     // a setting

    public static bool HasTooFewMembers => TeamModule.Instance.TeamMemberCount < SystemPrototype.GetIntParam(fewestMembers);

    public override int Power => TeamModule.Instance.GetTeamFight();

    public static List<TeamTowerPrototype> GetAllDatas() => TeamTowerPrototype.All;

    public override TeamTowerPrototype? Floor(int id) => TeamTowerPrototype.Of(id);

    /// <summary>The floor after the highest that he has passed, or the top one. Those above are locked.</summary>
    public override int GetShowClimpId() => Floor(PassMaxId) switch
    {
        null => GetAllDatas().FirstOrDefault()?.PrototypeId ?? 0,
        { NextId: 0 } => PassMaxId,
        _ => PassMaxId + 1,
    };
}
