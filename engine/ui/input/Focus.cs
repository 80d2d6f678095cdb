namespace Engine.UI;

/// <summary>Something that takes what is typed.</summary>
public interface IFocusTarget
{
    void OnFocus(bool focused);

    /// <summary>Marks the place where it writes; none when it only listens to keys.</summary>
    Widget? Caret => null;
}

/// <summary>Who takes what is typed.</summary>
public static class Focus
{
    /// <summary>Who was given the keyboard last. While there is someone, keys aren't meant for the game.</summary>
    public static IFocusTarget? Holder { get; private set; }

    /// <summary>The holder, unless something lies over it: what is on top has the keys, and gives them back when it goes.</summary>
    public static IFocusTarget? Current { get; private set; }

    /// <summary>Whom the keys of this frame are for. Who gets the keyboard by one of them, as by Tab, doesn't see them too.</summary>
    internal static IFocusTarget? Typist { get; private set; }

    public static void Set(IFocusTarget? target) => Give(Holder = target);

    public static void Leave(IFocusTarget target)
    {
        if (ReferenceEquals(Holder, target)) Set(null);
    }

    /// <summary>The interface has gone, and whoever held the keyboard with it.</summary>
    internal static void Forget() => Holder = Current = Typist = null;

    internal static void Step()
    {
        Give(Holder is Component { Node: var node } && IsCovered(node) ? null : Holder);
        Typist = Current;
    }

    static bool IsCovered(Node node) => node.GetBelow<HitBox>()?.Cover is { } cover && !node.Holds(cover.Node);

    static void Give(IFocusTarget? target)
    {
        if (ReferenceEquals(target, Current)) return;
        var before = Current;
        Current = target;
        before?.OnFocus(false);
        target?.OnFocus(true);
    }
}
