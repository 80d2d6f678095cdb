/*
 * Lets the player type how much of one currency to spend and shows what he gets for it. OnLoad
 * looks up the exchange for the wanted currency, and only if there is one does it bind the input
 * and the confirm button. SetBuyMoney keeps the typed amount and both displays in step, and
 * confirming sends that amount.
 */
using Engine.UI;
using static LangStringDefine;

/// <summary>Buys one currency with another. Parameter: the wanted currency. The server's answer closes it.</summary>
public sealed class BuyMoneyPanel : WindowUI
{
    static readonly Vector3 keysAt = new(473, 0, 0);

    [Child("MyNode")] readonly MoneyItem _myMoney = null!;
    [Child("CostNode")] readonly MoneyItem _buyMoney = null!;
    [Child("GetNode")] readonly MoneyItem _getMoney = null!;
    [Child("getWayNode/msg")] readonly Label _lbGetWay = null!;
    [Child("getWayNode/title")] readonly Label _lbTitle = null!;
    [Child("exchangeNode/msg")] readonly Label _lbExchange = null!;
    [Child("confirmBtn")] readonly Button _confirmBtn = null!;
    [Child("cancelBtn")] readonly Button _cancelBtn = null!;

    /// <summary>
    /// Set in OnLoad before anything that reads it is called or bound, which is why the other
    /// methods can do without a null check.
    /// </summary>
    MoneyExchangeHelper.Exchange? _exchange;
    /// <summary>
    /// Counted in the currency that is paid, not in the one that is wanted.
    /// </summary>
    int _buyNum;

    public override void OnLoad()
    {
        // Bound before the early returns below, so the panel can be closed even when there is
        // nothing to exchange.
        _cancelBtn.OnClick(Close);
        var wanted = Param<EnumAttributeType>(0, 0);
        if (wanted == 0 || EntityManager.User is null) return;
        _exchange = MoneyExchangeHelper.GetExchange(wanted);
        if (_exchange is not { srcMoneyType: var paid })
        {
            LogCtrl.Error($"找不到货币兑换比例 源货币类型 {wanted}");
            return;
        }
        this.Follow(() => _myMoney.SetMoney(paid, CostMoneyHelper.Owned(paid)), NotificationNames.REFRESH_USER_MONEY);
        _myMoney.SetMsg(GetMyMoneyMsg(paid));
        // Needs _exchange, and starts both amounts from 0 until the player types one.
        SetBuyMoney(0);
        SetTips(_exchange);
        _buyMoney.OnClick(OnBuyMoneyInputClick);
        // Reads _buyNum at the click, so the last typed amount is sent.
        _confirmBtn.OnSingleClick(() => PlayerModule.SendMoneyBuy((int)paid, (int)wanted, _buyNum));
    }

    static string GetMyMoneyMsg(EnumAttributeType type) => type switch
    {
        EnumAttributeType.Gold => Lang.MyGoldMsg,
        EnumAttributeType.YuanBao => Lang.MyYuanbaoMsg,
        _ => "",
    };

    void SetTips(MoneyExchangeHelper.Exchange rate)
    {
        _lbTitle.Text = Lang.MoneyShortTitle.With(InitPrototype.Of((int)rate.destMoneyType)?.Name);
        (int Caption, int Way, int Rate)? texts = rate.destMoneyType switch
        {
            EnumAttributeType.LockYuanBao => (GetBindYuanbaoMsg, BindYuanbaoGetWay, BindYuanbaoExchangeDesc),
            EnumAttributeType.Gold => (GetGoldMsg, GoldGetWay, GoldExchangeDesc),
            EnumAttributeType.Coin => (GetBindGoldMsg, BindGoldGetWay, BindGoldExchangeDesc),
            _ => null,
        };
        // A currency without texts of its own gets only the title.
        if (texts is not { } ids) return;
        _getMoney.SetMsg(GetString(ids.Caption));
        _lbGetWay.Text = GetString(ids.Way);
        _lbExchange.Text = GetString(ids.Rate, rate.num);
    }

    void OnBuyMoneyInputClick()
    {
        // The player can type no more than he owns. A holding beyond the range of int is capped at
        // 2147483647 instead of wrapping round to a wrong limit.
        int most = int.CreateSaturating(CostMoneyHelper.Owned(_exchange!.srcMoneyType));
        NumberkeyboardManager.OpenNumberKeyboard(keysAt, 0, 1, most, (_, value) => SetBuyMoney(value));
    }

    void SetBuyMoney(int value)
    {
        _buyNum = value;
        _buyMoney.SetMoney(_exchange!.srcMoneyType, value);
        _getMoney.SetMoney(_exchange.destMoneyType, _exchange.GetBuyMoney(value));
    }
}
