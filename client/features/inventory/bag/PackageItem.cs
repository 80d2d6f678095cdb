/// <summary>What lies in one slot of a bag: the server's record of it, and how long it cools down.</summary>
public sealed class PackageItem
{
    CDInstance? _cdins;

    /// <summary>None once the slot has been emptied.</summary>
    public BackpackInfo? info { get; private set; }

    /// <summary>The slot.</summary>
    public int pos => info?.Gid ?? 0;

    public int num => info?.Num ?? 0;

    /// <summary>Its kind (EnumBID) and its row there.</summary>
    public int bid => info?.Bid ?? 0;
    public int prototypeId => info?.Sid ?? 0;

    /// <summary>The server's number for just this one.</summary>
    public long pid => info?.Pid ?? 0;

    public bool bind => info is null or { IsBinding: > 0 };

    /// <summary>Milliseconds since 1970; 0 for one that lasts.</summary>
    public long outTimeMs => info?.Timeoutms ?? 0;

    /// <summary>Not for sale on the market before, in milliseconds since 1970.</summary>
    public long upShelfLimitTime => info?.UpShelfLimitTime ?? 0;

    public string itemName => GetPrototype()?.Name ?? "";
    public string icon => GetPrototype()?.Icon ?? "";
    public int quality => GetPrototype()?.Quality ?? 1;

    /// <summary>The most that one slot takes, and the most that are used at once.</summary>
    public int pileNum => bid == (int)EnumBID.Item ? GetItemPrototype()?.pile ?? 0 : 1;
    public int useMax => bid == (int)EnumBID.Item ? GetItemPrototype()?.useMax ?? 0 : 1;

    public int coolDownGroup => GetItemPrototype()?.coolDownGroup ?? 0;

    /// <summary>Milliseconds.</summary>
    public float coolDown => GetItemPrototype()?.coolDown ?? 0;

    public BasePrototype? GetPrototype() => (EnumBID)bid switch
    {
        EnumBID.Equip => PrototypeManager.Instance.GetPrototype<EquipPrototype>(prototypeId),
        EnumBID.Item => GetItemPrototype(),
        _ => null,
    };

    public ItemPrototype? GetItemPrototype() => bid == (int)EnumBID.Item ? PrototypeManager.Instance.GetPrototype<ItemPrototype>(prototypeId) : null;

    public bool IsCD() => _cdins?.IsCD() ?? false;

    /// <summary>How much of the cool-down is left, 1 to 0.</summary>
    public float GetCDProcess() => _cdins?.GetCDProgress() ?? 0;

    /// <summary>Takes over a new record, and the cool-down that its group is in.</summary>
    /// <param name="coolDownEnd">Milliseconds since 1970.</param>
    public void Refresh(BackpackInfo? newInfo, long coolDownEnd = 0)
    {
        info = newInfo;
        ContinueCD(coolDownEnd);
    }

    public void ContinueCD(long endTime)
    {
        _cdins = null;
        if (GetItemPrototype() is null || TimeManager.Instance.GetCurrentTime() >= endTime) return;
        _cdins = new();
        _cdins.ContinueCD(endTime, coolDown);
    }
}
