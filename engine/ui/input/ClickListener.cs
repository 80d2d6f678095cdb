namespace Engine.UI;

/// <summary>Tells any number of listeners that its node was clicked.</summary>
public sealed class ClickListener : Component, IPointerTarget
{
    public event Action<Node>? Clicked;

    /// <summary>The listener on a node, added when there is none.</summary>
    public static ClickListener On(Node node) => node.Need<ClickListener>();

    public void OnClick() => Clicked?.Invoke(Node);
}
