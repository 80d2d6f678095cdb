/// <summary>What a button can tell a handler of.</summary>
public enum EnumButtonEvent
{
    OnClick, OnDoubleClick,
    /// <summary>A click has switched the toggle on the same node on, or off.</summary>
    CheckOn, CheckOff,
    /// <summary>Pressed and released, told apart by the argument.</summary>
    OnPress, TouchDown, TouchUp,
    /// <summary>With the distance in units.</summary>
    OnDrag,
    /// <summary>With the node that was let go here.</summary>
    OnDrop,
    /// <summary>Held for a second.</summary>
    OnLongPress,
    /// <summary>Never told.</summary>
    ContextClick,
}
