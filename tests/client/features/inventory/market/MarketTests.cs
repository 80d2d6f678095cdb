/*
 * Plays the market through its windows: looking for goods and buying them, pricing and listing
 * one's own, and taking back what didn't sell. Open, Click and Pick drive the windows as a player
 * would, and the outcome is read from the client's MarketStallManager, from the labels, and from
 * the purse and bag on the server. Several tests change the server's MarketSquare behind the
 * client's back to imitate other buyers. The last ones check attribute lines, markup and the
 * tables without going through a sale.
 */
using com.quarn.common.message;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.Inventory;

public sealed class MarketTests : BagGame
{
    /// <summary>
    /// The market trades in twins of the common items, whose ids are higher by the offset free.
    /// </summary>
    const int freeSalve = salve + free, freeOre = ore + free, egg = 111204, sword = 201102;

    /// <summary>
    /// Runs before each test and gives 5000 of both 2003 and 2004; the text holds pairs of id and
    /// amount, parted by a bar.
    /// </summary>
    public MarketTests() => Give("2003,5000|2004,5000");

    static MarketStallManager Market => MarketStallManager.Instance;

    long Gold => game.Me.Kept<Purse>()[Stat.Gold];

    /// <summary>
    /// With goods left at 0 the page opens without a chosen item. The second of waiting gives the
    /// listings time to arrive before a test clicks on them.
    /// </summary>
    MarketStallUI Open(EnumMarketUIType page, int goods = 0)
    {
        Market.OpenMarketPanel(page, goods);
        var window = game.Shown<MarketStallUI>(EnumUIType.Panel_MarketStallUI);
        game.Pass(seconds: 1);
        return window;
    }

    /// <summary>
    /// Clicks the paths in turn. The pause after each lets the window build what the next path
    /// names, such as the subs of a category that was just unfolded.
    /// </summary>
    void Click(Engine.Component window, params string[] paths)
    {
        foreach (string path in paths)
        {
            game.Click(window, path);
            game.Pass(seconds: .3);
        }
    }

    MarketStallOnSaleUI Pick(MarketStallUI window, string cell)
    {
        game.Click(window, cell);
        return game.Shown<MarketStallOnSaleUI>(EnumUIType.Panel_MarskStallOnSaleUI);
    }

    /// <summary>
    /// Finds the cell by the item's place in the list of what can be sold, so the goods must be in
    /// the bag first. An item that isn't there gives the index -1 and a path that leads to no cell.
    /// </summary>
    static string InBag(int sid) =>
        $"listview/View/Cells/{MarketStallManager.GetCanOnSaleData().FindIndex(item => item.prototypeId == sid)}";

    [Fact]
    public void He_unfolds_a_category_turns_pages_and_buys_a_listing_in_parts()
    {
        var window = Open(EnumMarketUIType.Buy);
        // Cuts the first listing to 5 before its page is opened, so that the purchases of 4 and
        // then 1 below use it up exactly.
        game.OnServer(me => me.Server.Store.Get<MarketSquare>(me.Realm.Id).OnSale(freeSalve).First().Goods.Count = 5);
        Click(window, "table/1/btnNode", "1/subs/1");
        Assert.Equal(22, Market.CurrentSubData!.Key);
        Click(window, "table/0/btnNode", "0/subs/0", "stallGrid/View/Cells/0", "btnRight", "btnRight");
        Assert.True(TestGame.Reads("3/3", window));

        Click(window, "btnLeft", "btnLeft", "count/more", "count/more", "count/more");
        // Keeps the object itself: its Num is read after the purchase, so the client has to update
        // this instance and not merely put a new one in its place.
        var listing = Market.BuyData.DetailInfo!;
        long before = Gold;
        Click(window, "btnBuy");
        // The count starts at 1 and three clicks make it 4. That leaves 5 - 4 = 1 in the listing,
        // sets the count back to 1 and costs four times the price.
        Assert.Equal((1, 1, before - 4 * listing.Price), (listing.Num, Market.BuyData.Count, Gold));

        Click(window, "btnBuy");        // too soon
        Assert.Equal(4, game.Me.Kept<Bag>().Count(freeSalve));
        // Lets the pause between two purchases run out; the click before it changed nothing, as
        // the 4 salves show.
        game.Pass(seconds: 1.5);
        Click(window, "btnBuy");
        Assert.Equal(5, game.Me.Kept<Bag>().Count(freeSalve));
        Assert.False(window.Part("btnBuy").ActiveInTree);       // he hasn't chosen another
        Assert.DoesNotContain(listing, Market.GetPageData());
    }

