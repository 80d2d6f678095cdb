/// <summary>What the server tells of the bosses.</summary>
public sealed partial class BossHomeModule
{
    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCLoginPushBossHome>(handleGCLoginPushBossHome);
        net.Register<GCUpdateBossHome>(handleGCUpdateBossHome);
        net.Register<GCStarBoss>(handleGCStarBoss);
        net.Register<GCExchangeNumResult>(handleGCExchangeNumResult);
        net.Register<GCEnterBossHomeResult>(NothingToShow);
        net.Register<GCBossFreshTime>(handleGCBossFreshTime);
        net.Register<GCPushHurtRank>(handleGCPushHurtRank);
        net.Register<GCLeaveBossHomeResult>(NothingToShow);
        net.Register<GCBossHomeSceneTime>(handleGCBossHomeSceneTime);
    }

    /// <summary>The next scene, or a tip, says it.</summary>
    static void NothingToShow(PacketDistributed result) { }

    static void handleGCPushHurtRank(GCPushHurtRank push)
    {
        if (Screens.GetUI<BossHomeRankUI>(EnumUIType.BossHomeRankUI) is { } open) open.RefreshUI(push);
        else Screens.OpenUI(EnumUIType.BossHomeRankUI, [push]);
    }

    static void handleGCBossHomeSceneTime(GCBossHomeSceneTime push) =>
        Post(NotificationNames.DUNGEON_RESET_TIME, push.LimitTime - Now);

    void handleGCLoginPushBossHome(GCLoginPushBossHome push)
    {
        serverData.Clear();
        foreach (var record in push.bossHomeList) serverData[record.TmplateId] = record;
        (isCheck, WatchBOSSId) = (true, push.StarBoss);
        TellChange(NotificationNames.BOSS_HOME_EXCHANGE_ITEM);
    }

    /// <summary>All bosses of a type share their entries.</summary>
    void handleGCUpdateBossHome(GCUpdateBossHome push)
    {
        var record = serverData[push.BossHome.TmplateId] = push.BossHome;
        int? type = BossHomePrototype.Of(record.TmplateId)?.BOSSType;
        foreach (var row in Rows.Where(row => row.BOSSType == type)) GetBossHome(row.PrototypeId)?.Num = record.Num;
        TellChange(NotificationNames.BOSS_HOME_RED_POINT);
    }

    void handleGCStarBoss(GCStarBoss result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        WatchBOSSId = result.TemplateId;
        Post(NotificationNames.BOSS_HOME_REFRESH_WATCH);
    }

    void handleGCExchangeNumResult(GCExchangeNumResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        GetBossHome(result.TemplateId)?.Num = result.Num;
        TellChange(NotificationNames.BOSS_HOME_EXCHANGE_ITEM);
    }

    void handleGCBossFreshTime(GCBossFreshTime push)
    {
        if (GetBossHome(push.TemplateId) is { } record)
        {
            record.BeginTime = push.FreshTime;
            if (push.Status == killed) record.KillStatus = killed;
        }
        Post(NotificationNames.BOSS_HOME_REFRESH_TIME, push.TemplateId);
        TellChange(NotificationNames.BOSS_HOME_EXCHANGE_ITEM);
        if (BossHomePrototype.Of(push.TemplateId) is not { ActivityId: not 0 } row) return;
        ActivityManager.Instance.UpdateWillOpenState(
            new() { ActId = row.ActivityId, StartTime = push.FreshTime, EndTime = push.FreshTime + row.SceneTime, GmState = 0 });
        ActivityManager.TellOpenState();
    }
}
