using System.Numerics;

namespace Engine.UI;

/// <summary>
/// Holds its node at an edge, a corner or the middle of the window, or of another widget. The parent's origin counts
/// as the window's middle, so a screen that is moved away takes its anchored parts along.
/// </summary>
public sealed class Anchor : Component
{
    [Setting] public Pivot Side { get; set; } = Pivot.Center;

    /// <summary>How far from there, in units.</summary>
    [Setting] public Vector2 Offset { get; set; }

    /// <summary>None: the window.</summary>
    [Setting] public Widget? Container { get; set; }

    /// <summary>Moves the node there now instead of in its next step.</summary>
    public void Place()
    {
        Vector3 place;
        if (Container is { } container && container != null)
        {
            place = container.Node.ToWorld(new(container.Min + Side.Part() * container.Size, 0));
            if (Node.Parent is { } parent) place = parent.ToLocal(place);
        }
        else if (UIRoot.Current is { } root) place = root.FromView(Side.Part());
        else return;
        Node.LocalPosition = new(place.X + Offset.X, place.Y + Offset.Y, Node.LocalPosition.Z);
    }

    protected override void OnEnabled() => Place();
    protected override void OnLateStep() => Place();
}
