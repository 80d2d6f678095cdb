namespace Server;

/// <summary>A refining level of a group: what the step to it costs, and all that it adds.</summary>
[Table("EquipRefine")]
public sealed record RefineRow(Goods Cost, Dictionary<Stat, int> Attribute);

/// <summary>Refines worn pieces, which never fails.</summary>
sealed class Refining : Feature
{
    [On]
    void Refine(Player player, CGRefineEquip wish)
    {
        var piece = Get<Equipment>().For(Upgrade.Refine, player, wish.EquipRefine.Gid, wish.EquipRefine.Pid);
        Require(Next(piece) is not null, Texts.EquipAtItsBest);
        Step(player, piece);
        Get<Equipment>().Changed(player, piece, PieceAction.Refine);
    }

    /// <summary>Always the lowest piece that can be paid for. The client hears of each piece once, at the end.</summary>
    [On]
    void RefineAll(Player player, CGRefineEquipAuto wish)
    {
        Get<Equipment>().RequireOpen(Upgrade.Refine, player);
        var worn = player.Kept<Worn>().Pieces.OrderBy(entry => entry.Key).Select(entry => entry.Value).ToList();
        var steps = new Dictionary<Piece, int>();
        while (worn.Where(CanPay).MinBy(piece => piece.Refined) is { } lowest)
        {
            Step(player, lowest);
            steps[lowest] = steps.GetValueOrDefault(lowest) + 1;
        }
        Require(steps.Count > 0, Texts.TooFewItems);
        foreach (var (piece, times) in steps) Get<Equipment>().Changed(player, piece, PieceAction.Refine, times: times);

        bool CanPay(Piece piece) => Next(piece) is { } next && player.CanPay(next.Cost);
    }

    void Step(Player player, Piece piece)
    {
        player.Trade(pay: Next(piece)!.Cost);
        piece.Refined++;
    }

    RefineRow? Next(Piece piece)
    {
        var row = Tables.Get<PieceRow>(piece.Id);
        return row.Allows(Upgrade.Refine) && piece.Refined < row.MostRefined
            ? Tables.Find<RefineRow>(row.RefineGroup + piece.Refined + 1) : null;
    }
}
