/*
 * Records one channel of 16-bit samples through ALSA. Start opens the device and hands it to
 * Record on another thread, which gathers samples until Stop raises a flag or the longest time is
 * reached. Record closes the device itself, and Stop collects its result.
 */
using System.Runtime.InteropServices;

namespace Engine.Raylib;

/// <summary>The default recording device on Linux, read on a thread of its own. The drawing library records nothing.</summary>
sealed partial class AlsaMicrophone : IMicrophone
{
    const string library = "libasound.so.2";
    /// <summary>
    /// A portion is a fiftieth of a second: at a rate of 16000 that is 320 samples, and 120 seconds
    /// are 1,920,000.
    /// </summary>
    const int capture = 1, signed16 = 2, interleaved = 3, latencyMicroseconds = 100_000, portionsASecond = 50, mostSeconds = 120;

    Task<short[]>? recording;
    volatile bool ends;

    public bool Start(int rate)
    {
        Stop();
        if (!NativeLibrary.TryLoad(library, out _) || snd_pcm_open(out nint device, "default", capture, 0) < 0) return false;
        if (snd_pcm_set_params(device, signed16, interleaved, 1, rate, resamples: 1, latencyMicroseconds) < 0)
        {
            snd_pcm_close(device);
            return false;
        }
        // Stop has just left this true; it must be cleared before the task starts, or Record would
        // end at once.
        ends = false;
        recording = Task.Factory.StartNew(() => Record(device, rate), TaskCreationOptions.LongRunning);
        return true;
    }

    public short[] Stop()
    {
        ends = true;
        // Without a recording, or if the thread doesn't finish within the second, the result is
        // empty.
        short[] heard = recording?.Wait(TimeSpan.FromSeconds(1)) == true ? recording.Result : [];
        recording = null;
        return heard;
    }

    short[] Record(nint device, int rate)
    {
        var heard = new List<short>();
        var portion = new short[rate / portionsASecond];
        while (!ends && heard.Count < rate * mostSeconds)
        {
            // ALSA counts frames, and with one channel a frame is one sample. A negative number is
            // an error: if recovery works, reading goes on, otherwise what was heard so far is
            // returned.
            int read = (int)snd_pcm_readi(device, portion, portion.Length);
            if (read >= 0) heard.AddRange(portion.AsSpan(0, read));
            else if (snd_pcm_recover(device, read, silent: 1) < 0) break;
        }
        snd_pcm_close(device);
        return [.. heard];
    }

    [LibraryImport(library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int snd_pcm_open(out nint device, string name, int stream, int mode);

    [LibraryImport(library)]
    private static partial int snd_pcm_set_params(nint device, int format, int access, int channels, int rate, int resamples, int latency);

    [LibraryImport(library)]
    private static partial nint snd_pcm_readi(nint device, [Out] short[] samples, nint frames);

    [LibraryImport(library)]
    private static partial int snd_pcm_recover(nint device, int error, int silent);

    [LibraryImport(library)]
    private static partial void snd_pcm_close(nint device);
}