    [Fact]
    public void An_opened_category_shows_its_own_goods_at_once()
    {
        var window = Open(EnumMarketUIType.Buy);
        Click(window, "0/subs/0", "stallGrid/View/Cells/0", "table/1/btnNode");
        Assert.False(TestGame.Reads(Lang.MarketStall_None_Data), "It still looks for the goods that he had chosen before.");
        // The first sub of the second category, which is the one that the click has just unfolded.
        var sub = Market.GetDatas()[1].GetDatas()[0];
        Assert.Equal(sub, Market.CurrentSubData);
        Assert.True(TestGame.Reads(ItemPrototype.Of(sub.GetDatas()[0].sid)!.Name, window.Node.GetBelow<MarketStallSubNode>()));
    }

    [Fact]
    public void Who_turns_to_his_stall_and_back_finds_what_he_left()
    {
        var window = Open(EnumMarketUIType.Buy);
        Click(window, "0/subs/0", "stallGrid/View/Cells/0", "toggleSale", "toggleBuy");
        Assert.NotNull(window.Node.GetBelow<MarketStallDetailNode>());
        // Unfolding another category gives up the chosen goods, so this time the return must not
        // bring the listings back.
        Click(window, "table/1/btnNode", "toggleSale", "toggleBuy");
        Assert.Null(window.Node.GetBelow<MarketStallDetailNode>());
    }

    [Theory]
    [InlineData(sword, "Guardian", true)]
    [InlineData(203102, "Ranger", false)]
    public void A_piece_says_whom_it_is_for_and_only_his_own_kind_is_compared(int piece, string wearer, bool fits)
    {
        var window = Open(EnumMarketUIType.Buy, piece);
        Assert.Contains(UIUtility.GetConditionStr(wearer, fits), window.Says("goods/labName"));
        Assert.Equal(fits, window.Shows("btnCompare"));
        // Arrows up or down come from the comparison with what he wears, so they must be missing
        // when the piece is for another profession.
        Assert.Equal(fits, window.Node.GetAllBelow<MarketStallAttributeItem>().Exists(line => line.Shows("sprUp") || line.Shows("sprDown")));
    }

    [Theory]
    [InlineData(sword, "Level 15", true)]
    [InlineData(201104, "Level 60", false)]
    public void A_piece_that_he_cant_wear_yet_has_its_level_in_red(int piece, string level, bool isReached) =>
        Assert.Contains(UIUtility.GetConditionStr(level, isReached), Open(EnumMarketUIType.Buy, piece).Says("goods/labName"));

    [Fact]
    public void A_listing_that_somebody_else_was_quicker_to_buy_leaves_the_page()
    {
        var window = Open(EnumMarketUIType.Buy);
        Click(window, "0/subs/0", "stallGrid/View/Cells/0");
        long gone = Market.BuyData.DetailInfo!.StallID;
        // Removes the listing on the server alone. The client still shows it, and learns of the
        // loss from the refused purchase.
        game.OnServer(me => me.Server.Store.Get<MarketSquare>(me.Realm.Id).Listings.RemoveAll(listing => listing.Id == gone));
        Click(window, "btnBuy");
        Assert.NotEmpty(Market.GetPageData());
        Assert.DoesNotContain(Market.GetPageData(), listing => listing.StallID == gone);
    }

    [Fact]
    public void Who_buys_out_the_last_page_sees_the_one_before_and_who_is_too_late_for_the_last_listing_has_nothing_to_buy()
    {
        var window = Open(EnumMarketUIType.Buy);
        game.OnServer(me =>
        {
            var square = me.Server.Store.Get<MarketSquare>(me.Realm.Id);
            // Nine listings stay, which makes a full page of 8 and a second page with a single
            // one. ToList is needed because the loop removes from the collection that the query
            // reads.
            foreach (var listing in square.OnSale(freeSalve).Skip(9).ToList()) square.Listings.Remove(listing);
        });
        Click(window, "0/subs/0", "stallGrid/View/Cells/0", "btnRight", "count/most", "btnBuy");
        // Buying the whole ninth listing empties page 2, so the window falls back to page 1 with
        // its 8 rows. Nothing is chosen there yet, hence no button to buy.
        Assert.Equal((1, 8, false), (Market.CurrentPageNum, Market.GetPageData().Count, window.Shows("btnBuy")));

        Click(window, "listings/View/Cells/0");
        game.OnServer(me => me.Server.Store.Get<MarketSquare>(me.Realm.Id).Listings.Clear());
        // Waits out the pause between purchases, so that the next click really reaches the empty
        // market.
        game.Pass(seconds: 1.5);
        Click(window, "btnBuy");
        Assert.True(TestGame.Reads("Sold out", window) && !window.Shows("btnBuy"));
    }

