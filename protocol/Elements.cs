using System.Collections;

namespace com.quarn.common.message;

/// <summary>The values of a repeated field, to read; a loop over them allocates nothing.</summary>
public readonly struct Elements<T>(List<T>? list) : IReadOnlyList<T>
{
    static readonly List<T> none = [];

    readonly List<T> list = list ?? none;

    public int Count => list.Count;
    public T this[int index] => list[index];

    public List<T>.Enumerator GetEnumerator() => list.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => list.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => list.GetEnumerator();
}
