using System.Reflection;
using Engine;

namespace Tests;

/// <summary>
/// The whole client without a window, on frames that the test steps. Errors in the log fail the test at its end, unless
/// the test expected them.
/// </summary>
public sealed partial class TestGame : IDisposable
{
    /// <summary>The client's word for a message that it couldn't send. Whether one is due just as a line breaks is chance.</summary>
    const string LostOnACutLine = "!socket.Connected";

    /// <summary>Where each manager keeps its one object.</summary>
    static readonly FieldInfo[] managers = [.. typeof(Game).Assembly.GetTypes().Select(InstanceField).OfType<FieldInfo>()];

    readonly List<string> errors = [];
    readonly List<string> expected = [];

    TestGame(DeviceSettings? settings, int firstState, TestWindow? window = null)
    {
        ForgetManagers();
        Chance.Dice = new(1);
        DeviceSettings.Current = (settings ?? new()) with { ShowLog = true };      // tests hear errors there
        HttpRealizeWebClient.TIME_OUT_MS = (int)Tests.Frames.Patience.TotalMilliseconds;      // a busy machine's server isn't silent
        App.Browser = static _ => throw new InvalidOperationException("Tests open no browser.");
        Log.Written += Listen;
        this.window = window;
        Runtime.Start(window is null
            ? new() { Input = Mouse, Screen = Screen }
            : new() { Input = window.Touchable ? window.Devices.Input : Mouse, Screen = window.Devices.Screen, Painter = window });
        SystemSettingManager.Instance.StayAwake();
        Game = FirstScene.Open(game => game.firstState = firstState);
    }

    /// <summary>A game in its first scene that does nothing by itself; no frame has run yet.</summary>
    public static TestGame Start(DeviceSettings? settings = null) => new(settings, firstState: -1);

    /// <summary>A game that begins as players get it, with the update.</summary>
    public static TestGame Boot(DeviceSettings? settings = null) => new(settings, GameStateManager.UpdateState);

    public Game Game { get; }

    public void Frames(int count = 1, float seconds = 1 / 60f) => Tests.Frames.Run(count, seconds);

    /// <summary>
    /// Whether waiting counts as idling. Minutes of game time go by in a second here, so it passes for playing unless a test asks.
    /// </summary>
    public bool Idles { get; set; }

    public void Until(Func<bool> condition, float seconds = 1 / 60f) => Tests.Frames.Until(() =>
    {
        if (!Idles) SystemSettingManager.Instance.StayAwake();
        return condition();
    }, seconds);

    /// <summary>Errors that contain this text are meant to happen.</summary>
    public void Expect(string error) => expected.Add(error);

    /// <summary>The unexpected errors so far, for a test that reports them itself.</summary>
    public string[] TakeErrors()
    {
        lock (errors)
        {
            string[] taken = [.. errors.Where(error => !expected.Any(error.Contains))];
            errors.RemoveAll(taken.Contains);
            return taken;
        }
    }

    public void Dispose()
    {
        KeepInStep(false);
        TakeTurns(false);
        Runtime.Stop();
        window?.Dispose();
        if (!isGuest) server?.Dispose();
        if (folderBefore is not null) App.DataFolder = folderBefore;
        Packet.G_AesKey = null;
        Engine.Clock.Machine = TimeProvider.System;
        TimeManager.setServerTime(0, "");
        MessageController.Instance.RemoveAllNotification();
        Store.File = null;      // the next test begins with no memories
        foreach (var warning in Enum.GetValues<EnumBoundTipsType>()) CombineMsgBoxUI.Skip(warning, false);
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

    /// <summary>A manager that an earlier test used without registering it has outlived that test's game.</summary>
    static void ForgetManagers()
    {
        foreach (var instance in managers) instance.SetValue(null, null);
    }

    static FieldInfo? InstanceField(Type? type) => type switch
    {
        null or { ContainsGenericParameters: true } => null,
        { Name: "Singleton`1" } => type.GetField("_instance", BindingFlags.Static | BindingFlags.NonPublic),
        _ => InstanceField(type.BaseType),
    };

    void Listen(LogLevel level, string text)
    {
        if (level != LogLevel.Error) return;
        if (hasPlayed && text.EndsWith(LostOnACutLine) && !expected.Contains(LostOnACutLine)) return;
        lock (errors) errors.Add(text);
    }
}
