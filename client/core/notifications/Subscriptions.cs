/// <summary>The notifications that somebody listens to, so that he can drop them all at once.</summary>
public sealed class Subscriptions
{
    readonly List<(string Name, ControllerHandler Handler)> all = [];

    public void Add(string name, ControllerHandler handler)
    {
        all.Add((name, handler));
        MessageController.Instance.AddNotification(name, handler);
    }

    public void Clear()
    {
        foreach (var (name, handler) in all) MessageController.Instance.RemoveNotification(name, handler);
        all.Clear();
    }
}
