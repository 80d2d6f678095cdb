/*
 * Checks Trade, through which a player pays and receives money, items and experience in one step.
 * The tests call it inside test.Do, or from a request handler where a refusal has to reach the
 * client, and then compare the messages that Lin hears with her purse, bag or level. Calling Hear
 * also empties what has come in, so it stands before the step under test wherever earlier messages
 * would disturb the count.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class TradeTests : IDisposable
{
    /// <summary>
    /// Two ids of one item: a price in the free id is also paid from bound stacks.
    /// </summary>
    const int bound = 11001, free = 111001;

    readonly TestServer test = new();
    readonly RawClient lin;

    public TradeTests()
    {
        lin = test.Join();
        // An empty bag makes the slots start at 0, as the expected numbers assume.
        test.Do(lin, player => player.Kept<Bag>().Stacks.Clear());
    }

    public void Dispose() => test.Dispose();

    [Fact]
    public void Items_fill_their_stacks_and_the_bound_ones_pay_first()
    {
        test.Do(lin, player => player.Trade(get: Goods.Item(free, 120) + Goods.Item(bound, 5), source: GoodsSource.Award));
        var added = lin.Hear().OfType<GCPushItemAdd>().SelectMany(push => push.backpackInfoList);
        // A stack holds 99, so 120 become 99 and 21, and the bound five get a slot of their own.
        Assert.Equal([(0, free, 99, 0), (1, free, 21, 0), (2, bound, 5, 1)],
            added.Select(slot => (slot.Gid, slot.Sid, slot.Num, slot.IsBinding)));

        test.Do(lin, player => player.Trade(pay: Goods.Item(free, 8)));
        var reduced = Assert.Single(lin.Hear().OfType<GCPushItemReduce>());
        // Of the 8 to pay, 5 come from the bound stack, which is then empty, and 3 from the
        // smaller free one: 21 becomes 18.
        Assert.Equal([(2, 0), (1, 18)], reduced.backpackInfoList.Select(slot => (slot.Gid, slot.Num)));
    }

    /// <summary>
    /// Twice 6 gold is 12 and more than the 10 he has, though each part alone is not. 1001 silver
    /// is one more than 10 gold can make at 100 each. The last number of times overflows a long
    /// when multiplied by 4.
    /// </summary>
    [Theory]
    [InlineData("2003,11", "", 1, Texts.GoldNotEnough)]
    [InlineData("2003,6|2003,6", "", 1, Texts.GoldNotEnough)]
    [InlineData("2004,1001", "", 1, Texts.BinGoldNotEnough)]
    [InlineData("2003,1|11001,1", "", 1, Texts.TooFewItems)]
    [InlineData("2003,1", "11001,999999999999", 1, Texts.Storage_ToPackage_Full)]
    [InlineData("2003,1", "2003,2147483647", 1, Texts.PurseFull)]
    [InlineData("2003,1", "4000,77,1", 1, Refusal.NoClick)]
    [InlineData("2003,1", "11001,1", -1, Refusal.NoClick)]
    [InlineData("2003,4", "", long.MaxValue / 2, Refusal.NoClick)]
    public void What_can_not_be_paid_or_carried_is_refused_whole(string pay, string get, long times, int reason)
    {
        test.Do(lin, player => player.Trade(get: Goods.Money(Stat.Gold, 10)));
        lin.Hear();
        // The goods are multiplied inside the handler, so that a bad number of times is answered
        // like other refusals.
        test.Server.On<CGBuyGoods>((session, _) => session.Player!.Trade(Goods.Parse(pay) * times, Goods.Parse(get) * times));
        var refusal = Assert.IsType<GCPushErrorMsg>(Assert.Single(lin.Hear(new CGBuyGoods())));
        Assert.Equal((reason, 1, 10), (refusal.ErrorCode, refusal.Type, test[lin].Kept<Purse>()[Stat.Gold]));
    }

    [Fact]
    public void Gold_makes_up_for_missing_silver_at_its_rate_and_only_the_owner_hears_of_it()
    {
        var mei = test.Join("Mei");
        test.Do(lin, player => player.Trade(get: Goods.Parse("2003,10|2004,30")));
        lin.Hear();
        test.Do(lin, player => player.Trade(pay: Goods.Money(Stat.Coin, 150)));
        var changed = Assert.IsType<GCFreashPlayerAttr>(Assert.Single(lin.Hear())).CharInfo;
        // Of 150 silver 120 are missing, so 2 gold become 200 silver: 30 + 200 - 150 leaves 80,
        // and 8 gold.
        Assert.Equal([(2003, 8), (2004, 80)], changed.charAttrList.Select(stat => (stat.Key, stat.Value)));
        Assert.False(changed.HasPos || changed.HasChangeEquipInfo);
        Assert.Empty(mei.Hear());
    }

    [Fact]
    public void Levels_come_with_their_experience_in_one_push_and_are_a_deed()
    {
        var listener = test.Server.Features.Add(new Listener());
        // Adds up what levels 1 and 2 ask for, so 7 more leave level 3 with 7 experience.
        long needed = test.Server.Tables.All<LevelRow>().Where(row => row is { Profession: 1, Level: < 3 }).Sum(row => row.NeedExp);
        test.Do(lin, player =>
        {
            // Nearly dead, so that the full health after levelling shows.
            player.Sheet[Stat.HP] = 1;
            player.Trade(get: Goods.Exp(needed + 7));
        });
        var changed = Assert.Single(lin.Hear().OfType<GCFreashPlayerAttr>()).CharInfo;
        var longs = changed.pbAttrList.ToDictionary(stat => (Stat)stat.Key, stat => stat.Value);
        Assert.Equal((3, 7), (changed.charAttrList.Single(stat => stat.Key == (int)Stat.Level).Value, longs[Stat.Exp]));
        Assert.Equal(longs[Stat.MaxHP], longs[Stat.HP]);
        // Two levels at once are one deed, from 1 to 3.
        Assert.Equal([new Levelled(1, 3)], listener.Heard);

        // The largest long stops at the highest level of the profession.
        test.Do(lin, player => player.Trade(get: Goods.Exp(long.MaxValue)));
        Assert.Equal(test.Server.Features.Get<Levels>().Highest(1), test[lin].Level);
    }

    [Fact]
    public void A_seasoned_character_is_past_the_story_with_money_gear_and_a_bag()
    {
        // The settings are changed before Mei's character is made, so that she starts with them.
        test.Server.Settings = test.Server.Settings with { Level = 60, TellsStory = true };
        var mei = test.Connect();
        var self = mei.Play("Mei").MySelf;
        var bag = Assert.Single(mei.Hear(new CGEnterSceneOk { Flag = 1 }).OfType<GCInitBackpackInfoList>());
        var numbers = self.charAttrList.ToDictionary(stat => (Stat)stat.Key, stat => stat.Value);
        Assert.Equal(60, numbers[Stat.Level]);
        // The bag has things in it but still has room.
        Assert.True(numbers[Stat.Coin] > 0 && bag.backpackInfoCount > 10 && bag.backpackInfoCount < bag.Num);
        Assert.Equal(60, test.Server.Tables.Get<PieceRow>(self.ChangeEquipInfo.WeaponId).Level);
    }

    sealed class Listener : Feature
    {
        public List<Deed> Heard { get; } = [];

        [On]
        void Hear(Player player, Levelled deed) => Heard.Add(deed);
    }
}
