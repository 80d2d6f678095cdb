/*
 * Water fills a list of fruits on the first two days of the tree's week, and Harvest pays out the
 * whole list on the third. Both, like Tell, fetch the tree through TreeOf, which empties it when
 * the week has changed; fruits not harvested by then are lost.
 */
namespace Server;

/// <summary>Grows a fruit for each watering at the weekend, and gives what they hold on Monday. Its days are those of UTC.</summary>
sealed class WishingTree : Feature
{
    /// <summary>
    /// Day 0 of Unix time was a Thursday, so day 2 was the first Saturday. Today takes that off and
    /// divides by 7: day 11 leaves 9, which is week 1, day 2, a Monday.
    /// </summary>
    const int function = 908, firstSaturday = 2, week = 7, monday = 2;

    /// <param name="Time">The first row's is the number of waterings.</param>
    [Table("WishTree")]
    sealed record FruitRow(int Id, int Time, int Probability, Goods Reward);

    sealed class WishFruits
    {
        public long Week;
        public List<int> Grown = [];
        public bool Harvested;
    }

    /// <summary>The tree's weeks begin on Saturday.</summary>
    (long Week, long Day) Today => Math.DivRem(Clock.Now / TimeSpan.MillisecondsPerDay - firstSaturday, week);

    [On]
    void Water(Player player, CGWaterWishTree wish)
    {
        Call.IfRefused(new GCWaterWishTreeResult { Result = 0 });
        Get<Functions>().RequireOpen(player, function);
        var grown = TreeOf(player).Grown;
        Require(Today.Day < monday, Texts.WishTree_NoFruit);
        Require(grown.Count < Tables.Get<FruitRow>(1).Time, Texts.WishTree_Watered);
        // Keeps the row's Id, not its goods, so Harvest looks the reward up later. The same fruit
        // may grow twice and then pays twice.
        grown.Add(Dice.Pick(Tables.All<FruitRow>(), fruit => fruit.Probability).Id);
        var result = new GCWaterWishTreeResult { Result = 1, Num = grown.Count };
        grown.ForEach(fruit => result.AddFruit(fruit));
        player.Send(result);
    }

    [On]
    void Harvest(Player player, CGWishTreeReward wish)
    {
        Call.IfRefused(new GCWishTreeRewardResult { Result = 0 });
        var tree = TreeOf(player);
        Require(Today.Day == monday, Texts.Claim_NotReached);
        Require(tree.Grown.Count > 0, Texts.WishTree_NoFruit);
        Require(!tree.Harvested, Texts.Claim_Taken);
        // The fruits stay in the list after the harvest for Tell to show, so this flag is what
        // stops a second one.
        tree.Harvested = true;
        player.Trade(get: [.. tree.Grown.SelectMany(fruit => Tables.Get<FruitRow>(fruit).Reward)], source: GoodsSource.Award);
        player.Send(new GCWishTreeRewardResult { Result = 1 });
    }

    [On] void Turn(Player player, UtcDayTurned deed) => Tell(player);

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        var tree = TreeOf(player);
        var push = new GCPushWishData { Num = tree.Grown.Count, Status = tree.Harvested ? 1 : 0 };
        tree.Grown.ForEach(fruit => push.AddFruit(fruit));
        player.Send(push);
    }

    WishFruits TreeOf(Player player)
    {
        var tree = player.Kept<WishFruits>();
        if (tree.Week != Today.Week) (tree.Week, tree.Grown, tree.Harvested) = (Today.Week, [], false);
        return tree;
    }
}
