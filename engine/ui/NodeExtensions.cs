using System.Numerics;

namespace Engine.UI;

/// <summary>How screens put things below each other.</summary>
public static class NodeExtensions
{
    /// <summary>Copies a template below this node: at its origin, unscaled, on its layer, active.</summary>
    public static Node AddChild(this Node parent, Node template)
    {
        var child = template.Copy(parent);
        (child.LocalPosition, child.LocalRotation, child.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        child.SetLayer(parent.Layer);
        child.Active = true;
        return child;
    }

    /// <summary>An empty node below this one, on its layer.</summary>
    public static Node AddChild(this Node parent, string name = "Node") => new(name, parent) { Layer = parent.Layer };

    /// <summary>A new widget below this node, in front of all that is there.</summary>
    public static T AddWidget<T>(this Node parent, string? name = null) where T : Widget, new()
    {
        int depth = parent.NextDepth();
        var widget = parent.AddChild(name ?? typeof(T).Name).Add<T>();
        widget.Depth = depth;
        return widget;
    }

    /// <summary>One more than the highest depth on this node and below it; 0 when there is no widget.</summary>
    public static int NextDepth(this Node node)
    {
        int next = 0;
        foreach (var widget in node.GetAllBelow<Widget>(inactiveToo: true)) next = Math.Max(next, widget.Depth + 1);
        return next;
    }

    /// <summary>Sets the layer of this node and all below it.</summary>
    public static void SetLayer(this Node node, int layer)
    {
        node.Layer = layer;
        foreach (var child in node.ChildSpan) child.SetLayer(layer);
    }
}
