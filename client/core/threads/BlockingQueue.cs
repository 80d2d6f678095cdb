/// <summary>Work for another thread, which sleeps until there is some.</summary>
public sealed class BlockingQueue<T>
{
    readonly Queue<T> q = new();
    readonly ManualResetEvent waitHandle = new(false);
    readonly Lock lockObject = new();

    public void Submit(T item)
    {
        lock (lockObject)
        {
            q.Enqueue(item);
            waitHandle.Set();
        }
    }

    /// <summary>Waits for an item. When another thread waits as well and takes it first, there is none: ask again.</summary>
    public T? GetItem()
    {
        waitHandle.WaitOne();
        lock (lockObject)
        {
            q.TryDequeue(out var item);
            if (q.Count == 0) waitHandle.Reset();
            return item;
        }
    }
}
