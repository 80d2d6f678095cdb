/*
 * Runs Traffic with a fixed seed until 60 connections were made, then demands no errors.
 */
using Engine;

namespace Tests.ClientRoom;

public class TrafficTests
{
    /// <summary>The long form runs among the benchmarks.</summary>
    [Fact]
    public void No_message_is_lost_doubled_or_out_of_turn_however_connections_end()
    {
        Runtime.Start(new Devices());
        GameLog.LogCtrl.IsDebug = false;
        using var traffic = new Traffic(seed: 5);
        while (traffic.Connections < 60) traffic.Step(messages: 40, chanceToEnd: .2);
        GameLog.LogCtrl.IsDebug = true;
        Assert.Empty(traffic.Errors);
        // Guards against an empty success: without messages there would be no errors either.
        Assert.True(traffic.Messages > 5000);
    }
}
