namespace Engine;

/// <summary>Moves the bones of the figure below its node. One clip plays at a time; a new one blends in.</summary>
public sealed partial class Animator : Component
{
    const float BlendTime = .15f;

    ClipSet? clips;
    Clip? clip;
    float blended = BlendTime;
    int startFrame = int.MinValue / 2;

    [Setting] public Skeleton? Skeleton { get; set; }

    /// <summary>The clips it can play; another set starts with its own first clip.</summary>
    [Setting]
    public ClipSet? Clips
    {
        get => clips;
        set
        {
            if (ReferenceEquals(clips, value)) return;
            clips = value;
            clip = null;
            if (value is not null && Running) Play(value.First);
        }
    }

    /// <summary>1 is the clip's own speed, 0 stands still.</summary>
    [Setting] public float Speed { get; set; } = 1;

    /// <summary>The name under which the current clip was asked for.</summary>
    public string State { get; private set; } = "";

    /// <summary>Seconds since the clip's start.</summary>
    public float Time { get; set; }

    /// <summary>1 when the clip has played once, 2 after its second time.</summary>
    public float Progress => clip is null ? 0 : Time / clip.Length;

    /// <summary>It plays what that one plays, in time with it, as far as it knows the state: a bow and its archer.</summary>
    public Animator? Leader { get; set; }

    public bool Loops => clip is { Loops: true };

    /// <summary>The last clip still shows through.</summary>
    public bool Blending => blended < BlendTime;

    public bool Has(string state) => clips?.Find(state) is not null;

    /// <summary>Plays a clip from its start; false and no change when there is none of that name.</summary>
    public bool Play(string state)
    {
        if (clips?.Find(state, seed) is not { } next) return false;
        if (clip is not null && Running)
        {
            KeepPose();
            blended = 0;
        }
        clip = next;
        State = state;
        Time = 0;
        startFrame = Clock.Frame;
        posed = false;
        return true;
    }

    /// <summary>Back to what it does by itself, without a trace of what it did.</summary>
    public void Restart()
    {
        clip = null;
        Speed = 1;
        blended = BlendTime;
        Sway = Sway.Usual;
        Leader = null;
        if (clips is not null) Play(clips.First);
    }

    public bool IsPlaying(string state) => Blending || State == state && (Loops || Progress < 1);

    /// <summary>The clip has played; never true in the frame of its start and the next.</summary>
    public bool IsOver(string state) => Clock.Frame > startFrame + 1 && !IsPlaying(state);

    protected override void OnEnabled()
    {
        all.Add(this);
        lastPlace = Node.Position;
        if (clip is null && clips is not null) Play(clips.First);
    }

    protected override void OnDisabled() => all.Remove(this);

    static readonly HashSet<Animator> all = [];

    /// <summary>After all steps and before the late ones, so that what hangs on a bone is in its place by then.</summary>
    internal static void StepAll()
    {
        foreach (var animator in all) animator.Advance(Clock.Delta);
    }

    void Advance(float seconds)
    {
        Live(seconds);
        Time += seconds * Speed * Gait;
        blended = Math.Min(BlendTime, blended + seconds);
        Swing(seconds);
        posed = false;
        if (hung.Count > 0) Pose();
    }
}
