using Engine.UI;
using static NotificationNames;

/// <summary>The shop's right pane: what the chosen goods are, how many the player wants, and the purchase.</summary>
public sealed class ShopDetail : Component
{
    static readonly Vector3 keysAt = new(450, 28, 0);

    [Child("item")] readonly CommonIcon icon = null!;
    [Child("title")] readonly Label title = null!;
    [Child("limit")] readonly Label limit = null!;
    [Child("sv")] readonly ScrollView descView = null!;
    [Child("sv/desc")] readonly Label desc = null!;
    [Child("lblNum")] readonly Label quantity = null!;
    [Child("total")] readonly MoneyTemplateUI total = null!;
    [Child("owned")] readonly MoneyTemplateUI owned = null!;
    [Child("btnJian")] readonly Button less = null!;
    [Child("btnJia")] readonly Button more = null!;
    [Child("btnMax")] readonly Button most = null!;
    [Child("btnBuy")] readonly Button buy = null!;

    ShopPrototype? goods;
    int currentNum = 1;

    int Most => goods?.MostAtOnce ?? 1;

    public void showSelectCell(ShopPrototype row, bool isInitParam)
    {
        goods = row;
        icon.Init(row.Bid, row.Sid);
        title.Text = row.Item is { } item ? SystemPrototype.GetColorStringByQuality(item.Quality, item.Name) : "";
        (desc.Text, limit.Text) = (ShopTexts.Description(row), ShopTexts.Limit(row));
        descView.ResetPosition();
        SetQuantity(isInitParam ? 1 : currentNum);
    }

    protected override void OnWake()
    {
        less.OnClick(() => btnNum_Click(currentNum - 1, currentNum <= 1, LangStringDefine.BuyAtLeastOne));
        more.OnClick(() => btnNum_Click(currentNum + 1, currentNum >= Most, LangStringDefine.Looting_AtLimit));
        most.OnClick(() => btnNum_Click(Most, currentNum >= Most, LangStringDefine.Looting_AtLimit));
        quantity.OnClick(lblNum_Click);
        buy.OnClick(btnBuy_Click);
        this.Listen(Shop_Buy_Success, handleBuySuccess);
        this.Listen(Shop_Refresh_Limits, () =>
        {
            if (goods is not null) showSelectCell(goods, isInitParam: false);
        });
        this.Listen(refreshPrice, REFRESH_USER_MONEY, REFRESH_USER_ATTRIBUTE);
    }

    void lblNum_Click() => NumberkeyboardManager.OpenNumberKeyboard(keysAt, currentNum, 1, Most, (_, typed) => SetQuantity(typed));

    void btnNum_Click(int wanted, bool atEnd, int tip)
    {
        if (atEnd) MessageTipsManager.ShowMessage(tip);
        SetQuantity(wanted);
    }

    void SetQuantity(int wanted)
    {
        if (Destroyed) return;
        currentNum = Math.Clamp(wanted, 1, Most);
        quantity.Text = $"{currentNum}";
        refreshPrice();
    }

    void refreshPrice()
    {
        if (goods is null) return;
        total.Show(goods.MoneyType, (long)goods.UnitPrice * currentNum, exange: false);
        owned.Show(goods.MoneyType, CostMoneyHelper.Owned(goods.MoneyType));
    }

    void btnBuy_Click()
    {
        if (goods is not { } row) MessageTipsManager.ShowMessage(LangStringDefine.ShopNothingChosen);
        else if (row.IsSoldOut) MessageTipsManager.ShowMessage(LangStringDefine.ShopSoldOut);
        else CostMoneyHelper.Pay(row.MoneyType, (long)row.UnitPrice * currentNum, () => ShopModule.Buy(row.PrototypeId, currentNum));
    }

    void handleBuySuccess(Notification news)
    {
        if (news.Content is not GCBuyGoodsResult reply
            || ShopPrototype.Of(reply.GoodsId) is not { } row) return;
        if (row == goods) showSelectCell(row, isInitParam: false);
        ShopTexts.TellBought(row, reply);
    }
}
