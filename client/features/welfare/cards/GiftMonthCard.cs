using Engine.UI;

/// <summary>A card: what it gives, and the one button that buys it, claims its day or leads to the month card.</summary>
[Control("Gift_Card")]
public sealed class GiftMonthCard : Component, ICell<EnumPrefrenceType>
{
    const int termsSetting = 2202;

    [Child("buyBtn")] readonly Button _buyBtn = null!;
    [Child("buyBtn/num")] readonly Label caption = null!;
    [Child("LingquLabel")] readonly Node _yilingquLabel = null!;
    [Child("juanzhuo")] readonly Picture _juanzhuo = null!;
    [Child("title")] readonly Label title = null!;
    [Child("shuomingBtn")] readonly Button _shuomingBtn = null!;
    [Child("goumai")] readonly Label _goumaiLabel = null!;
    [Child("desLabel")] readonly Label _desLabel = null!;
    [Child("redPoint")] readonly Node _redPoint = null!;

    EnumPrefrenceType _prefrence;

    ReceiveWelfareInfo? Info => RechargeWelfareModule.Instance.dic.GetValueOrDefault((int)_prefrence);

    /// <summary>Asks whether he wants a product, and orders it.</summary>
    public static void Offer(EnumPrefrenceType product, string question) => Question.Ask(question, () =>
    {
        ShopModule.SendCreateOrder((int)product);
        GiftManager.HideTipsGameReward();
    });

    public void Show(EnumPrefrenceType card)
    {
        _prefrence = card;
        if (ChargePrototype.Of((int)card) is not { } product) return;
        int? state = Info?.State;
        Utilities.SetItemIcon(_juanzhuo, product.Icon, makePix: false);
        (title.Text, _desLabel.Text) = (product.Name, Terms());
        bool sleeps = card == EnumPrefrenceType.Ferlow && Info is { State: CardState.NotActive, OrderTime: > 0 };
        _goumaiLabel.Text = sleeps ? Lang.FerlowCard_Sleeps : Lang.MonthCard_GouMai.With(ChargePrototype.AmountOf(product.Get));
        _goumaiLabel.Node.Active = state is not (CardState.Waiting or CardState.Taken);
        caption.Text = state is null ? product.PriceText : (state == CardState.Waiting ? Lang.Claim_Take : Lang.FerlowCard_Active);
        (_buyBtn.Node.Active, _yilingquLabel.Active) = (state != CardState.Taken, state == CardState.Taken);
        _redPoint.Active = state == CardState.Waiting;
        _shuomingBtn.Node.Active = card == EnumPrefrenceType.Ferlow;
        _buyBtn.OnClick(OnButtonClick);
        _shuomingBtn.OnClick(OnShuoMingButtonClick);
    }

    static string PriceOf(EnumPrefrenceType card) => ChargePrototype.Of((int)card)?.PriceText ?? "";

    static void OnShuoMingButtonClick() => CharacterHelp.ShowHelpNote(
        Lang.MonthCard_TitleWaring, Lang.MonthCard_Waring.With(PriceOf(EnumPrefrenceType.Month), PriceOf(EnumPrefrenceType.Ferlow)));

    string Terms()
    {
        if (XmlUtil.ParseString<int>(SystemPrototype.GetStringParam(termsSetting), XmlUtil.Commas) is not [_, var daily, var days, ..])
            return "";
        if (_prefrence == EnumPrefrenceType.Ferlow) return Lang.ZunXiangCard.With(daily);
        if (Info is not { } info) return Lang.MonthCard_ChiXu.With(daily, days);
        long passed = info.OrderTime > 0 ? (TimeManager.Instance.GetCurrentTime() - info.OrderTime) / TimeSpan.MillisecondsPerDay : 0;
        return Lang.MonthCard_ShengYu.With(daily, days - passed);
    }

    void OnButtonClick()
    {
        bool isMonth = _prefrence == EnumPrefrenceType.Month;
        if (Info is not { } info) Offer(_prefrence, (isMonth ? Lang.MonthCard_Buy : Lang.FerlowCard_Buy).With(PriceOf(_prefrence)));
        else if (!isMonth && info.State == CardState.NotActive) Offer(EnumPrefrenceType.Month, Lang.ZUNXIANGCARD_SHIXIAO);
        else if (!isMonth || info.State == CardState.Waiting) RechargeWelfareModule.SendMsgCGReceiveWelfare((int)_prefrence);
    }
}
