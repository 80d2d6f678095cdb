using Engine;
using static EnumAttributeType;

namespace Tests.ClientRoom.Features.Inventory;

public sealed class CostTests : BagGame
{
    static MoneyExchangePanel? Offer => Node.FindComponent<MoneyExchangePanel>();

    [Theory]
    [InlineData(Coin, 300, null, "2004 True False")]
    [InlineData(Coin, 1000, "exchangeBtn", "2003 False True")]
    [InlineData(Coin, 1000, "closeBtn", "")]
    [InlineData(Coin, 1001, null, "2004 False False")]
    [InlineData(YuanBao, 1, null, "2001 False False")]
    public void A_price_is_paid_offered_in_another_currency_or_refused(EnumAttributeType type, int price, string? button, string heard)
    {
        Give("2004,300|2003,7");
        var calls = new List<string>();
        CostMoneyHelper.IsMoneyExchange(type, price, (paying, enough, confirm) => calls.Add($"{paying} {enough} {confirm}"));
        game.Frames(20);
        if (button is not null) game.Click(Offer!, button);
        game.Frames();
        Assert.Equal((heard, null), (string.Join('|', calls), Offer));
    }

    [Theory]
    [InlineData(EnumUIType.Panel_ItemExchangeUI, "btnOk")]
    [InlineData(EnumUIType.Panel_MarskStallOnSaleUI, "btnOn")]
    [InlineData(EnumUIType.PreferenceLootingUI, "Cards/View/Cells/0/btnBuyReward")]
    public void Gold_stands_in_for_silver_only_when_he_says_so(EnumUIType type, string button)
    {
        const int offer = 1, herb = 11401;
        Give($"2003,10|{herb},3|{ore + free},1");
        MarketStallManager.Instance.OnSaleData.InitialOn(Bag.GetPackItemBySid(ore + free)!, count: 1);
        var window = game.Open<BaseUI>(type, offer);
        game.Pass(.5);
        game.Click(window, button);
        game.Pass(.3);
        Assert.Equal((true, 10L), (Offer is not null, Owned(Gold)));
        game.Click(Offer!, "exchangeBtn");
        game.Until(() => Owned(Gold) < 10);
    }

    [Fact]
    public void Only_what_is_missing_is_called_missing_and_its_sources_are_shown()
    {
        Give($"{stone},2|{stone + free},4");
        var cost = new CostItemHelper();
        cost.Parse($"{stone},{stone + free},5|{ore},1");
        Assert.False(cost.IsCostEnough(showTip: true));
        game.Pass(1.5);
        Assert.Equal((true, false), (TestGame.Reads("Not enough Star ore"), TestGame.Reads("Not enough Bluestone")));

        CostRewardHelper.Pay([new((int)EnumBID.Item, ore, 1)], static () => Assert.Fail("He has none."));
        game.Shown<ItemTipsWithApproachPanel>(EnumUIType.ItemTipsWithApproachPanel);
    }

    [Fact]
    public void The_plus_of_a_purse_buys_silver_with_gold()
    {
        Give("2003,50");
        OpenBag();
        var purse = Node.FindComponent<CharacterUI>()!.Node.GetAllBelow<MoneyBaseItem>().Single(purse => purse.type == Coin);
        game.Click(purse, "Addition_Button");
        var buy = game.Shown<BuyMoneyPanel>(EnumUIType.BuyMoneyPanel);
        game.Click(buy, "confirmBtn");
        game.Until(() => TestGame.Reads("Enter an amount first"));
        game.Click(buy, "CostNode");        // it is still there to do so
        var keys = game.Shown<NumberKeyboardUI>(EnumUIType.Panel_NumKeyboard);
        game.Click(keys.Node.GetAllBelow<Lable_Num>().Find(key => key.GetLabContent() == "7")!.Node);
        game.Click(keys, "btnOk");
        Assert.Equal("700", buy.Says("GetNode/moneyNum"));
        game.DoubleClick(buy, "confirmBtn");
        game.Until(() => purse.Says("Value_Label") == "700" && Owned(Gold) == 43);
    }

    [Fact]
    public void The_healer_barters_herbs_for_salve_and_the_counts_drop_in_place()
    {
        const int healer = 1011, herb = 11401;
        Give($"{herb},2|{herb + free},6|2004,100");
        game.GoTo(1001, 66.5f, 64.5f);
        game.TalkTo(healer);
        game.Say("Barter for salve");
        var barter = game.Shown<ItemExchangeUI>(EnumUIType.Panel_ItemExchangeUI);
        Assert.Equal("8/3", barter.Says("grid/0/Num"));

        game.DoubleClick(barter, "btnOk");
        Assert.Equal("5/3", barter.Says("grid/0/Num"));
        game.Click(barter, "btnOk");
        game.Until(() => barter.Says("grid/0/Num").Contains("2/3"));
        game.Click(barter, "btnOk");
        game.Pass(.3);
        Assert.Equal((10, 0, 2, 60), (Count(salve), Count(herb), Count(herb + free), Owned(Coin)));
    }
}
