using System.Collections;

namespace com.quarn.common.message;

/// <summary>The values of a repeated field, to read; a loop over them allocates nothing.</summary>
public readonly struct Elements<T>(List<T>? list) : IReadOnlyList<T>
{
    static readonly List<T> none = [];

    /// <summary>Asked each time, because "?? []" makes one of these without its constructor.</summary>
    List<T> Values => list ?? none;

    public int Count => Values.Count;
    public T this[int index] => Values[index];

    public List<T>.Enumerator GetEnumerator() => Values.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => Values.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => Values.GetEnumerator();
}
