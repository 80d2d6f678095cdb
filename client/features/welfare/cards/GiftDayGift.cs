using Engine.UI;

/// <summary>A pack that can be bought once a day. A click on it tells what is inside.</summary>
[Control("Gift_DayPack")]
public sealed class GiftDayGift : Component, ICell<EnumPrefrenceType>
{
    [Child("buyBtn")] readonly Button _buyBtn = null!;
    [Child("buyBtn/Label")] readonly Label _yiyuanLabel = null!;
    [Child("title")] readonly Label title = null!;
    [Child("libaoIcon")] readonly Picture _libaoIcon = null!;
    [Child("libaoNum")] readonly Label _libaoNum = null!;
    [Child("yigoumaiLabel")] readonly Node _yilingquLabel = null!;
    [Child("contents")] readonly Grid contents = null!;

    public void Show(EnumPrefrenceType pack)
    {
        var row = DailyGiftPrototype.All.Find(row => row.chargeId == (int)pack);
        if (row is null || ChargePrototype.Of(row.chargeId) is not { } product) return;
        bool bought = DailyGiftModule.Instance.dic.ContainsKey(row.chargeId);
        (title.Text, _yiyuanLabel.Text) = (product.Name, product.PriceText);
        Utilities.SetItemIcon(_libaoIcon, product.Icon, makePix: false);
        _libaoNum.Text = Lang.DailyGift_LiBao.With(row.Message);
        GameReward?[] gains = [product.Get is [var currency, var amount]
            ? new((int)EnumBID.Money, currency, amount)
            : null, row.GetReward()];
        contents.Show(gains.OfType<GameReward>());
        (_buyBtn.Node.Active, _yilingquLabel.Active) = (!bought, bought);
        _buyBtn.OnClick(() => GiftMonthCard.Offer(pack,
            Lang.BuyTips.With(product.PriceText, product.Name)));
        this.OnClick(() => GiftManager.ShowTipsGameReward(row.GetReward()));
    }
}
