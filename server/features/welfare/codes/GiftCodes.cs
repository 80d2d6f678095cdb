namespace Server;

/// <summary>Each character may redeem each code once, in capitals or not.</summary>
sealed class GiftCodes : Feature
{
    [Table("GiftCode")]
    sealed record CodeRow(int Id, string Code, Goods Reward);

    sealed class CodesUsed
    {
        public HashSet<int> Ids = [];
    }

    /// <summary>The refusal says all: an answer would have the client tell the player once more.</summary>
    [On]
    void Redeem(Player player, CGGiftCodeAwardMsg wish)
    {
        var known = Tables.All<CodeRow>().FirstOrDefault(row => row.Code.Equals(wish.GiftCode, StringComparison.OrdinalIgnoreCase));
        var row = Need(known, Texts.GiftCode_Unknown);
        player.ClaimOnce(player.Kept<CodesUsed>().Ids, row.Id, row.Reward);
        player.Send(new GCGiftCodeAwardResult { Result = 1 });
    }
}
