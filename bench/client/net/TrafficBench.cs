/*
 * Steps simulated client traffic 60 times a second for the given time, while a local function
 * prints running totals and the managed memory left after a collection.
 */
using System.Diagnostics;
using Tests.ClientRoom;

namespace Bench;

/// <summary>5,000 messages a second for a while; 600 seconds are the full measure.</summary>
static class TrafficBench
{
    public static void Run(int seconds)
    {
        GameLog.LogCtrl.IsDebug = false;
        Engine.Log.Least = Engine.LogLevel.Error;
        using var traffic = new Traffic(Environment.TickCount);
        long begin = Stopwatch.GetTimestamp();
        for (long frame = 0; Stopwatch.GetElapsedTime(begin).TotalSeconds is var now && now < seconds; frame++)
        {
            traffic.Step(messages: 42, chanceToEnd: .01);       // both ways, 60 times a second
            // The first report comes at frame 600, after about ten seconds, then one every 3,600
            // frames, about a minute apart.
            if (frame % 3600 == 600) Report(now);
            // Sleeps only when ahead of the schedule, so a slow step is followed by steps without
            // a pause until the rate is met again.
            if (frame / 60.0 - Stopwatch.GetElapsedTime(begin).TotalSeconds is > 0 and var early) Thread.Sleep(TimeSpan.FromSeconds(early));
        }
        Report(seconds);
        foreach (string error in traffic.Errors.Take(20)) Console.WriteLine(error);

        void Report(double now) => Console.WriteLine(
            $"{now,5:0} s  {traffic.Messages,9} messages  {traffic.Connections,5} connections  "
            + $"{traffic.Errors.Count} errors  {GC.GetTotalMemory(true) >> 20} MB");
    }
}
