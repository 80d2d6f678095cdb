/*
 * Keeps a logic for each running activity in mapLogic and, beside it, the menu ids on show in
 * listShowTypes. Pushed rows come in through TempletMapInitial, which builds the logics and hands
 * them to ReplaceLogic; they leave through RemoveLogic, called by the sweep in On_Update or by
 * RefreshLogicStatus when the module reports a change. Changes to the list are told by
 * TellShowTypes, changes within a logic by RefreshLogic. Whether an activity runs is decided in
 * the logic's GetStatus, from the times that PreferenceModule holds, so those must be known before
 * a logic is added.
 */
using static EnumPreferenceRefreshIdType;

/// <summary>The operational activities that run: a logic for each, and the list that the offers' window shows.</summary>
public sealed partial class PreferenceManager : Singleton<PreferenceManager>
{
    /// <summary>Menu ids of the two pages that are no activities.</summary>
    public const int MonthCard = -(int)EnumSystemOpen.MonthCard, DayGift = -(int)EnumSystemOpen.DayGift;

    /// <summary>
    /// Goes along with AttributeChange to say which attribute changed; it isn't the player's new
    /// power.
    /// </summary>
    const int fightPower = 3042;
    static readonly TimeSpan sweepPeriod = TimeSpan.FromSeconds(2);

    readonly OrderedDictionary<int, PreferenceLogicBase> mapLogic = [];
    readonly List<int> listShowTypes = [];
    DateTime lastTime = Clock.UtcNow;

    public override void On_Init()
    {
        Listen(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, EventLevelChange);
        Listen(NotificationNames.PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE, EventVipLevelChange);
        // Shares the handler of the VIP level, so that level is also handed round once the user
        // has been built.
        Listen(NotificationNames.USER_BUILD_END, EventVipLevelChange);
        Listen(NotificationNames.RANK_REFRESH, EventRefreshRankInfo);
        Listen(NotificationNames.PLAYER_ATTRIBUTE_FIGHT_CHANGE, EventUserFightChange);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        // By index, with the count read anew in each round, because a logic that adds or removes
        // one during its own update would make a foreach throw.
        for (int i = 0; i < mapLogic.Count; i++) mapLogic.GetAt(i).Value.On_Update(ElapsedSeconds);
        if (Clock.UtcNow - lastTime <= sweepPeriod) return;
        lastTime = Clock.UtcNow;
        // The ids are copied first, since RemoveLogic changes the dictionary that this query
        // walks.
        int[] ended = [.. mapLogic.Where(pair => pair.Value.GetStatus() == EnumPreferenceStatus.End).Select(pair => pair.Key)];
        foreach (int id in ended) RemoveLogic(id);
    }

    public PreferenceModule? GetModule()
    {
        // A missing module is logged and null handed on. GetStatus then answers End, so the next
        // sweep would remove the logics.
        var module = ModuleManager.Instance.GetModule<PreferenceModule>();
        if (module is null) LogCtrl.Error(" PreferenceModule  is  Null  ");
        return module;
    }

    public void RefreshPendingMonthCard() =>
        GiftManager.KeepPending(EnumSystemOpen.MonthCard,
            RechargeWelfareModule.Instance.dic.Values.Any(card => card.State == CardState.Waiting));

    public void RefreshPendingDailyGift() =>
        GiftManager.KeepPending(EnumSystemOpen.DayGift, DailyGiftModule.Instance.dic.Values.Any(gift => gift.State == CardState.Waiting));

    public bool ContainLogic(int id) => mapLogic.ContainsKey(id);

    public PreferenceLogicBase? GetLogic(int id)
    {
        if (!mapLogic.TryGetValue(id, out var logic)) LogCtrl.Debug($"  Get Logic Type Error {id}");
        return logic;
    }

    public T? GetLogic<T>(int id) where T : PreferenceLogicBase
    {
        var logic = GetLogic(id);
        // Only a logic of another class is an error here; a missing one was already logged by
        // GetLogic. Both give null.
        if (logic is not (null or T)) LogCtrl.Error($"  Get Logic Type Error {id}  Logic Type  {logic.GetType().Name}");
        return logic as T;
    }

    /// <summary>
    /// A copy, so a caller may add or remove logics while walking it; RefreshLogic relies on that.
    /// </summary>
    public List<PreferenceLogicBase> GetLogicList() => [.. mapLogic.Values];

    public List<T> GetLogicList<T>(EnumPreferenceLogicType logicType, Predicate<T>? match = null) where T : PreferenceLogicBase =>
    [
        .. mapLogic.Values.Where(logic => logic.LogicType == logicType).Select(logic => GetLogic<T>(logic.Id)).OfType<T>()
            .Where(logic => match?.Invoke(logic) ?? true),
    ];

    /// <summary>The list itself; the offers' button shows while it isn't empty.</summary>
    public List<int> GetShowTypes() => listShowTypes;

    public bool ContainType(int id) => listShowTypes.Contains(id);

    public string GetTypeName(int id)
    {
        // The two pages have negative ids, so -id is the EnumSystemOpen value again. Without a row
        // or a name the search goes on among the logics and ends in the error.
        if (id is MonthCard or DayGift && SystemOpenLimitPrototype.GetPrototypeByUI(-id) is { Name: not "" } row) return row.Name;
        if (mapLogic.TryGetValue(id, out var logic)) return logic.GetName();
        LogCtrl.Error($"  Type Is Error  {id}");
        return "";
    }

