using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>What leaves the bag and must come back whole: over the market, from the warehouse, off the ground.</summary>
public sealed class StallTests : IDisposable
{
    const int ore = 111102, boundOre = 11102, egg = 111204, sword = 201102;

    readonly TestServer test = new(new() { Level = 30 }, keeps: true);
    RawClient lin;

    public StallTests()
    {
        lin = test.Join();
        test.Do(lin, player => player.Kept<Bag>().Stacks.Clear());
    }

    public void Dispose() => test.Dispose();

    BagStack Give(Goods goods)
    {
        test.Do(lin, player => player.Trade(get: goods));
        return test[lin].Kept<Bag>().Stacks.FindLast(stack => stack.Id == goods.Single().Id)!;
    }

    GCUpShelf List(BagStack stack, int count, int price) =>
        lin.Hear(new CGUpShelf { Grid = stack.Slot, Pid = stack.Pid, Num = count, Price = price }).OfType<GCUpShelf>().Single();

    static int Buy(RawClient buyer, long listing, int count) =>
        buyer.Hear(new CGBuyItem { StallID = listing, Num = count }).OfType<GCBuyResult>().Single().Result;

    long Gold(RawClient client) => test[client].Kept<Purse>()[Stat.Gold];

    void Restart()
    {
        test.Restart();
        lin = test.Join();
    }

    [Theory]
    [InlineData(boundOre, 1, 40)]
    [InlineData(ore, 0, 40)]
    [InlineData(ore, 6, 40)]
    [InlineData(ore, 1, 19)]
    [InlineData(ore, 1, 61)]
    public void Bound_goods_and_wrong_counts_or_prices_are_not_listed(int item, int count, int price)
    {
        var stack = Give(Goods.Item(item, 5));
        long before = test[lin].Kept<Bag>().Count(item);
        Assert.Equal((0, before), (List(stack, count, price).Result, test[lin].Kept<Bag>().Count(item)));
    }

    [Fact]
    public void Another_player_buys_the_very_piece_once_and_the_seller_is_paid()
    {
        var piece = Give(Goods.Piece(sword));
        var attributes = piece.Record().EquipInfo.charAttrList.Select(attribute => attribute.Value).ToList();
        long listing = List(piece, 1, 1000).DetailInfo.StallID;
        var mei = test.Join("Mei");
        var (sellers, buyers) = (Gold(lin), Gold(mei));

        Assert.Equal([0, 0, 0, 1, 0],
            [Buy(lin, listing, 1), Buy(mei, listing, 2), Buy(mei, listing, -1), Buy(mei, listing, 1), Buy(mei, listing, 1)]);
        Assert.Equal((sellers + 900, buyers - 1000), (Gold(lin), Gold(mei)));
        var bought = test[mei].Kept<Bag>().Stacks.Single(stack => stack.Pid == piece.Pid);
        Assert.Equal(attributes, bought.Record().EquipInfo.charAttrList.Select(attribute => attribute.Value));

        var resale = new CGUpShelf { Grid = bought.Slot, Pid = bought.Pid, Num = 1, Price = 1000 };
        Assert.Equal(0, mei.Hear(resale).OfType<GCUpShelf>().Single().Result);
        test.Skip(TimeSpan.FromHours(12));
        Assert.Equal(1, mei.Hear(resale).OfType<GCUpShelf>().Single().Result);
    }

    [Fact]
    public void After_a_restart_a_fair_listing_still_sells_and_a_dear_one_still_expires()
    {
        var stack = Give(Goods.Item(ore, 5));
        List(stack, 1, 40);
        long dear = List(stack, 1, 44).DetailInfo.StallID, before = Gold(lin);
        Restart();
        test.Skip(TimeSpan.FromHours(25));
        Assert.Equal(dear, Assert.Single(lin.Hear().OfType<GCRefreshStall>()).StallID);
        Assert.Equal(before + 36, Gold(lin));
        Assert.Equal(0, Buy(test.Join("Mei"), dear, 1));
    }

