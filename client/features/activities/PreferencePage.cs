using Engine.UI;

/// <summary>
/// The page of one operational activity. It is drawn when it appears and whenever a logic changes, and counts down in its
/// head, which is the part pageHead.
/// </summary>
public abstract class PreferencePage<TLogic> : CustomUIBase where TLogic : PreferenceLogicBase
{
    [Child("head/title")] readonly Label title = null!;
    [Child("head/desc")] readonly Label description = null!;
    [Child("head/banner")] readonly Picture banner = null!;
    [Child("head/time")] readonly Label time = null!;

    /// <summary>The activity's id.</summary>
    protected int _logicType { get; private set; }

    /// <summary>None once the activity has ended.</summary>
    protected TLogic? Logic => PreferenceManager.Instance.GetLogic<TLogic>(_logicType);

    public override void SetUI(object?[] uiParams)
    {
        _logicType = (int)uiParams[0]!;
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, SetEndTime);
        this.Listen(NotificationNames.PREFERENCE_REFRESH_DATA, EventRefreshData);
        if (Logic is null) LogCtrl.Error($"  GetLogic Is Null _logicType ={_logicType}");
        Refresh();
    }

    public override void OnEnableUI() => Refresh();

    public override void OnDisableUI() => GiftManager.HideTipsGameReward();

    protected abstract void Show(TLogic logic);

    /// <summary>A logic has changed. The parameters: how, what the third one means, and what the change is about.</summary>
    protected virtual void EventRefreshData(Notification notice) => Refresh();

    protected bool IsOwn(Notification notice) => notice.ParamLength > 2 && notice.GetParam<int>(2) == _logicType;

    /// <summary>Fills in when the days of activities begin.</summary>
    protected static string WithDayStart(string text) =>
        Utilities.FormatFailReturnOrigin(text, $"{TimeManager.Instance.GetDayStart():HH:mm}");

    protected void ShowHead(string text, string bannerName)
    {
        description.Text = text;
        Utilities.SetItemIcon(banner, bannerName, makePix: false);
    }

    void Refresh()
    {
        if (!Node.ActiveInTree || Logic is not { } logic || logic is IIsAvailable data && !data.IsAvailable()) return;
        title.Text = logic.GetName();
        SetEndTime();
        Show(logic);
    }

    void SetEndTime()
    {
        if (Node.ActiveInTree) time.Text = Logic?.GetEndTime() ?? "";
    }
}
