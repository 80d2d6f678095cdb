using Engine.UI;

/// <summary>One of the sexes that a profession offers.</summary>
public sealed class CreateSexButton : CustomUIBase
{
    [Child("select")] readonly Node _spSelect = null!;

    public void SetOpenState(bool open) => Node.Active = open;

    public void SetSelect(bool selected)
    {
        _spSelect.Active = selected;
        Node.Get<Widget>()!.Alpha = selected ? 1 : .7f;
    }
}
