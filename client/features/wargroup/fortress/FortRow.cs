using Engine.UI;

/// <summary>A fort in a list, with the mark of a high one: the part "fortRow".</summary>
public sealed class FortRow : Component, ICell<FortressPrototype?>
{
    const int high = 1;

    [Child("name")] readonly Label LblName = null!;
    [Child("high")] readonly Node GoHigh = null!;

    public void Show(FortressPrototype? fort) => (LblName.Text, GoHigh.Active) = (fort?.Name ?? "", fort?.Quality == high);
}
