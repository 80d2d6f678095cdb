/*
 * Takes the server's messages about points, the boss's health and the ranking, stores them, and
 * then posts a notification so that the windows read the new state from here. BossHp also steers
 * the display: points call up the points view only while no living boss is known. A change of
 * scene opens or closes ShrineUI and, on leaving, forgets the boss.
 */
using static NotificationNames;

/// <summary>The shrine, where identities compete for points and then fight its warden: keeps the server's counts.</summary>
public sealed class ShrineModule : BaseObject, IServerMessage
{
    const string dead = "0";

    /// <summary>
    /// The order counts: it is the order in which the entries are created, and so the order of
    /// camps with equal points in ShrineUI.
    /// </summary>
    static readonly int[] camps = [12, 11, 13];

    /// <summary>
    /// Keyed by camp. Replacing a camp's entry keeps its position.
    /// </summary>
    readonly OrderedDictionary<int, IdentiyPoint> _mapAllData = [];
    readonly List<ShrineRank> listRank = [];

    public static ShrineModule Instance => ModuleManager.Instance.GetModule<ShrineModule>()!;

    /// <summary>He is in the shrine, and its end is still to come.</summary>
    public static bool IsUnderWay => SceneParamManager.Instance is { DungeonIsOver: false } here && here.EquipType(EnumSceneType.Shrine);

    /// <summary>In the server's words; none until it has told.</summary>
    public string? BossHp { get; set; }

    public static void SendMsgCGEnterShrine()
    {
        Send(new CGEnterShrine());
        LogCtrl.Debug("Asked to enter the shrine.");
    }

    /// <summary>
    /// A new list, so sorting or changing it doesn't touch the stored order; the points in it are
    /// the same objects.
    /// </summary>
    public List<IdentiyPoint> GetAllData() => [.. _mapAllData.Values];

    /// <summary>
    /// The stored list itself, not a copy: the next ranking from the server clears and refills it,
    /// so callers should only read it.
    /// </summary>
    public List<ShrineRank> GetAllRanks() => listRank;

    /// <summary>
    /// False while nothing is known, because null isn't "0".
    /// </summary>
    public bool BossIsDead() => BossHp == dead;

    public void RefreshMapData(IdentiyPoint point) => _mapAllData[point.Type] = point;

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCEnterShrine>(HandleGCEnterShrine);
        net.Register<GCUpdatePoint>(HandleGCUpdatePoint);
        net.Register<GCPushPointList>(HandleGCPushPointList);
        net.Register<GCShrineBossHp>(HandleGCShrineBossHp);
        net.Register<GCPushShrineRank>(HandleGCPushShrineRank);
    }

    protected override void OnLoad()
    {
        // Gives each camp an entry before the server has sent any, so that the view has all its
        // rows from the start.
        foreach (int camp in camps) RefreshMapData(new() { Type = camp });
        Listen(CHANGE_SCENE, EventChangeScene);
    }

    void EventChangeScene(Notification notification)
    {
        // Without a scene prototype nothing is opened, closed or forgotten.
        if (SceneParamManager.Instance.CurrentPrototype is not { } scene) return;
        if (scene.SceneType == EnumSceneType.Shrine) Screens.OpenUI(EnumUIType.Panel_ShrineUI);
        else
        {
            BossHp = null;      // or the next visit would begin with this one's boss
            Screens.CloseUI(EnumUIType.Panel_ShrineUI);
        }
    }

    static void HandleGCEnterShrine(GCEnterShrine reply) => LogCtrl.Debug("The shrine has answered.");

    void HandleGCUpdatePoint(GCUpdatePoint update)
    {
        // An update may come without a point; then nothing is stored or posted.
        if (update.HasIdentiyPoint) TakePoints([update.IdentiyPoint]);
    }

    void HandleGCPushPointList(GCPushPointList push) => TakePoints(push.pointsList);

    void TakePoints(IEnumerable<IdentiyPoint> points)
    {
        foreach (var point in points) RefreshMapData(point);
        // While a boss lives, the points are stored but not announced, or each update would switch
        // the screen from the boss back to the points.
        if (BossHp is null or "" or dead) Post(SHRINE_REFRESH_POINT, ShrineUI.PointsView);
    }

    void HandleGCShrineBossHp(GCShrineBossHp push)
    {
        // Stored before the posts, since ShrineUI reads the health from here when it is notified.
        BossHp = push.Hp;
        Post(SHRINE_REFRESH_POINT, ShrineUI.BossView);
        if (BossIsDead()) Post(DUNGEON_OVER);
    }

    void HandleGCPushShrineRank(GCPushShrineRank push)
    {
        // Each push replaces the whole ranking, so the old entries go first.
        listRank.Clear();
        listRank.AddRange(push.shrineRankList);
        Post(SHRINE_REFRESH_RANK);
    }
}
