using System.Numerics;

namespace Engine;

/// <summary>How a sound fades with distance: by half for each doubling, evenly, or along a curve from 0 to 1.</summary>
public enum RollOff { Logarithmic, Linear, Custom }

/// <summary>Plays one clip at a time where its node is. Changed settings are heard from the next frame on.</summary>
public sealed class AudioSource : Component
{
    /// <summary>Metres within which a sound is at its full volume.</summary>
    const float near = 2;

    Voice? voice;

    [Setting] public AudioClip? Clip { get; set; }
    [Setting] public float Volume { get; set; } = 1;
    [Setting] public bool Mute { get; set; }
    [Setting] public bool Loop { get; set; }

    /// <summary>2 is an octave higher, and twice as fast.</summary>
    [Setting] public float Pitch { get; set; } = 1;

    /// <summary>Seconds in which the next clip swells when it begins, and fades when it is stopped.</summary>
    [Setting] public float FadeIn { get; set; }
    [Setting] public float FadeOut { get; set; }

    /// <summary>0 sounds the same everywhere, 1 comes from its place alone.</summary>
    [Setting] public float SpatialBlend { get; set; }
    [Setting] public RollOff RollOff { get; set; }

    /// <summary>Metres; beyond it a sound is silent, with the logarithmic roll-off it fades no further.</summary>
    [Setting] public float MaxDistance { get; set; } = 60;
    [Setting] public Curve? RollOffCurve { get; set; }

    /// <summary>Also true while a delayed clip waits for its start.</summary>
    public bool IsPlaying => voice is { Over: false };

    /// <summary>Seconds of the clip that have gone by.</summary>
    public float Time => voice?.Time ?? 0;

    static Mixer Mixer => Runtime.Devices.Speakers.Mixer;

    public void Play() => PlayDelayed(0);

    /// <summary>
    /// Starts the clip after the given seconds, or that far within it if they are below 0. Without a clip there is silence.
    /// </summary>
    public void PlayDelayed(float seconds)
    {
        Stop();
        if (Clip is null || Clip.Destroyed || !Running) return;
        var (left, right) = Hear();
        voice = Mixer.Play(Clip, seconds, left, right, Loop, Pitch, FadeIn, FadeOut);
        Runtime.Devices.Speakers.Started(Clip);
    }

    public void Stop()
    {
        if (voice is not null) Mixer.Stop(voice);
        voice = null;
    }

    protected override void OnLateStep()
    {
        if (!IsPlaying) return;
        (voice!.LeftVolume, voice.RightVolume) = Hear();
        voice.Loop = Loop;
    }

    protected override void OnDisabled() => Stop();

    /// <summary>How loud it is in the left and the right ear.</summary>
    (float Left, float Right) Hear()
    {
        float volume = Mute ? 0 : Volume;
        if (SpatialBlend <= 0 || AudioListener.Current is not { } ears) return (volume, volume);
        var way = Node.Position - ears.Node.Position;
        float distance = way.Length();
        volume *= float.Lerp(1, FadeAt(distance), SpatialBlend);
        float side = distance < near ? 0 : Vector3.Dot(way, ears.Node.Right) / distance * SpatialBlend * .7f;
        return (volume * Math.Min(1, 1 - side), volume * Math.Min(1, 1 + side));
    }

    float FadeAt(float distance) => RollOff switch
    {
        RollOff.Linear => Math.Clamp(1 - (distance - near) / Math.Max(MaxDistance - near, .01f), 0, 1),
        RollOff.Custom when RollOffCurve is not null => Math.Clamp(RollOffCurve.At(distance / MaxDistance), 0, 1),
        _ => near / Math.Clamp(distance, near, Math.Max(near, MaxDistance)),
    };
}
