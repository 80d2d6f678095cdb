using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.WarGroups;
using static Tests.ClientRoom.Features.Shop.ShopScreens;

namespace Tests.ClientRoom.Features.Shop;

public class ShopTests
{
    const int smallPack = 101, secondPack = 102, pillOfInsight = 11033, dailyPills = 3;

    static ShopModule Module => ShopModule.Instance;

    static long Owned(EnumAttributeType currency) => CostMoneyHelper.Owned(currency);

    static void Confirm(TestGame game)
    {
        game.Until(() => game.Box is not null);
        game.Answer(ok: true);
    }

    static void Pay(TestGame game, int product)
    {
        ShopModule.SendCreateOrder(product);
        Confirm(game);
        game.Until(() => Module.FirstList.Contains(product));
    }

    [Fact]
    public void The_packages_keep_their_red_point_until_they_are_left()
    {
        using var game = TestGame.InWorld(level: 60);
        game.Until(() => ShopModule.Instance.IsShowRewardPackage);
        var shop = game.Open<ShopUI>(EnumUIType.ShopUI, $"{ShopUI.defaultReturnPackageId}:{ShopUI.defaultVipId}");
        Assert.True(shop.Shows("Grid_Toggle/0/redPoint"));
        game.Click(shop, "Grid_Toggle/1");
        Assert.False(shop.Shows("Grid_Toggle/0/redPoint"));
    }

    [Fact]
    public void A_war_groups_weekly_limit_is_had_once_whoever_buys_before_he_joins()
    {
        const int talisman = 96, weekly = 10;
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me => me.Trade(get: Goods.Money(Stat.BangGong, 10_000)));
        long merit = Owned(EnumAttributeType.BangGong);
        Buy();
        Assert.Equal(merit - 300 * weekly, Owned(EnumAttributeType.BangGong));
        game.JoinWarGroup();
        merit = Owned(EnumAttributeType.BangGong);
        Buy();
        Assert.Equal(merit, Owned(EnumAttributeType.BangGong));

