/*
 * Fills the world page with a MapWorldItem for each row and shows the hints about signing up for a
 * fortress. OnStart reads the view from the MapUI above before it registers the handlers, because
 * the choice of rows, the items and the top tip depend on it. From then on notifications drive the
 * page: one rebuilds the list, one sets the sign-up text, and the tick of each second checks the
 * countdown.
 */
using Engine.UI;

/// <summary>The map's page with all places of the world; in the fortress view only those that have a fortress.</summary>
public sealed class MapWorldUI : Component
{
    [Child("picture")] readonly Picture picture = null!;
    [Child("objectNode")] readonly Node objectNode = null!;
    [Child("tips")] readonly Node tips = null!;
    [Child("tips/content")] readonly Label signedUp = null!;
    [Child("topTips")] readonly Node topTips = null!;
    [Child("topTips/content")] readonly Label timeLeft = null!;

    readonly List<MapWorldItem> _listItems = [];
    EnumMapViewType _viewType;

    protected override void OnStart()
    {
        // Without a MapUI above it, the page acts as the plain world map.
        _viewType = Node.GetAbove<MapUI>()?.MapViewType ?? EnumMapViewType.None;
        Utilities.SetItemIcon(picture, "world_map", makePix: false);
        this.Listen(NotificationNames.MAP_REFRESH_WORLD_TIPS, refreshTips);
        this.Follow(refreshMap, NotificationNames.MAP_REFRESH_WORLD);
        this.Follow(showFortTopTips, NotificationNames.GAMETIMECOUNT_ONESECOND);
        FortressModule.SendGetFortMaster();
    }

    /// <summary>Signing up may begin while the map is open.</summary>
    void showFortTopTips()
    {
        // An end of 0 means that no sign-up is running; it fails the comparison below, which hides
        // the tip.
        long end = ActivityPrototype.Of(EnumActivityType.Fortress) is { } signing && signing.IsUnderWay() ? signing.GetEndTime() : 0;
        topTips.Active = _viewType == EnumMapViewType.Fortress && end > TimeManager.GetTimeStamp();
        if (!topTips.Active) return;
        Countdown.Begin(timeLeft, end, left =>
            Lang.SignUpEndsIn.With(TimeManager.Instance.GetTimeFormat(left)),
            ended: () => topTips.Active = false);
    }

    void refreshMap()
    {
        // Outside the fortress view the first test lets each row pass; inside it a row with fortId
        // 0 is left out.
        var rows = WorldMapPrototype.All.FindAll(row => _viewType != EnumMapViewType.Fortress || row.fortId > 0);
        Utilities.SetListData(_listItems, rows, EventGetItem, EventSetTimeContent);
    }

    MapWorldItem? EventGetItem() => UIUtility.LoadAndInstance<MapWorldItem>(objectNode, nameof(MapWorldItem));

    void EventSetTimeContent(MapWorldItem item, WorldMapPrototype row) => item.SetItemContent(row, _viewType);

    void refreshTips(Notification notification)
    {
        // Content that isn't an int, null included, hides the tip and leaves its old text in
        // place.
        tips.Active = notification.Content is int;
        if (notification.Content is int text)
            signedUp.Text = LangStringDefine.GetString(text, FortressPrototype.Of(FortressModule.Instance.SignId)?.Name ?? "");
    }
}
