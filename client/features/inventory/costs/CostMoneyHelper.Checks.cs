using Engine.UI;
using static EnumAttributeType;

/// <summary>How a price was met: from what the player has, or by the exchange that he confirmed. The kind is the paying one then.</summary>
public delegate void MoneyExchageConfirmHandler(int moneyType, bool enough, bool confirm);

/// <summary>Whether the player can pay, and what he is told or offered when he can't.</summary>
public sealed partial class CostMoneyHelper
{
    public delegate void CloseMoneyReplaceConfirmHandler(int moneyType, bool enough);

    public bool IsMoneyEnough(int multiple = 1) => costMoneyList.TrueForAll(cost => cost.IsEnough(multiple));

    /// <summary>What the player has of just this currency.</summary>
    public static long Owned(EnumAttributeType moneyType) => EntityManager.User?.EntityAttribute?.GetValue((int)moneyType) ?? 0;

    /// <param name="exange">Whether the free currency may stand in for the bound one.</param>
    public static bool MoneyEnough(EnumAttributeType moneyType, long money, bool exange)
    {
        if (EntityManager.User is null) return false;
        long owned = Owned(moneyType);
        if (exange && moneyType == LockYuanBao) owned += Owned(YuanBao);
        if (exange && moneyType == Coin) owned += Owned(Gold);
        return owned >= money;
    }

    /// <summary>
    /// Goes on when the player has the money, or agrees to make up for it with another; else he is told what he lacks.
    /// A double click pays once.
    /// </summary>
    public static void Pay(EnumAttributeType moneyType, long money, Action paid) =>
        IsMoneyExchange(moneyType, money, (_, enough, confirm) =>
        {
            if (!enough && !confirm) return;
            Intent.ActOnce();
            paid();
        });

    /// <summary>The handler is never called when the player closes the offer.</summary>
    public static void IsMoneyExchange(EnumAttributeType costMoneyType, long costMoneyNum, MoneyExchageConfirmHandler? closeHandler)
    {
        if (closeHandler is null) return;
        long missing = costMoneyNum - Owned(costMoneyType);
        if (EntityManager.User is null || missing <= 0)
        {
            closeHandler((int)costMoneyType, EntityManager.User is not null, false);
            return;
        }
        if (MoneyExchangeHelper.PayerOf(costMoneyType) is { } payer
            && Owned(payer) >= MoneyExchangeHelper.GetExchange(costMoneyType, payer, missing))
        {
            UIControlCenter.UIPanelManager.OpenMoneyExchangePanel(costMoneyType, costMoneyNum, closeHandler);
            return;
        }
        ShowMoneyNotEnoughMessage(costMoneyType);
        closeHandler((int)costMoneyType, false, false);
    }

    /// <summary>Offers nothing: the free currency counts without a question.</summary>
    public static void IsMoneyEnough(EnumAttributeType costMoneyType, long costMoneyNum, CloseMoneyReplaceConfirmHandler? closeHandler)
    {
        bool enough = MoneyEnough(costMoneyType, costMoneyNum, exange: true);
        if (!enough && EntityManager.User is not null) ShowMoneyNotEnoughTips(costMoneyType);
        closeHandler?.Invoke((int)costMoneyType, enough);
    }

    public static void ShowMoneyNotEnoughMessage(EnumAttributeType type)
    {
        if (IsCurrency(type)) MessageTipsManager.ShowMoneyNotEnoughMessage(type);
        else if (RowOf(type) is { } row) MessageTipsManager.ShowMessage(LangStringDefine.SomeMoneyNotEnough, row.Name);
    }

    public static void ShowMoneyNotEnoughTips(EnumAttributeType costMoneyType)
    {
        if (IsCurrency(costMoneyType)) MessageTipsManager.ShowMoneyNotEnoughMessage(costMoneyType);
        else if (costMoneyType == BangGong) MessageTipsManager.ShowMessage(LangStringDefine.BangGongNotEnough);
        else LogCtrl.Error($"有货币类型不足没有提示 {costMoneyType}");
    }

    /// <summary>Shows a price, in red when the player can't pay it.</summary>
    public static void SetLabelMoney(Label? label, EnumAttributeType moneyType, long money) =>
        UIUtility.SetLabelText(label, $"{money}", MoneyEnough(moneyType, money, exange: true));

    public static void SetLabelMoney(Label? label, CostMoney? cost)
    {
        if (cost is not null) SetLabelMoney(label, cost.moneyType, cost.money);
    }

    public static void SetMoneyIcon(Picture? texture, EnumAttributeType moneyType)
    {
        if (RowOf(moneyType) is { } row) Utilities.SetItemIcon(texture, row, makePix: false);
    }

    public static ItemDataInfo? GetItemInfo(int bid, int sid, int num) =>
        RowOf((EnumAttributeType)sid) is { } row ? new((EnumBID)bid, num, row) : null;

    /// <summary>One of the four that can be bought or changed.</summary>
    public static bool IsCurrency(EnumAttributeType type) => type is YuanBao or LockYuanBao or Gold or Coin;

    static InitPrototype? RowOf(EnumAttributeType type) => InitPrototype.Of((int)type);

    public sealed partial class CostMoney
    {
        /// <summary>Whether the player can pay it so many times; what costs nothing he always can.</summary>
        public bool IsEnough(int times) => money <= 0 || MoneyEnough(moneyType, (long)money * times, exange: true);

        public void ResfreshUI(Picture? txIcon, Label? lblMoney)
        {
            SetLabelMoney(lblMoney, this);
            SetMoneyIcon(txIcon, moneyType);
        }
    }
}
