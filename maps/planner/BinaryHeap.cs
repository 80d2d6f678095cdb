using System.Collections;

namespace Maps;

/// <summary>Hands out the smallest item first, and drops what doesn't fit. Its rules for equal items decide the shape of paths.</summary>
public sealed class BinaryHeap<T, TOrder>(TOrder order) : ICollection<T> where TOrder : IComparer<T>
{
    const int DEFAULT_SIZE = 4;

    T[] _data = new T[DEFAULT_SIZE];
    bool _sorted;

    public int Count { get; private set; }
    public bool IsReadOnly => false;

    public int Capacity
    {
        get => _data.Length;
        set => Array.Resize(ref _data, Math.Max(value, Count));
    }

    public T? Peek() => Count == 0 ? default : _data[0];

    public void Add(T item)
    {
        var data = _data;
        if (Count == data.Length) return;
        int at = Count++;
        for (int parent; at > 0 && order.Compare(item, data[parent = (at - 1) >> 1]) < 0; at = parent) data[at] = data[parent];
        (data[at], _sorted) = (item, false);
    }

    /// <summary>Takes the smallest.</summary>
    public T? Remove()
    {
        if (Count == 0) return default;
        var data = _data;
        int count = --Count, at = 0;
        T smallest = data[0], item = data[count];
        for (int child; (child = 2 * at + 1) < count; at = child)
        {
            if (child + 1 < count) child += order.Compare(data[child], data[child + 1]) >= 0 ? 1 : 0;
            if (order.Compare(item, data[child]) <= 0) break;
            data[at] = data[child];
        }
        (data[at], data[count], _sorted) = (item, default!, false);
        return smallest;
    }

    public bool Remove(T item)
    {
        int at = Find(item);
        if (at < 0) return false;
        Array.Copy(_data, at + 1, _data, at, --Count - at);
        _data[Count] = default!;
        return true;
    }

    public bool Contains(T item) => Find(item) >= 0;

    public void Clear()
    {
        Array.Clear(_data, 0, Count);
        Count = 0;
    }

    public BinaryHeap<T, TOrder> Copy() => new(order) { _data = _data[..Count], Count = Count };

    public void CopyTo(T[] array, int start) => Sorted().CopyTo(array, start);

    public IEnumerator<T> GetEnumerator() => Sorted().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    int Find(T item) => Sorted().AsSpan().BinarySearch(item, order);

    /// <summary>A sorted array is a heap too.</summary>
    ArraySegment<T> Sorted()
    {
        if (!_sorted) Array.Sort(_data, 0, Count, order);
        _sorted = true;
        return new(_data, 0, Count);
    }
}
