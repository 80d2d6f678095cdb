using Engine;
using Server;
using Tests.ClientRoom.Features.Instances;

namespace Tests.ClientRoom.Features.Shop;

public class OfferTests
{
    const int singleOffer = (int)EnumSystemOpen.LevelPowerPurchase, offerList = (int)EnumSystemOpen.BuyLevelPowerPurchase;

    static DailyGiftModule Offers => DailyGiftModule.Instance;
    static PurchaseGiftLogic Packs => PurchaseGiftModule.Instance.GetLogic(PurchaseGiftModule.PG_Type)!;

    static Node? ButtonOf(int function) => Node.FindComponent<MainBagFunctionItem>()!.Node.GetAllBelow<MainUIButtonTemplate>()
        .FirstOrDefault(button => button.Node.Active && (int)button.systemOpen == function)?.Node;

    static void Buy(TestGame game, Component screen, string button)
    {
        game.Click(screen, button);
        game.Until(() => game.Box is not null);
        Assert.Matches(@"^Buy .* for \D*[0-9.]+\D*\?$", game.Box);
        game.Answer(ok: true);
        game.Until(() => game.Box?.Contains('\n') == true);     // the till
        game.Answer(ok: true);
    }

    [Fact]
    public void Levels_bring_offers_and_the_button_follows_those_that_are_neither_bought_nor_over()
    {
        const int salve = 11002;
        using var game = TestGame.InWorld(level: 9);
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 19));
        game.Until(() => Offers.LevelPowers.Count == 3);
        game.Pass(10);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.NewAchievementUI);
        game.Frames(30);
        long salves = game.Me.Kept<Bag>().Count(salve);
        game.Click(ButtonOf(singleOffer)!);
        var single = game.Shown<LevelPowerPurchaseUI>(EnumUIType.LevelPowerPurchaseUI);
        Buy(game, single, "btnGet");
        game.Until(() => ButtonOf(singleOffer) is null);
        Assert.Equal(salves + 30, game.Me.Kept<Bag>().Count(salve));
        single.Close();
        game.Frames(30);

        game.Click(ButtonOf(offerList)!);
        var list = game.Shown<BuyLevelPowerPurchaseUI>(EnumUIType.BuyLevelPowerPurchaseUI);
        Buy(game, list, "btnGet");
        game.Until(() => Offers.GetLevelPowersDefaultId() == 3);
        Assert.Equal(("Jeweller", "Buy"), (list.Says("parent/title"), list.Says("labGetReward")));
        Assert.Equal(Offers.LevelPowers[0].LimitTime, SystemOpenLimitManager.Instance.GetEndTime(offerList));

        game.LeaveAndReturn();
        game.Until(() => Offers.LevelPowers.Count == 2);
        Assert.Equal(0, Offers.LevelPowerPurchaseId);
        game.Skip(TimeSpan.FromHours(3.5));
        game.Until(() => Offers.LevelPowers is [{ Id: 4 }] && ButtonOf(offerList) is not null);
        game.Open<BuyLevelPowerPurchaseUI>(EnumUIType.BuyLevelPowerPurchaseUI);
        game.Skip(TimeSpan.FromHours(1));
        game.Until(() => ButtonOf(offerList) is null && Node.FindComponent<BuyLevelPowerPurchaseUI>() is null);
    }

    [Fact]
    public void The_chosen_offer_stays_when_another_ends_and_none_takes_its_place()
    {
        using var game = TestGame.InWorld(level: 9);
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 19));
        game.Until(() => Offers.LevelPowers.Count == 3);
        game.Pass(10);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.NewAchievementUI);
        var window = game.Open<BuyLevelPowerPurchaseUI>(EnumUIType.BuyLevelPowerPurchaseUI);
        game.Pass(1);
        game.Click(window, "Cells/1");
        string title = window.Says("parent/title");
        foreach (int over in new[] { 0, 0 })
        {
            Offers.LevelPowers.RemoveAt(over);
            MessageController.Instance.SendNotification(NotificationNames.REFRESH_BUY_LEVELPOWER);
            Assert.Equal(title, window.Says("parent/title"));
        }
        Assert.False(window.Part("parent/btnGet").Get<Engine.UI.Button>()!.Interactive);
        game.Click(window, "Cells/0");
        Assert.True(window.Part("parent/btnGet").Get<Engine.UI.Button>()!.Interactive && window.Says("parent/title") != title);
    }

    [Theory]
    [InlineData(121)]
    [InlineData(131)]
    public void What_is_not_on_offer_cannot_be_ordered_by_its_product(int product)
    {
        using var game = TestGame.InWorld(level: 30);
        ShopModule.SendCreateOrder(product);
        game.Pass(2);
        Assert.Null(game.Box);
    }

    [Fact]
    public void A_gift_pack_gives_way_to_the_next_when_bought_or_over()
    {
        using var game = TestGame.InWorld(server => server.Settings = server.Settings with { OffersPopUp = true }, level: 30);
        game.Until(() => Packs?.TempletInfo is not null);
        game.Click(Node.FindComponent<PurchaseGiftBtn>()!.Node);
        Buy(game, game.Shown<PurchaseGiftUI>(EnumUIType.PurchaseGiftUI), "btnBuy");
        game.Until(() => Packs.TempletInfo?.Id == 2 && Node.FindComponent<PurchaseGiftUI>() is null);

        game.CutLine();
        game.Pass(10);
        game.Skip(TimeSpan.FromHours(25));
        game.Until(() => Packs.TempletInfo?.Id == 3);
    }

    [Theory]
    [InlineData("¥6", "300", "[s]¥18.00[/s]")]
    [InlineData("6元", "250", "[s]15.00元[/s]")]
    [InlineData("4.99 USD", "200", "[s]9.98 USD[/s]")]
    [InlineData("4,99 €", "200", "[s]9.98 €[/s]")]
    [InlineData("$1,299.50", "200", "[s]$2599.00[/s]")]
    [InlineData("null", "200", "")]
    public void The_struck_out_price_keeps_the_currency_and_the_cents(string price, string percent, string struck) =>
        Assert.Equal(struck, PurchaseGiftUI.StruckPrice(price, percent));
}
