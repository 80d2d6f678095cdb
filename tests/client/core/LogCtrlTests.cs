/*
 * Captures what LogCtrl writes to the engine's log and checks the level and wording of each line.
 */
using Engine;
using GameLog;

namespace Tests.ClientRoom;

public class LogCtrlTests : IDisposable
{
    readonly List<string> lines = [];
    int thread;         // others may still have something to say

    public LogCtrlTests()
    {
        LogCtrl.IsDebug = true;
        Log.Written += Listen;
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        LogCtrl.IsDebug = true;
    }

    void Listen(LogLevel level, string line)
    {
        // Drops the line's first word, which a space must follow, and puts the level in its place,
        // giving for example Warning [Warn] x 5.
        if (Environment.CurrentManagedThreadId == thread) lines.Add($"{level}{line[line.IndexOf(' ')..]}");
    }

    [Fact]
    public void Lines_fill_in_what_fits_and_stay_silent_when_switched_off()
    {
        thread = Environment.CurrentManagedThreadId;
        LogCtrl.Warn("x {0}", 5);
        LogCtrl.Debug("raw {0}");
        // The pattern is malformed, so it comes out unchanged instead of raising a
        // FormatException.
        LogCtrl.Error("{1} {", 5);
        LogCtrl.Assert(true, "fine");
        LogCtrl.Assert(false, "not fine");
        LogCtrl.IsDebug = false;
        LogCtrl.Error("unheard");
        Assert.Equal(["Warning [Warn] x 5", "Debug [Debug] raw {0}", "Error [Error] {1} {", "Error [Assert] not fine"], lines);
    }
}
