namespace Server;

/// <summary>Puts stacks in order, wherever they lie.</summary>
public static class Tidying
{
    [Table("Item")]
    sealed record ItemRank(int Type, int Quality, int Pile);

    [Table("Equip")]
    sealed record PieceRank(int Quality);

    /// <summary>
    /// Merges what is the same and numbers the slots from 0: equipment first, then items by kind, the best of each first.
    /// </summary>
    public static void Arrange(Tables tables, List<BagStack> stacks)
    {
        const int boundTwins = 100_000;
        var sorted = stacks.OrderBy(stack => (Rank(tables, stack), stack.Id % boundTwins, stack.Id, stack.Expires, -stack.Count)).ToList();
        stacks.Clear();
        foreach (var stack in sorted)
        {
            if (stacks is [.., var last] && last.MergesWith(stack))
            {
                int moved = Math.Clamp((tables.Find<ItemRank>(stack.Id)?.Pile ?? 0) - last.Count, 0, stack.Count);
                (last.Count, stack.Count) = (last.Count + moved, stack.Count - moved);
            }
            stack.Slot = stacks.Count;
            if (stack.Count > 0) stacks.Add(stack);
        }
    }

    static (int Kind, int Quality) Rank(Tables tables, BagStack stack) => stack.Kind == EnumBID.Equip
        ? (-1, -tables.Find<PieceRank>(stack.Id)?.Quality ?? 0)
        : tables.Find<ItemRank>(stack.Id) is { } item ? (item.Type, -item.Quality) : default;
}
