using Engine.UI;

/// <summary>Attributes of one kind, in two columns below their heading.</summary>
[Control("Character_Attribute_Group")]
public sealed class CharacterAttributeGroup : Component
{
    /// <summary>A stripe lies behind both lines of every other row.</summary>
    const int stripeEvery = 4;

    [Child("Grid")] readonly Grid lines = null!;
    [Child("Title_Label")] readonly Label title = null!;
    [Child("btnInfo")] readonly Node info = null!;

    public void SetGroupData(AttributeData attributes, List<AttributeViewPrototype> rows)
    {
        if (rows is not [var first, ..]) return;
        (title.Text, info.Active) = (first.TypeName, first.TipsId >= 1);
        info.OnClick(() => CharacterHelp.ShowHelpNote(first.TypeName, first.Tips));
        CharacterAttributeItem.Show(lines, rows, attributes, stripeEvery);
    }
}
