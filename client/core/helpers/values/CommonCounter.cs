/// <summary>Keeps values by a key, and knows how many there are. It doesn't own them.</summary>
public sealed class CommonCounter<TType, TValue> where TType : notnull
{
    readonly Dictionary<TType, List<TValue>> mPool = [];
    int m_MaxCount = int.MaxValue;

    /// <summary>How many values of a key <see cref="AddValue"/> lets live in its destroying form.</summary>
    public int maxCount { set => m_MaxCount = value; }

    /// <summary>
    /// Adds a value and gives how many its key has now. With autoDestory an engine object beyond the most is destroyed instead.
    /// </summary>
    public int AddValue(TType type, TValue? value, bool autoDestory = false, bool autoDelRepeat = true)
    {
        if (value is null) return 0;
        var values = GetList(type, autoAdd: true)!;
        if (autoDelRepeat && values.Contains(value)) return values.Count;
        if (autoDestory && values.Count >= m_MaxCount && value is EngineObject surplus) surplus.Destroy();
        else values.Add(value);
        return values.Count;
    }

    /// <summary>The live list of a key.</summary>
    public List<TValue>? GetList(TType type, bool autoAdd = false)
    {
        if (!mPool.TryGetValue(type, out var values) && autoAdd) mPool.Add(type, values = []);
        return values;
    }

    public int GetTypeCount(TType type) => GetList(type)?.Count ?? 0;

    public int GetTotalCount() => mPool.Values.Sum(values => values.Count);

    public List<TType> GetAllTypes() => [.. mPool.Keys];

    /// <summary>Takes out the value that was added last.</summary>
    public TValue? PopupValue(TType type)
    {
        if (GetList(type) is not { Count: > 0 } values) return default;
        var last = values[^1];
        values.RemoveAt(values.Count - 1);
        if (values.Count == 0) mPool.Remove(type);
        return last;
    }

    public void RemoveType(TType type) => mPool.Remove(type);

    /// <summary>Gives how many values the key has left.</summary>
    public int RemoveValue(TType type, TValue? value)
    {
        if (value is null || GetList(type) is not { } values) return 0;
        values.Remove(value);
        if (values.Count == 0) mPool.Remove(type);
        return values.Count;
    }
}
