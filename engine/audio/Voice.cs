namespace Engine;

/// <summary>One clip that sounds. Changes reach the ear softened, so that nothing clicks.</summary>
public sealed class Voice
{
    const float softness = 1 / 200f;        // of a change of loudness, for each sample
    const float silence = 1e-4f;

    readonly AudioClip clip;
    readonly double step;
    double place;
    float left, right;

    internal Voice(AudioClip clip, float delay, float leftVolume, float rightVolume)
    {
        this.clip = clip;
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

    /// <summary>Adds its part to what is heard.</summary>
    internal void Mix(Span<float> stereo)
    {
        short[] samples = clip.Samples;
        int channels = clip.Channels, frames = clip.Frames, other = channels - 1;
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
            int a = frame * channels, b = next * channels;
            stereo[i] += (samples[a] + (samples[b] - samples[a]) * between) * left;
            stereo[i + 1] += (samples[a + other] + (samples[b + other] - samples[a + other]) * between) * right;
        }
        if (Stopping && left < silence && right < silence) Over = true;
    }
}
