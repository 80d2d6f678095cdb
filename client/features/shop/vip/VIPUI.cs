using Engine.UI;
using static LangStringDefine;
using static ShopModule;

/// <summary>The shop's VIP page: how far the player has come, and any level's privileges and gifts.</summary>
public sealed class VIPUI : Component
{
    const int privilegesTitle = 7508, freeTitle = 7509, paidTitle = 7510, levelText = 7513, highestText = 7514, noPrivileges = 7517;
    const int alreadyBought = 7516, tooLowToClaim = 7522, beyondView = 7526, expPerCoinSetting = 2308;

    [Child("tips")] readonly Label tips = null!;
    [Child("curVip")] readonly Label lblCurLevel = null!;
    [Child("pb")] readonly ProgressBar pb = null!;
    [Child("charge")] readonly Button btnCharge = null!;
    [Child("tequan/Label")] readonly Label lblTequan = null!;
    [Child("privileges")] readonly CellList tequanList = null!;
    [Child("free")] readonly VipGiftRow free = null!;
    [Child("paid")] readonly VipGiftRow paid = null!;
    [Child("listPrice")] readonly Label lblPrice = null!;
    [Child("dis")] readonly MoneyTemplateUI price = null!;
    [Child("btnLast")] readonly Button btnLastLevel = null!;
    [Child("btnNext")] readonly Button btnNextLevel = null!;

    int currentShowLevel;

    VipInfo? Gifts => Instance.GetCurrentVipInfo(currentShowLevel);

    protected override void OnWake()
    {
        // These wake only after the page has filled them.
        foreach (var part in (Component[])[free, paid, price]) Children.Bind(part, part.Node);
        btnCharge.OnClick(() => MessageController.Instance.SendNotification(NotificationNames.Shop_Jump_Charge));
        btnLastLevel.OnClick(() => Show(currentShowLevel - 1));
        btnNextLevel.OnClick(Next);
        this.Listen(NotificationNames.Shop_Vip_Result, Refresh);
        this.Listen(NotificationNames.Shop_Refresh_Red_Point, Refresh);
    }

    protected override void OnEnabled()
    {
        Show(Instance.ViewVipLevel >= 0 ? Instance.ViewVipLevel : PlayerVipLevel);
        Instance.ViewVipLevel = -1;
    }

    static VipPrototype? Row(int level) => PrototypeManager.Instance.GetPrototype<VipPrototype>(level);

    void Next()
    {
        int vipViewLimit = SystemPrototype.GetIntParam(VipViewLimitSetting);
        if (vipViewLimit > 0 && currentShowLevel >= PlayerVipLevel + vipViewLimit) MessageTipsManager.ShowMessage(beyondView);
        else Show(currentShowLevel + 1);
    }

    void Show(int level)
    {
        currentShowLevel = Math.Clamp(level, 0, Math.Max(0, maxVipLevel));
        Refresh();
    }

    void Refresh()
    {
        if (!Node.Active || Row(currentShowLevel) is not { } row) return;
        ShowProgress();
        lblTequan.Text = GetString(privilegesTitle, currentShowLevel);
        (string Name, string Value)[] privileges =
            [.. row.AddAttr.Select(entry =>
                (PrototypeManager.Instance.GetPrototype<InitPrototype>(entry.Attribute)?.Name ?? "", $"{entry.Value}"))];
        tequanList.Show(privileges.DefaultIfEmpty((GetString(noPrivileges), "")));

        var gifts = PlayerVipLevel >= currentShowLevel ? Gifts : null;
        free.Show(GetString(freeTitle, currentShowLevel), row.FreeGift, gifts?.FreeGiftState, Receive);
        paid.Show(GetString(paidTitle, currentShowLevel), row.BuyGift, gifts?.BuyGiftState, () => BuyGift(row));
        lblPrice.Text = $"[s]{row.Price}[/s]";
        price.Show(EnumAttributeType.YuanBao, row.DisPrice);

        (btnLastLevel.Node.Active, btnNextLevel.Node.Active) = (currentShowLevel > 0, currentShowLevel < maxVipLevel);
        btnLastLevel.ShowRedPoint(Instance.IsShowVIPRedPoint(currentShowLevel, Below));
        free.Button.ShowRedPoint(Instance.IsShowVIPRedPoint(currentShowLevel, At));
        btnNextLevel.ShowRedPoint(Instance.IsShowVIPRedPoint(currentShowLevel, Above));
    }

    void ShowProgress()
    {
        if (Row(PlayerVipLevel) is not { } own) return;
        long exp = CostMoneyHelper.Owned(EnumAttributeType.VIPExp);
        float toPay = MathF.Floor((own.Exp - exp) / SystemPrototype.GetFloatParam(expPerCoinSetting));
        tips.Text = PlayerVipLevel < maxVipLevel
            ? GetString(VipStillToPay, (long)toPay, GetString(levelText, own.NextId))
            : GetString(highestText);
        lblCurLevel.Text = GetString(levelText, PlayerVipLevel);
        pb.Value = exp >= own.Exp ? 1 : (float)exp / own.Exp;
    }

    void Receive()
    {
        if (Gifts is { FreeGiftState: not 1 }) SendBuyGift(currentShowLevel, isFree: true);
        else MessageTipsManager.ShowMessage(Gifts is null ? tooLowToClaim : VipGiftTaken);
    }

    void BuyGift(VipPrototype row)
    {
        if (Gifts is { BuyGiftState: not 1 })
            CostMoneyHelper.Pay(EnumAttributeType.YuanBao, row.DisPrice, () => SendBuyGift(row.PrototypeId, isFree: false));
        else MessageTipsManager.ShowMessage(Gifts is null ? VipTooLowToBuy : alreadyBought);
    }
}
