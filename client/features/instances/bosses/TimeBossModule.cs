/// <summary>Knows the wild bosses that are alive, and marks those of this scene on the map.</summary>
public sealed class TimeBossModule : BaseObject, IServerMessage
{
    /// <summary>
    /// The first two are the statuses HandleStatus acts on. The third is sent to listeners in place
    /// of a status when the whole list was replaced.
    /// </summary>
    const int alive = 0, gone = 1, wholeList = -1;

    readonly List<WildWorldBossInfo> listAllDatas = [];

    public static TimeBossModule Instance => ModuleManager.Instance.GetModule<TimeBossModule>()!;

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCStartActivityBossMsg>(static _ => LogCtrl.Debug(" 开启击杀boss活动 "));
        net.Register<GCPushWildWorldBossList>(HandleList);
        net.Register<GCUpdateWildWorldBossStatus>(HandleStatus);
    }

    /// <summary>
    /// Without a filter the caller gets the module's own list, which changes with later messages
    /// and must not be altered; with one he gets a new list.
    /// </summary>
    public List<WildWorldBossInfo> GetAllDatas(Predicate<WildWorldBossInfo>? filter = null) =>
        filter is null ? listAllDatas : listAllDatas.FindAll(filter);

    /// <summary>One that is listed stays as it is.</summary>
    public void AddOrRefreshData(WildWorldBossInfo? info)
    {
        if (info is null) LogCtrl.Error("AddData Is Error ");
        else if (!listAllDatas.Exists(listed => listed.Guid == info.Guid)) listAllDatas.Add(info);
    }

    public void RemoveData(WildWorldBossInfo? info)
    {
        if (info is null) LogCtrl.Error("RemoveData Is Error ");
        else if (listAllDatas.RemoveAll(listed => listed.Guid == info.Guid) == 0)
            LogCtrl.Error("Get  WildWorldBossInfo Is Error  " + info.NpcID);
    }

    /// <summary>A new scene begins without marks.</summary>
    protected override void OnLoad() => Listen(NotificationNames.CHANGE_SCENE, MarkOnMap);

    void HandleList(GCPushWildWorldBossList push)
    {
        // AddOrRefreshData skips a Guid that is already listed, so without this old entries would
        // stay, along with bosses that the new list no longer names.
        listAllDatas.Clear();
        foreach (var info in push.bossInfosList) AddOrRefreshData(info);
        Tell(wholeList);
        LogCtrl.Debug(" 推送野外世界boss列表 " + listAllDatas.Count);
    }

    void HandleStatus(GCUpdateWildWorldBossStatus push)
    {
        // A push without boss info becomes null, which both methods below log as an error and
        // otherwise ignore.
        var info = push.HasBossInfo ? push.BossInfo : null;
        if (push.Status == alive) AddOrRefreshData(info);
        else if (push.Status == gone) RemoveData(info);
        // Listeners are told even when the status is neither of the two or the list hasn't
        // changed.
        Tell(push.Status);
    }

    void Tell(int change)
    {
        // The marks are renewed before the notification goes out. MarkOnMap also handles the scene
        // change and doesn't read its argument, so null will do.
        MarkOnMap(null);
        Tell(NotificationNames.WORLD_BOSS_REFRESH, change);
    }

    void MarkOnMap(Notification? notification)
    {
        const EnumMapPointDataType kind = EnumMapPointDataType.WorldBoss;
        // Points of this kind are cleared first, because the next call adds and doesn't remove: a
        // boss that is gone would otherwise keep its mark.
        MapManager.Instance.ClearData(kind);
        MapManager.Instance.AddIfNoExistMovePath(CreateWorldBossListData(), kind);
    }

    /// <summary>
    /// Bosses of other scenes stay in the list but get no point. After a scene change the same list
    /// is filtered by the new SceneId, without asking the server.
    /// </summary>
    List<MapPathPointData> CreateWorldBossListData() => GetAllDatas(boss => boss.SceneID == SceneParamManager.Instance.SceneId)
        .ConvertAll(boss => new MapPathPointData(boss.Guid, CommonUtils.ToVector3(boss.Pos), EnumMapPointDataType.WorldBoss));
}
