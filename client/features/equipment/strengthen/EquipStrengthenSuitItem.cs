using Engine.UI;

/// <summary>A suit with what it takes and what it gives.</summary>
public sealed class EquipStrengthenSuitItem : Component
{
    [Child("title")] readonly Label LblTitle = null!;
    [Child("lines")] readonly Grid lines = null!;

    /// <summary>The colours of the values of a suit that is worn, and of one that isn't.</summary>
    [Setting] public Colour Reached { get; set; }
    [Setting] public Colour Ahead { get; set; }

    /// <summary>Without a row it is hidden.</summary>
    public void Show(EquipStrengthenPrototype? row, bool active)
    {
        Node.Active = row is not null;
        if (row is null) return;
        int level = row.PrototypeId, worn = EquipModule.Instance.GetEquipNumByStrengthenLevel(level);
        LblTitle.Text = Lang.EquipSuitTitle.With(row.SuitLimit, level, worn, row.SuitLimit);
        lines.Show(row.SuitAttr, (Label line, KeyValuePair<int, int> bonus) =>
        {
            var value = line.Node.Find("value")!.Get<Label>()!;
            (line.Text, value.Text, value.Colour) = (CharacterHelp.GetAttributeName(bonus.Key), $"{bonus.Value}", active ? Reached : Ahead);
        });
    }
}
