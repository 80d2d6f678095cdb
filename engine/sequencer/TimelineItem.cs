namespace Engine.Sequencer;

/// <summary>Something that happens in a cut-scene: an event at one moment, or an action that lasts.</summary>
public abstract class TimelineItem : Component
{
    bool hasBegun, runs;

    /// <summary>Seconds from the cut-scene's start.</summary>
    [Setting] public float Time { get; set; }

    /// <summary>Seconds.</summary>
    [Setting] public float Lasts { get; set; }

    public virtual void Trigger() { }

    public virtual void Finish() { }

    /// <param name="part">From 0 at its start to 1 at its end.</param>
    protected virtual void Advance(float part) { }

    internal void Show(float now)
    {
        if (!hasBegun && now >= Time)
        {
            hasBegun = runs = true;
            Trigger();
        }
        if (!runs) return;
        Advance(Lasts > 0 ? Math.Min(1, (now - Time) / Lasts) : 1);
        if (now >= Time + Lasts) Stop();
    }

    internal void Stop()
    {
        if (!runs) return;
        runs = false;
        Finish();
    }
}

/// <summary>An item that happens to each actor of the track that it stands in.</summary>
public abstract class ActorEvent : TimelineItem
{
    protected List<Node> Actors => (track ??= Node.GetAbove<MultiActorTrackGroup>())?.Actors ?? [];

    MultiActorTrackGroup? track;

    public sealed override void Trigger()
    {
        foreach (var actor in Actors) Trigger(actor);
    }

    public abstract void Trigger(Node actor);
}
