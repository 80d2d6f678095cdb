using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A recorded sound: one or two channels of 16-bit samples.</summary>
public sealed class AudioClip(short[] samples, int channels, int rate) : EngineObject
{
    /// <summary>With two channels left and right take turns.</summary>
    public short[] Samples { get; } = samples;
    public int Channels { get; } = channels;

    /// <summary>Samples a second, for each channel.</summary>
    public int Rate { get; } = rate;

    public int Frames => Samples.Length / Channels;

    /// <summary>Seconds.</summary>
    public float Length => (float)Frames / Rate;

    protected override void End() { }

    /// <summary>Rate and channels as 32-bit numbers, then the samples.</summary>
    internal static AudioClip Read(AssetData data)
    {
        int rate = BinaryPrimitives.ReadInt32LittleEndian(data.Bytes), channels = BinaryPrimitives.ReadInt32LittleEndian(data.Bytes.AsSpan(4));
        if (rate is < 8000 or > 192000 || channels is not (1 or 2)) throw new InvalidDataException("it is no sound");
        return new(MemoryMarshal.Cast<byte, short>(data.Bytes.AsSpan(8)).ToArray(), channels, rate);
    }
}
