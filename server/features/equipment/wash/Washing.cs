namespace Server;

/// <summary>Rolls extra lines for worn pieces; they count once the player has saved them.</summary>
sealed class Washing : Feature
{
    /// <param name="Values">An attribute and one of its values in each entry.</param>
    /// <param name="Lines">How many attributes a wash brings.</param>
    [Table("EquipWash")]
    sealed record WashRow([Column("washAtt")] int[][] Values, int Lines);

    [Table("Equip")]
    sealed record Washable([Column("washAttrIndex")] int[][] Rows, [Column("washCostItem")] Goods Cost);

    [On]
    void Wash(Player player, CGWashEquip wish)
    {
        var piece = Get<Equipment>().For(Upgrade.Wash, player, wish.Gid, wish.Pid);
        var washable = Tables.Get<Washable>(piece.Id);
        var rows = washable.Rows.Select(entry => Tables.Get<WashRow>(entry[0])).ToList();
        Require(rows.Count > 0, Refusal.NoClick);
        piece.Washed = piece.Washed.ConvertAll(line =>
            line with { Locked = line.Stat != Stat.Fighting && wish.lockAttrListList.Contains((int)line.Stat) });
        var locked = piece.Washed.FindAll(line => line.Locked);
        int mostLocks = Math.Max(0, piece.Washed.Count - 2);
        Require(locked.Count <= mostLocks, Texts.Equip_Wash_Limit_Lock_Num, mostLocks);
        player.Trade(pay: washable.Cost * (locked.Count + 1));

        var choices = rows.SelectMany(row => row.Values.GroupBy(entry => (Stat)entry[0], entry => entry[1]))
            .DistinctBy(values => values.Key).ToList();
        choices.RemoveAll(values => locked.Exists(line => line.Stat == values.Key));

        // Lines inherited from another piece may be more than this one rolls; the free one must still be rolled.
        int count = Math.Max(1, rows[0].Lines - locked.Count);
        var lines = new List<WashLine>();
        while (lines.Count < count && choices.Count > 0)
        {
            var values = Dice.Pick(choices);
            choices.Remove(values);
            lines.Add(new(values.Key, Dice.Pick([.. values])));
        }

        // A locked line keeps its row, so that the two sets read side by side.
        foreach (var line in locked) lines.Insert(Math.Min(piece.Washed.IndexOf(line), lines.Count), line);
        long power = Get<Power>().Of(lines.Select(line => KeyValuePair.Create(line.Stat, (long)line.Value)));
        piece.LastWash = [.. lines, new(Stat.Fighting, (int)power)];
        Get<Equipment>().Changed(player, piece, PieceAction.Wash);
    }

    [On]
    void Save(Player player, CGSaveWashEquip wish)
    {
        var piece = Get<Equipment>().For(Upgrade.Wash, player, wish.Gid, wish.Pid);
        Require(piece.LastWash.Count > 0, Texts.Equip_Wash_Change_Not_Enough);
        (piece.Washed, piece.LastWash) = (piece.LastWash, []);
        Get<Equipment>().Changed(player, piece, PieceAction.Wash, times: 0);
    }
}
