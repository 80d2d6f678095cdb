using System.Diagnostics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Sound on its way to the sound card: one portion plays while the next is filled.</summary>
/// <param name="isLasting">It carries what goes round, like music; else all the rest.</param>
sealed unsafe class SoundStream(Mixer mixer, int frames, bool isLasting)
{
    const int slice = 240;          // worked out at once; who starts a sound waits for no more
    const int longest = 14400;
    const double trial = 4;         // seconds

    AudioStream stream = Open(frames);
    float[] portion = new float[frames * 2];
    long begin = Stopwatch.GetTimestamp(), taken;
    bool hasGaps;

    /// <summary>Fills what has been played.</summary>
    public void Fill()
    {
        for (; IsAudioStreamProcessed(stream); taken += frames)
        {
            for (int i = 0; i < frames; i += slice) mixer.Mix(portion.AsSpan(i * 2, slice * 2), isLasting);
            fixed (float* start = portion) UpdateAudioStream(stream, start, frames);
        }
        double seconds = Stopwatch.GetElapsedTime(begin).TotalSeconds;
        if (seconds < trial) return;
        bool hadGaps = hasGaps;
        hasGaps = seconds < 2 * trial && taken < .95 * seconds * Mixer.Rate;        // longer: the machine has slept
        if (hasGaps && hadGaps && frames * 2 <= longest) Enlarge();
        (begin, taken) = (Stopwatch.GetTimestamp(), 0);
    }

    /// <summary>Some sound cards take more at once than a small portion holds, and play silence for the rest.</summary>
    void Enlarge()
    {
        UnloadAudioStream(stream);
        hasGaps = false;
        frames *= 2;
        (stream, portion) = (Open(frames), new float[frames * 2]);
    }

    static AudioStream Open(int frames)
    {
        SetAudioStreamBufferSizeDefault(frames);
        var stream = LoadAudioStream(Mixer.Rate, 32, 2);
        PlayAudioStream(stream);
        return stream;
    }
}
