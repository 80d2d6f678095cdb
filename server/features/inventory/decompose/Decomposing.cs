namespace Server;

/// <summary>Takes pieces from the bag apart for their price in silver, and remembers which qualities the player had ticked.</summary>
sealed class Decomposing : Feature
{
    const int bestQuality = 4, done = 1;

    sealed class Ticks
    {
        public List<int> Qualities = [];
    }

    [Tells(Arrival.Equipment)]
    static void Tell(Player player)
    {
        var push = new GCPushQualityList();
        foreach (int quality in player.Kept<Ticks>().Qualities) push.AddQualityList(quality);
        player.Send(push);
    }

    [On]
    void TakeApart(Player player, CGSellEquipAuto wish)
    {
        Require(wish.pidListCount > 0, Texts.Decompose_NothingChosen);
        var bag = player.Kept<Bag>();
        long silver = 0;
        foreach (long pid in wish.pidListList)
        {
            var piece = Need(bag.Stacks.Find(stack => stack.Pid == pid && stack.Kind == EnumBID.Equip), Refusal.Silent);
            var row = Tables.Get<PieceRow>(piece.Id);
            Require(row.Quality <= bestQuality, Refusal.NoClick);
            bag.Use(player, piece, 1);
            silver += row.Price;
        }
        player.Trade(get: Goods.Money(Stat.Coin, silver), source: GoodsSource.Decompose);
        player.Kept<Ticks>().Qualities = [.. Enumerable.Range(1, bestQuality).Intersect(wish.qualityListList)];
        player.Send(new GCSellEquipAuto { Result = done, Number = wish.pidListCount });
    }
}
