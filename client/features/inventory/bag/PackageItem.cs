/// <summary>What lies in one slot of a bag: the server's record of it, and how long it cools down.</summary>
public sealed partial class PackageItem
{
    /// <summary>Why something came into the bag.</summary>
    public enum SourceType { Normal, GM, WearOrOff, Make, ToPackage, Award, Email, Pick, ShopOff = 10, Decompose }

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
        EnumBID.Equip => EquipPrototype.Of(prototypeId),
        EnumBID.Item => GetItemPrototype(),
        _ => null,
    };

    public ItemPrototype? GetItemPrototype() => bid == (int)EnumBID.Item ? ItemPrototype.Of(prototypeId) : null;

    public bool IsCD() => _cdins?.IsCD() ?? false;

    /// <summary>How much of the cool-down is left, 1 to 0.</summary>
    public float GetCDProcess() => _cdins?.GetCDProgress() ?? 0;

    /// <summary>Takes over a new record, and the cool-down that its group is in.</summary>
    public void Refresh(BackpackInfo? newInfo)
    {
        info = newInfo;
        ContinueCD(ModuleHelper.packageModule?.GetGroupCoolDown(coolDownGroup) ?? 0);
    }

    public void Clear() => (info, _cdins) = (null, null);

    /// <summary>Whether the player is told that he has gained it.</summary>
    public bool IsNewAdd() => info is not null && !IsMovedOnly(info) && info.Source != (int)SourceType.Decompose;

    /// <summary>It was the player's already: worn, in the warehouse or on his stall.</summary>
    internal static bool IsMovedOnly(BackpackInfo record) =>
        (SourceType)record.Source is SourceType.WearOrOff or SourceType.ToPackage or SourceType.ShopOff;

    /// <param name="endTime">Milliseconds since 1970.</param>
    public void ContinueCD(long endTime)
    {
        _cdins = null;
        if (GetItemPrototype() is null || TimeManager.Instance.GetCurrentTime() >= endTime) return;
        _cdins = new();
        _cdins.ContinueCD(endTime, coolDown);
    }
}
