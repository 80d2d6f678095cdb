using System.Collections;

namespace Maps;

/// <summary>A fixed number of things that are lent out and used again: a search's nodes, a scene's planners.</summary>
public sealed class SlotPool<T> : IEnumerable<T>
{
    /// <summary>A thing and the number of its slot.</summary>
    public readonly record struct Node(int NodeIndex, T Item);

    readonly T[] pool;
    readonly bool[] active;
    /// <summary>They come after the slots that were never lent, which need no queue: so clearing costs only what was used.</summary>
    readonly Queue<int> returned = [];
    int firstUnused;

    public SlotPool(int capacity, Func<T> make)
    {
        if (capacity < 1) throw new ArgumentOutOfRangeException(nameof(capacity), "Pool must contain at least one item.");
        (pool, active) = (new T[capacity], new bool[capacity]);
        for (int i = 0; i < capacity; i++) pool[i] = make();
    }

    public int Capacity => pool.Length;
    public int ActiveCount => firstUnused - returned.Count;
    public int AvailableCount => Capacity - ActiveCount;
    public IEnumerable<Node> AllNodes => pool.Select((item, slot) => new Node(slot, item));
    public IEnumerable<Node> ActiveNodes => AllNodes.Where(node => active[node.NodeIndex]);

    public T this[int slot] => pool[slot];

    /// <exception cref="InvalidOperationException">All are lent out.</exception>
    public Node Get()
    {
        int slot = firstUnused < pool.Length ? firstUnused++ : returned.Dequeue();
        active[slot] = true;
        return new(slot, pool[slot]);
    }

    public void Return(Node node)
    {
        if ((uint)node.NodeIndex >= Capacity || !active[node.NodeIndex]) return;
        active[node.NodeIndex] = false;
        returned.Enqueue(node.NodeIndex);
    }

    /// <summary>Takes everything back as it is.</summary>
    public void Clear()
    {
        Array.Clear(active, 0, firstUnused);
        returned.Clear();
        firstUnused = 0;
    }

    public void SetItemValue(Node node)
    {
        if ((uint)node.NodeIndex < Capacity) pool[node.NodeIndex] = node.Item;
    }

    /// <summary>Copies what is lent out until the array is full; returns how many.</summary>
    public int CopyTo(T[] array, int start)
    {
        int count = 0;
        foreach (var item in this.Take(array.Length - start)) array[start + count++] = item;
        return count;
    }

    public IEnumerator<T> GetEnumerator() => ActiveNodes.Select(node => node.Item).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
