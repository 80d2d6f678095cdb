using Engine.UI;

/// <summary>A small window that lists what an upgrade can bring for each attribute: the part "ranges".</summary>
public abstract class RangesUI : WindowUI
{
    [Child("sv")] readonly CellList list = null!;

    protected override bool ClosesOnClickBeside => true;

    protected abstract IEnumerable<Line> Lines { get; }

    public sealed override void OnLoad() => list.Show(Lines.Index(), (ValueLine cell, (int Place, Line Line) entry) =>
    {
        cell.Show(entry.Place, CharacterHelp.GetAttributeName(entry.Line.Attribute), entry.Line.Normal);
        cell.Node.Find("plus")!.Get<Label>()!.Text = entry.Line.Plus;
    });

    protected sealed record Line(int Attribute, string Normal, string Plus = "");
}
