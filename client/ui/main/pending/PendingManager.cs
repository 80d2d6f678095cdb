using static EnumSystemOpen;

/// <summary>
/// What waits for the player, by function. Features create, refresh and remove the entries; those of closed functions rest
/// until the function opens.
/// </summary>
public sealed class PendingManager : Singleton<PendingManager>
{
    /// <summary>Each function's kind of entry. A feature joins with its line.</summary>
    static readonly Dictionary<EnumSystemOpen, Func<EnumSystemOpen, PendingBase>> kinds = new()
    {
        [Apperance_fashion] = key => new PendingSurface(key),
        [Apperance_ride] = key => new PendingSurface(key),
        [Apperance_wing] = key => new PendingSurface(key),
        [Apperance_transformer] = key => new PendingSurface(key),
        [PitchButton] = key => new PendingMarketStall(key),
        [Social_Friend] = key => new PendingFriend(key),
        [Welfare_Level] = key => new PendingGiftLevel(key),
        [PreferebceAct] = key => new PendingPreferebceAct(key),
        [Welfare_RewardRecovery] = key => new PendingAlways(key),
        [Welfare_Register] = key => new PendingAlways(key),
        [Welfare_CumulativeLogin] = key =>
            new PendingWhile(key, () => GiftManager.GetMapCumulateLogin().Keys.Any(GiftManager.CanGetCumulativeLogin)),
        [Welfare_MoneyTree] = key => new PendingAlways(key),
        [Welfare_Online] = key => new PendingWhile(key, () => GiftManager.Instance.CanGetOnlineReward()),
        [Welfare_WishingTree] = key => new PendingWhile(key, () => GiftNodeWishingTreeModule.Instance.CheckRedPoint()),
        [Welfare_Journey] = key => new PendingWhile(key, () => GiftJourneyModule.Instance.CheckRed()),
        [DayGift] = key => new PendingAlways(key),
        [MonthCard] = key => new PendingAlways(key),
    };

    readonly Dictionary<EnumSystemOpen, PendingBase> mapStatusData = [];

    /// <summary>Functions that weren't open when their entry was made.</summary>
    readonly HashSet<EnumSystemOpen> listOpenLimit = [];

    public override void On_Init()
    {
        foreach (var key in SurfaceManager.GetListTypes()) CreatePending(key);
        Listen(NotificationNames.SYSTEM_OPEN_FUNCTION, OnFunctionsOpen);
        Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, OnSecond);
        Listen(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, OnLevel);
        Listen(NotificationNames.USER_BUILD_END, OnLevel);
    }

    public bool ContainType(EnumSystemOpen key) => mapStatusData.ContainsKey(key);

    public PendingBase? GetPendingData(EnumSystemOpen key) => mapStatusData.GetValueOrDefault(key);

    public void CreateOrRefreshPending(EnumSystemOpen key)
    {
        if (ContainType(key)) RefreshDataPending(key);
        else CreatePending(key);
    }

    /// <summary>None, and a line in the log, for a function without a kind.</summary>
    public PendingBase? CreatePending(EnumSystemOpen key)
    {
        if (!kinds.TryGetValue(key, out var make))
        {
            LogCtrl.Error($"{key}  CreatePending Is Null ");
            return null;
        }
        var pending = make(key);
        AddDataPending(key, pending);
        return pending;
    }

    public void AddDataPending(EnumSystemOpen key, PendingBase pending)
    {
        bool known = !mapStatusData.TryAdd(key, pending);
        mapStatusData[key] = pending;
        if (known) RefreshDataPending(key);
        else if (SystemOpenLimitManager.Instance.IsAlreadyOpen(key)) InitialDataPending(key);
        else listOpenLimit.Add(key);
    }

    public void RefreshDataPending(EnumSystemOpen key)
    {
        if (!listOpenLimit.Contains(key)) GetPendingData(key)?.RefreshPending();
    }

    /// <summary>The whole bag has arrived: it may hold what unlocks a look.</summary>
    public void RefreshPackageBag()
    {
        foreach (var key in SurfaceManager.GetListTypes()) RefreshDataPending(key);
    }

    public void InitialDataPending(EnumSystemOpen key)
    {
        if (!listOpenLimit.Contains(key)) GetPendingData(key)?.InitialData();
    }

    /// <summary>Nothing waits there any more.</summary>
    public void RemovePending(EnumSystemOpen key)
    {
        if (mapStatusData.Remove(key, out var pending)) pending.SetPendingStatus(false);
    }

    static void OnLevel(Notification notification) => GiftManager.RefreshPendingLevel();

    void OnSecond(Notification notification)
    {
        RefreshDataPending(PitchButton);
        RefreshDataPending(Welfare_Online);
    }

    void OnFunctionsOpen(Notification notification)
    {
        foreach (var key in listOpenLimit.Where(SystemOpenLimitManager.Instance.IsAlreadyOpen).ToArray())
        {
            listOpenLimit.Remove(key);
            InitialDataPending(key);
        }
    }
}
