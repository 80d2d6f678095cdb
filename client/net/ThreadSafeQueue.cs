/// <summary>A first-in-first-out queue between threads.</summary>
public sealed class ThreadSafeQueue<T>
{
    readonly Lock syncLock = new();
    readonly Queue<T> queue;

    public ThreadSafeQueue() => queue = new();

    ThreadSafeQueue(IEnumerable<T> items) => queue = new(items);

    /// <summary>
    /// Other threads may change the number as soon as the lock is released.
    /// </summary>
    public int Count { get { lock (syncLock) return queue.Count; } }

    /// <summary>
    /// Throws InvalidOperationException on an empty queue, where Dequeue gives the default.
    /// </summary>
    public T Peek() { lock (syncLock) return queue.Peek(); }

    public void Enqueue(T obj) { lock (syncLock) queue.Enqueue(obj); }

    /// <summary>The first item, or the type's default when there is none.</summary>
    public T? Dequeue() { lock (syncLock) return queue.TryDequeue(out var item) ? item : default; }

    public void Clear() { lock (syncLock) queue.Clear(); }

    /// <summary>
    /// A snapshot, first item first; the queue keeps its items.
    /// </summary>
    public T[] CopyToArray() { lock (syncLock) return queue.ToArray(); }

    /// <summary>
    /// Null gives an empty queue; otherwise the first value leaves first.
    /// </summary>
    public static ThreadSafeQueue<T> InitFromArray(IEnumerable<T>? initValues) => new(initValues ?? []);
}
