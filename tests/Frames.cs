using System.Diagnostics;
using Engine;

namespace Tests;

/// <summary>Steps the engine frame by frame.</summary>
public static class Frames
{
    const string Never = "It never came to that.";

    /// <summary>For what depends on sockets or files: a test that needs it all has failed.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(90);

    /// <summary>However busy the machine is: soon after it the run ends the process, which then can't say what was waited for.</summary>
    static readonly TimeSpan mostPatience = TimeSpan.FromMinutes(5);

    /// <summary>After so many, who waits for something gives up; for a test that tries what may never come.</summary>
    public static int MostToWait { get; set; } = int.MaxValue;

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
        int waited = 0;
        Await(condition, meanwhile: () =>
        {
            Assert.True(waited++ < MostToWait, Never);
            Step(seconds);
        });
    }

    /// <summary>Waits for other threads until something is so. No frame runs, unless it is done meanwhile.</summary>
    public static void Await(Func<bool> condition, string otherwise = Never, Action? meanwhile = null)
    {
        if (condition()) return;
        var (begun, worked) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        do
        {
            // A busy machine may give a test a second's work in a minute, so both must be over.
            var waited = Stopwatch.GetElapsedTime(begun);
            Assert.True(waited < Patience || waited < mostPatience && Environment.CpuUsage.TotalTime - worked < Patience, otherwise);
            meanwhile?.Invoke();
            Thread.Yield();
        }
        while (!condition());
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
