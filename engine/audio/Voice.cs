namespace Engine;

/// <summary>One clip that sounds. Changes reach the ear softened, so that nothing clicks.</summary>
public sealed class Voice
{
    const float softness = 1 / 200f;        // of a change of loudness, for each sample
    const float shortestFade = .02f;

    readonly ISamples samples;
    readonly int frames;
    readonly double step;
    readonly float share;
    double place;
    float left, right, swell;

    /// <param name="share">Its part of the loudness, where equal sounds begin together.</param>
    internal Voice(AudioClip clip, float delay, float leftVolume, float rightVolume, float pitch, float share)
    {
        Clip = clip;
        samples = clip.Open();
        frames = clip.Frames;
        this.share = share;
        step = (double)clip.Rate / Mixer.Rate * pitch;
        place = -delay * clip.Rate;
        LeftVolume = leftVolume;
        RightVolume = rightVolume;
        left = leftVolume * share;
        right = rightVolume * share;
        Over = clip.Frames == 0;
    }

    public float LeftVolume { get; set; }
    public float RightVolume { get; set; }
    public bool Loop { get; set; }

    /// <summary>Seconds until it is as loud as it shall be, and until it is gone once it was stopped.</summary>
    public float FadeIn { get; init; }
    public float FadeOut { get; init; }

    /// <summary>Seconds of the clip that have gone by; below 0 it waits for its start.</summary>
    public float Time => (float)(place / Clip.Rate);

    /// <summary>It has ended by itself or was stopped.</summary>
    public bool Over { get; private set; }

    internal AudioClip Clip { get; }

    /// <summary>It began as a loop.</summary>
    internal bool Lasts { get; init; }

    internal bool Stopping { get; set; }

    /// <summary>Whether it has been heard for less than so many seconds.</summary>
    internal bool IsYoungerThan(float seconds) => place < seconds * Clip.Rate;

    /// <summary>Lets so many samples go by unheard.</summary>
    internal void Skip(double count)
    {
        place += count * step;
        if (Stopping || place >= frames && !Loop) Over = true;
    }

    /// <summary>Adds its part to what is heard.</summary>
    internal void Mix(Span<float> stereo)
    {
        float leftAim = LeftVolume * share, rightAim = RightVolume * share, change = Stopping
            ? -1 / (Math.Max(FadeOut, shortestFade) * Mixer.Rate)
            : 1 / Math.Max(FadeIn * Mixer.Rate, 1);
        for (int i = 0; i < stereo.Length; i += 2, place += step)
        {
            if (place < 0)
            {
                if (Stopping) Over = true;
                continue;
            }
            if (place >= frames)
            {
                if (!Loop) Over = true;
                if (Over) return;
                place %= frames;
            }
            swell = Math.Min(swell + change, 1);
            if (swell <= 0)
            {
                Over = true;
                return;
            }
            left += (leftAim - left) * softness;
            right += (rightAim - right) * softness;
            int frame = (int)place, next = frame + 1 < frames ? frame + 1 : Loop ? 0 : frame;
            float between = (float)(place - frame);
            var (from, to) = (samples.At(frame), samples.At(next));
            stereo[i] += float.Lerp(from.Left, to.Left, between) * left * swell;
            stereo[i + 1] += float.Lerp(from.Right, to.Right, between) * right * swell;
        }
    }
}
