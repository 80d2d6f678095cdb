/*
 * Lists the shop windows as samples, each made from a window type with its arguments or from steps
 * played in a game. Samples that share ShopUI carry names of their own to tell them apart. The
 * Mall argument also serves the shop tests when they open ShopUI.
 */
using Tests.Screens;

namespace Tests.ClientRoom.Features.Shop;

public sealed class ShopScreens : Samples
{
    public const string Mall = "1:2:3:100000000:100000001:100000002";

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.ShopUI, Mall),
        new Sample(EnumUIType.ShopUI, Mall, 3, -1, -1, -1, 1102) with { Name = "Gear" },
        new Sample(EnumUIType.ShopUI, Mall, ShopUI.defaultChargeId) with { Name = "Recharge" },
        new Sample(EnumUIType.ShopUI, Mall, ShopUI.defaultVipId) with { Name = "Vip" },
        new Sample(EnumUIType.ShopUI, Mall, ShopUI.defaultVipId) { Name = "Vip-ahead" }.After("btnNext"),
        new Sample(EnumUIType.ShopUI, Mall, ShopUI.defaultReturnPackageId) with { Name = "Packages" },
        new(EnumUIType.ReturnPackageShowUI, _ => [ShopModule.Instance.GetRPPById(3)]),
        new(EnumUIType.NoviceGiftUI),
        new("Till", game =>
        {
            // The order opens its box only after a while, so the sample waits for it.
            ShopModule.SendCreateOrder(101);
            game.Until(() => game.Box is not null);
        }),
        Sample.Of(EnumUIType.FirstChargeUI, game =>
        {
            game.Open<FirstChargeUI>(EnumUIType.FirstChargeUI);
            game.Pass(1);
        }),
    ];
}
