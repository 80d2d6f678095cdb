/*
 * Shows one attribute's present value and, if there is one, the value at the next level.
 */
using Engine.UI;

/// <summary>The cell of a <see cref="GrowthLine"/>.</summary>
public sealed class GodWeaponPropItem : Component, ICell<GrowthLine>
{
    [Child("name")] readonly Label LblName = null!;
    [Child("now")] readonly Label LblCurrent = null!;
    [Child("next")] readonly Label LblNew = null!;
    [Child("arrow")] readonly Node GoArrow = null!;

    public void Show(GrowthLine line) => Refresh(line.Id, line.Now, line.Next);

    public void Refresh(int id, long now, long next)
    {
        (LblName.Text, LblCurrent.Text) = (CharacterHelp.GetAttributeName(id), $"+{now}");
        // None is -1, so a next value of 0 still shows the arrow and "+0"; only None hides the
        // arrow and empties the label.
        GoArrow.Active = next != GrowthLine.None;
        LblNew.Text = next == GrowthLine.None ? "" : $"+{next}";
    }
}
