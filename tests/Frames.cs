using System.Diagnostics;
using Engine;

namespace Tests;

/// <summary>Steps the engine frame by frame.</summary>
public static class Frames
{
    /// <summary>Real time for what depends on sockets or files. A test that needs it all has failed; a busy machine never does.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(90);

    /// <summary>Hears how long the next frame is.</summary>
    public static Action<float>? BeforeEach { get; set; }

    /// <summary>Runs the frame itself; a game with a server does more around it.</summary>
    public static Action<float> One { get; set; } = Runtime.Frame;

    /// <summary>Runs the other player's frame after each one, where two play.</summary>
    public static Action<float>? Beside { get; set; }

    public static void Run(int count, float seconds = 1 / 60f)
    {
        for (int i = 0; i < count; i++) Step(seconds);
    }

    /// <summary>Runs frames until something is so.</summary>
    public static void Until(Func<bool> condition, float seconds = 1 / 60f)
    {
        long begin = Stopwatch.GetTimestamp();
        while (!condition())
        {
            Assert.True(Stopwatch.GetElapsedTime(begin) < Patience, "It never came to that.");
            Step(seconds);
            Thread.Yield();
        }
    }

    static void Step(float seconds)
    {
        StepAlone(seconds);
        Beside?.Invoke(seconds);
    }

    /// <summary>A frame of this game, and not of the other player's.</summary>
    public static void StepAlone(float seconds)
    {
        Runtime.AwaitReading();         // how fast the disk is, is no part of any test
        BeforeEach?.Invoke(seconds);
        One(seconds);
    }
}
