namespace Engine.UI;

/// <summary>Something that takes what is typed.</summary>
public interface IFocusTarget
{
    void OnFocus(bool focused);

    /// <summary>Marks the place where it writes; none when it only listens to keys.</summary>
    Widget? Caret => null;
}

/// <summary>Who takes what is typed. While there is someone, keys aren't meant for the game.</summary>
public static class Focus
{
    public static IFocusTarget? Current { get; private set; }

    public static void Set(IFocusTarget? target)
    {
        if (ReferenceEquals(target, Current)) return;
        var before = Current;
        Current = target;
        before?.OnFocus(false);
        target?.OnFocus(true);
    }
}
