/*
 * Follows the links that lead from a need to the shop that meets it. One test compares the item
 * table with the shop table as a whole; the others play a player who lacks something, opens its
 * sources or a buy button, and lands in ShopUI. FollowToShop is the shared step between the
 * sources panel and the shop. Where a purchase has to be proven, the goods are first taken away on
 * the server, so that what is used afterwards must have been bought.
 */
using Server;
using Tests.ClientRoom.Features.Character;

namespace Tests.ClientRoom.Features.Shop;

public class ShopLinkTests
{
    const int opensShop = 2;

    static string NameOf(int item) => Utilities.GetItemDataInfo((int)EnumBID.Item, item, 1)!.Name;

    /// <summary>
    /// The uitype is checked before param is read, so functions of other kinds are not parsed. The
    /// shop is the second piece between commas: "1,3" gives 3, while a param without a comma would
    /// throw.
    /// </summary>
    static IEnumerable<int> ShopsNamedBy(ItemPrototype item) => item.itemObtain
        .Select(PrototypeManager.Instance.GetPrototype<SystemOpenLimitPrototype>)
        .Where(function => function!.uitype == opensShop)
        .Select(function => int.Parse(function!.param.Split(',')[1]));

    /// <summary>
    /// Needs the sources panel to be open already. It fails if no source is named "Shop" and takes
    /// the first one if there are several.
    /// </summary>
    static ShopUI FollowToShop(TestGame game)
    {
        var sources = game.Shown<ItemTipsWithApproachPanel>(EnumUIType.ItemTipsWithApproachPanel);
        game.Click(sources.Node.GetAllBelow<ItemApproachTemplate>().First(source => source.Says("name") == "Shop").Node);
        return game.Shown<ShopUI>(EnumUIType.ShopUI);
    }

    [Fact]
    public void What_is_sold_names_a_shop_and_only_such_as_sell_it()
    {
        using var game = TestGame.WithContent();
        var tables = PrototypeManager.Instance;
        var sold = tables.GetTableList<ShopPrototype>().Where(row => row.Bid == (int)EnumBID.Item)
            .ToLookup(row => row.Sid1, row => row.ShopId);
        // An item is wrong if it names no shop, or one that does not sell it. Sold in 2 and 3, it
        // may name just 2, but naming 2 and 5 fails.
        var wrong = sold.Where(shops =>
            ShopsNamedBy(tables.GetPrototype<ItemPrototype>(shops.Key)!).ToList() is var named
                && (named is [] || named.Except(shops).Any()));
        // Compared as text so that a failure prints the ids of the wrong items.
        Assert.Equal("", string.Join(' ', wrong.Select(shops => shops.Key)));
    }

    [Theory]
    [InlineData(125002)]        // the twin of what is sold
    [InlineData(30005)]
    [InlineData(35204)]
    public void A_source_lands_on_the_very_goods_even_while_the_shop_is_open(int item)
    {
        using var game = TestGame.InWorld(level: 30);
        // The shop already stands on its VIP page, so the link has to turn an open window to the
        // goods, not merely open a new one.
        game.Open<ShopUI>(EnumUIType.ShopUI, ShopScreens.Mall, ShopUI.defaultVipId);
        ItemHelper.ShowSources(item);
        Assert.Contains(NameOf(item), FollowToShop(game).Says("Detail/title"));
    }

    [Fact]
    public void Who_looks_for_goods_of_a_higher_level_is_told_so_and_buys_nothing_else_by_a_quick_click()
    {
        const int largeSalve = 11003;
        using var game = TestGame.InWorld(level: 30);
        var shop = game.Open<ShopUI>(EnumUIType.ShopUI, ShopScreens.Mall, 3, -1, -1, -1, largeSalve);
        game.Until(() => TestGame.Reads("isn't for sale to you yet"));
        // No goods may be chosen in place of the missing ones: with the detail hidden there is no
        // buy button under a hasty click. It appears once he picks a cell himself.
        Assert.False(shop.Shows("Detail"));
        game.Use(shop, "List/View/Cells/0");
        Assert.True(shop.Shows("Detail/btnBuy"));
    }

    [Fact]
    public void Who_lacks_tokens_for_the_next_honour_buys_them_and_rises()
    {
        const int token = 30001;
        using var game = TestGame.InWorld(level: 60);
        // Pays away the tokens he has, so the rise below must be made with bought ones.
        game.OnServer(me => me.Trade(pay: Goods.Item(token, (int)game.Owned(token))));
        var window = game.OpenOwnWindow();
        game.Use(window, "Title_Toggle");
        int rank = Journeys.Number(EnumAttributeType.HonorTitle);
        game.Use(window, "descNode/itemTemplate");
        var shop = FollowToShop(game);
        game.Use(shop, "lblNum");
        var keys = game.Shown<NumberKeyboardUI>(EnumUIType.Panel_NumKeyboard);
        // Types 8 as the amount to buy. The final check expects none left, so the rise has to use
        // up just these eight.
        game.Click(keys.Node.GetAllBelow<Lable_Num>().Find(key => key.GetLabContent() == "8")!.Node);
        game.Use(keys, "btnOk");
        game.Use(shop, "btnBuy");
        game.Use(shop, "Close_Button");
        game.Use(window, "levelupBtn");
        Assert.Equal((rank + 1, 0), (Journeys.Number(EnumAttributeType.HonorTitle), game.Owned(token)));
    }

    [Fact]
    public void Each_currency_of_the_money_page_leads_to_a_shop_that_takes_it()
    {
        using var game = TestGame.InWorld(level: 30);
        var window = game.OpenOwnWindow();
        game.Use(window, "btnSubMoney");
        foreach (var line in window.Node.GetAllBelow<CharacterAttributeSubMoneyItem>().Take(6))
        {
            game.Use(line, "btnOK");
            var shop = game.Shown<ShopUI>(EnumUIType.ShopUI);
            Assert.NotEqual(0, shop.Part("List").Get<CellList>()!.Count);
            // Closed before the next round, so that each line is seen to open the shop itself.
            game.Use(shop, "Close_Button");
        }
    }

    [Fact]
    public void The_fallen_buy_lamp_oil_and_rise_with_it()
    {
        const int lampOil = 13001, freeTimes = 5;
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me => me.Trade(pay: Goods.Item(lampOil, (int)game.Owned(lampOil))));
        // Six deaths, numbered 0 to 5: the first five are revived without oil, and at number 5 he
        // has to buy it first.
        for (int death = 0; death <= freeTimes; death++)
        {
            // The blow is as strong as his present health, so it kills whatever that is.
            game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.HP], me));
            var asking = game.Shown<ReviveUI>(EnumUIType.ReviveUI);
            if (death == freeTimes)
            {
                game.Use(asking, "buyItemBtn");
                var shop = game.Shown<ShopUI>(EnumUIType.ShopUI);
                game.Use(shop, "btnBuy");
                // With the shop closed, the revive window that stayed open beneath it can be used
                // again.
                game.Use(shop, "Close_Button");
            }
            game.Use(asking, "localReviveBtn");
            Assert.False(Journeys.User.IsDeath);
        }
    }
}
