/*
 * Lists the packs that this player may buy and starts an order for the one that is chosen. Refresh
 * filters the whole charge table through IsListed and runs on enabling, after a successful charge
 * and when the server's list of bought products arrives. A choice goes to
 * ShopModule.SendCreateOrder, and the rest of the payment happens there.
 */
using Engine.UI;

/// <summary>The shop's page with the packs of jade.</summary>
public sealed class ShopChargeUI : Component
{
    const int effectSetting = 725, iPhoneChannel = 1;

    [Child("packs")] readonly CellList chargeList = null!;
    [Child("content")] readonly Label lblContent = null!;
    [Child("goEffect")] readonly Node goEffect = null!;
    [Child("tanhao")] readonly Button btnContent = null!;

    protected override void OnWake()
    {
        lblContent.Text = Lang.RechargeNote;
        btnContent.OnClick(() =>
            Screens.OpenMutexUI(false, EnumUIType.Panel_Helpnote, [Lang.RechargeHelp, Lang.RechargeHelpTitle]));
        this.Listen(NotificationNames.Shop_Charge_Success, () =>
        {
            // A hidden page can skip the effect and the refresh, because OnEnabled refreshes it
            // when it is shown again.
            if (!Node.Active) return;
            UIParticleController.PlaySetting(goEffect, effectSetting);
            Refresh();
        });
        this.Listen(NotificationNames.Shop_Refresh_Limits, Refresh);
    }

    protected override void OnEnabled()
    {
        Refresh();
        chargeList.ScrollTo(0);
    }

    protected override void OnDisabled() => UIParticleController.StopAt(goEffect);

    /// <summary>
    /// On an iPhone only rows with Channel 1 pass; elsewhere the channel doesn't matter. A VipLimit
    /// of 3 hides the pack up to level 2 and lists it from level 3.
    /// </summary>
    static bool IsListed(ChargePrototype row) => row.ChargeType is 3 or 4
        && (row.Channel == iPhoneChannel || !Game.Instance.PlatformTools.IsIPhone)
        && ShopModule.PlayerVipLevel >= row.VipLimit;

    void Refresh() =>
        chargeList.Show(ChargePrototype.All.Where(IsListed), row =>
            ShopModule.SendCreateOrder(row.PrototypeId));
}
