using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Calls that wait for a step to end: who starts the step fills the queue, who ends it runs the queue. Any thread may do either.
/// </summary>
public sealed partial class ActionQueue : IActionQueue
{
    readonly Lock LockObj = new();
    readonly Queue<MyAction> queue = new();

    public int CurActionNum { get { lock (LockObj) return queue.Count; } }

    public bool Empty() => CurActionNum == 0;

    public bool MyDequeue([NotNullWhen(true)] out MyAction? maction)
    {
        lock (LockObj) return queue.TryDequeue(out maction);
    }

    /// <summary>Takes the oldest call out and runs it.</summary>
    public void CallFun()
    {
        if (MyDequeue(out var action)) action();
    }

    /// <summary>
    /// Runs every call in order. They stay for the next time, unless the queue is to be emptied; then calls that are queued
    /// meanwhile run too.
    /// </summary>
    public void CallAllFun(bool isDequeue = false)
    {
        if (isDequeue)
        {
            while (MyDequeue(out var action)) action();
            return;
        }
        MyAction[] now;
        lock (LockObj) now = [.. queue];
        foreach (var action in now) action();
    }

    public void OnReset() { lock (LockObj) queue.Clear(); }

    void Add(MyAction action) { lock (LockObj) queue.Enqueue(action); }
}
