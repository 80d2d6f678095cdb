/// <summary>
/// How features tell each other about changes without knowing each other. Handlers run at once, on the sender's thread;
/// what one of them throws reaches the sender.
/// </summary>
[Unlisted]
public sealed class MessageController : Singleton<MessageController>
{
    /// <summary>An array never changes: whoever sends goes through the one that is there at that moment.</summary>
    readonly Dictionary<string, ControllerHandler?[]> dicData = [];
    readonly Dictionary<string, Type> dicHandleType = [];

#pragma warning disable CS0067 // offered to scripts; the client itself never raises it
    public event EventHandler<ExtEventArgs>? InitCompleted;
#pragma warning restore CS0067

    /// <summary>How many handlers listen, to whatever name.</summary>
    public int Count => dicData.Values.Sum(handlers => handlers.Length);

    /// <summary>A handler added twice is called twice, and has to be removed twice.</summary>
    public void AddNotification(string NotificationNames, ControllerHandler? handler) =>
        dicData[NotificationNames] = [.. dicData.GetValueOrDefault(NotificationNames, []), handler];

    public void RemoveNotification(string NotificationNames, ControllerHandler? handler)
    {
        if (!dicData.TryGetValue(NotificationNames, out var handlers)) return;
        int place = Array.IndexOf(handlers, handler);
        if (place < 0) return;
        if (handlers.Length == 1) dicData.Remove(NotificationNames);
        else dicData[NotificationNames] = [.. handlers[..place], .. handlers[(place + 1)..]];
    }

    public bool HasNotificationHandler(string notificationName) => dicData.ContainsKey(notificationName);

    public void RemoveAllNotification() => dicData.Clear();

    public void SendNotification(string NotificationNames, object? sender = null, object? content = null) =>
        SendNotification(new Notification(NotificationNames, sender, content));

    public void SendNotification(string NotificationNames, object? sender, object? content, params object?[]? dicParams) =>
        SendNotification(new Notification(NotificationNames, sender, content, dicParams));

    public void SendNotification(Notification notify) => DoHandleByDispatcher(notify);

    public void RegisterHanlder(string name, Type type) => dicHandleType.Add(name, type);

    public Type? GetHandlerClassByName(string name) => dicHandleType.GetValueOrDefault(name);

    /// <summary>Whoever is subscribed at this moment is called, whatever the handlers themselves subscribe or drop.</summary>
    void DoHandleByDispatcher(Notification notify)
    {
        if (!dicData.TryGetValue(notify.Name, out var handlers)) return;
        foreach (var handler in handlers) handler?.Invoke(notify);
    }
}
