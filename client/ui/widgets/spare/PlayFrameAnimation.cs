using Engine.UI;

/// <summary>Shows the sprites "name0", "name1" and so on in turn.</summary>
public sealed class PlayFrameAnimation : Component
{
    double playStartTime, waitTime;
    bool isLastFrameWait;

    [Setting] public Sprite? sprite;

    /// <summary>None: the sprite's own.</summary>
    [Setting] public Atlas? atlas;

    [Setting] public int imageCount;

    /// <summary>Frames for each image.</summary>
    [Setting] public int playSpeed;

    [Setting] public bool isLoop;

    /// <summary>Seconds that the last image stays.</summary>
    [Setting] public float lastFrameWait;

    /// <summary>Ends after <see cref="playTime"/> seconds, wherever it is.</summary>
    [Setting] public bool isTimeControl;
    [Setting] public float playTime = 10;

    /// <summary>Whether the node stays when it has ended.</summary>
    [Setting] public bool isCompleteActive;

    public int frameIndex { get; private set; }
    public int frameCount { get; private set; }
    public bool isComplete { get; private set; }
    public string namePrefix { get; private set; } = "";
    public Action? onfinished { get; set; }

    public void ResetPlay()
    {
        Enabled = true;
        Node.Active = true;
        if (!isTimeControl) (frameIndex, frameCount) = (0, 0);
        (isComplete, isLastFrameWait, playStartTime) = (false, false, Clock.RealTime);
    }

    public void SetPlayLoop(bool loop) => isLoop = loop;

    /// <summary>Goes on with other images.</summary>
    /// <param name="icon">The name of one of them.</param>
    public void ChangePreFix(string icon) => namePrefix = icon.Length > 0 ? icon[..^1] : "";

    public void Complete()
    {
        isComplete = true;
        Node.Active = isCompleteActive;
        onfinished?.Invoke();
    }

    protected override void OnWake()
    {
        playStartTime = Clock.RealTime;
        if (sprite is not null) ChangePreFix(sprite.SpriteName);
    }

    protected override void OnEnabled() => (frameIndex, frameCount) = (0, 0);

    protected override void OnStep()
    {
        if (isComplete || sprite is null || imageCount < 1 || playSpeed < 1) return;
        if (++frameCount % playSpeed == 0) NextImage(sprite);
        if (!isComplete && isTimeControl && Clock.RealTime - playStartTime > playTime) Complete();
    }

    void NextImage(Sprite shown)
    {
        bool ended = false;
        if (++frameIndex >= imageCount)
        {
            if (!isLastFrameWait) (isLastFrameWait, waitTime) = (true, Clock.RealTime);
            ended = Clock.RealTime - waitTime >= lastFrameWait;
            frameIndex = ended ? 0 : imageCount - 1;
        }
        if (atlas is not null) shown.Atlas = atlas;
        shown.SpriteName = $"{namePrefix}{frameIndex}";
        if (!ended) return;
        isLastFrameWait = false;
        if (!isLoop) Complete();
    }
}
