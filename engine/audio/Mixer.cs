namespace Engine;

/// <summary>Adds up all that sounds. The speakers ask it for samples, from their own thread.</summary>
public sealed class Mixer
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 32000;

    /// <summary>Seconds within which the ear takes two equal sounds for one.</summary>
    const float together = .05f;

    readonly Lock gate = new();
    readonly List<Voice> voices = [];

    public int Voices { get { lock (gate) return voices.Count; } }

    /// <summary>
    /// Begins a clip after the given seconds. The second of two equal blows adds only half of its loudness, the next a third.
    /// </summary>
    /// <param name="pitch">2 is an octave higher, and twice as fast.</param>
    /// <param name="fadeIn">Seconds until it is as loud as it shall be.</param>
    /// <param name="fadeOut">Seconds until it is gone, once it is stopped.</param>
    public Voice Play(AudioClip clip, float delay = 0, float leftVolume = 1, float rightVolume = 1, bool loop = false, float pitch = 1,
        float fadeIn = 0, float fadeOut = 0)
    {
        int equals;
        lock (gate) equals = loop ? 0 : voices.Count(voice => voice.Clip == clip && !voice.Loop && voice.IsYoungerThan(together));
        // Outside the lock, for a long clip takes a while to open.
        var begun = new Voice(clip, delay, leftVolume, rightVolume, pitch, share: 1f / (1 + equals))
            { Loop = loop, Lasts = loop, FadeIn = fadeIn, FadeOut = fadeOut };
        lock (gate) voices.Add(begun);
        return begun;
    }

    /// <summary>Lets a voice fade, even the shortest within a few hundredths of a second.</summary>
    public void Stop(Voice voice) => voice.Stopping = true;

    /// <summary>Fills in the next samples, left and right in turn, from -1 to 1.</summary>
    /// <param name="lasting">Only what goes round, like music, or only the rest.</param>
    public void Mix(Span<float> stereo, bool? lasting = null)
    {
        stereo.Clear();
        lock (gate)
        {
            foreach (var voice in voices)
                if (lasting is null || voice.Lasts == lasting) voice.Mix(stereo);
            voices.RemoveAll(static voice => voice.Over);
        }
        foreach (ref float sample in stereo) sample = Soften(sample / 32768);
    }

    /// <summary>Lets time pass for all that sounds, without working out what would be heard.</summary>
    public void Skip(float seconds)
    {
        lock (gate)
        {
            foreach (var voice in voices) voice.Skip((double)seconds * Rate);
            voices.RemoveAll(static voice => voice.Over);
        }
    }

    /// <summary>Bends what is too loud instead of cutting it.</summary>
    public static float Soften(float sample)
    {
        const float straight = .7f;
        float over = Math.Abs(sample) - straight;
        return over <= 0 ? sample : Math.Sign(sample) * (straight + (1 - straight) * over / (over + 1 - straight));
    }
}
