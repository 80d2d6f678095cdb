namespace Server;

/// <summary>Gives a character the pieces that it begins with.</summary>
sealed class Outfits : Feature
{
    const int bound = 1, hat = 2;

    [On]
    void Begin(Player player, Created deed)
    {
        foreach (int part in (int[])[PieceRow.Weapon, PieceRow.Coat])
            if (Wearable(player, part) is [var best, ..]) Get<Equipment>().Outfit(player, best);
    }

    /// <summary>The best weapon and coat; the rest is a rank behind, so that there is something to advance and to replace.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        for (int part = PieceRow.Weapon; part <= PieceRow.LastPart; part++)
        {
            var rows = Wearable(player, part);
            int behind = part is PieceRow.Weapon or PieceRow.Coat ? 0 : 1;
            if (rows.Count > 0) Get<Equipment>().Outfit(player, rows[Math.Min(behind, rows.Count - 1)]);
        }
        if (!player.IsResident && Wearable(player, hat, free: true) is [var better, ..]) player.Trade(get: Goods.Piece(better.Id));
    }

    /// <summary>The best comes first.</summary>
    List<PieceRow> Wearable(Player player, int part, bool free = false) =>
    [
        .. Tables.All<PieceRow>()
            .Where(row => row.Part == part && row.Profession == player.Role.Profession && row.Level <= player.Level)
            .Where(row => free != (row.BindingWay == bound))
            .OrderByDescending(row => row.Level),
    ];
}