    /// <summary>Makes the logics of a pushed configuration, one for each activity that its rows name. They replace those before.</summary>
    public void TempletMapInitial<TRow, TLogic>(IEnumerable<TRow>? rows, Func<TRow, int> activityOf, Func<int, TLogic> make,
        Action<TLogic, TRow> addDataToMap) where TLogic : PreferenceLogicBase
    {
        // Rows for 7, 9 and 7 make two logics, the first with two rows. Null or no rows make no
        // group, and the logics from before stay.
        foreach (var activity in (rows ?? []).GroupBy(activityOf))
        {
            var logic = make(activity.Key);
            // All rows go in before ReplaceLogic, because that refreshes the logic with Initial
            // and shows it to the listeners.
            foreach (var row in activity) addDataToMap(logic, row);
            ReplaceLogic(logic);
        }
    }

    public void ReplaceLogic(PreferenceLogicBase logic)
    {
        // Taken out first so that TryAdd in AddLogic succeeds. Listeners hear a Delete and then an
        // Addition of the same id; if the new logic doesn't run, only the Delete.
        RemoveLogic(logic.Id);
        AddLogic(logic);
        RefreshLogic(EnumOperateType.Initial, LogicId, [logic.Id]);
    }

    public void AddLogic(PreferenceLogicBase? logic)
    {
        if (logic is null) LogCtrl.Error(" Add Logic Data Is NUll ");
        else if (logic.GetStatus() != EnumPreferenceStatus.Start) LogCtrl.Debug($"Activity {logic.Id} {logic.GetName()} is over.");
        else if (mapLogic.TryAdd(logic.Id, logic)) AddToShowTypes(logic.Id);
        else
        {
            // The later logic takes the place of the earlier one, without a new Addition being
            // told.
            mapLogic[logic.Id] = logic;
            LogCtrl.Error($" Add Logic Error {logic.Id}");
        }
    }

    public void RemoveLogic(int id)
    {
        // What waited in it must not keep the red point lit.
        if (mapLogic.Remove(id)) PendingManager.Instance.RefreshDataPending(EnumSystemOpen.PreferebceAct);
        // Called even when there was no logic, as the list can also hold the ids of the two pages.
        // The logic is gone by now, so a listener to the Delete can't find it any more.
        RemoveShowTypes(id);
    }

    public void AddToShowTypes(int id)
    {
        // Keeps each id in the list once; a second call tells nobody anything.
        if (ContainType(id)) return;
        listShowTypes.Add(id);
        TellShowTypes(EnumOperateType.Addition, id);
    }

    public void RemoveShowTypes(int id)
    {
        if (listShowTypes.Remove(id)) TellShowTypes(EnumOperateType.Delete, id);
    }

    /// <summary>Hands a change to every logic. Pages hear of it once for each that it changed: both types, then the parameters.</summary>
    public void RefreshLogic(EnumOperateType operateType, EnumPreferenceRefreshIdType refreshType, object[] param)
    {
        const int mostParameters = 3;
        // Count calls Refresh on every logic, and that is the real work here. Any would stop at
        // the first that changed and leave the rest unrefreshed.
        int changed = GetLogicList().Count(logic => logic.Refresh(operateType, refreshType, param));
        if (changed == 0) return;
        PendingManager.Instance.CreateOrRefreshPending(EnumSystemOpen.PreferebceAct);
        // With no parameters or more than three, the red point has been renewed but the pages
        // aren't told.
        if (param.Length is 0 or > mostParameters) return;
        // The first parameter lands at index 2, where PreferencePage.IsOwn looks for the id: a
        // replaced activity 7 sends Initial, LogicId, 7.
        object?[] told = [operateType, refreshType, .. param];
        for (int i = 0; i < changed; i++)
            MessageController.Instance.SendNotification(NotificationNames.PREFERENCE_REFRESH_DATA, null, null, told);
    }

    public void RefreshLogicStatus(OperateInfo info)
    {
        if (!mapLogic.TryGetValue(info.Sid, out var logic)) return;
        // GetStatus reads the module's stored entry, not the info passed in, so the caller must
        // have stored and changed it before. An activity of endless duration still counts as
        // started here and is only refreshed.
        if (logic.GetStatus() == EnumPreferenceStatus.End) RemoveLogic(info.Sid);
        else RefreshLogic(EnumOperateType.RefreshAll, LogicId, [info.Sid]);
    }

    static void TellShowTypes(EnumOperateType change, int id)
    {
        // Sent after listShowTypes has changed, so listeners read the new list. PreferenceUI turns
        // the message away unless it has exactly these two parameters.
        MessageController.Instance.SendNotification(NotificationNames.PREFERENCE_REFRESH_STATUS, null, null, change, id);
        MessageController.Instance.SendNotification(NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    void EventLevelChange(Notification notification) => RefreshRechargeUserLevel();

    void RefreshRechargeUserLevel()
    {
        // Without a user there is no level to compare with, and nothing is refreshed.
        if (EntityManager.User is { } user) RefreshLogic(EnumOperateType.RefreshAll, UserLevel, [user.level]);
    }

    void EventVipLevelChange(Notification notification)
    {
        if (EntityManager.User is { } user) RefreshLogic(EnumOperateType.Refresh, VipLevel, [user.VIPLevel]);
    }

    void EventUserFightChange(Notification notification) => RefreshLogic(EnumOperateType.RefreshAll, AttributeChange, [fightPower]);
}
