/// <summary>On a camera: a ring of waves runs over the picture once, and covers a jump within a scene.</summary>
public sealed class WaterWave : Component
{
    /// <summary>It is over when the ring has run so many of its widths.</summary>
    const float widthsToRun = 3;

    [Setting] public float distanceFactor = 60, timeFactor = -30, totalFactor = 1, waveWidth = .3f, waveSpeed = .3f;

    double waveStartTime;

    /// <summary>Starts it on a camera, anew if it is running.</summary>
    public static void Play(Camera camera)
    {
        var wave = camera.Node.Need<WaterWave>();
        wave.Enabled = false;
        wave.Enabled = true;
    }

    /// <summary>Whether there is a picture to ripple; without one it switches itself off.</summary>
    public bool CheckResources()
    {
        if (Node.Get<Camera>() is not null) return true;
        Log.Warn($"{Node.Path} has no camera for a ripple.");
        return Enabled = false;
    }

    protected override void OnEnabled() => waveStartTime = Clock.Time;

    protected override void OnStep()
    {
        if (!CheckResources()) return;
        float seconds = (float)(Clock.Time - waveStartTime), travelled = seconds * waveSpeed;
        if (Math.Abs(travelled) > Math.Abs(waveWidth * widthsToRun)) Enabled = false;
        else Node.Get<Camera>()!.Ripple = new(totalFactor, travelled, waveWidth, distanceFactor, seconds * timeFactor);
    }

    protected override void OnDisabled() => Node.Get<Camera>()?.Ripple = default;
}
