namespace Builder;

/// <summary>Different things have different icons.</summary>
static class SharedIcons
{
    /// <summary>Each line: the tables whose things a player must tell apart.</summary>
    static readonly string[][] kinds =
    [
        ["Item", "Equip", "BasePrototype"],
        ["SkillLogic", "GodWeaponSkill", "WarSkill", "XinFa"],
        ["Mount", "Wings", "Exterior", "Transformers", "PetBasis", "GodWeapon", "Emblem"],
        ["Buff"],
        ["Glory"],
        ["Title"],
        ["ActivityTable"],
    ];

    public static IEnumerable<SourceException> Faults(List<Table> tables)
    {
        foreach (string[] kind in kinds)
        {
            var owners = new Dictionary<string, TableRow>();
            foreach (var row in tables.Where(table => kind.Contains(table.Name)).SelectMany(table => table.Rows.Values))
                if (Column(row, "icon") is { Length: > 0 } icon && !owners.TryAdd(icon, row) && !AreOneThing(owners[icon], row))
                    yield return row.Wrong("icon", $"{icon} already stands for another thing, in {owners[icon].Place}.");
        }
    }

    /// <summary>Levels and unbound twins have one name; the blows of a chain have one group, and one button.</summary>
    static bool AreOneThing(TableRow first, TableRow other) =>
        Column(first, "nameId") == Column(other, "nameId")
        || (Column(first, "nextSkill") is not null && Column(first, "group") == Column(other, "group"));

    static string? Column(TableRow row, string name) => (string?)row.Element.Attribute(name);
}
