/// <summary>What the wishing tree can grow, and how likely. Parameter: the fruits' rows.</summary>
public sealed class WishTreeDetailUI : WindowUI
{
    [Child("sv")] readonly CellList items = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad() => items.Show(Param<IEnumerable<WishTreePrototype>>(0));
}
