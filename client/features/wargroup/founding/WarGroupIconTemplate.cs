using Engine.UI;

/// <summary>A flag that a founder may choose.</summary>
public sealed class WarGroupIconTemplate : Component, ICell<WarGroupFlagPrototype>
{
    [Child("flag")] readonly Picture _icon = null!;

    public void Show(WarGroupFlagPrototype row) => WarGroupFlagPrototype.Show(_icon, row.PrototypeId);
}
