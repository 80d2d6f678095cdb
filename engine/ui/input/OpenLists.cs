namespace Engine.UI;

/// <summary>Lists and menus that lie unfolded over the rest, until the player turns to something else.</summary>
public static class OpenLists
{
    static readonly List<(Node Owner, Action Close)> open = [];

    public static bool IsAnyOpen => open.Count > 0;

    /// <param name="owner">A press on this node, or below it, leaves the list open.</param>
    public static void Add(Node owner, Action close) => open.Add((owner, close));

    public static void Remove(Node owner) => open.RemoveAll(list => ReferenceEquals(list.Owner, owner));

    /// <summary>Closes all to which the pressed node doesn't belong, without one simply all. False when there was none.</summary>
    public static bool CloseBeside(Node? pressed)
    {
        var left = open.FindAll(list => !list.Owner.Holds(pressed));
        foreach (var (_, close) in left) close();
        return left.Count > 0;
    }

    internal static void Forget() => open.Clear();
}
