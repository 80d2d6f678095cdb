using Engine.UI;

/// <summary>One line of a <see cref="DamageList"/>.</summary>
/// <param name="Index">From 0; below 0 for one who isn't listed.</param>
public readonly record struct DamageLine(int Index, string Name, long Damage)
{
    public bool IsOwn => Name == EntityManager.User?.entityName;
}

/// <summary>Who has done how much harm so far, during a fight: the part "damageList".</summary>
public sealed class DamageList : Component
{
    [Child("lines")] readonly CellList lines = null!;

    /// <summary>Shows them in the order given, and returns the player's own line.</summary>
    public DamageLine Show(IEnumerable<(string Name, long Damage)> entries)
    {
        List<DamageLine> all = [.. entries.Select((entry, index) => new DamageLine(index, entry.Name, entry.Damage))];
        lines.Show(all);
        if (all.Count > 0) lines.ScrollTo(0);
        return all.LastOrDefault(line => line.IsOwn, new(-1, EntityManager.User?.entityName ?? "", 0));
    }
}

/// <summary>Place, name and harm; the player's own are yellow.</summary>
public sealed class DamageRankItem : Component, ICell<DamageLine>
{
    [Child("rank")] readonly Label m_lbl_rank = null!;
    [Child("name")] readonly Label m_lbl_name = null!;
    [Child("damage")] readonly Label m_lbl_damage = null!;

    [Setting] public Colour OwnColour { get; set; }
    [Setting] public Colour OthersColour { get; set; }

    public void Show(DamageLine line)
    {
        (m_lbl_rank.Text, m_lbl_name.Text, m_lbl_damage.Text) = (line.Index < 0 ? "-" : $"{line.Index + 1}", line.Name, $"{line.Damage}");
        m_lbl_rank.Colour = m_lbl_name.Colour = m_lbl_damage.Colour = line.IsOwn ? OwnColour : OthersColour;
    }
}
