using Engine.UI;

/// <summary>The page of the return reward. For who hasn't accepted it, it stays empty and asks for the offer again.</summary>
[Control("Gift_NodeReturnReward")]
public sealed class GiftNodeReturnReward() : WelfarePage(NotificationNames.GIFT_REFRESH_RETURNREWARD)
{
    [Child("slider")] readonly ProgressBar _slider = null!;
    [Child("labProgress")] readonly Label _labProgress = null!;
    [Child("viewContent/table")] readonly Table _table = null!;

    static GiftModule Module => GiftModule.Instance;

    public override void OnEnableUI()
    {
        Refresh();
        if (Module.IsReturnOfferOpen) GiftModule.SendStartReturnReward();
    }

    protected override void Refresh()
    {
        var rows = Module.IsReturnOfferOpen ? [] : Module.GetReturnRewardList();
        var (progress, most) = rows is [.., var last] ? (Module.GetCurrentRetrunRewardProgress(), last.returnPrice) : (0, 0);
        _slider.ShowShare(progress, most);
        _labProgress.Text = rows is [] ? "" : $"{progress}/{most}";
        _table.Show(rows.Select(ClaimOf));
    }

    static Claim ClaimOf(ReturnRewardPrototype row)
    {
        var state = Module.GetReturnRewardItemStatus(row);
        string count = row.times > 0 && state != ClaimState.Claimed
            ? Lang.Gift_ClaimsOfMost.With(Module.GetReturnReward(row.PrototypeId).Num, row.times) : "";
        return new(row.First.Text, row.GetReward(EntityManager.User?.profession ?? 0), state,
            () => GiftModule.SendGetReturnReward(row.PrototypeId))
        {
            Note = $"{row.Second.Text}  {count}".Trim(),
        };
    }
}
