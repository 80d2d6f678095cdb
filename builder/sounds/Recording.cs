using System.Runtime.InteropServices;

namespace Builder.Sounds;

/// <summary>A sound in the making: two channels that grow as sounds are laid into them.</summary>
public sealed class Recording
{
    public const int Rate = Engine.Mixer.Rate;

    const int moment = Rate / 20;

    readonly List<float> left = [], right = [];

    public int Length => left.Count;

    public Span<float> Left => CollectionsMarshal.AsSpan(left);
    public Span<float> Right => CollectionsMarshal.AsSpan(right);

    /// <summary>Lays a sound in from a moment on; -1 stands to the left, 1 to the right.</summary>
    public void Add(ReadOnlySpan<float> sound, float seconds, float volume = 1, float side = 0)
    {
        int start = (int)(seconds * Rate);
        Grow(start + sound.Length);
        float toLeft = volume * MathF.Cos((side + 1) * MathF.PI / 4), toRight = volume * MathF.Sin((side + 1) * MathF.PI / 4);
        Span<float> l = Left[start..], r = Right[start..];
        for (int i = 0; i < sound.Length; i++)
        {
            l[i] += sound[i] * toLeft;
            r[i] += sound[i] * toRight;
        }
    }

    public void Grow(int length)
    {
        if (length <= Length) return;
        CollectionsMarshal.SetCount(left, length);
        CollectionsMarshal.SetCount(right, length);
    }

    /// <summary>Makes a loop of it: what sounds on beyond the end is heard at the beginning.</summary>
    public void Wrap(int length)
    {
        Grow(length);
        foreach (var channel in (List<float>[])[left, right])
        {
            for (int i = length; i < channel.Count; i++) channel[i % length] += channel[i];
            channel.RemoveRange(length, channel.Count - length);
        }
    }

    /// <summary>Takes silence off the end, and lets the last moment fade.</summary>
    public void Trim()
    {
        const float silent = .0006f;
        int end = Length;
        while (end > 0 && Math.Abs(left[end - 1]) < silent && Math.Abs(right[end - 1]) < silent) end--;
        int fade = Math.Min(end, Rate / 50);
        foreach (var channel in (List<float>[])[left, right])
        {
            channel.RemoveRange(end, channel.Count - end);
            for (int i = 0; i < fade; i++) channel[end - 1 - i] *= i / (float)fade;
        }
    }

    /// <summary>Whether it can be heard within the first twentieth of a second, as what belongs to a blow or a click must be.</summary>
    public bool BeginsAtOnce
    {
        get
        {
            float audible = Peak / 30;
            return left.Take(moment).Any(sample => Math.Abs(sample) > audible);
        }
    }

    /// <summary>Whether a loop is far softer where it begins again than it mostly is.</summary>
    public bool HasGap
    {
        get
        {
            var moments = Moments();
            return Math.Min(moments[0], moments[^1]) < moments.Order().ElementAt(moments.Count / 2) / 4;
        }
    }

    /// <summary>Makes its loudest moments so loud. Peaks beyond the limit are bent; false when they stand out too far for that.</summary>
    /// <param name="seconds">How much of it the loudest moments are.</param>
    public bool Level(float loudness, float seconds, float limit = .63f)
    {
        const float bendable = 2;
        float gain = loudness / (Loudness(seconds) + 1e-9f) / limit;
        if (Peak * gain > bendable) return false;
        foreach (ref float sample in Left) sample = Engine.Mixer.Soften(sample * gain) * limit;
        foreach (ref float sample in Right) sample = Engine.Mixer.Soften(sample * gain) * limit;
        return true;
    }

    float Peak => left.Concat(right).Select(Math.Abs).DefaultIfEmpty().Max();

    float Loudness(float seconds) =>
        MathF.Sqrt(Moments().OrderDescending().Take((int)MathF.Round(seconds * Rate / moment)).Average());

    /// <summary>How strong each twentieth of a second is.</summary>
    List<float> Moments()
    {
        var moments = new List<float>();
        for (int start = 0; start < Length; start += moment)
        {
            double sum = 0;
            int end = Math.Min(start + moment, Length);
            for (int i = start; i < end; i++) sum += left[i] * left[i] + right[i] * right[i];
            moments.Add((float)(sum / 2 / (end - start)));
        }
        return moments;
    }

    /// <summary>The bytes of a sound asset: rate, channels, samples.</summary>
    public byte[] ToAsset(bool stereo) =>
        [.. MemoryMarshal.AsBytes<int>([Rate, stereo ? 2 : 1]), .. MemoryMarshal.AsBytes<short>(Samples(stereo))];

    /// <summary>The same for a long sound that goes round, a tenth of the size.</summary>
    public byte[] ToPackedAsset(bool stereo) => Engine.PackedSound.Pack(Samples(stereo), stereo ? 2 : 1, Rate).ToBytes();

    public short[] Samples(bool stereo)
    {
        var samples = new short[stereo ? Length * 2 : Length];
        Span<float> l = Left, r = Right;
        for (int i = 0; i < l.Length; i++)
            if (stereo) (samples[i * 2], samples[i * 2 + 1]) = (Whole(l[i]), Whole(r[i]));
            else samples[i] = Whole((l[i] + r[i]) / 2);
        return samples;

        static short Whole(float sample) => (short)Math.Clamp(MathF.Round(sample * short.MaxValue), short.MinValue, short.MaxValue);
    }
}
