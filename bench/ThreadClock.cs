using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>The time that this thread has worked, so that a busy machine doesn't count. Outside Linux it is the wall's.</summary>
static class ThreadClock
{
    const int threadTime = 3;

    public static double Milliseconds => OperatingSystem.IsLinux() && clock_gettime(threadTime, out var time) == 0
        ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
        : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out Moment time);

    readonly record struct Moment(long Seconds, long Nanoseconds);
}
