namespace Engine;

/// <summary>Something that a routine can wait for.</summary>
public abstract class Wait
{
    public abstract bool Done { get; }

    /// <summary>Goes on in the last moment of this frame, after drawing.</summary>
    public static readonly Wait FrameEnd = new EndOfFrame();

    /// <summary>Waits seconds of game time, at least until the next frame.</summary>
    public static Wait Seconds(float seconds) => new ForTime(Clock.Time + seconds, real: false);

    /// <summary>Waits seconds that pass also while game time stands.</summary>
    public static Wait RealSeconds(float seconds) => new ForTime(Clock.RealTime + seconds, real: true);

    public static Wait Until(Func<bool> condition) => new ForCondition(condition);

    internal sealed class EndOfFrame : Wait { public override bool Done => true; }

    sealed class ForTime(double until, bool real) : Wait
    {
        public override bool Done => (real ? Clock.RealTime : Clock.Time) >= until;
    }

    sealed class ForCondition(Func<bool> condition) : Wait { public override bool Done => condition(); }
}

/// <summary>Work of the engine that takes at least one frame: a load, a download, a scene change.</summary>
public abstract class Operation : Wait
{
    bool done;

    public override bool Done => done;

    /// <summary>0 to 1.</summary>
    public float Progress { get; protected set; }

    /// <summary>What went wrong, none while all is well.</summary>
    public string? Error { get; protected set; }

    /// <summary>Called once on the main thread when the operation is done; at once if it already is.</summary>
    public event Action? Finished { add { if (done) value?.Invoke(); else finished += value; } remove => finished -= value; }
    Action? finished;

    protected Operation() => Runtime.Operations.Add(this);

    /// <summary>Asked once a frame, on the main thread, from the frame after the start on: is the work done?</summary>
    protected abstract bool Advance();

    /// <summary>What another thread reads from the disk for it, if anything.</summary>
    internal virtual Task? Reading => null;

    /// <summary>The engine ends before the work is done: lets go of what is half made.</summary>
    protected internal virtual void Abandon() { }

    internal bool Step()
    {
        try { done = Advance(); }
        catch (Exception e)
        {
            Error = e.Message;
            done = true;
            Log.Error($"{GetType().Name}: {e}");
        }
        if (!done) return false;
        Progress = 1;
        try { finished?.Invoke(); }
        catch (Exception e) { Log.Error($"After {GetType().Name}: {e}"); }
        return true;
    }
}