    [Fact]
    public void Residents_leave_goods_to_a_friend_for_some_minutes_and_slips_to_their_seller()
    {
        long alone = List(Give(Goods.Item(ore)), 1, 40).DetailInfo.StallID;
        test.Skip(TimeSpan.FromMinutes(1));
        var mei = test.Join("Mei");
        Assert.Equal(0, Buy(mei, alone, 1));

        long gift = List(Give(Goods.Item(ore, 2)), 2, 40).DetailInfo.StallID, slip = List(Give(Goods.Item(egg)), 1, 5).DetailInfo.StallID;
        test.Skip(TimeSpan.FromMinutes(4));
        Assert.Equal(1, Buy(mei, gift, 1));
        test.Skip(TimeSpan.FromMinutes(3));
        Assert.Equal(0, Buy(mei, gift, 1));
        Assert.Single(lin.Hear(new CGOffShelf { StallID = slip }).OfType<GCOffShelf>(), reply => reply.Result == 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Residents_buy_from_a_seller_for_so_much_gold_a_day_and_the_rest_on_the_next(bool isAwayMeanwhile)
    {
        const int charm = 125005, price = 600, goldADay = 9000;        // at level 30
        var charms = Give(Goods.Item(charm, 30));
        long before = Gold(lin);
        List(charms, 29, price);
        test.Skip(TimeSpan.FromMinutes(1));
        Assert.Equal(goldADay * 9 / 10, Gold(lin) - before);
        AssertTold(lin.Hear());
        AssertTold(lin.Hear(new CGUpShelf { Grid = charms.Slot, Pid = charms.Pid, Num = 1, Price = price }));
        test.Skip(TimeSpan.FromHours(1));
        Assert.Equal(goldADay * 9 / 10, Gold(lin) - before);

        if (isAwayMeanwhile) test.Cut(lin);
        test.Skip(TimeSpan.FromHours(isAwayMeanwhile ? 26 : 12));
        if (isAwayMeanwhile)
        {
            lin = test.Join();
            Restart();      // before anybody has come to buy
        }
        test.Skip(TimeSpan.FromMinutes(1));
        Assert.Equal(30 * price * 9 / 10, Gold(lin) - before);

        static void AssertTold(IEnumerable<PacketDistributed> heard) =>
            Assert.Contains(heard.OfType<GCPushErrorMsg>(), tip => tip.ErrorCode == Texts.MarketStall_NoGoldLeft);
    }

    [Fact]
    public void Who_was_away_when_his_goods_sold_out_finds_one_letter_with_what_they_brought()
    {
        const int soldOut = 11201;
        long listing = List(Give(Goods.Item(ore, 2)), 2, 44).DetailInfo.StallID;
        test.Restart();
        var mei = test.Join("Mei");
        Assert.Equal([1, 1], [Buy(mei, listing, 1), Buy(mei, listing, 1)]);
        lin = test.Join();
        Assert.Equal([$"_ITEM_{ore}", "80"], Assert.Single(test[lin].Kept<Mailbox>().Pieces, letter => letter.Row == soldOut).Words);
    }

    [Fact]
    public void A_full_page_passes_on_to_the_next_and_all_is_there_after_a_restart()
    {
        lin.Hear(new CGBuyPage());
        GCToStoreResult stored = null!;
        for (int i = 0; i < 26; i++)
        {
            var stack = Give(Goods.Item(egg));
            stored = lin.Hear(new CGToStore { Page = 0, Gid = stack.Slot, Pid = stack.Pid }).OfType<GCToStoreResult>().Single();
        }
        Assert.Equal((1, 0), (stored.Page, stored.BackpackInfo.Gid));

        Restart();
        var fetch = new CGToPack { Page = 1, Gid = 0, Pid = stored.BackpackInfo.Pid };
        Assert.Single(lin.Hear(fetch, fetch).OfType<GCToPackResult>());
        Assert.Equal(1, test[lin].Kept<Bag>().Count(egg));
    }

    [Fact]
    public void A_piece_named_twice_is_not_paid_twice()
    {
        var piece = Give(Goods.Piece(sword));
        var wish = new CGSellEquipAuto();
        wish.AddPidList(piece.Pid);
        wish.AddPidList(piece.Pid);
        Assert.Empty(lin.Hear(wish).OfType<GCSellEquipAuto>());
        Assert.Contains(test[lin].Kept<Bag>().Stacks, stack => stack.Pid == piece.Pid);
    }

    [Fact]
    public void Nobody_else_sees_or_gets_a_drop()
    {
        var mei = test.Join("Mei");
        mei.Hear();
        test.Do(lin, player => player.Server.Features.Get<Drops>().Strew(player, Goods.Item(egg), player.Position));
        var pick = new CGPickDevice();
        pick.AddObjIds(test[lin].Place!.Things.OfType<Drop>().Single().Id);
        Assert.DoesNotContain(mei.Hear(pick), message => message is GCPutDeviceInfo or GCPickDevice);
        Assert.Single(lin.Hear(pick, pick).OfType<GCPickDevice>());
    }
}
