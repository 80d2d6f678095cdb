/// <summary>The welfare window: a tab for each programme that runs. It opens on the first that the player may use.</summary>
public sealed class GiftUI : MenuWindowUI
{
    /// <summary>
    /// Also the fallback of CheckDefaultType: if programmes are listed but none is open to the
    /// player, this value stays.
    /// </summary>
    EnumSystemOpen _defaultType = EnumSystemOpen.Welfare_Register;

    public override void OnLoad()
    {
        base.OnLoad();
        CheckDefaultType();
        RefreshToggleMenu(isInit: true);
        this.Listen(NotificationNames.SYSTEM_OPEN_FUNCTION, () => RefreshToggleMenu(isInit: false));
    }

    public void CheckDefaultType()
    {
        // Forgets the tab chosen so far; otherwise RefreshToggleMenu would prefer it to the new
        // default.
        CurrentType = 0;
        var listed = GiftManager.GetShowTypes();
        _defaultType = listed is []
            ? EnumSystemOpen.None
            : listed.FirstOrDefault(SystemOpenLimitManager.Instance.IsAlreadyOpen, _defaultType);
    }

    public void RefreshToggleMenu(bool isInit)
    {
        var listed = GiftManager.GetShowTypes();
        // With nothing listed the menu stays as it is, and listed[0] below is never asked of an
        // empty list.
        if (listed is []) return;
        // The keys are copied before the loop, so that removing entries doesn't disturb the walk
        // through them.
        foreach (int id in _mapMenu.Keys.Where(id => !listed.Contains((EnumSystemOpen)id)).ToArray()) RemoveEntry(id);
        foreach (var type in listed.Where(type => !_mapMenu.ContainsKey((int)type))) AddMenuToMap(type);
        // In order of preference: the present tab, the default, the first listed. If the present
        // tab has just been removed, the next one takes over; the first listed has its entry by
        // now, so the search ends there at the latest.
        int[] wishes = [CurrentType, (int)_defaultType, (int)listed[0]];
        Select(wishes.First(_mapMenu.ContainsKey));
        Arrange(slideIn: isInit);
    }

    public override void RefreshRedPoint(EnumSystemOpen systemOpen, bool show) => ShowRedPointOf((int)systemOpen, show);

    protected override bool MayShow(int id) => SystemOpenLimitManager.Instance.IsOpen((EnumSystemOpen)id, sendMsg: true);

    void AddMenuToMap(EnumSystemOpen type)
    {
        // The page can't be null here: the type comes from the listed ones, and those have a line
        // in WelfareTabs.
        var entry = AddEntry((int)type, WelfareTabs.PageOf(type)!);
        entry.SetContent(type);
        entry.RefreshStatus(MainUIRedPointListioner.GetRedPointState(type));
    }
}
