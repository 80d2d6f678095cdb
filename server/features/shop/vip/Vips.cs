/*
 * Works out a player's VIP level from the VIPExp in his purse and hands out each level's two
 * gifts. The level isn't kept here: RowOf finds it in the Vip table at each call, and LevelOf, the
 * attribute sums and the gift checks all go through it. Only the levels whose gifts were taken are
 * stored.
 */
namespace Server;

/// <summary>The VIP level that payments have brought, its privileges, and each level's free and paid gift.</summary>
sealed class Vips : Feature
{
    const int free = 0, paid = 1;

    [Table("Vip")]
    sealed record VipRow(int Id, long VipExpMax, Dictionary<Stat, long> Addatt, Goods FreeGift, Goods BuyGift, int DiscountPrice);

    sealed class VipGifts { public HashSet<int> Claimed = [], Bought = []; }

    public int LevelOf(Player player) => RowOf(player).Id;

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        var row = RowOf(player);
        sums.Set(Stat.VIPLevel, row.Id);
        sums.Add(row.Addatt);
    }

    [On]
    void Take(Player player, CGRecvGift wish)
    {
        Call.IfRefused(new GCRecvGift { VipId = wish.VipId, Type = wish.Type, Result = 0 });
        var (row, gifts) = (Tables.Get<VipRow>(wish.VipId), player.Kept<VipGifts>());
        Require(wish.Type is free or paid, Refusal.NoClick);
        Require(row.Id <= LevelOf(player), Texts.VipTooLowToBuy);
        // Add returns false for a level already in the set, so this checks and records at once.
        // With two sets, taking a level's free gift doesn't use up its paid one.
        Require((wish.Type == free ? gifts.Claimed : gifts.Bought).Add(row.Id), Texts.VipGiftTaken);
        if (wish.Type == free) player.Trade(get: row.FreeGift);
        else player.Trade(pay: Goods.Money(Stat.YuanBao, row.DiscountPrice), get: row.BuyGift);
        player.Send(new GCRecvGift { VipId = row.Id, Type = wish.Type, Result = 1 });
    }

    /// <summary>The client needs the new level before the records, or their red points stay dark.</summary>
    [On]
    void Rise(Player player, Gained deed)
    {
        if (deed.Good is { Kind: EnumBID.Money, Id: (int)Stat.VIPExp }) Call.Then(() => Tell(player));
    }

    [Tells(Arrival.Shop)]
    void Tell(Player player)
    {
        var (push, gifts) = (new GCLoginPushVip(), player.Kept<VipGifts>());
        // Level 0 has a record too: at level 3, four are sent.
        foreach (int level in Enumerable.Range(0, LevelOf(player) + 1))
            push.AddVipInfo(new()
            {
                VipId = level,
                FreeGiftState = gifts.Claimed.Contains(level) ? 1 : 0,
                BuyGiftState = gifts.Bought.Contains(level) ? 1 : 0,
            });
        player.Send(push);
    }

    VipRow RowOf(Player player)
    {
        // Rows must come in order of rising VipExpMax, which is itself excluded: with 100, 300 and
        // 600, an exp of 99 gives the first row, 100 the second, and 600 or more the last.
        var (rows, exp) = (Tables.All<VipRow>(), player.Kept<Purse>()[Stat.VIPExp]);
        return rows.FirstOrDefault(row => exp < row.VipExpMax) ?? rows[^1];
    }
}
