using Engine.UI;

public sealed partial class PlayerModule
{
    const int stuck = 2;

    /// <summary>Asks the server to move a player who can't get away by himself.</summary>
    public static void SendStuck() => Send(new CGRebornThere { Type = stuck });

    public static void SendReborn(ReviveManager.EnumReviveType type) => Send(new CGRebornThere { Type = (int)type });

    static void HandlePushObjDie(GCPushObjDie message)
    {
        bool told = message.IsTips == 1;
        LogCtrl.Debug("{0} killed {1}", message.KillerID, string.Join(", ", message.objectIdsList));
        foreach (long id in message.objectIdsList)
        {
            if (id == TargetManager.Instance.curTargetId) Kw.Follow.FollowDirector.Instance.RemoveCommand(Kw.Follow.EnumCommondType.Attack);
            if (EntityManager.Instance.GetEntity<BaseEntity>(id) is not { } entity) continue;
            if (entity.EntityBid == EnumBID.Monster && LimitDungeonManager.IsInside) EndTrial();
            if (told && EntityManager.IsUser(id)) TellKiller(message);
            ReviveManager.Instance.canOpenUI = told;
            entity.OnDeath(message.KillerID);
        }
    }

    static void EndTrial()
    {
        Post(NotificationNames.DUNGEON_OVER);
        if (SceneParamManager.Instance.EquipType(EnumSceneType.SingleLimitDungeon)) Post(NotificationNames.KILL_BOSS_SUCCESS);
    }

    static void TellKiller(GCPushObjDie message)
    {
        const int byMonster = 1;
        var monster = message.KillerType == byMonster ? NPCPrototype.Of(message.MonsterID) : null;
        string name = monster?.Name ?? message.KillerName;
        ReviveManager.Instance.SetKillName(name);
        MessageTipsManager.ShowMessage(LangStringDefine.KillTips, Markup.Literal(name));
    }

    static void HandlePushObjReborn(GCPushReborn message)
    {
        foreach (long id in message.objectIdsList) EntityManager.Instance.GetEntity<BaseEntity>(id)?.OnReborn(message.Type);
    }

    static void HandleRebornResult(GCRebornThereResult message)
    {
        if (message.Result != Success) return;
        if (message.Type == (int)ReviveManager.EnumReviveType.LocalRevive) CountRevivals(message.FreeCount, message.RebornCount);
        ReviveManager.Instance.CloseReviveUI();
        UserActionListener.ListenRevive();
    }

    static void HandlePlayerCount(GCPushPlayerCountMsg message) => CountRevivals(message.FreeCount, message.RebornCount);

    static void CountRevivals(int free, int paid)
    {
        ReviveManager.Instance.SetUseFreeCount(free);
        ReviveManager.Instance.SetReviveTime(paid);
        Screens.GetUI<ReviveUI>(EnumUIType.ReviveUI)?.RefreshCostItem();        // a new day has begun while he lies there
    }
}
