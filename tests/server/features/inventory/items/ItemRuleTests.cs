using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class ItemRuleTests : IDisposable
{
    const int stone = 11101, ore = 11102, free = 100_000;

    readonly TestServer test = new(keeps: true);
    readonly RawClient lin;

    public ItemRuleTests() => lin = test.Join();

    public void Dispose() => test.Dispose();

    void Give(string goods) => test.Do(lin, player => player.Trade(get: Goods.Parse(goods)));

    long Count(int item) => test.Server.Ask(() => test[lin].Kept<Bag>().Count(item));

    BagStack StackOf(int item) => test.Server.Ask(() => test[lin].Kept<Bag>().Stacks.First(stack => stack.Id == item));

    [Theory]
    [InlineData(true, 12, 0, 2)]
    [InlineData(true, 3, 10, 2)]
    [InlineData(false, 0, 12, 2)]
    [InlineData(false, 4, 12, 3)]
    [InlineData(false, 20, 3, 4)]
    public void A_combine_gives_the_bound_and_unbound_results_that_the_page_shows(bool choosesBound, int bound, int unbound, int results)
    {
        Give($"{stone},{bound}|{stone + free},{unbound}|2004,1000");
        lin.Hear(new CGComposeItem { Sid = choosesBound ? stone : stone + free, Num = results });
        var shown = CombineShares.Of(choosesBound, choosesBound ? bound : unbound, choosesBound ? unbound : bound, per: 5, results);
        Assert.Equal((shown.BoundResults, shown.FreeResults), (Count(ore), Count(ore + free)));
        Assert.Equal((bound - shown.BoundPieces, unbound - shown.FreePieces), (Count(stone), Count(stone + free)));
    }

    [Theory]
    [InlineData("11101,9|2004,1000")]
    [InlineData("11101,10|2004,199")]
    public void A_combine_that_cant_be_paid_takes_nothing(string goods)
    {
        Give(goods);
        long before = Count(stone);
        Assert.Contains(lin.Hear(new CGComposeItem { Sid = stone, Num = 2 }), answer => answer is GCPushComposeItem { Result: 0 });
        Assert.Equal((before, 0), (Count(stone), Count(ore)));
    }

    [Theory]
    [InlineData(11001, 2)]      // more than at once
    [InlineData(11031, 6)]      // more than there are
    [InlineData(11031, 0)]
    [InlineData(11003, 1)]      // above his level
    [InlineData(stone, 1)]      // of no use
    public void A_use_that_isnt_allowed_leaves_the_stack_whole(int item, int count)
    {
        Give($"{item},5");
        var stack = StackOf(item);
        lin.Hear(new CGUseItem { Gid = stack.Slot, Pid = stack.Pid, Num = count });
        Assert.Equal(5, Count(item));
    }

    [Fact]
    public void Bought_slots_and_a_running_cool_down_outlast_a_restart()
    {
        const int salve = 11001;
        Give($"{salve},5|2002,15");
        var stack = StackOf(salve);
        lin.Hear(new CGUseItem { Gid = stack.Slot, Pid = stack.Pid, Num = 1 });
        lin.Hear(new CGOpenNewBackpack { Num = 3 });
        test.Restart();

        var again = test.Join();
        again.Hear(new CGUseItem { Gid = stack.Slot, Pid = stack.Pid, Num = 1 });
        test.Do(again, player => Assert.Equal((43, 4), (player.Kept<Bag>().Slots(test.Server.Tables), player.Kept<Bag>().Count(salve))));
    }

    [Fact]
    public void A_tonic_works_for_its_ten_minutes_through_a_death_and_a_restart()
    {
        const int wine = 11022, strength = 100001;
        test.Do(lin, player => test.Server.Features.Get<Levels>().Raise(player, 5));
        Give($"{wine},1");
        var stack = StackOf(wine);
        lin.Hear(new CGUseItem { Gid = stack.Slot, Pid = stack.Pid, Num = 1 });
        test.Do(lin, player => test.Server.Features.Get<Blows>().Hurt(player, 1_000_000, player));
        Assert.True(Works(lin));

        test.Restart();
        var again = test.Join();
        Assert.True(Works(again));
        test.Skip(TimeSpan.FromMinutes(10));
        test.Pass(1);
        Assert.False(Works(again));

        bool Works(RawClient client) => test.Server.Ask(() => test.Server.Features.Get<Buffs>().Has(test[client], strength));
    }

    [Fact]
    public void Tidying_merges_nothing_into_what_ends_at_another_time()
    {
        var stacks = ((int[])[0, 5, 5]).Select(expires => new BagStack { Kind = EnumBID.Item, Id = stone, Count = 2, Expires = expires }).ToList();
        Tidying.Arrange(test.Server.Tables, stacks);
        Assert.Equal([(0, 2), (5, 4)], stacks.Select(stack => (stack.Expires, stack.Count)));
    }

    [Fact]
    public void A_box_whose_contents_dont_fit_brings_them_by_mail()
    {
        const int box = 11206;
        Give($"{box},2|11001,{39 * 99}");
        var stack = StackOf(box);
        lin.Hear(new CGUseItem { Gid = stack.Slot, Pid = stack.Pid, Num = 1 });
        Assert.Equal(1, Count(box));
        Assert.Contains(test[lin].Kept<Mailbox>().Pieces, letter => letter.HoldsGoods());
    }
}
