/*
 * Claim checks the level and hands over the pack against the set of taken ids, then Tell sends
 * that set and whether packs are left.
 */
namespace Server;

/// <summary>Gives each level's pack once. The programme is over for who has them all.</summary>
sealed class LevelGifts : Feature
{
    [Table("LevelGift")]
    sealed record GiftRow(int Id, [Column("param")] int Level, [Column("itemId")] Rewards Rewards);

    sealed class LevelGiftsTaken
    {
        public HashSet<int> Ids = [];
    }

    [On]
    void Claim(Player player, CGGetLevelGiftMsg wish)
    {
        Call.IfRefused(new GCGetLevelGiftResult { Result = 0, LevelGiftId = wish.LevelGiftId });
        var gift = Tables.Get<GiftRow>(wish.LevelGiftId);
        Require(player.Level >= gift.Level, Texts.Claim_NotReached);
        player.ClaimOnce(player.Kept<LevelGiftsTaken>().Ids, gift.Id, gift.Rewards.For(player));
        player.Send(new GCGetLevelGiftResult { Result = 1, LevelGiftId = gift.Id });
        Tell(player);       // the last one ends the programme
    }

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        var taken = player.Kept<LevelGiftsTaken>().Ids;
        // 1 while a row of the table is still untaken, 0 once all their ids are in the set; packs
        // above the player's level keep it at 1.
        var info = new GCLevelGiftInfo { OpenLimit = Tables.All<GiftRow>().All(gift => taken.Contains(gift.Id)) ? 0 : 1 };
        foreach (int id in taken) info.AddLevelGiftId(id);
        player.Send(info);
    }
}
