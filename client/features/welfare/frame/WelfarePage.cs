/// <summary>A page that draws itself anew when it is shown, and at its notifications while it is.</summary>
public abstract class WelfarePage(params string[] notifications) : CustomUIBase
{
    public sealed override void OnAwake()
    {
        this.Listen(RefreshIfShown, [NotificationNames.GIFT_DAY_TURNED, .. notifications]);
        Build();
    }

    public override void OnEnableUI() => Refresh();

    public override void OnDisableUI() => GiftManager.HideTipsGameReward();

    /// <summary>What is done once.</summary>
    protected virtual void Build() { }

    protected abstract void Refresh();

    /// <param name="left">The time until then; without one there is nothing to say.</param>
    protected static string EndsIn(string left) => left == "" ? "" : Lang.Welfare_EndsIn.With(left);

    void RefreshIfShown()
    {
        if (Node.ActiveInTree) Refresh();
    }
}
