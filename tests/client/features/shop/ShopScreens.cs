using Tests.Screens;

namespace Tests.Client.Features.Shop;

public sealed class ShopScreens : Samples
{
    public const string Mall = "1:2:3:100000000:100000001:100000002";

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.ShopUI, Mall),
        new("Gear", game => game.Open<ShopUI>(EnumUIType.ShopUI, Mall, 3, -1, -1, -1, 4102)),
        new("Tokens", game => game.Open<ShopUI>(EnumUIType.ShopUI, "5:6:7:8", 8)),
        new(EnumUIType.ReturnPackageShowUI, _ => [ShopModule.Instance.GetRPPById(3)]),
        new(EnumUIType.NoviceGiftUI),
        new("Prize", game =>
        {
            game.Open<FirstChargeUI>(EnumUIType.FirstChargeUI);
            game.Pass(1);
        }),
        new(EnumUIType.FirstChargeUI),
    ];
}
