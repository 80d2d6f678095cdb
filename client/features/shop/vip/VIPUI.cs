/*
 * Shows one VIP level at a time, held in currentShowLevel, next to the player's own progress.
 * Every change of level goes through Show, which clamps it and calls Refresh; Refresh redraws the
 * page from VipPrototype and from the gift states in ShopModule. The gift buttons only send
 * requests: the page changes when the reply posts Shop_Vip_Result or Shop_Refresh_Red_Point.
 */
using Engine.UI;
using static LangStringDefine;
using static ShopModule;

/// <summary>The shop's VIP page: how far the player has come, and any level's privileges and gifts.</summary>
public sealed class VIPUI : Component
{
    const int expPerCoinSetting = 2308;

    [Child("tips")] readonly Label lblChargeMoney = null!;
    [Child("curVip")] readonly Label lblCurLevel = null!;
    [Child("pb")] readonly ProgressBar pb = null!;
    [Child("charge")] readonly Button btnCharge = null!;
    [Child("tequan/Label")] readonly Label lblTequan = null!;
    [Child("privileges")] readonly CellList tequanList = null!;
    [Child("free")] readonly VipGiftRow free = null!;
    [Child("paid")] readonly VipGiftRow paid = null!;
    [Child("listPrice")] readonly Label lblPrice = null!;
    [Child("dis")] readonly MoneyTemplateUI lblDis = null!;
    [Child("btnLast")] readonly Button btnLastLevel = null!;
    [Child("btnNext")] readonly Button btnNextLevel = null!;

    int currentShowLevel;

    /// <summary>
    /// Looked up on each use, so a click judges the state of that moment and not the one that was
    /// last drawn.
    /// </summary>
    VipInfo? Gifts => Instance.GetCurrentVipInfo(currentShowLevel);

    protected override void OnWake()
    {
        btnCharge.OnClick(() => MessageController.Instance.SendNotification(NotificationNames.Shop_Jump_Charge));
        btnLastLevel.OnClick(() => Show(currentShowLevel - 1));
        btnNextLevel.OnClick(Next);
        this.Listen(Refresh, NotificationNames.Shop_Vip_Result, NotificationNames.Shop_Refresh_Red_Point);
    }

    protected override void OnEnabled()
    {
        Show(Instance.ViewVipLevel >= 0 ? Instance.ViewVipLevel : PlayerVipLevel);
        // The wanted level holds for one opening; the next one starts at the player's own level
        // again.
        Instance.ViewVipLevel = -1;
    }

    void Next()
    {
        int vipViewLimit = SystemPrototype.GetIntParam(VipViewLimitSetting);
        // A limit of 2 lets a player of level 3 look as far as level 5, where the button shows the
        // message instead. A limit of 0 or less sets no bound here.
        if (vipViewLimit > 0 && currentShowLevel >= PlayerVipLevel + vipViewLimit) MessageTipsManager.ShowMessage(VipBeyondView);
        else Show(currentShowLevel + 1);
    }

    void Show(int level)
    {
        // An empty table makes maxVipLevel -1, and Math.Clamp throws when its upper bound is below
        // the lower one; the inner Max keeps the bound at 0.
        currentShowLevel = Math.Clamp(level, 0, Math.Max(0, maxVipLevel));
        Refresh();
    }

    void Refresh()
    {
        // Notifications reach a hidden page too. It can ignore them, since OnEnabled draws
        // everything anew.
        if (!Node.Active || VipPrototype.Of(currentShowLevel) is not { } row) return;
        ShowProgress();
        lblTequan.Text = Lang.VipPrivileges.With(currentShowLevel);
        var attributes = row.AddAttr.ToList();
        // At least one row is made, so a level without privileges shows the line that says so
        // instead of an empty list.
        tequanList.Show(Enumerable.Range(0, Math.Max(1, attributes.Count)), (VIPTequanItem item, int index) =>
        {
            if (attributes.Count == 0) item.InitEmpty();
            else item.Init(index, attributes[index].Attribute, attributes[index].Value);
        });

        // Above the player's level the states are null even if an entry exists, and VipGiftRow
        // then shows a button that can't be pressed.
        var gifts = PlayerVipLevel >= currentShowLevel ? Gifts : null;
        free.Show(Lang.VipFreeGift.With(currentShowLevel), row.FreeGift, gifts?.FreeGiftState, Receive);
        paid.Show(Lang.VipGiftPack.With(currentShowLevel), row.BuyGift, gifts?.BuyGiftState, () => BuyGift(row));
        lblPrice.Text = $"[s]{row.Price}[/s]";
        lblDis.Show(EnumAttributeType.YuanBao, row.DisPrice);

        (btnLastLevel.Node.Active, btnNextLevel.Node.Active) = (currentShowLevel > 0, currentShowLevel < maxVipLevel);
        btnLastLevel.ShowRedPoint(Instance.IsShowVIPRedPoint(currentShowLevel, Below));
        free.Button.ShowRedPoint(Instance.IsShowVIPRedPoint(currentShowLevel, At));
        btnNextLevel.ShowRedPoint(Instance.IsShowVIPRedPoint(currentShowLevel, Above));
    }

    void ShowProgress()
    {
        // Progress belongs to the player's own level, not to the one on show, so it needs a row of
        // its own.
        if (VipPrototype.Of(PlayerVipLevel) is not { } own) return;
        long playerVipExp = CostMoneyHelper.Owned(EnumAttributeType.VIPExp);
        // With 1000 as the level's end, 250 owned and a setting of 10 experience per coin, 75 are
        // left to pay.
        float toPay = MathF.Floor((own.Exp - playerVipExp) / SystemPrototype.GetFloatParam(expPerCoinSetting));
        lblChargeMoney.Text = PlayerVipLevel < maxVipLevel
            ? Lang.VipStillToPay.With((long)toPay, Lang.VipLevel.With(own.NextId))
            : Lang.VipHighest;
        lblCurLevel.Text = Lang.VipLevel.With(PlayerVipLevel);
        // The comparison comes first, so experience beyond the level's end fills the bar, and an
        // end of 0 with nothing owned gives 1 instead of 0 divided by 0. 250 of 1000 gives 0.25.
        pb.Value = playerVipExp >= own.Exp ? 1 : (float)playerVipExp / own.Exp;
    }

    void Receive()
    {
        // The pattern fails both for a missing entry and for a taken gift, so the message has to
        // tell the two apart.
        if (Gifts is { FreeGiftState: not 1 }) SendBuyGift(currentShowLevel, isFree: true);
        else MessageTipsManager.ShowMessage(Gifts is null ? VipTooLowToClaim : VipGiftTaken);
    }

    void BuyGift(VipPrototype row)
    {
        if (Gifts is { BuyGiftState: not 1 })
            CostMoneyHelper.Pay(EnumAttributeType.YuanBao, row.DisPrice, () => SendBuyGift(row.PrototypeId, isFree: false));
        else MessageTipsManager.ShowMessage(Gifts is null ? VipTooLowToBuy : VipPackBought);
    }
}
