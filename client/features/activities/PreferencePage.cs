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

    protected int ActivityId { get; private set; }

    /// <summary>None once the activity has ended.</summary>
    protected TLogic? Logic => PreferenceManager.Instance.GetLogic<TLogic>(ActivityId);

    public override void SetUI(object?[] uiParams)
    {
        ActivityId = (int)uiParams[0]!;
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, ShowTime);
        this.Follow(Refresh, NotificationNames.PREFERENCE_REFRESH_DATA);
    }

    public override void OnEnableUI() => Refresh();

    public override void OnDisableUI() => GiftManager.HideTipsGameReward();

    protected abstract void Show(TLogic logic);

    protected void ShowHead(string text, string bannerName)
    {
        description.Text = text;
        Utilities.SetItemIcon(banner, bannerName, makePix: false);
    }

    void Refresh()
    {
        if (!Node.ActiveInTree || Logic is not { } logic || logic is IIsAvailable data && !data.IsAvailable()) return;
        title.Text = logic.GetName();
        ShowTime();
        Show(logic);
    }

    void ShowTime()
    {
        if (Node.ActiveInTree) time.Text = Logic?.GetEndTime() ?? "";
    }
}
