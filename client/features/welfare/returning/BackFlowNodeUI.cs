using Engine.UI;

/// <summary>The page of the returning player's chain: what can be claimed stands first, what is taken last.</summary>
[Control("Gift_NodeBackFlow")]
public sealed class BackFlowNodeUI() : WelfarePage(NotificationNames.GIFT_BACK_FLOW)
{
    [Child("head/banner")] readonly Picture _texTopBg = null!;
    [Child("head/desc")] readonly Label _labTitleDes = null!;
    [Child("head/time")] readonly Label _labEndTime = null!;
    [Child("viewContent")] readonly ScrollView _viewContent = null!;
    [Child("viewContent/table")] readonly Table _table = null!;

    static BackFlowModule Module => BackFlowModule.Instance;

    protected override void Build() => this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, EventRefreshTime);

    protected override void Refresh()
    {
        if (Module.TempletInfo is { } words)
        {
            Utilities.SetItemIcon(_texTopBg, words.Banner, makePix: false);
            _labTitleDes.Text = Utilities.FormatFailReturnOrigin(words.Message2, Module.Activity);
        }
        _table.Show(Module.ShowData.OrderBy(step => (step.GetState(), step.ClientConfig.Id)).Select(ClaimOf));
        _viewContent.ResetPosition();
        EventRefreshTime();
    }

    void EventRefreshTime()
    {
        if (Node.ActiveInTree) _labEndTime.Text = EndsIn(Module.GetTimeString());
    }

    static Claim ClaimOf(BackFlowData step)
    {
        var (words, config) = step;
        var (state, user) = (step.GetState(), EntityManager.User);
        var rewards = step.GetReward(user?.profession ?? 0, (int?)user?.professionData?.race ?? 0);
        return new(Utilities.FormatFailReturnOrigin(words.Message1, config.Activity), rewards, state, Act)
        {
            Progress = (Module.Activity, config.Activity),
            Go = Act,
            Caption = state == ClaimState.Claimable ? words.Button2 : words.Button1,
            ClaimedCaption = words.Button3,
        };

        void Act()
        {
            GiftManager.HideTipsGameReward();
            if (state == ClaimState.Claimable) BackFlowModule.SendMsgCGBackFlowReward(config.Id);
            else ItemHelper.JumpToOrigin(words.UIId, 0);
        }
    }
}
