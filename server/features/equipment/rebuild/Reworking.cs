/*
 * Changes the values of a worn piece in place. Both requests get the piece from Equipment.For,
 * check and charge, alter it, and end in Equipment.Changed. Rebuilding keeps the kind of the
 * piece; advancing swaps its Id for the next kind.
 */
namespace Server;

/// <summary>Changes a worn piece's own values: rebuilding rolls them anew, advancing lifts them to the next rank.</summary>
sealed class Reworking : Feature
{
    /// <summary>
    /// Another view of the table behind PieceRow, holding only what these two changes cost and lead
    /// to.
    /// </summary>
    [Table("Equip")]
    sealed record Prices(Goods RecastCost, [Column("advancedID")] int Next, Goods AdvancedCost, Goods AdvancedMoney);

    [On]
    void Rebuild(Player player, CGEquipRecast wish)
    {
        var piece = Get<Equipment>().For(Upgrade.Rebuild, player, wish.Gid, wish.Pid);
        var ranges = Tables.Get<PieceRow>(piece.Id).Ranges;
        // A rebuild is refused only when each value has reached its most; an attribute that the
        // piece lacks counts as 0.
        Require(ranges.Any(range => piece.Values.GetValueOrDefault(range.Key) < range.Value[1]), Texts.RebuildAtMost);
        player.Trade(pay: Tables.Get<Prices>(piece.Id).RecastCost);
        piece.Roll(Dice, ranges);
        Get<Equipment>().Changed(player, piece, PieceAction.Rebuild);
    }

    [On]
    void Advance(Player player, CGEquipUpLevel wish)
    {
        var piece = Get<Equipment>().For(Upgrade.Advance, player, wish.Gid, wish.Pid);
        var prices = Tables.Get<Prices>(piece.Id);
        var next = Tables.Get<PieceRow>(prices.Next);
        Require(player.Level >= next.Level, Texts.LevelTooLow, next.Level);
        player.Trade(pay: prices.AdvancedCost + prices.AdvancedMoney);
        piece.Id = next.Id;
        // Values are kept or lifted to the new least: with a least of 50, 70 stays and 30 becomes
        // 50. Attributes that the next kind doesn't have are dropped.
        piece.Values =
            next.Ranges.ToDictionary(range => range.Key, range => Math.Max(range.Value[0], piece.Values.GetValueOrDefault(range.Key)));
        Get<Equipment>().Changed(player, piece, PieceAction.Advance);
    }
}
