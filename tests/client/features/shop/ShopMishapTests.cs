/*
 * Puts purchases through cut lines, a server restart and a change of character, and checks that
 * the client ends up with what the server holds. A test usually buys something, causes the mishap,
 * lets the client come back and then compares ShopModule and the open functions with the expected
 * counts. CutLine with its unheard action makes a change on the server that the client can learn
 * of only after it has returned. Jade is read from the server's purse, so a payment is judged by
 * what was really credited.
 */
using com.quarn.common.message;
using Engine;
using Server;
using Tests.ClientRoom.Features.Activities;
using Tests.ClientRoom.Features.Instances;
using Tests.ClientRoom.Features.WarGroups;

namespace Tests.ClientRoom.Features.Shop;

public class ShopMishapTests
{
    const int smallPack = 101, jadeInPack = 60;

    /// <summary>
    /// The order matters: the test compares steps with &gt;=, so each one includes the acts of
    /// those before it.
    /// </summary>
    public enum Step { Ordered, AtTheTill, Paying, Paid }

    static long Jade(TestGame game) => game.Me.Kept<Purse>()[Stat.YuanBao];

    [Theory]
    [InlineData(Step.Ordered)]
    [InlineData(Step.AtTheTill)]
    [InlineData(Step.Paying)]
    [InlineData(Step.Paid)]
    public void A_line_that_is_cut_during_a_payment_brings_what_was_paid_for_once(Step step)
    {
        using var game = TestGame.InWorld(level: 30);
        long jade = Jade(game);
        ShopModule.SendCreateOrder(smallPack);
        if (step >= Step.AtTheTill) game.Until(() => game.Box is not null);
        if (step >= Step.Paying)
        {
            game.Frames(30);
            game.Click(Node.FindComponent<MessageBox>()!, "Confire");
        }
        if (step == Step.Paid) game.Until(() => Jade(game) > jade);

        // Remembers the payment box, if there is one, so that a new box about the lost line can be
        // told from it.
        string? till = game.Box;
        game.Me.Session!.Drop();
        game.Until(() => IsBack() || game.Box is { } box && box != till, seconds: .1f);
        // If he is not back by now, the wait ended on a new box, and it must be confirmed before
        // the client logs in again.
        if (!IsBack()) game.Answer(ok: true);
        game.Until(IsBack, seconds: .1f);
        game.Pass(3);
        // Decided after the return. A payment already confirmed must be delivered; otherwise it
        // depends on whether a box is still open to be confirmed now. Without one nothing is paid
        // and the jade must stay as it was.
        bool pays = step >= Step.Paying || game.Box is not null;
        if (game.Box is not null) game.Answer(ok: true);
        if (pays) game.Until(() => ShopModule.Instance.FirstList.Contains(smallPack));
        // Time for a second delivery to arrive, which the exact sum below would reveal: 60 more if
        // paid, not 120.
        game.Pass(11);
        Assert.All(game.TakeErrors(), error => Assert.Matches("socket|cut off", error));

        Assert.Equal(jade + (pays ? jadeInPack : 0), Jade(game));
        // The client's own figure must agree with the server's purse after the new login.
        Assert.Equal(Jade(game), CostMoneyHelper.Owned(EnumAttributeType.YuanBao));
        game.AssertPlayable();

        // The server has received a relogin; until then the client counts as cut off.
        bool IsBack() => game.Server.CountOf<C2GRelogin>() > 0;
    }

    [Fact]
    public void A_newer_order_of_the_novice_gift_voids_the_unpaid_one()
    {
        const int noviceGift = 110;
        using var game = TestGame.InWorld(level: 30);
        // The jade is read before the first order is made, as declarations run from left to right.
        long jade = Jade(game), first = Order();
        Order();
        var platform = game.Game.PlatformTools;
        // Pays with the number of the first order, though a second one has been made since; the
        // refusal and the unchanged jade show that it no longer counts.
        platform.Pay(Json.Write(new { cpUserInfo = $"0|0|{game.Me.Id}|{platform.AccountId}|1|{first}|{noviceGift}" }));
        game.Answer(ok: true);
        game.Until(() => TestGame.Reads("The payment didn't go through"));
        Assert.Equal(jade, Jade(game));

        // Orders, declines to pay and returns the number of that order. It draws the next id from
        // the store and steps back one: if the order got 41, NextId gives 42 and 41 is returned.
        // This holds as long as no other id is drawn in between.
        long Order()
        {
            ShopModule.SendCreateOrder(noviceGift);
            game.Answer(ok: false);
            return game.OnServer(_ => game.Server.Store.NextId()) - 1;
        }
    }

    [Fact]
    public void Limits_gifts_and_packets_outlive_the_server()
    {
        const int oncePerLife = 7, wholeRealm = 6, monthly = 8;
        // Declared before the game, so it is disposed after it: the server's data must stay in
        // place while the server runs, including over the restart.
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 30);
        foreach (int goods in (int[])[oncePerLife, wholeRealm, monthly]) ShopModule.Buy(goods, 1);
        ShopModule.SendBuyGift(0, isFree: true);
        // Clicks once more than the limit; the check after the restart expects three.
        for (int click = 0; click < 4; click++) ShopModule.SendBuyPackage(1);
        game.SendToWorld("Still here");
        game.Suffer(Mishap.Restart);

        var shop = ShopModule.Instance;
        Assert.Equal((1, 1, 1),
            (shop.GetAlreadyBuyNum(oncePerLife), shop.GetAlreadyBuyNum(wholeRealm), shop.GetAlreadyBuyNum(monthly)));
        Assert.Equal((1, 3), (shop.GetCurrentVipInfo(0)!.FreeGiftState, shop.GetRPPById(1)!.AlreadyBuyNum));
        game.NewestPacket();
        Assert.Equal(500, RedPacketManager.Instance.curGoldNum);

