/// <summary>
/// Knows which functions the player may use. Most open by their rule in the table; the server opens and closes others,
/// some for a time. Whoever shows buttons or tabs listens to "system_open_function".
/// </summary>
public sealed class SystemOpenLimitManager : Singleton<SystemOpenLimitManager>
{
    /// <summary>What the server has opened, and what was found open when the player entered the game or rose a level.</summary>
    readonly HashSet<int> _openFunction = [];

    /// <summary>Milliseconds of server time.</summary>
    readonly Dictionary<int, long> _dicTime = [];

    public override void On_Init()
    {
        Forget();
        Listen(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, LevelUpNotify);
    }

    public override void On_Destroy()
    {
        Forget();
        base.On_Destroy();
    }

    /// <summary>The player has entered the game.</summary>
    public void InitOpenFunction()
    {
        OpenNewFuntion();
        Tell();
    }

    /// <summary>The functions that have opened by their rule since the last question.</summary>
    public List<int> OpenNewFuntion() =>
        [.. SystemOpenLimitPrototype.All.Where(row => IsOpen(row) && _openFunction.Add(row.uiId)).Select(row => row.uiId)];

    /// <param name="endTime">In milliseconds of server time; 0 for no end.</param>
    public void Open(int functionId, long endTime)
    {
        _openFunction.Add(functionId);
        if (endTime > 0) _dicTime[functionId] = endTime;
        Tell();
    }

    public void SetEndTime(int functionId, long endTime)
    {
        if (endTime <= 0) return;
        _dicTime[functionId] = endTime;
        Tell();
    }

    public void Close(int functionId)
    {
        _openFunction.Remove(functionId);
        _dicTime.Remove(functionId);
        Tell();
    }

    /// <summary>0 for none. The function stays open until somebody closes it.</summary>
    public long GetEndTime(int functionId) => _dicTime.GetValueOrDefault(functionId);

    /// <summary>Whether the rule of a function lets the player use it now.</summary>
    /// <param name="sendMsg">Tells the player what opens it when it is closed.</param>
    public bool IsOpen(EnumSystemOpen openType, bool sendMsg = false) =>
        IsOpen(SystemOpenLimitPrototype.GetPrototypeByUI((int)openType), sendMsg);

    public bool IsOpen(SystemOpenLimitPrototype? config, bool sendMsg)
    {
        bool open = IsOpen(config);
        if (!open && sendMsg && config is { messageTipId: > 0 } && WordsFor(config) is { } words)
            MessageTipsManager.ShowMessage(config.messageTipId, [.. words, config.Name]);
        return open;
    }

    public bool IsOpen(SystemOpenLimitPrototype? config) => config?.limitType switch
    {
        null => false,
        EnumLimitType.Mission => EntityManager.User is not null && MissionManager.Instance.IsCompeleteMission(LimitFor(config)),
        EnumLimitType.Level => EntityManager.User is { } user && user.level >= LimitFor(config),
        EnumLimitType.ServerPush => _openFunction.Contains(config.uiId),
        EnumLimitType.ManualControl when config.uiId == (int)EnumSystemOpen.Preference =>
            PreferenceManager.Instance.GetShowTypes().Count > 0,
        EnumLimitType.ManualControl => config.limitParam != "0",
        _ => true,
    };

    /// <summary>Whether it is open by its rule, or was opened and not closed since.</summary>
    public bool IsAlreadyOpen(EnumSystemOpen openType) => _openFunction.Contains((int)openType) || IsOpen(openType);

    /// <summary>What opens a closed function, for players; empty for an open one.</summary>
    public string GetLimitText(SystemOpenLimitPrototype config)
    {
        if (IsOpen(config) || config.messageId < 1 || WordsFor(config) is not { } words) return "";
        return LangStringDefine.GetString(config.messageId, words);
    }

    /// <summary>What opens it, for a text; none for what the table alone switches, or for a quest that doesn't exist.</summary>
    static object[]? WordsFor(SystemOpenLimitPrototype config) => config.limitType switch
    {
        EnumLimitType.Level => [LimitFor(config)],
        EnumLimitType.Mission => MissionPrototype.Of(LimitFor(config)) is { } quest ? [quest.Name] : null,
        EnumLimitType.ServerPush => [],
        _ => null,
    };

    /// <summary>The level, or the quest.</summary>
    static int LimitFor(SystemOpenLimitPrototype config) =>
        config.GetParamByRace(EntityManager.User?.professionData?.race ?? EnumRace.None);

    void LevelUpNotify(Notification notification)
    {
        if (OpenNewFuntion().Count > 0) Tell();
    }

    void Forget()
    {
        _openFunction.Clear();
        _dicTime.Clear();
    }

    static void Tell() => MessageController.Instance.SendNotification(NotificationNames.SYSTEM_OPEN_FUNCTION);
}
