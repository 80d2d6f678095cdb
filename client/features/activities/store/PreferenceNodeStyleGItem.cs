/*
 * Shows a ware in one of two forms, chosen by SetContent's second argument. An offered ware gets
 * its price and a buy button through ShowPrice; one in the showcase gets what is left of its
 * limit. A click asks the player first, then checks his money, and only then does the ware send
 * the purchase.
 */
using Engine.UI;

/// <summary>A ware of the wandering trader: with its price where it is offered, with its limit in the showcase.</summary>
[Control("Gift_MysticalStoreItem")]
public sealed class PreferenceNodeStyleGItem : Component
{
    [Child("item")] readonly GiftLevelRewardItem _item = null!;
    [Child("objectFlag")] readonly Node _objectFlag = null!;
    [Child("labName")] readonly Label title = null!;
    [Child("lb")] readonly Node SmallBg = null!;
    [Child("lb/DiscountLabel")] readonly Label DiscountLabel = null!;
    [Child("LimitTimesLabel")] readonly Label LimitTimesLabel = null!;
    [Child("btnBuy")] readonly Button btnBuy = null!;
    [Child("btnBuy/txCost")] readonly Picture txCost = null!;
    [Child("btnBuy/labGetReward")] readonly Label btn_label = null!;

    /// <summary>
    /// Set by SetContent; Price and the methods below read it, so none of them may run earlier.
    /// </summary>
    MysticalStoreData data = null!;

    /// <summary>
    /// The reduced price is the one that is shown, asked about and checked.
    /// </summary>
    StorePrice Price => data.TempletInfo.DiscountPrice;

    /// <param name="isShow">It is offered, and doesn't stand in the showcase.</param>
    public void SetContent(MysticalStoreData ware, bool isShow)
    {
        data = ware;
        if (data.GetReward() is not { } reward) return;
        var row = data.TempletInfo;
        // The showcase doesn't mark a ware as claimed, even when it is sold out.
        _item.Show(reward, claimed: isShow && data.IsSoldOut);
        title.Text = GiftManager.ColouredName(reward);
        (SmallBg.Active, DiscountLabel.Text) = (row.PerCentOff != 0, data.DiscountText);
        (btnBuy.Node.Active, LimitTimesLabel.Node.Active) = (isShow, !isShow && row.Times != 0);
        // In the showcase the text gets the rest and the limit: with a limit of 5 and 2 bought, 3
        // and 5. With none left, the 0 is coloured.
        if (isShow) ShowPrice();
        else LimitTimesLabel.Text = Utilities.FormatFailReturnOrigin(
            row.TimeShow, data.GetRemainingNum() is > 0 and var left ? left : "[e6372e]0[-]", row.Times);
        RefreshEffect();
    }

    /// <summary>
    /// Empty when the reward or its row is missing, so the question can still be put together.
    /// </summary>
    static string GetRewardName(GameReward? reward) => reward is null ? "" : GiftManager.RowOf(reward)?.Name ?? "";

    void RefreshEffect() => UIParticleController.KeepAt(_objectFlag, data.TempletInfo.EffectId);

    void ShowPrice()
    {
        CostMoneyHelper.SetMoneyIcon(txCost, Price.Currency);
        // A sold-out ware keeps its price in view, but with a gray icon and a button that can't be
        // pressed.
        UIUtility.SetIconColor(txCost, data.IsSoldOut ? EnumIconColor.Gray : EnumIconColor.Normal);
        (btn_label.Text, btnBuy.Interactive) = ($"{Price.Amount}", !data.IsSoldOut);
        btnBuy.OnClick(EventClickbtnBuy);
    }

    void EventClickbtnBuy()
    {
        var (ware, price) = (data, Price);      // the cell may hold another by the time he answers
        GiftManager.HideTipsGameReward();
        string name = GetRewardName(ware.GetReward());
        string question = Lang.MysticalStoreTips.With(price.Amount, price.CurrencyName, name);
        // The money is checked after the answer, against what he owns then, and ExecuteSomething
        // checks once more that the ware isn't bought.
        Question.Ask(question, () => price.IfAffordable(ware.ExecuteSomething));
    }
}
