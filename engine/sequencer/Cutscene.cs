namespace Engine.Sequencer;

/// <summary>Plays the items below its node, each at its time.</summary>
public sealed class Cutscene : Component
{
    List<TimelineItem> items = [];
    bool isPlaying;

    /// <summary>The one that was started last, until it has finished.</summary>
    public static Cutscene? Current { get; private set; }

    /// <summary>Seconds.</summary>
    [Setting] public float Duration { get; set; }

    [Setting] public bool IsSkippable { get; set; } = true;

    /// <summary>It is only being tried out: items leave the game alone.</summary>
    [Setting] public bool IsTest { get; set; }

    public float Time { get; private set; }

    public event Action? Begun, Paused, Finished;

    /// <summary>From the start, or on from a pause.</summary>
    public void Play()
    {
        items = [.. Node.GetAllBelow<TimelineItem>().OrderBy(item => item.Time)];
        (Current, isPlaying) = (this, true);
        Begun?.Invoke();
        Show();
    }

    public void Pause()
    {
        if (!isPlaying) return;
        isPlaying = false;
        Paused?.Invoke();
    }

    /// <summary>Ends what runs; what hasn't begun never does.</summary>
    public void Skip()
    {
        if (Current != this) return;
        foreach (var item in items) item.Stop();
        (Current, isPlaying) = (null, false);
        Finished?.Invoke();
    }

    protected override void OnStep()
    {
        if (!isPlaying) return;
        Time += Clock.Delta;
        Show();
        if (Time >= Duration) Skip();
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Current, this)) Current = null;
    }

    void Show()
    {
        foreach (var item in items) item.Show(Time);
    }
}
