/*
 * Fills one line of the resonance list with an attribute's name and its formatted amount, and
 * turns on the active mark when the caller says that the level shown is in force.
 */
using Engine.UI;

/// <summary>A bonus of the resonance that is shown.</summary>
public sealed class GemSyntonyItem : Component
{
    [Child("name")] readonly Label lblName = null!;
    [Child("active")] readonly Node lblActive = null!;

    public void Init(SyntonyData data, bool isWorking)
    {
        lblName.Text = $"{CharacterHelp.GetAttributeName(data.AttrId)} + {CharacterHelp.AmountOf(data.AttrId, data.AttrValue)}";
        lblActive.Active = isWorking;
    }
}