    [Fact]
    public void Who_came_to_sell_and_turns_to_the_other_page_sees_goods_there()
    {
        var window = Open(EnumMarketUIType.OnSale);
        Click(window, "toggleBuy");
        game.Until(() => window.Node.GetAllBelow<MarketStallSubItem>().Count > 0);
    }

    [Fact]
    public void A_source_of_a_bound_material_opens_the_listings_of_its_twin()
    {
        ItemHelper.JumpToOrigin((int)EnumSystemOpen.PitchButton, ore);
        game.Until(() => Market.BuyData.DetailInfo?.Sid == freeOre);
    }

    [Fact]
    public void A_stack_at_a_stepped_price_sells_and_pays_gold_less_the_tax()
    {
        Give($"{freeOre},7");
        var window = Open(EnumMarketUIType.OnSale);
        var pricing = Pick(window, InBag(freeOre));
        Assert.Equal(5, Market.GetOtherPrice().Count);
        // Six steps down and one up end at a rate of 60. As 24 is 60 percent of 40, the bounds 20
        // and 60 lie at 50 and 150 percent. The count goes to the most, 7, and one back to 6.
        Click(pricing, [.. Enumerable.Repeat("btnSubPrice", 6), "btnAddPrice", "count/most", "count/less"]);
        Assert.Equal((20, 60), Market.OnSaleData.GetPriceBounds());
        Assert.Equal((60, 24, 6), (Market.OnSaleData.CurrentChangeRate, Market.OnSaleData.Money, Market.OnSaleData.OnSaleCount));
        Assert.True(TestGame.Reads("6", pricing.Part("goods").Get<MarketStallGoods>()!));
        long before = Gold;
        Click(pricing, "btnOn");
        Assert.True(TestGame.Reads("(1/8)", window));
        // Opens his own listing, so that its window is standing open when the goods are sold.
        Pick(window, "stallGrid/View/Cells/0");

        game.Pass(seconds: 60);
        Assert.False(IsOpen(EnumUIType.Panel_MarskStallOnSaleUI));      // there is nothing left to take off
        // Six pieces at 24 make 144, of which 14 go in tax: a tenth with the fraction dropped.
        Assert.Equal(before + 144 - 14, Gold);
        Assert.True(TestGame.Reads("(0/8)", window));
    }

    [Fact]
    public void The_open_page_of_a_sale_follows_in_all_its_numbers_when_somebody_buys_a_part()
    {
        Give($"{freeOre},7");
        var window = Open(EnumMarketUIType.OnSale);
        Click(Pick(window, InBag(freeOre)), "btnOn");
        var sale = Pick(window, "stallGrid/View/Cells/0");
        // Changes the client's data and raises the notification by hand, so the open window is
        // tested on following it without a buyer.
        MarketStallManager.GetStallDetialList()[0].Num = 3;
        MessageController.Instance.SendNotification(NotificationNames.MARKET_REFRESH_MINE_STALL);
        Assert.Equal("3", sale.Says("listed/labNumber"));
    }

    [Fact]
    public void What_is_too_dear_expires_lights_the_red_point_is_listed_again_and_withdrawn()
    {
        Give($"{egg},1");
        var window = Open(EnumMarketUIType.OnSale);
        var pricing = Pick(window, InBag(egg));
        Assert.Equal(Market.OnSaleData.GetPriceBounds().Min, Market.OnSaleData.Money);
        game.Click(pricing, "typed/field");
        var keys = game.Shown<NumberKeyboardUI>(EnumUIType.Panel_NumKeyboard);
        // Four presses of the key labelled 5 type 5555, the price that is expected in the listing.
        for (int i = 0; i < 4; i++) game.Click(keys.Node.GetAllBelow<Lable_Num>().Find(key => key.GetLabContent() == "5")!.Node);
        Click(keys, "btnOk");
        Click(pricing, "btnOn");
        Assert.Equal(5555, Assert.Single(MarketStallManager.GetStallDetialList()).Price);

        game.Skip(TimeSpan.FromHours(25));
        game.Until(() => HasRedPoint(EnumSystemOpen.PitchButton));
        // The red point must come back after a new login, so it can't rest on what the client
        // remembered. The old window is of no more use, which is why it is opened again below.
        game.LeaveAndReturn();
        game.Until(() => HasRedPoint(EnumSystemOpen.PitchButton));
        window = Open(EnumMarketUIType.OnSale);
        Click(Pick(window, "stallGrid/View/Cells/0"), "btnReOn");
        Assert.False(HasRedPoint(EnumSystemOpen.PitchButton));
        // Withdrawing must return the egg to the bag and leave no card lit, not even among the
        // hidden cards that are kept for reuse.
        Click(Pick(window, "stallGrid/View/Cells/0"), "btnOff");
        Assert.Empty(MarketStallManager.GetStallDetialList());
        Assert.False(window.Node.GetBelow<MarketStallMainOnSale>()!.Node.GetAllBelow<Toggle>(inactiveToo: true).Any(card => card.Value),
            "A card stays lit.");
        Assert.Equal(1, game.Me.Kept<Bag>().Count(egg));
    }

