using System.Numerics;

namespace Engine.UI;

/// <summary>
/// A component that hears what the pointer does to its node. The node needs a <see cref="HitBox"/>; every such
/// component on it hears everything.
/// </summary>
public interface IPointerTarget
{
    /// <summary>Pressed and released on the node, without having moved a scroll view.</summary>
    void OnClick() { }

    /// <summary>A second click shortly after the first; both come as clicks too.</summary>
    void OnDoubleClick() { }

    /// <summary>True when pressed; false when released, wherever the pointer is by then.</summary>
    void OnPress(bool pressed) { }

    /// <summary>The pressed pointer has moved by so many units.</summary>
    void OnDrag(Vector2 delta) { }

    /// <summary>Another node was dragged here and let go.</summary>
    void OnDrop(Node dropped) { }

    /// <summary>The mouse came over the node or left it.</summary>
    void OnHover(bool over) { }
}
