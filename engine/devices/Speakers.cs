namespace Engine;

/// <summary>Lets the player hear what the mixer mixes.</summary>
public interface ISpeakers
{
    Mixer Mixer { get; }

    /// <summary>Once a frame.</summary>
    void Step(float seconds);

    void Started(AudioClip clip);
}

/// <summary>Nobody hears these, but time passes for the sounds as it does elsewhere.</summary>
public sealed class SilentSpeakers : ISpeakers
{
    readonly float[] part = new float[Mixer.Rate / 25 * 2];
    double owed;

    public Mixer Mixer { get; } = new();

    /// <summary>Hears the name of every clip that starts; tests listen here.</summary>
    public event Action<string>? Heard;

    /// <summary>Whether the sounds are mixed, which takes time; else they only run out.</summary>
    public bool Measuring { get; init; }

    /// <summary>The loudest sample that was measured, 0 to 1.</summary>
    public float Peak { get; set; }

    public void Started(AudioClip clip) => Heard?.Invoke(clip.Name);

    public void Step(float seconds)
    {
        if (!Measuring)
        {
            Mixer.Skip(seconds);
            return;
        }
        for (owed += seconds * Mixer.Rate; owed >= 1; owed -= part.Length / 2)
        {
            var now = part.AsSpan(0, (int)Math.Min(part.Length / 2, owed) * 2);
            Mixer.Mix(now);
            if (Mixer.Voices == 0 && now.IndexOfAnyExcept(0) < 0)
            {
                owed = 0;
                return;
            }
            foreach (float sample in now) Peak = Math.Max(Peak, Math.Abs(sample));
        }
        owed = Math.Max(owed, 0);
    }
}
