/*
 * Fills one prize card from two sources: the prize's row in LootingModule, found by Sid, and the
 * live counts in LootInfo. Init writes the texts, the share bar and the icon, and ties the buy
 * button to a callback that receives the row. Apart from that, ShowLimit follows the one-second
 * tick and switches the line with the VIP limit on or off.
 */
using Engine.UI;

/// <summary>The card of a prize: how many of its shares are sold, how many are the player's, and the button that buys more.</summary>
public sealed class LootRewardInfo : Component
{
    [Child("prize")] readonly GiftLevelRewardItem cur_commonIcon = null!;
    [Child("effect")] readonly Node effect = null!;
    [Child("title")] readonly Label title = null!;
    [Child("lbparms1")] readonly Label rewardNumDes = null!;
    [Child("lbparms2")] readonly Label vipBuyDesc = null!;
    [Child("lbparms3")] readonly Label curBuyDesc = null!;
    [Child("totalProgress")] readonly ProgressBar progressBar = null!;
    [Child("btnBuyReward")] readonly Button _buyBtn = null!;

    public void Init(LootInfo lootInfo, Action<LootingData> buy)
    {
        // Without a row for this Sid, or with a row that has no reward, the card keeps what it
        // showed before and gets no buy action.
        if (LootingModule.Instance.GetData(lootInfo.Sid) is not { reward: { } prize } data) return;
        rewardNumDes.Text = Utilities.FormatFailReturnOrigin(data.rewardNumDes, data.rewardNum);
        // With no user loaded the VIP level counts as 0, so the first entry of the limit list is
        // shown.
        vipBuyDesc.Text = Utilities.FormatFailReturnOrigin(data.vipBuyDesc, data.GetvipBuyNum(EntityManager.User?.VIPLevel ?? 0));
        curBuyDesc.Text = Utilities.FormatFailReturnOrigin(data.curBuyDesc, lootInfo.SelfBuyNum);
        progressBar.ShowShare(lootInfo.TotalNum, data.maxBuyNum);
        InitCommonIcon(prize, data.effectId);
        _buyBtn.OnClick(() => buy(data));
    }

    protected override void OnWake() => this.Follow(ShowLimit, NotificationNames.GAMETIMECOUNT_ONESECOND);

    /// <summary>In the last hour nobody has one.</summary>
    void ShowLimit() => vipBuyDesc.Node.Active = TimeManager.Instance.GetCurrentTime() <= LootingModule.Instance.limitTime;

    void InitCommonIcon(GameReward prize, int effectId)
    {
        cur_commonIcon.SetContent(prize);
        title.Text = GiftManager.ColouredName(prize);
        UIParticleController.KeepAt(effect, effectId);
    }
}
