using Engine;

namespace Tests.Runner;

/// <summary>Gives each test the game's log as its output.</summary>
/// <remarks>
/// Not by capturing the console: a thread that writes there holds the console and waits for the library's reporter, while
/// the reporter waits for the console to print a result, and neither ever goes on.
/// </remarks>
static class TestLog
{
    public static void Begin() => Log.Print = static (_, text) =>
    {
        try { TestContext.Current.TestOutputHelper?.WriteLine(text); }
        catch (InvalidOperationException) { }       // a thread has outlived its test
    };
}
