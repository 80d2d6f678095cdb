using Engine.UI;

/// <summary>Servers below a heading of their own.</summary>
public sealed class ServerSpecialItem : CustomUIBase
{
    [Child("Grid")] readonly Grid content = null!;

    public Grid Content => content;
}
