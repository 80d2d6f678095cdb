/*
 * Carries one message through its handlers. They all get the same object, one after another, so
 * what one writes to Content or under a key is seen by the next, and by the sender afterwards.
 * Extras lie in two separate stores: Param by place, fixed at construction, and dicData by key,
 * made at the first write.
 */
using System.Collections;

/// <summary>One notification on its way: who sent it, its content, and what else the handlers may want to know.</summary>
public sealed class Notification : IEnumerable<KeyValuePair<string, object?>>
{
    readonly object?[]? Param;
    Dictionary<string, object?>? dicData;

    public Notification(string name, object? sender, object? content) => (Name, Sender, Content) = (name, sender, content);

    public Notification(string name, object? sender, object? content, object?[]? param) : this(name, sender, content) => Param = param;

    public Notification(string name, object? sender, object? content, Dictionary<string, object?> dicParams) : this(name, sender, content)
    {
        foreach (var (key, value) in dicParams) this[key] = value;
    }

    public Notification(string name, object? sender, object? content, Dictionary<string, object?>[] dicParams) : this(name, sender, content)
    {
        // Later dictionaries win: with a = 1 in the first and a = 2 in the second, this["a"] gives
        // 2.
        foreach (var values in dicParams)
            foreach (var (key, value) in values) this[key] = value;
    }

    /// <summary>
    /// The copy gets a dictionary of its own, but shares the Param array and the values themselves.
    /// </summary>
    public Notification(Notification notify) : this(notify.Name, notify.Sender, notify.Content, notify.Param)
    {
        if (notify.dicData is not null) dicData = new(notify.dicData);
    }

    public string Name { get; }
    public object? Sender { get; }
    public object? Content { get; set; }

    public int ParamLength => Param?.Length ?? 0;

    /// <summary>A parameter by its place; null for one that isn't there, an error when T can't be null.</summary>
    public T GetParam<T>(int index) => Utilities.GetParam<T>(index, Param);

    public object? this[string key]
    {
        // Null means either that the key is missing or that null was stored; enumerating tells the
        // two apart.
        get => dicData?.GetValueOrDefault(key);
        set => (dicData ??= [])[key] = value;
    }

    public void RemoveParam(string key) => dicData?.Remove(key);

    public void Send() => MessageController.Instance.SendNotification(this);

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator()
    {
        if (dicData is null) yield break;
        foreach (var named in dicData) yield return named;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
