using System.Collections;

namespace Engine;

/// <summary>A running routine of a component; others can wait for it.</summary>
public sealed class Routine : Wait
{
    readonly Stack<IEnumerator> steps = new();
    bool done;

    internal Routine(Component owner, IEnumerator first)
    {
        Owner = owner;
        First = first;
        steps.Push(first);
    }

    internal Component Owner { get; }
    internal IEnumerator First { get; }
    internal Wait? Waiting { get; private set; }

    /// <summary>The frame of its last step: the next one belongs to a later frame.</summary>
    internal long Frame { get; private set; }

    public override bool Done => done;

    public void Stop() => done = true;

    /// <summary>Takes its next step if what it waits for is done.</summary>
    internal void Advance()
    {
        try
        {
            if (Waiting is { Done: false }) return;
            Frame = Clock.Frame;
            while (!done && steps.TryPeek(out var current))
            {
                if (!current.MoveNext())
                {
                    steps.Pop();
                    continue;
                }
                if (current.Current is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }
                Waiting = current.Current as Wait;      // null: the next frame
                return;
            }
        }
        catch (Exception e) { Log.Error($"A routine of {Owner.GetType().Name} on {Owner.Node?.Path}: {e}"); }
        done = true;
    }
}

/// <summary>All running routines, in the order of their start.</summary>
internal sealed class RoutineList
{
    readonly List<Routine> running = [];

    internal Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        routine.Advance();
        if (!routine.Done) running.Add(routine);
        return routine;
    }

    internal void Stop(Component owner, IEnumerator steps)
    {
        foreach (var routine in running) if (routine.Owner == owner && routine.First == steps) routine.Stop();
    }

    internal void StopAll(Component owner)
    {
        foreach (var routine in running) if (ReferenceEquals(routine.Owner, owner)) routine.Stop();
    }

    /// <summary>Those begun in this pass wait for the next one.</summary>
    internal void Step(bool frameEnd)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.Done || routine.Waiting is Wait.EndOfFrame != frameEnd || !routine.Owner.Node.ActiveInTree) continue;
            if (frameEnd || routine.Frame != Clock.Frame) routine.Advance();
        }
        running.RemoveAll(static r => r.Done);
    }

    internal void Clear() => running.Clear();
}
