/// <summary>The player's bag, as the server keeps it: one entry for each slot that holds something.</summary>
public sealed partial class PackageModule : BaseObject, IServerMessage
{
    /// <summary>When each group of items has cooled down, in milliseconds since 1970.</summary>
    readonly Dictionary<int, long> _coolDownGroup = [];

    PackageItem?[] _packItemList = [];

    /// <summary>All slots, the closed ones too.</summary>
    public static int TotalNum { get; private set; } = 100;

    /// <summary>The slots that the player can use, from the first on.</summary>
    public int openNum { get; private set; }

    /// <summary>Slots in use.</summary>
    public int totalItemNum => Open.Count(static item => item is { num: > 0 });

    public bool IsFull() => Open.All(static item => item is { num: > 0 });

    public PackageItem? GetPackItemByPos(int pos) => _packItemList.ElementAtOrDefault(pos);

    public PackageItem? GetPackItemByPid(long pid) => Array.Find(_packItemList, item => item?.pid == pid);

    public PackageItem? GetPackItemBySid(int sid) => Array.Find(_packItemList, item => item?.prototypeId == sid);

    public List<PackageItem> GetAllDatas() => [.. _packItemList.OfType<PackageItem>()];

    /// <summary>How many the player has of a thing, in all slots. Bound ones are things of their own.</summary>
    public int GetItemNum(int bid, int id)
    {
        if (id < 1) return 0;
        int sum = 0;
        foreach (var item in _packItemList) if (item is not null && item.bid == bid && item.prototypeId == id) sum += item.num;
        return sum;
    }

    public int GetItemNum(int bid, IReadOnlyList<int>? itemList)
    {
        int sum = 0;
        foreach (int id in itemList ?? []) sum += GetItemNum(bid, id);
        return sum;
    }

    /// <summary>Milliseconds since 1970, 0 for a group that has never been used.</summary>
    public long GetGroupCoolDown(int group) => _coolDownGroup.GetValueOrDefault(group);

    protected override void OnLoad()
    {
        TotalNum = SystemPrototype.GetMaxPackageNum();
        openNum = SystemPrototype.GetInitPackageNum();
        _packItemList = new PackageItem?[TotalNum];
        base.OnLoad();
    }

    IEnumerable<PackageItem?> Open => _packItemList.Take(openNum);
}
