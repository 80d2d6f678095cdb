/*
 * Checks the ids of goods against each other, yielding a fault for an item that shares its id with
 * equipment, or a bound one whose twin is bound too.
 */
namespace Builder;

/// <summary>What bag and market count on in the ids of goods.</summary>
static class ItemIds
{
    const int ToUnbound = 100_000, Bound = 1;

    public static IEnumerable<SourceException> Faults(List<(TableRow Row, BasePrototype Read)> rows)
    {
        var equipment = rows.Where(row => row.Read is EquipPrototype).Select(row => row.Row.Id).ToHashSet();
        // Throws if two items share a PrototypeId.
        var items = rows.Select(row => row.Read).OfType<ItemPrototype>().ToDictionary(item => item.PrototypeId);
        foreach (var (row, read) in rows)
        {
            if (read is not ItemPrototype item) continue;
            if (equipment.Contains(row.Id)) yield return row.Wrong("id", "A piece of equipment has the same.");
            // Bound item 2001 looks up 102001; when no such item exists, nothing matches and it
            // passes.
            if (item.bindingWay == Bound && items.GetValueOrDefault(row.Id + ToUnbound) is { bindingWay: Bound })
                yield return row.Wrong("id", $"Its unbound twin's id, {row.Id + ToUnbound}, belongs to a bound item.");
        }
    }
}
