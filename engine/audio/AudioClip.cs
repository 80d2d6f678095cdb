using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A recorded sound: one or two channels of 16-bit samples, as they are or packed.</summary>
public sealed class AudioClip : EngineObject
{
    readonly Func<ISamples> open;

    /// <param name="samples">With two channels left and right take turns.</param>
    public AudioClip(short[] samples, int channels, int rate)
    {
        var plain = new PlainSamples(samples, channels);
        (open, Frames, Rate) = (() => plain, samples.Length / channels, rate);
    }

    /// <summary>A sound that is unpacked bit by bit, while it plays.</summary>
    public AudioClip(PackedSound packed) => (open, Frames, Rate) = (packed.Open, packed.Frames, packed.Rate);

    /// <summary>Samples a second, for each channel.</summary>
    public int Rate { get; }

    public int Frames { get; }

    /// <summary>Its samples, for one listener.</summary>
    public ISamples Open() => open();

    protected override void End() { }

    /// <summary>Rate and channels as 32-bit numbers, then the samples.</summary>
    internal static AudioClip Read(AssetData data)
    {
        int rate = BinaryPrimitives.ReadInt32LittleEndian(data.Bytes),
            channels = BinaryPrimitives.ReadInt32LittleEndian(data.Bytes.AsSpan(4));
        if (rate is < 8000 or > 192000 || channels is not (1 or 2)) throw new InvalidDataException("it is no sound");
        return new(MemoryMarshal.Cast<byte, short>(data.Bytes.AsSpan(8)).ToArray(), channels, rate);
    }

    sealed class PlainSamples(short[] samples, int channels) : ISamples
    {
        public (short Left, short Right) At(int frame) => (samples[frame * channels], samples[frame * channels + channels - 1]);
    }
}

/// <summary>The samples of a sound; they come fastest in their order.</summary>
public interface ISamples
{
    (short Left, short Right) At(int frame);
}
