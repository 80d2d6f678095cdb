/*
 * Records 16-bit mono sound into a list that grows while the device delivers portions. Start
 * leaves a closure in end, and Stop runs it once to close the device and hand over the samples.
 */
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using NAudio;
using NAudio.Wave;

namespace Engine.Raylib;

/// <summary>The default recording device on Windows.</summary>
[SupportedOSPlatform("windows")]
sealed class WindowsMicrophone : IMicrophone
{
    Func<short[]>? end;

    public bool Start(int rate)
    {
        Stop();
        var heard = new List<short>();
        var device = new WaveIn { WaveFormat = new(rate, bits: 16, channels: 1), BufferMilliseconds = 40 };
        device.DataAvailable += (_, portion) =>
        {
            lock (heard) heard.AddRange(MemoryMarshal.Cast<byte, short>(portion.Buffer.AsSpan(0, portion.BytesRecorded)));
        };
        end = () =>
        {
            device.Dispose();
            lock (heard) return [.. heard];
        };
        // A device that refuses to start is closed through Stop, which also clears end, so Start
        // returns false.
        try { device.StartRecording(); }
        catch (MmException) { Stop(); }
        return end is not null;
    }

    public short[] Stop()
    {
        short[] heard = end?.Invoke() ?? [];
        end = null;
        return heard;
    }
}
