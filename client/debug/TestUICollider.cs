using Engine.UI;

/// <summary>Tells the log, in every frame, which control a click on its node's place would hit.</summary>
public sealed class TestUICollider : Component
{
    static readonly Colour blue = new(0, 0, 1, 1);

    /// <summary>The names from below a screen's topmost panel down to the node, with a backslash between.</summary>
    public static string GenerateUINodePath(Node? node)
    {
        if (node == null) return "";
        string path = node.Name;
        for (var parent = node.Parent; parent is not null && isContinue(parent); parent = parent.Parent) path = $@"{parent.Name}\{path}";
        return path;
    }

    static bool isContinue(Node node) =>
        node.Get<Panel>() is null || node.Parent?.Get<UIRoot>() is null && node.Parent != UIControlCenter.UIParent;

    protected override void OnStep()
    {
        if (UIRoot.Current is not { } root) return;
        DebugLines.Add(root.Camera.Node.Position, Node.Position, blue);
        if (Pointers.NodeAt(root.ToPixels(Node.Position)) is { } hit) Log.Info($"{hit.Name} {GenerateUINodePath(hit)}");
    }
}
