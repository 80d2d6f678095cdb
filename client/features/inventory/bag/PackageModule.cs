/// <summary>The player's bag, as the server keeps it: one entry for each slot that holds something.</summary>
public sealed partial class PackageModule : BaseObject, IServerMessage
{
    /// <summary>When each group of items has cooled down, in milliseconds since 1970.</summary>
    readonly Dictionary<int, long> _coolDownGroup = [];

    PackageItem?[] _packItemList = [];

    /// <summary>All slots, the closed ones too.</summary>
    public static int TotalNum { get; private set; } = 100;

    /// <summary>The slots that the player can use, from the first on.</summary>
    public int openNum { get; set; }

    /// <summary>The slots that the bag shows: the open ones, those that levels will open, and some to buy.</summary>
    public int createNum
    {
        get
        {
            const int line = 5, toBuy = 10;
            int coming = Math.Max(openNum, SystemPrototype.GetInitPackageNum()) + SystemPrototype.GetFreeOpenPackageNum();
            return Math.Min(coming / line * line + toBuy, TotalNum);
        }
    }

    /// <summary>The highest level among the bound gems of each kind.</summary>
    public Dictionary<int, int> AllTypeBoundGemMaxLevelDict { get; } = [];

    public static bool SkipCombineTips
    {
        get => CombineMsgBoxUI.IsSkipped(EnumBoundTipsType.NormalCombine);
        set => CombineMsgBoxUI.Skip(EnumBoundTipsType.NormalCombine, value);
    }

    /// <summary>Slots in use.</summary>
    public int totalItemNum => Open.Count(static item => item is { num: > 0 });

    public bool IsFull() => Open.All(static item => item is { num: > 0 });

    public PackageItem? GetPackItemByPos(int pos) => (uint)pos < _packItemList.Length ? _packItemList[pos] : null;

    public PackageItem? GetPackItemByPid(long pid) => Array.Find(_packItemList, item => item?.pid == pid);

    public PackageItem? GetPackItemBySid(int sid) => Array.Find(_packItemList, item => item?.prototypeId == sid);

    public List<PackageItem> GetAllDatas() => [.. Stacks];

    public List<PackageItem> GetPackItemByBid(int bid) => [.. Stacks.Where(item => item.bid == bid)];

    public List<PackageItem> GetPackItemByItemType(EnumItemType type, bool onlyGetBound = false) =>
        Items(row => row.type == type, onlyGetBound);

    public List<PackageItem> GetPackageItemsByTypeDetail(int typeDetail, bool onlyGetBindItem = false) =>
        Items(row => row.typeDetail == typeDetail, onlyGetBindItem);

    public List<EquipInfo> GetAllEquip() => [.. Stacks.Where(item => item.info!.HasEquipInfo).Select(item => item.info!.EquipInfo)];

    public static ItemDataInfo? GetItemDataInfo(int sid, int num)
    {
        var info = Utilities.GetItemDataInfo((int)EnumBID.Item, sid, num);
        if (info is null) LogCtrl.Debug($"在装备表中找不到:{sid}");
        return info;
    }

    /// <summary>How many the player has of a thing, in all slots. Bound ones are things of their own.</summary>
    public int GetItemNum(int bid, int id)
    {
        if (id < 1) return 0;
        int sum = 0;
        foreach (var item in _packItemList) if (item is not null && item.bid == bid && item.prototypeId == id) sum += item.num;
        return sum;
    }

    public int GetItemNum(int bid, IReadOnlyList<int>? itemList) => itemList?.Distinct().Sum(id => GetItemNum(bid, id)) ?? 0;

    /// <summary>Milliseconds since 1970, 0 for a group that has never been used.</summary>
    public long GetGroupCoolDown(int group) => _coolDownGroup.GetValueOrDefault(group);

    protected override void OnLoad()
    {
        TotalNum = SystemPrototype.GetMaxPackageNum();
        openNum = SystemPrototype.GetInitPackageNum();
        _packItemList = new PackageItem?[TotalNum];
    }

    IEnumerable<PackageItem?> Open => _packItemList.Take(openNum);

    IEnumerable<PackageItem> Stacks => _packItemList.OfType<PackageItem>();

    List<PackageItem> Items(Func<ItemPrototype, bool> fits, bool onlyBound) =>
        [.. Stacks.Where(item => item.GetItemPrototype() is { } row && fits(row) && (!onlyBound || row.bindingWay == 1))];
}
