using Engine.UI;

/// <summary>An attribute's name and value: the part "attributeLine".</summary>
public sealed class CharacterAttributeItem : Component
{
    [Child("Name_Label")] readonly Label title = null!;
    [Child("Value_Label")] readonly Label value = null!;
    [Child("Back_Sprite")] readonly Node back = null!;

    /// <summary>Fills a grid of such lines with a list of attributes.</summary>
    /// <param name="stripeEvery">So many lines from one stripe to the next.</param>
    public static void Show(Grid lines, IEnumerable<AttributeViewPrototype> rows, AttributeData attributes, int stripeEvery) =>
        lines.Show(rows.Index(), (CharacterAttributeItem line, (int Index, AttributeViewPrototype Row) entry) =>
            line.SetItemData(entry.Row, attributes, entry.Index % stripeEvery == 0));

    public void SetItemData(AttributeViewPrototype row, AttributeData attributes, bool showBack)
    {
        string text = row.AttributeType switch
        {
            [var least, var most] => CharacterHelp.GetAttributeRange(attributes, least, most),
            [var id, ..] => CharacterHelp.GetAttributeRateValue(attributes, id),
            _ => "",
        };
        SetItemData(row.AttributeName, text, showBack);
    }

    public void SetItemData(string name, string text, bool showBack) => (title.Text, value.Text, back.Active) = (name, text, showBack);
}
