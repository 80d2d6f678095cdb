/// <summary>
/// Which functions have something waiting for the player. Features report, buttons and tabs listen. A point shows only on
/// an open function, and on the one that this belongs to.
/// </summary>
public static class MainUIRedPointListioner
{
    /// <summary>As reported, also for functions that are still closed.</summary>
    static readonly Dictionary<EnumSystemOpen, bool> _redPointState = [];

    static readonly List<IRedPointable> _redPointList = [];

    /// <summary>The war group asks for attention until it says otherwise.</summary>
    public static void Init()
    {
        _redPointState.Clear();
        _redPointState[EnumSystemOpen.WarGroupButton] = true;
        MessageController.Instance.RemoveNotification(NotificationNames.SYSTEM_OPEN_FUNCTION, OnFunctionsOpen);
        MessageController.Instance.AddNotification(NotificationNames.SYSTEM_OPEN_FUNCTION, OnFunctionsOpen);
    }

    public static void RegisterRedPoint(IRedPointable listener)
    {
        if (!_redPointList.Contains(listener)) _redPointList.Add(listener);
    }

    public static void UnResgisterRedPoint(IRedPointable listener) => _redPointList.Remove(listener);

    /// <summary>Something waits in a function, or no longer does.</summary>
    public static void UpdateRedPointState(EnumSystemOpen id, bool flag)
    {
        AddRedPointState(id, flag);
        Tell(id, IsLit(id));
        ChangeParentState(id);
    }

    /// <summary>Tells nobody; true when the flag is new or another one.</summary>
    public static bool AddRedPointState(EnumSystemOpen id, bool flag)
    {
        bool changed = !_redPointState.TryGetValue(id, out bool before) || before != flag;
        _redPointState[id] = flag;
        return changed;
    }

    /// <summary>The function that this one belongs to shows a point while any of its own does.</summary>
    public static void ChangeParentState(EnumSystemOpen id)
    {
        if (SystemOpenLimitPrototype.GetPrototypeByUI((int)id) is not { parentEnumOpen: > 0 } row) return;
        var parent = (EnumSystemOpen)row.parentEnumOpen;
        bool lit = HasLitChild(parent);
        if (AddRedPointState(parent, lit)) Tell(parent, lit);
    }

    public static bool GetRedPointState(EnumSystemOpen id) =>
        SystemOpenLimitManager.Instance.IsAlreadyOpen(id) && SystemOpenLimitPrototype.GetPrototypeByUI((int)id) is not null
        && (HasLitChild(id) || _redPointState.GetValueOrDefault(id));

    static bool IsLit(EnumSystemOpen id) => _redPointState.GetValueOrDefault(id) && SystemOpenLimitManager.Instance.IsAlreadyOpen(id);

    static bool HasLitChild(EnumSystemOpen id) =>
        SystemOpenLimitPrototype.GetPrototypeByUI((int)id) is { } row
            && Array.Exists(row.childrenList, child => IsLit((EnumSystemOpen)child));

    /// <summary>Points that were reported too early show now.</summary>
    static void OnFunctionsOpen(Notification notification)
    {
        foreach (var (id, flag) in _redPointState.ToArray())
        {
            if (!flag || !IsLit(id)) continue;
            Tell(id, true);
            ChangeParentState(id);
        }
    }

    static void Tell(EnumSystemOpen id, bool show)
    {
        foreach (var listener in _redPointList.ToArray())
        {
            try { listener.RefreshRedPoint(id, show); }
            catch (Exception e) { Log.Error($"{listener.GetType().Name} with the red point of {id}: {e}"); }
        }
    }
}
