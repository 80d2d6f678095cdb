namespace Server;

/// <summary>What a box may hold, or a monster leave.</summary>
/// <param name="Rolls">How many of the items are drawn: a number, or the least and the most.</param>
/// <param name="Silver">Comes with them, likewise.</param>
/// <param name="Weights">One for each item; without them all are as likely.</param>
[Table("DropOut")]
public sealed record LootRow(
    [Column("rollTime")] int[] Rolls, [Column("dropGold")] int[] Silver, Goods Items, [Column("dropStack")] int[] Weights);

/// <summary>Rolls what boxes hold and monsters leave.</summary>
public sealed class Loot : Feature
{
    /// <summary>Things of one kind come as one entry.</summary>
    public Goods Roll(int dropId, int times = 1)
    {
        var row = Tables.Get<LootRow>(dropId);
        Goods all = [.. Enumerable.Range(0, times).SelectMany(_ => RollOnce(row))];
        return all.Merged();
    }

    IEnumerable<Good> RollOnce(LootRow row)
    {
        yield return new(EnumBID.Money, (int)Stat.Coin, Between(row.Silver));
        var items = row.Items.Index().ToList();
        for (int left = items.Count > 0 ? Between(row.Rolls) : 0; left > 0; left--)
            yield return Dice.Pick(items, entry => entry.Index < row.Weights.Length ? row.Weights[entry.Index] : 1).Item;
    }

    int Between(int[] range) => range is [] ? 0 : Dice.Roll(range[0], range[^1]);
}
