using Concentus;
using Concentus.Enums;

namespace Engine;

/// <summary>A long sound in Opus packets, a tenth of its size. Its end leads into its beginning without a seam.</summary>
public sealed class PackedSound(int rate, int channels, int frames, int lead, byte[][] packets)
{
    /// <summary>Opus knows few rates. Told this one, it packs a sound of any; only its idea of a second is off.</summary>
    const int opusRate = 48000;
    const int packetFrames = 960, bitsPerChannel = 64000;

    /// <summary>Packets that a decoder has to hear before it sounds right.</summary>
    const int warmUp = 4;

    static PackedSound() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    public int Rate => rate;
    public int Frames => frames;

    /// <param name="samples">With two channels left and right take turns.</param>
    public static PackedSound Pack(ReadOnlySpan<short> samples, int channels, int rate)
    {
        using var encoder = OpusCodecFactory.CreateEncoder(opusRate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        (encoder.Bitrate, encoder.Complexity) = (bitsPerChannel * channels, 5);
        int frames = samples.Length / channels, lead = warmUp * packetFrames + encoder.Lookahead;
        var packets = new byte[frames == 0 ? 0 : (lead + frames) / packetFrames + 1][];
        var portion = new short[packetFrames * channels];
        var packet = new byte[1500];
        for (int i = 0; i < packets.Length; i++)
        {
            // The sound goes round: its end warms the decoder up, its beginning fills the last packet.
            int start = (i - warmUp) * portion.Length % samples.Length + samples.Length;
            for (int at = 0; at < portion.Length; at++) portion[at] = samples[(start + at) % samples.Length];
            packets[i] = packet[..encoder.Encode(portion, packetFrames, packet, packet.Length)];
        }
        return new(rate, channels, frames, lead, packets);
    }

    public static PackedSound Read(BinaryReader reader)
    {
        int rate = reader.ReadInt32();
        int channels = reader.ReadInt32();
        int frames = reader.ReadInt32();
        int lead = reader.ReadInt32();
        var packets = new List<byte[]>();
        while (reader.BaseStream.Position < reader.BaseStream.Length) packets.Add(reader.ReadBytes(reader.ReadUInt16()));
        bool isWhole = frames == 0 || frames > 0 && lead >= 0 && (long)lead + frames <= (long)packets.Count * packetFrames;
        if (rate is < 8000 or > 192000 || channels is not (1 or 2) || !isWhole) throw new InvalidDataException("it is no packed sound");
        return new(rate, channels, frames, lead, [.. packets]);
    }

    public byte[] ToBytes()
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        foreach (int number in (int[])[rate, channels, frames, lead]) writer.Write(number);
        foreach (byte[] packet in packets)
        {
            writer.Write((ushort)packet.Length);
            writer.Write(packet);
        }
        return bytes.ToArray();
    }

    public ISamples Open() => new Decoder(channels, lead, packets);

    sealed class Decoder(int channels, int lead, byte[][] packets) : ISamples
    {
        readonly IOpusDecoder opus = OpusCodecFactory.CreateDecoder(opusRate, channels);

        /// <summary>The last two packets, the even one first: who reads between two samples looks back by one.</summary>
        readonly short[] decoded = new short[2 * packetFrames * channels];
        int newest = -1;

        public (short Left, short Right) At(int frame)
        {
            int packet = (frame + lead) / packetFrames;
            if (packet < newest - 1 || packet > newest + warmUp)
            {
                opus.ResetState();
                newest = Math.Max(packet - warmUp, 0) - 1;
            }
            while (newest < packet) DecodeNext();
            int at = (frame + lead) % (2 * packetFrames) * channels;
            return (decoded[at], decoded[at + channels - 1]);
        }

        /// <summary>It runs on the speakers' thread, where a broken packet must not end the program.</summary>
        void DecodeNext()
        {
            newest++;
            var samples = decoded.AsSpan(newest % 2 * packetFrames * channels, packetFrames * channels);
            try { opus.Decode(packets[newest], samples, packetFrames); }
            catch (Exception e) when (e is OpusException or ArgumentException) { samples.Clear(); }
        }
    }
}
