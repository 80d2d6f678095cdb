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

    public void SetContent(MysticalStoreData data, bool isShow)
    {
        if (data.GetReward() is not { } reward) return;
        var row = data.TempletInfo;
        _item.Show(reward, claimed: isShow && data.IsSoldOut);
        title.Text = GiftManager.ColouredName(reward);
        (SmallBg.Active, DiscountLabel.Text) = (row.PerCentOff != 0, data.DiscountText);
        (btnBuy.Node.Active, LimitTimesLabel.Node.Active) = (isShow, !isShow && row.Times != 0);
        if (isShow) ShowPrice(data, reward);
        else LimitTimesLabel.Text = Utilities.FormatFailReturnOrigin(
            row.TimeShow, data.GetRemainingNum() is > 0 and var left ? left : "[FF8D78]0[-]", row.Times);
        UIParticleController.KeepAt(_objectFlag, row.EffectId);
    }

    void ShowPrice(MysticalStoreData data, GameReward reward)
    {
        var price = data.TempletInfo.DiscountPrice;
        CostMoneyHelper.SetMoneyIcon(txCost, price.Currency);
        UIUtility.SetIconColor(txCost, data.IsSoldOut ? EnumIconColor.Gray : EnumIconColor.Normal);
        (btn_label.Text, btnBuy.Interactive) = ($"{price.Amount}", !data.IsSoldOut);
        btnBuy.OnClick(() =>
        {
            GiftManager.HideTipsGameReward();
            string name = GiftManager.RowOf(reward)?.Name ?? "";
            UIControlCenter.UIPanelManager.OpenDoubleMessageBox(
                LangStringDefine.GetString(LangStringDefine.MysticalStoreTips, price.Amount, price.CurrencyName, name),
                Clicks.Handler(() => price.IfAffordable(data.ExecuteSomething)));
        });
    }
}