        // Longer than any month, so the monthly count must start anew. The lifetime count stays at
        // 1, while that of the whole realm is back at 0 as well.
        game.Skip(TimeSpan.FromDays(32));
        game.Until(() => shop.GetAlreadyBuyNum(monthly) == 0);
        Assert.Equal((1, 0), (shop.GetAlreadyBuyNum(oncePerLife), shop.GetAlreadyBuyNum(wholeRealm)));
    }

    [Fact]
    public void A_second_character_has_nothing_of_the_first_ones_purchases()
    {
        const int oncePerLife = 7, wholeRealm = 6;
        using var game = TestGame.InWorld(level: 9);
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 19));
        game.OnServer(me => me.Trade(get: Goods.Money(Stat.YuanBao, 1000)));
        foreach (int goods in (int[])[oncePerLife, wholeRealm]) ShopModule.Buy(goods, 1);
        ShopModule.SendCreateOrder(smallPack);
        game.Answer(ok: true);
        game.Until(() => ShopModule.Instance.FirstChargeStatus == ShopModule.Paid);

        // Lowered before the second character is made, so that he starts at level 1 and not at
        // that of the first.
        game.Server.Settings = game.Server.Settings with { Level = 1 };
        game.ReturnAs("Second Self");
        game.Pass(1);
        var (shop, functions) = (ShopModule.Instance, SystemOpenLimitManager.Instance);
        // The lifetime limit belongs to a character and starts at 0, but the realm's limit is
        // shared, so the first one's purchase still counts.
        Assert.Equal((0, 1), (shop.GetAlreadyBuyNum(oncePerLife), shop.GetAlreadyBuyNum(wholeRealm)));
        Assert.Equal((0, 0, 0), (shop.FirstList.Count, ShopModule.PlayerVipLevel, DailyGiftModule.Instance.LevelPowers.Count));
        EnumSystemOpen[] offers =
            [EnumSystemOpen.FirstPayButton, EnumSystemOpen.NoviceGiftUI, EnumSystemOpen.LevelPowerPurchase,
                EnumSystemOpen.BuyLevelPowerPurchase];
        Assert.DoesNotContain(offers, offer => functions.IsOpen(offer));
    }

    [Fact]
    public void What_was_claimed_or_bought_as_the_line_broke_is_no_longer_offered()
    {
        EnumSystemOpen[] offers = [EnumSystemOpen.FirstPayButton, EnumSystemOpen.NoviceGiftUI, EnumSystemOpen.LevelPowerPurchase];
        (int Product, int Offer) noviceGift = (110, 0), levelOffer = (121, 1);
        using var game = TestGame.InWorld(level: 9);
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 10));
        game.Recharge(smallPack);
        // The offers must be open beforehand, or finding them closed later would say nothing about
        // the lost news.
        Assert.All(offers, offer => Assert.True(SystemOpenLimitManager.Instance.IsOpen(offer)));

        // Claims the first gift and records both purchases on the server while the client hears
        // nothing, so the offers can close only by what the return brings.
        game.CutLine(unheard: me =>
        {
            game.Server.Answer(me, new CGGetFirstChargeMsg { ChargeId = ShopModule.Instance.FirstChargeId });
            foreach (var (product, offer) in new[] { noviceGift, levelOffer })
                me.Did(new Recharged(game.Server.Tables.Get<ChargeRow>(product), offer));
        });
        game.Pass(1);
        Assert.All(offers, offer => Assert.False(SystemOpenLimitManager.Instance.IsOpen(offer)));
    }

    [Fact]
    public void The_open_shop_shows_what_was_bought_as_the_line_broke()
    {
        const string packages = "Grid_Toggle/5";
        using var game = TestGame.InWorld(level: 30);
        var shop = game.Open<ShopUI>(EnumUIType.ShopUI, ShopScreens.Mall, ShopUI.defaultChargeId);
        Assert.True(shop.Shows("ChargePage/packs/View/Cells/0/first"));
        var news = new GCLoginPushOrderInfo();
        news.AddBuyList(smallPack);
        game.Server.SendAll(news);
        game.Until(() => !shop.Shows("ChargePage/packs/View/Cells/0/first"));

        game.Click(shop, packages);
        game.CutLine(unheard: me => game.Server.Answer(me, new CGOperateLimitBuy { Id = 1 }));
        game.Until(() => shop.Says("PackagePage/packages/View/Cells/0/limit") == "Bought 1 of 3");
        // Turns to another page first, so the red point is checked on a tab that is not the chosen
        // one.
        game.Click(shop, "Grid_Toggle/0");
        Assert.False(shop.HasRedPointAt(packages));
    }

    [Fact]
    public void What_a_comrade_buys_counts_towards_the_war_groups_limit()
    {
        const int forTheGroup = 96;
        using var game = TestGame.InWorld(level: 30, residents: true);
        game.JoinWarGroup();
        game.OnServer(me =>
        {
            // A resident without a group is needed, so that he can be admitted to the player's
            // own. He buys two and the player none, yet the player's client must count two.
            var comrade = game.Server.World.Players.First(player => player.IsResident && game.Groups().Of(player) is null);
            game.Groups().Admit(game.Groups().Of(me)!, comrade);
            comrade.Trade(get: Goods.Money(Stat.BangGong, 1000));
            comrade.Ask(new CGBuyGoods { GoodsId = forTheGroup, BuyNum = 2 });
        });
        game.Until(() => ShopModule.Instance.GetAlreadyBuyNum(forTheGroup) == 2);
    }
}
