/*
 * OnLoad makes an entry for each id that PreferenceManager shows, then selects one; from there on
 * two notifications keep the window up to date. PREFERENCE_REFRESH_STATUS adds or removes an entry
 * through EventRefreshMenu, and PREFERENCE_REFRESH_DATA renews the red points. Positive ids are
 * activities with a logic, while the month card and the day gift go by their negated
 * EnumSystemOpen values and have none.
 */
using Engine.UI;

/// <summary>The offers' window: an entry for each operational activity, for as long as it runs.</summary>
public sealed class PreferenceUI : MenuWindowUI
{
    const int _defaultType = PreferenceManager.MonthCard;

    /// <summary>Of several activities that begin anew at midnight, the chosen one needn't be the first to come.</summary>
    const float secondsToReturn = .5f;

    [Child("Empty")] readonly Node nothingChosen = null!;
    [Child("moneyGrid")] readonly Grid purses = null!;

    static PreferenceManager Offers => PreferenceManager.Instance;

    public override void OnLoad()
    {
        base.OnLoad();
        CharacterHelp.Instance.SetMoneyItems(purses, UIType);
        this.Listen(NotificationNames.PREFERENCE_REFRESH_STATUS, EventRefreshMenu);
        this.Listen(NotificationNames.PREFERENCE_REFRESH_DATA, EventRefreshData);
        // In ascending order, so the two pages with their negative ids come before the activities.
        foreach (int id in Offers.GetShowTypes().Order()) AddMenuToMap(id);
        SelectOrFirst(_defaultType);
        Arrange(slideIn: true);
    }

    /// <summary>
    /// Turns the sign for the two pages, whose menu ids are the negated enum values; other values
    /// are passed on as they are.
    /// </summary>
    public override void RefreshRedPoint(EnumSystemOpen systemOpen, bool show) =>
        ShowRedPointOf(systemOpen is EnumSystemOpen.MonthCard or EnumSystemOpen.DayGift ? -(int)systemOpen : (int)systemOpen, show);

    protected override void OnClickedBeside()
    {
        Screens.CloseMutexUI(EnumUIType.Panel_Helpnote);
        base.OnClickedBeside();
    }

    protected override bool MayShow(int id)
    {
        // Refuses no entry; it is overridden to take the empty notice away when one is to be
        // shown.
        nothingChosen.Active = false;
        return true;
    }

    void AddMenuToMap(int id)
    {
        bool isFunction = id is PreferenceManager.MonthCard or PreferenceManager.DayGift;
        var logic = isFunction ? null : Offers.GetLogic(id);
        var page = isFunction ? WelfareTabs.PageOf((EnumSystemOpen)(-id)) : logic?.Page;
        if (_mapMenu.ContainsKey(id)) LogCtrl.Error($" Type  Error {id}");
        else if (!isFunction && logic is null) LogCtrl.Error($" AddMenuToMap  Type Is null {id}");
        else if (page is null) LogCtrl.Debug($"Activity {id}, a {logic?.LogicType}, has no page.");
        else
        {
            // The page gets the id as the first parameter of SetUI, where PreferencePage reads it;
            // the two functions' pages get none.
            var entry = AddEntry(id, page, isFunction ? null : [id]);
            // The number of smaller ids is the place: beside 5 and 12, the id 9 gets index 1.
            entry.Node.Index = _mapMenu.Keys.Count(other => other < id);      // one that comes again takes its old place
            entry.SetContent(Offers.GetTypeName(id));
            // The two pages have no logic to ask, so their state comes from the main screen's red
            // points.
            entry.RefreshStatus(logic?.HasPending() ?? MainUIRedPointListioner.GetRedPointState((EnumSystemOpen)(-id)));
        }
    }

    /// <summary>The chosen id stays chosen, so that an activity which is only replaced shows again.</summary>
    void RemoveId(int id)
    {
        RemoveEntry(id);
        if (id != CurrentType) return;
        // Switched on before the default is selected, since MayShow switches it off again.
        nothingChosen.Active = true;
        Select(_defaultType);
    }

    /// <summary>
    /// If the id has no entry the smallest one is taken, and 0 if the menu is empty.
    /// </summary>
    void SelectOrFirst(int id) => Select(_mapMenu.ContainsKey(id) ? id : _mapMenu.Keys.Order().FirstOrDefault());

    void EventRefreshMenu(Notification notification)
    {
        if (notification.ParamLength != 2)
        {
            LogCtrl.Error(" EventRefreshMenu Param Error ");
            return;
        }
        var (change, id) = (notification.GetParam<EnumOperateType>(0), notification.GetParam<int>(1));
        if (change == EnumOperateType.Delete) RemoveId(id);
        if (change == EnumOperateType.Addition)
        {
            AddMenuToMap(id);
            // An activity that was replaced arrives as Delete and Addition, and is selected again
            // at once. Otherwise the choice waits; CurrentType is read only when the time is up,
            // so a chosen activity that has returned by then is still preferred.
            if (_mapMenu.ContainsKey(CurrentType)) Select(CurrentType);
            else After(secondsToReturn, () => SelectOrFirst(CurrentType));
        }
        Arrange(slideIn: false);
    }

    void EventRefreshData()
    {
        // Asks every logic instead of reading whose change was told, so one message brings all the
        // activities' red points up to date.
        foreach (var logic in Offers.GetLogicList()) ShowRedPointOf(logic.Id, logic.HasPending());
    }
}
