using System.Diagnostics;
using Engine;

namespace Tests.Runner;

public class RunnerTests
{
    /// <summary>With the console captured this never ends: the writers go on while the library reports the test's end.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void Threads_may_write_to_the_log_of_a_test_while_it_ends(int threads)
    {
        for (int i = 0; i < threads; i++)
            new Thread(() =>
            {
                for (int line = 0; line < 100; line++) Log.Debug("still here");
            }).Start();
        Log.Debug("the test's own line");
        Assert.Contains("the test's own line", TestContext.Current.TestOutputHelper!.Output);
    }

    [Fact]
    public void A_process_that_hangs_is_ended()
    {
        var command = TestRun.Command([], ["-automated", "sync", "-class", typeof(RunnerTests).FullName!]);
        command.RedirectStandardInput = true;       // it waits for an answer that never comes
        using var process = Process.Start(command)!;
        using var watchdog = new Watchdog(process, TimeSpan.FromMilliseconds(200));
        process.StandardOutput.ReadToEnd();
        Assert.True(watchdog.HasStruck);
    }
}
