namespace Engine;

/// <summary>One clip that sounds. Changes reach the ear softened, so that nothing clicks.</summary>
public sealed class Voice
{
    const float softness = 1 / 200f;        // of a change of loudness, for each sample
    const float silence = 1e-4f;

    readonly ISamples samples;
    readonly int frames;
    readonly double step;
    double place;
    float left, right;

    internal Voice(AudioClip clip, float delay, float leftVolume, float rightVolume)
    {
        (samples, frames) = (clip.Open(), clip.Frames);
        step = (double)clip.Rate / Mixer.Rate;
        place = -delay * clip.Rate;
        (LeftVolume, RightVolume) = (left, right) = (leftVolume, rightVolume);
        Over = clip.Frames == 0;
    }

    public float LeftVolume { get; set; }
    public float RightVolume { get; set; }
    public bool Loop { get; set; }

    /// <summary>It has ended by itself or was stopped.</summary>
    public bool Over { get; private set; }

    internal bool Stopping { get; set; }

    /// <summary>Lets so many samples go by unheard.</summary>
    internal void Skip(double count)
    {
        place += count * step;
        if (Stopping || place >= frames && !Loop) Over = true;
    }

    /// <summary>Adds its part to what is heard.</summary>
    internal void Mix(Span<float> stereo)
    {
        float leftAim = Stopping ? 0 : LeftVolume, rightAim = Stopping ? 0 : RightVolume;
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
            left += (leftAim - left) * softness;
            right += (rightAim - right) * softness;
            int frame = (int)place, next = frame + 1 < frames ? frame + 1 : Loop ? 0 : frame;
            float between = (float)(place - frame);
            var (from, to) = (samples.At(frame), samples.At(next));
            stereo[i] += float.Lerp(from.Left, to.Left, between) * left;
            stereo[i + 1] += float.Lerp(from.Right, to.Right, between) * right;
        }
        if (Stopping && left < silence && right < silence) Over = true;
    }
}
