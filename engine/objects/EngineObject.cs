namespace Engine;

/// <summary>Something that can be destroyed; from then on it equals null wherever it is still referred to.</summary>
public abstract class EngineObject
{
    static int lastId;

    public int Id { get; } = Interlocked.Increment(ref lastId);

    public virtual string Name { get; set; } = "";

    /// <summary>True from the moment the object is gone; comparing it with null says the same.</summary>
    public bool Destroyed { get; private set; }

    /// <summary>True as soon as the object's end is settled, though it may live until the frame ends. Layouts skip such objects.</summary>
    public bool Ending { get; internal set; }

    /// <summary>Destroys the object when this frame ends, or after the given seconds of game time.</summary>
    public void Destroy(float afterSeconds = 0)
    {
        if (Destroyed) return;
        if (afterSeconds > 0) Timer.Start(afterSeconds, () => Destroy());
        else if (!Ending) Runtime.DestroyLater(this);
    }

    /// <summary>Destroys the object before this call returns.</summary>
    public void DestroyNow()
    {
        if (Destroyed) return;
        Ending = true;
        End();
        Destroyed = true;
    }

    /// <summary>Lets go of what the object holds; runs once, just before it counts as null.</summary>
    protected abstract void End();

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (a is null || a.Destroyed) && (b is null || b.Destroyed);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => Id;

    public override string ToString() => $"{Name} ({GetType().Name})";
}
