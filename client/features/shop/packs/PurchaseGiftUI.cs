using System.Globalization;
using System.Text.RegularExpressions;
using Engine.UI;

/// <summary>The gift pack that is on offer. Parameter: its activity.</summary>
public sealed partial class PurchaseGiftUI : WindowUI
{
    [Child("BG/TitleBG")] readonly Picture _TitleTex = null!;
    [Child("BG/titlelab")] readonly Label _TitleLab = null!;
    [Child("BG/Discount")] readonly Label _DiscountLab = null!;
    [Child("BG/endTime")] readonly Label _EndTimeLab = null!;
    [Child("BG/ValueBG/num")] readonly Label _PriceNumLab = null!;
    [Child("BG/ValueBG/txCost")] readonly Picture _PriceTex = null!;
    [Child("sv")] readonly CellList _ViewContent = null!;
    [Child("btnBuy")] readonly Button _BuyButton = null!;
    [Child("btnBuy/buyLableft")] readonly Label _BuyBtnLableft = null!;
    [Child("btnBuy/buyLabright")] readonly Label _BuyBtnLabright = null!;
    PurchaseGiftPrototype? shown;

    int _logicId => Param(0, otherwise: PurchaseGiftModule.PG_Type);

    PurchaseGiftLogic? _logicData => PurchaseGiftModule.Instance.GetLogic(_logicId);

    public static void OpenUI() => Screens.OpenMutexUI(isCloseOthers: true, EnumUIType.PurchaseGiftUI, [PurchaseGiftModule.PG_Type]);

    /// <summary>So many percent of a store's price, in the same currency and struck out; nothing when either has no number.</summary>
    public static string StruckPrice(string price, string percent)
    {
        var number = Amount().Match(price);
        if (!number.Success || !decimal.TryParse(percent, CultureInfo.InvariantCulture, out decimal share)) return "";
        string whole = string.Concat(number.Groups["whole"].Value.Where(char.IsAsciiDigit));
        if (!decimal.TryParse($"{whole}.{number.Groups["cents"].Value}", CultureInfo.InvariantCulture, out decimal amount)) return "";
        string higher = (amount * share / 100).ToString("F2", CultureInfo.InvariantCulture);
        return $"[s]{price[..number.Index]}{higher}{price[(number.Index + number.Length)..]}[/s]";
    }

    public override void OnLoad()
    {
        _BuyButton.OnClick(EventClickBuyButton);
        this.Listen(NotificationNames.PURCHASEGIFTUI_REFRESH, EventRefreshData);
        this.Follow(RefreshUI, NotificationNames.GAMETIMECOUNT_ONESECOND);
    }

    protected override void OnCloseClicked()
    {
        Close();
        OpenUIManager.Instance.OnOpenUIClose(OpenOrder.PurchaseGiftUI);
    }

    protected override void OnClickedBeside() => GiftManager.HideTipsGameReward();

    /// <summary>Stores write "1,299.99" and "1.299,99": three digits behind a mark are thousands, fewer are cents.</summary>
    [GeneratedRegex(@"(?<whole>[0-9]+([.,\s][0-9]{3})*)([.,](?<cents>[0-9]{1,2}))?")]
    private static partial Regex Amount();

    void EventRefreshData(Notification notification)
    {
        if (notification.GetParam<PurchaseGiftState>(0) == PurchaseGiftState.CloseUI) Close();
        else RefreshUI();
    }

    void RefreshUI()
    {
        if (_logicData is not { TempletInfo: { } pack } logic)
        {
            Close();
            return;
        }
        _EndTimeLab.Text = logic.GetEndTime();
        if (shown == pack) return;
        shown = pack;
        (_TitleLab.Text, _DiscountLab.Text, _PriceNumLab.Text) = (pack.Name, $"{pack.Disscount}%", $"{pack.PriceShow.Y:0.##}");
        Utilities.SetItemIcon(_TitleTex, pack.TopPic, makePix: false);
        CostMoneyHelper.SetMoneyIcon(_PriceTex, (EnumAttributeType)pack.PriceShow.X);
        (_BuyBtnLableft.Text, _BuyBtnLabright.Text) = (StruckPrice(pack.PriceText, pack.Disscount), pack.PriceText);
        _ViewContent.Show(new RewardsByCareer(pack.ItmeId).OfUser, _ => GiftManager.HideTipsGameReward());
        _ViewContent.ScrollTo(0);
    }

    void EventClickBuyButton()
    {
        if (_logicData?.TempletInfo is not { } pack) return;
        string question = Lang.BuyTips.With(pack.PriceText, pack.Name);
        Question.Ask(question, () => PurchaseGiftModule.SendCGOperateBagBuy(pack.Id));
    }
}