        void Buy()
        {
            NetManager.Instance.Send(new CGBuyGoods { GoodsId = talisman, BuyNum = weekly });
            game.Pass(1);
        }
    }

    [Fact]
    public void Limited_goods_sell_out_stay_so_after_a_return_and_come_back_next_day()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me => me.Trade(get: Goods.Money(Stat.YuanBao, 1000)));
        game.Until(() => Owned(EnumAttributeType.YuanBao) >= 1000);
        long jade = Owned(EnumAttributeType.YuanBao);
        long pills = game.Me.Kept<Bag>().Count(pillOfInsight);
        var shop = game.Open<ShopUI>(EnumUIType.ShopUI, Mall, 1, -1, -1, -1, pillOfInsight);
        game.Click(shop, "btnMax");
        game.Click(shop, "btnBuy");
        game.Until(() => shop.Says("Detail/limit") == Lang.ShopSoldOut);
        Assert.Equal("1", shop.Says("lblNum"));
        Assert.Equal(jade - 180, game.Me.Kept<Purse>()[Stat.YuanBao]);
        Assert.Equal(pills + 3, game.Me.Kept<Bag>().Count(pillOfInsight));

        game.LeaveAndReturn();
        game.Until(() => Module.GetAlreadyBuyNum(dailyPills) == 3);
        shop = game.Open<ShopUI>(EnumUIType.ShopUI, Mall, 1, -1, -1, -1, pillOfInsight);
        string soldOut = shop.Says("Detail/limit");
        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => shop.Says("Detail/limit") != soldOut && !shop.Node.GetAllBelow<ShopCellItem>().Any(cell => cell.Node.Find("out")!.Active));
    }

    [Fact]
    public void A_click_on_the_picture_of_goods_chooses_them()
    {
        using var game = TestGame.InWorld(level: 30);
        var shop = game.Open<ShopUI>(EnumUIType.ShopUI, Mall, 1);
        game.Pass(1);
        var cells = shop.Part("List").Get<CellList>()!;
        string wanted = cells.CellAt(1)!.Find("title")!.Get<Label>()!.Text;
        Assert.NotEqual(wanted, shop.Says("Detail/title"));
        game.ClickAt(cells.CellAt(1)!.Find("item/icon")!.Position);
        Assert.Equal((1, wanted), (cells.SelectedIndex, shop.Says("Detail/title")));
    }

    [Fact]
    public void A_piece_says_for_which_trades_it_is_and_for_whom_among_them()
    {
        const int bow = 66;
        using var game = TestGame.InWorld(level: 30);
        Assert.Matches(@"Physical gear.* · .*Ranger", ShopTexts.Description(ShopPrototype.Of(bow)!));
    }

    [Fact]
    public void A_double_click_buys_once()
    {
        using var game = TestGame.InWorld(level: 30);
        game.DoubleClick(game.Open<ShopUI>(EnumUIType.ShopUI, Mall, 1, -1, -1, -1, pillOfInsight), "btnBuy");
        game.Pass(1);
        Assert.Equal(1, Module.GetAlreadyBuyNum(dailyPills));
    }

    [Fact]
    public void Who_is_short_of_gold_buys_by_accepting_the_exchange()
    {
        const int sword = 1102;
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me => me.Trade(pay: Goods.Money(Stat.Gold, me.Kept<Purse>()[Stat.Gold] - 5)));
        game.Until(() => Owned(EnumAttributeType.Gold) == 5);
        long jade = Owned(EnumAttributeType.YuanBao);
        game.Click(game.Open<ShopUI>(EnumUIType.ShopUI, Mall, 3, -1, -1, -1, sword), "btnBuy");
        game.Until(() => Node.FindComponent<MoneyExchangePanel>() is not null);
        game.Frames(30);
        game.Click(Node.FindComponent<MoneyExchangePanel>()!.Node.GetAllBelow<Button>()
            .First(button => button.Node.Name == "exchangeBtn").Node);
        game.Until(() => Owned(EnumAttributeType.YuanBao) == jade - 60);
    }

    [Fact]
    public void A_total_beyond_the_purse_is_red_also_when_jade_could_make_it_up()
    {
        using var game = TestGame.InWorld(level: 60);
        game.OnServer(me => me.Trade(pay: Goods.Money(Stat.LockYuanBao, me.Kept<Purse>()[Stat.LockYuanBao])));
        game.Until(() => Owned(EnumAttributeType.LockYuanBao) == 0);
        game.Open<ShopUI>(EnumUIType.ShopUI, Mall, 2);
        var total = Node.FindComponent<ShopDetail>()!.Node.Find("total/money")!.Get<Label>()!;
        Assert.Equal(UIUtility.GetConditionStr("8", meetCondition: false), total.Text);
    }

    [Fact]
    public void A_link_scrolls_to_its_goods_and_a_wrong_group_gives_way_to_the_first()
    {
        using var game = TestGame.InWorld(level: 60);
        var shop = game.Open<ShopUI>(EnumUIType.ShopUI, "1", 1, 0, 0, 0, 26001);
        var list = Children.Find(shop.Node, "List")!.Get<CellList>()!;
        game.Frames(30);
        Assert.Equal(list.Count - 1, list.SelectedIndex);
        Assert.NotNull(list.CellAt(list.SelectedIndex));

        shop.SetUI(["1", 1, 2, 77]);
        Assert.Contains(Utilities.GetItemDataInfo(4000, 20101, 1)!.Name, shop.Says("Detail/title"));
        game.Pass(.2);
        game.Click(shop, "table/1/sons/1");
        Assert.Contains(Utilities.GetItemDataInfo(4000, 25001, 1)!.Name, shop.Says("Detail/title"));
    }

    [Theory]
    [InlineData(EnumPlatFormType.Test_CompanyInternal)]
    [InlineData(EnumPlatFormType.Android_Ferlow)]
    [InlineData(EnumPlatFormType.Android_Halsenvard)]
    [InlineData(EnumPlatFormType.Android_QEL_M)]
    [InlineData(EnumPlatFormType.IOS_QEL_M)]
    public void Every_channel_pays_at_the_till_and_cancelling_gives_nothing(EnumPlatFormType channel)
    {
        using var game = TestGame.InWorld(level: 30);
        DeviceSettings.Current = DeviceSettings.Current with { Platform = channel };
        long jade = game.Me.Kept<Purse>()[Stat.YuanBao];
        var shop = game.Open<ShopUI>(EnumUIType.ShopUI, Mall, ShopUI.defaultChargeId);
        game.Click(shop, "packs/View/Cells/0");
        game.Until(() => game.Box is not null);
        game.Answer(ok: false);
        game.Pass(1);
        game.Click(shop, "packs/View/Cells/0");
        Confirm(game);
        game.Until(() => Module.FirstList.Contains(smallPack) && ShopModule.PlayerVipLevel == 1);
        Assert.Equal(jade + 60, Owned(EnumAttributeType.YuanBao));
        Assert.False(Children.Find(shop.Node, "packs/View/Cells/0/first")!.Active);
    }

    [Fact]
    public void Only_the_till_pays_an_order_and_it_is_delivered_once_even_to_a_player_who_was_away()
    {
        using var game = TestGame.InWorld(level: 30);
        long jade = game.Me.Kept<Purse>()[Stat.YuanBao];
        ShopModule.SendCreateOrder(smallPack);
        game.Until(() => game.Box is not null);
        game.Answer(ok: false);
        long order = game.OnServer(_ => game.Server.Store.NextId()) - 1;
        ShopModule.SendQueryOrderState(order);
        game.Pass(6);
        var platform = game.Game.PlatformTools;
        var (text, key, web) = ($"0|0|{game.Me.Id}|{platform.AccountId}|6|{order}|{smallPack}", platform.BossKey, game.Server.Web.Address);
        Assert.False(Ring("a wrong key"));
        Assert.Equal(jade, game.Me.Kept<Purse>()[Stat.YuanBao]);

        game.ReturnAfter(() =>
        {
            GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState);
            game.Until(() => game.Server.World.Players.Count == 0);
            Assert.True(Ring(key) && Ring(key));
        });
        game.Until(() => Module.FirstList.Contains(smallPack));
        Assert.True(Ring(key));
        ShopModule.SendQueryOrderState(order);
        game.Pass(1);
        Assert.Equal(jade + 60, game.Me.Kept<Purse>()[Stat.YuanBao]);

        bool Ring(string proof)
        {
            using var http = new HttpClient();
            using var request = new HttpRequestMessage(HttpMethod.Post, web + "pay/till");
            request.Content = new StringContent(Json.Write(new { cpUserInfo = text, key = proof }));
            using var reader = new StreamReader(http.Send(request).Content.ReadAsStream());
            return JsonMap.Read(reader.ReadToEnd())!.Int("code") == 1;
        }
    }

    [Fact]
    public void Taking_the_vip_gifts_and_looking_at_the_packages_puts_the_red_point_out()
    {
        using var game = TestGame.InWorld(level: 30);
        Pay(game, smallPack);
        game.Until(() => Module.GetCurrentVipInfo(1) is not null);
        var shop = game.Open<ShopUI>(EnumUIType.ShopUI, Mall, ShopUI.defaultVipId);
        game.Click(shop, "free/take");
        game.Until(() => Module.GetCurrentVipInfo(1)!.FreeGiftState == 1);
        game.Click(shop, "btnLast");
        game.Click(shop, "free/take");
        game.Click(shop, "paid/take");
        game.Until(() => Module.GetCurrentVipInfo(0) is { FreeGiftState: 1, BuyGiftState: 1 });
        Assert.True(HasRedPoint(EnumSystemOpen.ShoppingMallButton));

        game.Click(shop, "Grid_Toggle/5");
        game.Click(shop, "packages/View/Cells/0");
        game.Click(game.Shown<ReturnPackageShowUI>(EnumUIType.ReturnPackageShowUI), "btn");
        game.Until(() => Node.FindComponent<MessageCostMoneyUI>() is not null);
        game.Frames(30);
        game.Click(Node.FindComponent<MessageCostMoneyUI>()!, "btnOK");
        game.Until(() => Module.GetRPPById(1)!.AlreadyBuyNum == 1);
        Assert.True(Module.GetRPPById(4)!.IsLocked);
        shop.Close();
        game.Until(() => !HasRedPoint(EnumSystemOpen.ShoppingMallButton));
    }

    [Fact]
    public void A_price_on_show_turns_red_as_soon_as_the_purse_no_longer_covers_it()
    {
        using var game = TestGame.InWorld(level: 60);
        game.Open<ShopUI>(EnumUIType.ShopUI, $"{ShopUI.defaultVipId}");
        game.Until(() => Node.FindComponent<VIPUI>() is not null);
        var price = Node.FindComponent<VIPUI>()!.Node.GetAllBelow<MoneyTemplateUI>().Single().Node.Find("money")!.Get<Label>()!;
        Assert.Equal("30", price.Text);
        game.OnServer(me => me.Trade(pay: Goods.Money(Stat.YuanBao, me.Kept<Purse>()[Stat.YuanBao])));
        game.Until(() => price.Text == UIUtility.GetConditionStr("30", meetCondition: false));
    }

    [Fact]
    public void One_offer_a_day_opens_by_itself_from_the_second_day_on_and_paying_for_the_novice_gift_earns_the_first_prize_too()
    {
        using var game = TestGame.InWorld(server => server.Settings = server.Settings with { OffersPopUp = true }, level: 30);
        var functions = SystemOpenLimitManager.Instance;
        game.Pass(15);
        Assert.False(UIControlCenter.UIManager.HasMutexUI);
        game.Skip(TimeSpan.FromDays(1));
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        game.CutLine();
        game.Pass(15);
        Assert.Null(Node.FindComponent<NoviceGiftUI>());       // not over what he is looking at
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        game.Pass(1);
        Assert.Null(Node.FindComponent<PurchaseGiftUI>());
        game.Click(game.Shown<NoviceGiftUI>(EnumUIType.NoviceGiftUI), "closebtn");
        game.Skip(TimeSpan.FromDays(1));
        game.LeaveAndReturn();
        game.Click(game.Shown<PurchaseGiftUI>(EnumUIType.PurchaseGiftUI), "closeBtn");
        Assert.Null(Node.FindComponent<NoviceGiftUI>());
        game.Click(game.Open<NoviceGiftUI>(EnumUIType.NoviceGiftUI), "button");
        Confirm(game);
        game.Until(() => game.Box?.Contains("till") == true || game.Box?.Contains("收银台") == true);
        game.Answer(ok: true);
        game.Until(() => !functions.IsOpen(EnumSystemOpen.NoviceGiftUI) && Module.FirstChargeStatus == ShopModule.Paid);
        game.Pass(1);

        game.Click(game.Open<FirstChargeUI>(EnumUIType.FirstChargeUI), "btn");
        game.Until(() => !functions.IsOpen(EnumSystemOpen.FirstPayButton));
        game.Skip(TimeSpan.FromDays(1));
        game.LeaveAndReturn();
        game.Click(game.Shown<PurchaseGiftUI>(EnumUIType.PurchaseGiftUI), "closeBtn");
        Pay(game, secondPack);
        Assert.False(SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.FirstPayButton));
        Assert.False(SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.NoviceGiftUI));
    }

    [Fact]
    public void The_open_page_of_the_first_prize_offers_it_as_soon_as_he_has_paid_and_once()
    {
        using var game = TestGame.InWorld(level: 30);
        var page = game.Open<FirstChargeUI>(EnumUIType.FirstChargeUI);
        Assert.Equal(Lang.FirstCharge_GoPay, page.Says("btn/Label"));
        Assert.False(HasRedPoint(EnumSystemOpen.FirstPayButton));
        Pay(game, smallPack);
        game.Until(() => page.Says("btn/Label") == Lang.FirstCharge_Claim);
        Assert.True(HasRedPoint(EnumSystemOpen.FirstPayButton));
        game.Click(page, "btn");
        game.Until(() => page.Says("btn/Label") == Lang.FirstCharge_Claimed);
    }

    [Fact]
    public void What_is_paid_for_is_worth_the_jade_that_its_page_names()
    {
        using var game = TestGame.InWorld();
        var tables = PrototypeManager.Instance;
        var prices = new Dictionary<EnumAttributeType, double>
            { [EnumAttributeType.YuanBao] = 1, [EnumAttributeType.LockYuanBao] = 1, [EnumAttributeType.Coin] = 0.001 };
        double WorthOf(GameReward gift) => gift.Count * tables.GetTableList<ShopPrototype>()
            .Where(goods => goods.Sid == gift.ID && prices.ContainsKey(goods.MoneyType))
            .Select(goods => goods.Price * prices[goods.MoneyType]).DefaultIfEmpty().Min();

        WelcomeOfferPrototype[] offers = [.. tables.GetTableList<FirstChargePrototype>(), .. tables.GetTableList<MustBagPrototype>()];
        var said = offers.Select(row => (int.Parse(row.RewardMoney), row.UserRewards))
            .Concat(tables.GetTableList<DailyGiftPrototype>().Select(row => (row.Message, new List<GameReward> { row.GetReward()! })));
        Assert.All(said, offer => Assert.InRange(offer.Item2.Sum(WorthOf), 0.95 * offer.Item1, 1.05 * offer.Item1));
    }

    [Theory]
    [InlineData("1,1100,2100")]
    [InlineData("2,1")]
    [InlineData("501,2")]
    public void The_first_prize_may_be_a_fashion_wings_or_a_mount(string model)
    {
        using var game = TestGame.InWorld(level: 30);
        TestGame.PutRows<FirstChargePrototype>($"""<offer id="1" icon="shop_stage" modelId="{model}" reward="0,4000,13001,1,0" />""");
        var panel = game.Open<FirstChargeUI>(EnumUIType.FirstChargeUI);
        game.Until(() => panel.Node.GetBelow<EntiyUIModel>()?.target?.GetBelow<Renderer>() is not null);
    }

    [Fact]
    public void Those_who_take_the_money_get_their_fields_in_their_order()
    {
        using var game = TestGame.InWorld(level: 30);
        DeviceSettings.Current = DeviceSettings.Current with { Platform = EnumPlatFormType.Android_Ferlow };
        var order = new com.quarn.common.message.OrderInfo { OrderID = 777, ServerID = 12, Sid = secondPack };
        string buyer = $"1006|12|{game.Me.Id}|{game.Game.PlatformTools.AccountId}";
        Assert.Equal($$"""{"productID":"jade.300","cpUserInfo":"{{buyer}}|30|777|102"}""", OrderTexts.toFerlowSdkPayJson(order));
        Assert.Equal($"{buyer}|102", OrderTexts.ForPaymentServer(order, withSite: false));
        Assert.EndsWith("""|777|102","Add":300,"ElseAdd":300}""", OrderTexts.toChargeJson(order, ""));
        Module.FirstList.Add(secondPack);
        Assert.EndsWith(""","ElseAdd":30}""", OrderTexts.toChargeJson(order, ""));
    }

    [Theory]
    [InlineData("""{"jade.60":"{\"price\":\"USD 0.99\"}"}""", "USD 0.99")]
    [InlineData("""{"jade.60":"{\"price\":\"USD 0.99\"}","other":"NULL"}""", "¥ 6")]
    [InlineData("""{"jade.60":"{\"cost\":1}","jade.300":7}""", "¥ 6")]
    [InlineData("[1, 2", "¥ 6")]
    public void Only_a_sound_answer_of_the_store_changes_a_price(string answer, string price)
    {
        using var game = TestGame.InWorld();
        DeviceInteract.Instance.getItemPrict(answer);
        Assert.Equal(price, Module.GetItemPrice("jade.60"));
    }
}
