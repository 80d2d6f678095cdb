/// <summary>A small bag with only some of the player's stacks, of which he picks one. It follows the real bag while it is shown.</summary>
[Control("MarketStall_SimpleBag")]
public sealed class MarketStallSimpleBag : Component
{
    [Child("listview")] readonly CellList _listView = null!;

    Func<List<PackageItem>?>? _eventGetDatas;
    Action<PackageItem>? _selectItemEvent;
    int selected = -1;

    public List<PackageItem> ListDatas { get; private set; } = [];

    /// <summary>The pid of the stack that is picked at every refill; -1 for none.</summary>
    public long DefaultId { get; set; } = -1;

    /// <summary>Runs after each refill that a change of the bag has caused.</summary>
    public Action? ActionRefreshBag { get; set; }

    public void InitialBagList(Func<List<PackageItem>?> eventGetDatas, Action<PackageItem>? selectCall, long defaultId = -1)
    {
        (_eventGetDatas, _selectItemEvent, DefaultId) = (eventGetDatas, selectCall, defaultId);
        InitialDatas();
    }

    public void InitialDatas()
    {
        if (_eventGetDatas is null)
        {
            LogCtrl.Error("_eventGetDatas is  Null ");
            return;
        }
        ListDatas = _eventGetDatas() ?? [];
        var cells = Enumerable.Range(0, ModuleHelper.packageModule?.createNum ?? 0);
        _listView.Show<UIItemNormalScr, int>(cells, ShowCell, EventSelectItem);
        selected = -1;
        EventSelectItem(ListDatas.FindLastIndex(item => item.pid == DefaultId));
    }

    protected override void OnWake()
    {
        this.Listen(OnBagChanged, NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.REFRESH_PACKAGE_ITEM);
    }

    PackageItem? ItemAt(int index) => ListDatas.ElementAtOrDefault(index);

    void ShowCell(UIItemNormalScr slot, int index) => UIItemFreshUtility.FreshUIPackNormalItem(slot, ItemAt(index));

    void EventSelectItem(int index)
    {
        var item = ItemAt(index);
        if (item is not null) selected = index;
        _listView.Select(selected);
        if (item is not null) _selectItemEvent?.Invoke(item);
    }

    void OnBagChanged()
    {
        if (!Node.ActiveInTree || _eventGetDatas is null) return;
        InitialDatas();
        ActionRefreshBag?.Invoke();
    }
}
