using Engine;

namespace Tests;

/// <summary>
/// The whole client without a window, on frames that the test steps. Errors in the log fail the test at its end, unless
/// the test expected them.
/// </summary>
public sealed partial class TestGame : IDisposable
{
    readonly List<string> errors = [];
    readonly List<string> expected = [];

    TestGame(DeviceSettings? settings)
    {
        DeviceSettings.Current = settings ?? new();
        Log.Written += Listen;
        Runtime.Start(new Devices());
        Game = FirstScene.Open();
    }

    /// <summary>A game in its first scene; no frame has run yet.</summary>
    public static TestGame Start(DeviceSettings? settings = null) => new(settings);

    public Game Game { get; }

    public void Frames(int count = 1, float seconds = 1 / 60f) => Tests.Frames.Run(count, seconds);

    public void Until(Func<bool> condition, float seconds = 1 / 60f) => Tests.Frames.Until(condition, seconds);

    /// <summary>Errors that contain this text are meant to happen.</summary>
    public void Expect(string error) => expected.Add(error);

    public void Dispose()
    {
        Runtime.Stop();
        server?.Dispose();
        Store.File = null;      // the next test begins with no memories
        PrototypeManager.Instance.ClearAllData();
        Log.Written -= Listen;
        string[] unexpected, missing;
        lock (errors)
        {
            unexpected = [.. errors.Where(e => !expected.Any(e.Contains))];
            missing = [.. expected.Where(e => !errors.Any(error => error.Contains(e)))];
        }
        Assert.True(unexpected.Length == 0, string.Join('\n', unexpected));
        Assert.True(missing.Length == 0, "Expected errors that never came: " + string.Join(", ", missing));
    }

    void Listen(LogLevel level, string text)
    {
        if (level != LogLevel.Error) return;
        lock (errors) errors.Add(text);
    }
}
