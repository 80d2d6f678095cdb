/*
 * Draws the first recharge's prize from the row that ShopModule.FirstChargeId names, and its
 * button from FirstChargeStatus. OnLoad sets the model's scale and the click once; Refresh redraws
 * the rest and is called again by ShopModule for each new push while the window exists.
 * StartLoadModel replaces the model on the stand, and its local Place finishes the work as a
 * callback. After a claim ShopModule calls RefreshAlreadyCharge instead of Refresh.
 */
using Engine.UI;

/// <summary>Shows the prize of the first recharge. Its one button leads to paying, and then claims it.</summary>
public sealed class FirstChargeUI : WindowUI
{
    [Child("chargeMoney")] readonly Label lblChargeMoney = null!;
    [Child("rewardMoney")] readonly Label lblRewardMoney = null!;
    [Child("any")] readonly Node goAnyMoney = null!;
    [Child("fixed")] readonly Node _shouchong = null!;
    [Child("bg5")] readonly Picture New_bg = null!;
    [Child("power")] readonly Label power = null!;
    [Child("btn")] readonly Button btnReard = null!;
    [Child("btn/Label")] readonly Label lblBtn = null!;
    [Child("gd")] readonly Grid gd = null!;
    [Child("modelTexture")] readonly Picture _modelTx = null!;
    [Child("prizeName")] readonly Label prizeName = null!;
    [Child("prize")] readonly ModelView prize = null!;

    Node _ModelParent => prize.stand;

    static ShopModule Shop => ShopModule.Instance;

    public override void OnLoad()
    {
        // Fits the model's units to the widget: a height of 600 for 3 metres gives a scale of 200,
        // so a model 3 units tall fills it.
        _ModelParent.LocalScale = new(prize.Node.Get<Widget>()!.Height / prize.Metres);
        btnReard.OnClick(Act);
        Refresh();
    }

    public void Refresh()
    {
        if (Row() is not { } row) return;
        gd.ShowShining(row.UserRewards, row.GetEffectId);
        // The prize is named after the first reward. No reward, or one without item data, leaves
        // the name empty.
        prizeName.Text = row.UserRewards is [var first, ..] ? Utilities.GetItemDataInfo(first.Type, first.ID, 1)?.Name ?? "" : "";
        _modelTx.Node.Active = row.Preview != "";
        if (row.Preview != "") Utilities.SetItemIcon(_modelTx, row.Preview, makePix: false);
        if (row.modelId != "") StartLoadModel(row);
        Utilities.SetItemIcon(New_bg, row.Icon, makePix: false);
        (power.Text, power.Node.Parent!.Active) = (row.power, row.power != "");
        (goAnyMoney.Active, _shouchong.Active) = (row.PayId == 0, row.PayId != 0);
        // Empty when PayId has no row among the packs. A PayId of 0 shows the node for any amount
        // instead of the one for a fixed pack.
        lblChargeMoney.Text = ChargePrototype.Of(row.PayId)?.PriceText ?? "";
        (lblRewardMoney.Text, btnReard.Interactive) = (row.RewardMoney, true);
        // An unknown status gives null, and the button then keeps the caption it has.
        string? caption = Shop.FirstChargeStatus switch
        {
            ShopModule.NotPaid => Lang.FirstCharge_GoPay,
            ShopModule.Paid => Lang.FirstCharge_Claim,
            ShopModule.Claimed => Lang.FirstCharge_Claimed,
            _ => null,
        };
        if (caption is not null) lblBtn.Text = caption;
    }

    /// <summary>
    /// Refresh couldn't show this, because ShopModule has already set the id and the status to 0
    /// when it calls here, and 0 reads as NotPaid.
    /// </summary>
    public void RefreshAlreadyCharge() => (btnReard.Interactive, lblBtn.Text) = (false, Lang.FirstCharge_Claimed);

    static FirstChargePrototype? Row()
    {
        var row = FirstChargePrototype.Of(Shop.FirstChargeId);
        if (row is null) LogCtrl.Error("找不到首充数据！！！");
        return row;
    }

    static void Act()
    {
        if (Row() is not { } row) return;
        // The status is read at the click, so the same handler serves before and after paying. Any
        // status but Paid leads to the payment.
        if (Shop.FirstChargeStatus == ShopModule.Paid) ShopModule.SendClaimFirstCharge(row.PrototypeId);
        else row.GoToPay(withFirstBonus: true);
    }

    void StartLoadModel(FirstChargePrototype row)
    {
        var entiyUIModel = _ModelParent.Need<EntiyUIModel>();
        // Released before the new model is known, so a repeated Refresh doesn't pile up models and
        // a row with an unreadable modelId leaves the stand empty.
        entiyUIModel.ReleaseEntity();
        if (!row.TryGetCumulativeModel(EntityManager.User?.sex ?? 0, out var kind, out int id)) return;
        // If the first reward is equipment, the figure in a fashion holds it. 0 stands for no
        // weapon, and wings and mounts don't use it.
        int weapon = row.UserRewards is [{ Type: (int)EnumBID.Equip } first, ..] ? first.ID : 0;
        if (kind == EnumSystemOpen.Apperance_wing) entiyUIModel.CreateWings(id, _ModelParent.Position, Place);
        else if (kind == EnumSystemOpen.Apperance_ride) entiyUIModel.CreateMount(id, "", Place);
        else if (kind == EnumSystemOpen.Apperance_fashion) entiyUIModel.CreateModel(id, weapon, row.Actlevel, Place);

        // Runs as the callback of whichever Create call was made, and reads target only then. It
        // uses the row from the time of the call, not the current one.
        void Place()
        {
            var shown = entiyUIModel.target!;
            (shown.LocalPosition, shown.LocalRotation, shown.LocalScale) =
                (row.tranSformP, Rotations.FromAngles(row.tranSformR), Vector3.One);
            Utilities.LightEvenly(shown);
            // The order is set against the panel above the prize, for the model that was just
            // placed.
            var order = _ModelParent.Need<UISortModelAndParticle>();
            order.TargetPanel = prize.Node.GetAbove<Panel>();
            order.AdjustPanelOrder();
        }
    }
}
