/// <summary>Lets a component hear notifications until it ends, also while it is hidden. Nothing has to be removed.</summary>
public static class Listening
{
    public static void Listen(this Component owner, string name, ControllerHandler handler)
    {
        ControllerHandler whileAlive = notification =>
        {
            if (!IsEnding(owner)) handler(notification);
        };
        MessageController.Instance.AddNotification(name, whileAlive);
        owner.AtEnd(() => MessageController.Instance.RemoveNotification(name, whileAlive));
    }

    public static void Listen(this Component owner, string name, Action handler) => owner.Listen(name, _ => handler());

    /// <summary>Calls at each of these notifications.</summary>
    public static void Listen(this Component owner, Action handler, params ReadOnlySpan<string> names)
    {
        foreach (string name in names) owner.Listen(name, handler);
    }

    /// <summary>Calls now, and again at each of these notifications.</summary>
    public static void Follow(this Component owner, Action refresh, params ReadOnlySpan<string> names)
    {
        owner.Listen(refresh, names);
        refresh();
    }

    /// <summary>What has been closed lives until the frame ends, but hears nothing any more.</summary>
    static bool IsEnding(Component owner)
    {
        for (var node = owner.Node; node is not null; node = node.Parent)
            if (node.Ending) return true;
        return owner.Ending;
    }
}