    [Fact]
    public void What_was_sold_while_the_line_was_broken_is_gone_from_the_open_stall()
    {
        Give($"{freeOre},7");
        var window = Open(EnumMarketUIType.OnSale);
        Click(Pick(window, InBag(freeOre)), "btnOn");
        Assert.True(TestGame.Reads("(1/8)", window));
        // Takes the listing away without telling the client, then breaks the line. Once the
        // question is answered and the connection is back, the open stall has to ask anew to
        // arrive at 0.
        game.OnServer(me => me.Server.Store.Get<MarketSquare>(me.Realm.Id).Listings.RemoveAll(listing => listing.Seller == me.Id));
        game.Server.DropAll();
        game.Answer(ok: true);
        game.Until(() => TestGame.Reads("(0/8)", window));
    }

    [Fact]
    public void A_pieces_attacks_come_first_in_one_line_and_compare_by_their_middle()
    {
        // 3005 and 3006 merge into one line, 3008 and 3001 follow, and 3042 gives no line at all.
        // The input is in another order, so the order of the lines isn't taken from it.
        var lines = ShowEquipAttribute.CreateAttributes(Piece((3001, 500), (3008, 9), (3006, 200), (3005, 100), (3042, 77)));
        Assert.Equal(["100 ~ 200", "9", "500"], lines.Select(line => line.GetStrValue()));
        // The range 100 to 200 has its middle at 150, against 140 for 120 to 160, hence 1. Then 9
        // equals 9, and 500 is below 501.
        Assert.Equal([1, 0, -1], lines.Select(line => line.CompareWith(Piece((3005, 120), (3006, 160), (3008, 9), (3001, 501)))));

        static EquipInfo Piece(params (int Key, int Value)[] attributes)
        {
            var piece = new EquipInfo();
            foreach (var (key, value) in attributes) piece.AddCharAttr(new() { Key = key, Value = value });
            return piece;
        }
    }

    [Fact]
    public void A_makers_name_is_no_markup()
    {
        var window = Open(EnumMarketUIType.Buy, sword);
        Market.BuyData.DetailInfo!.MakerName = "[FF0000]Lu";
        // The name was changed in the client's data, and the click makes the window draw the
        // listing again with it.
        Click(window, "listings/View/Cells/0");
        Assert.Contains(Markup.Literal("[FF0000]Lu"), window.Says("labDes"));
    }

    [Fact]
    public void What_names_the_market_as_its_source_is_sold_there()
    {
        var promised = PrototypeManager.Instance.GetTableList<ItemPrototype>()
            .Where(item => item.itemObtain.Contains((int)EnumSystemOpen.PitchButton));
        var ids = promised.Select(item => MarketStallManager.GetRealSalesPrototypeId((int)EnumBID.Item, item.PrototypeId)).Distinct();
        // Joins the ids that have no row in the sales table, so that a failure names them instead
        // of just giving a count.
        Assert.Equal("", string.Join(' ', ids.Where(id => MarketStallManager.GetSalesPrototype(id) is null)));
    }

    [Fact]
    public void All_goods_of_the_table_can_be_listed_and_so_can_all_free_pieces()
    {
        var pieces = PrototypeManager.Instance.GetTableList<EquipPrototype>().Where(piece => piece.IsAuction == 1);
        Assert.All(pieces, piece => Assert.NotNull(MarketStallManager.GetSalesPrototype(piece.PrototypeId)));
        foreach (var goods in PrototypeManager.Instance.GetTableList<SalesPrototype>())
        {
            var tables = PrototypeManager.Instance;
            // Checks the opposite direction: a row of the sales table must lead to goods that may
            // be traded. Items must have no binding, while pieces are merely barred from
            // PickBinding. A missing prototype is null, matches neither pattern and fails too.
            bool tradable = goods.bid == (int)EnumBID.Item
                ? tables.GetPrototype<ItemPrototype>(goods.sid) is { isAuction: 1, bindingWay: 0 }
                : tables.GetPrototype<EquipPrototype>(goods.sid) is { IsAuction: 1, BindingWay: not EnumBindingType.PickBinding };
            Assert.True(tradable, $"Sales row {goods.PrototypeId}");
        }
    }
}
