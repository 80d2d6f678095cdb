namespace Engine.UI;

/// <summary>What a tween does when it arrives.</summary>
public enum Repeating { Once, Loop, PingPong }

/// <summary>Changes something of its node over time, from factor 0 to factor 1 and back.</summary>
public abstract class Tween : Component
{
    readonly List<(Action<Tween> Call, bool Once)> finished = [];
    float direction, waited;

    /// <summary>Seconds; 0 applies the end at once.</summary>
    [Setting] public float Duration { get; set; } = 1;

    /// <summary>Seconds before it begins to move.</summary>
    [Setting] public float Delay { get; set; }

    /// <summary>From the part of the time that has passed to the factor.</summary>
    [Setting] public Curve Curve { get; set; } = Curve.Linear;

    [Setting] public Repeating Repeating { get; set; }

    /// <summary>Plays forward as soon as it starts.</summary>
    [Setting] public bool PlaysAtStart { get; set; }

    /// <summary>Slows down and stands with game time.</summary>
    [Setting] public bool FollowsGameTime { get; set; }

    /// <summary>How much of the time has passed, 0 to 1.</summary>
    public float Progress { get; private set; }

    public bool Playing => direction != 0;

    /// <summary>Plays on towards the end, from where it stands.</summary>
    public void PlayForward() => Play(1);

    /// <summary>Plays back from where it stands; it is complete at 0.</summary>
    public void PlayBackward() => Play(-1);

    /// <summary>Back to the start, ready to play again.</summary>
    public void Reset() => Show(0, false);

    /// <summary>Stands still where it is; nobody is told.</summary>
    public void Stop() => direction = 0;

    /// <summary>Calls only this from now on when the tween is complete.</summary>
    public void SetFinished(Action<Tween>? call)
    {
        finished.Clear();
        if (call is not null) finished.Add((call, false));
    }

    /// <summary>Calls this too when the tween is complete, every time or only the next.</summary>
    public void AddFinished(Action<Tween> call, bool once = false) => finished.Add((call, once));

    public void RemoveFinished(Action<Tween> call) => finished.RemoveAll(f => f.Call == call);

    /// <summary>Applies a factor; curves may lead beyond 0 and 1.</summary>
    protected abstract void OnUpdate(float factor, bool isFinished);

    /// <summary>The node's tween of a type, stopped at its start and without listeners.</summary>
    protected static T Prepare<T>(Node node, float duration) where T : Tween, new()
    {
        var tween = node.Need<T>();
        tween.Duration = duration;
        tween.Delay = 0;
        tween.Curve = Curve.Linear;
        tween.Repeating = Repeating.Once;
        (tween.Progress, tween.direction) = (0, 0);
        tween.finished.Clear();
        tween.Enabled = true;
        return tween;
    }

    protected override void OnStart()
    {
        if (PlaysAtStart) PlayForward();
    }

    protected override void OnStep()
    {
        if (direction == 0) return;
        float seconds = FollowsGameTime ? Clock.Delta : Clock.RealDelta;
        if (waited < Delay)
        {
            waited += seconds;
            if (waited < Delay) return;
            seconds = waited - Delay;
        }
        Advance(seconds);
    }

    void Play(float towards)
    {
        (direction, waited) = (towards, 0);
        if (Duration <= 0 && Delay <= 0) Advance(0);
        else if (Delay <= 0 || Progress > 0) Show(Progress, false);
    }

    void Advance(float seconds)
    {
        float to = Duration <= 0 ? Math.Max(direction, 0) : Progress + direction * seconds / Duration;
        bool there = direction > 0 ? to >= 1 : to <= 0;
        if (there && Repeating != Repeating.Once && Duration > 0)
        {
            if (Repeating == Repeating.Loop) to -= MathF.Floor(to);
            else (to, direction) = direction > 0 ? (Math.Max(2 - to, 0), -1) : (Math.Min(-to, 1), 1);
            there = false;
        }
        if (there) direction = 0;
        Show(to, there);
        if (!there) return;
        foreach (var call in finished.ToArray())
        {
            if (call.Once) finished.Remove(call);
            call.Call(this);
        }
    }

    void Show(float progress, bool isFinished)
    {
        Progress = Math.Clamp(progress, 0, 1);
        OnUpdate(Curve.At(Progress), isFinished);
    }
}
