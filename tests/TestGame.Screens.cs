using Engine;
using Engine.UI;
using SkiaSharp;

namespace Tests;

/// <summary>Screens, and the hand that uses them.</summary>
public sealed partial class TestGame
{
    static readonly Lazy<string> contentFolder = new(static () =>
    {
        var folder = new TempFolder();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => folder.Dispose();
        return folder.Path;
    });

    /// <summary>The game speaks Chinese, whatever this machine speaks.</summary>
    public static DeviceSettings InChinese => new() { Languages = "ChineseSimplified" };

    readonly TestWindow? window;
    string? folderBefore;

    public ScriptedInput Mouse { get; } = new();

    public HeadlessScreen Screen { get; } = new();

    /// <summary>A game with its content: any screen can open.</summary>
    public static TestGame WithContent(DeviceSettings? settings = null) => WithContent(settings, null);

    /// <summary>The same in a window, for tests that look at it.</summary>
    public static TestGame InWindow(int width = 1280, int height = 720) => WithContent(InChinese, new TestWindow(width, height));

    /// <summary>The last frame.</summary>
    public SKBitmap Picture() => window!.Picture();

    static TestGame WithContent(DeviceSettings? settings, TestWindow? window)
    {
        string before = App.DataFolder;
        App.DataFolder = contentFolder.Value;       // laid down once for all tests
        var game = new TestGame(settings, firstState: -1, window);
        game.folderBefore = before;
        game.CheckPackages();
        LoadContent();
        ModuleManager.RegisterAllModule();
        return game;
    }

    /// <summary>What the update does when it finds nothing new.</summary>
    public void CheckPackages()
    {
        ResourcesManager.Instance.StartCheck();
        Until(() => ResourcesManager.Instance.CurrentStatus == EnumUpdateStatus.LOAD_SERVER_SWITCH);
    }

    /// <summary>What the loading screen does once the packages are there: the tables, the interface's art, the managers.</summary>
    public static void LoadContent()
    {
        foreach (var table in
            Package.Open(Path.Combine(AppConst.GetDataPath(), ResourceAssetbundleDefine.PKG_CONFIG))!.LoadAll<TextAsset>())
            PrototypeManager.Instance.LoadText(table.Name, table.Text);
        AssetBundleManager.Instance.LoadAtlas();
        SingletonManager.InitAll();
    }

    /// <summary>Puts rows in the place of a table.</summary>
    public static void PutRows<T>(string rows) where T : BasePrototype => PrototypeManager.Instance.LoadText(typeof(T).Name,
        $"""<?xml version="1.0" encoding="utf-8"?><rows type="{typeof(T).Name}">{rows}</rows>""");

    /// <summary>Opens a screen and waits until it is ready.</summary>
    public T Open<T>(EnumUIType type, params object?[] parameters) where T : BaseUI
    {
        UIControlCenter.UIManager.OpenUI(type, parameters);
        var screen = UIControlCenter.UIManager.GetUI<T>(type) ?? throw new InvalidOperationException($"{type} doesn't open.");
        Until(() => screen.State == EnumObjectState.Ready);
        return screen;
    }

    /// <summary>
    /// Clicks the middle of what a screen has at a path, or anywhere by that name. It fails when something else is in front.
    /// </summary>
    public void Click(Component screen, string path) => Click(screen.Part(path));

    public void Click(Node node)
    {
        var widget = node.Get<Widget>();
        Mouse.Next.Pointer = UIRoot.Current!.ToPixels(node.ToWorld(widget is null ? default : new((widget.Min + widget.Max) / 2, 0)));
        Frames();
        // Until a web service has answered, the waiting sign takes every click.
        Until(() => Pointers.NodeAt(Mouse.Next.Pointer)?.GetAbove<TheConnectUI>() is null);
        Until(() => !Intent.IsUnseen(node));
        var hit = Pointers.NodeAt(Mouse.Next.Pointer);
        Assert.True(ReferenceEquals(hit, node), $"A click on {node.Path} hits {hit?.Path ?? "the world"}.");
        PressAndRelease();
    }

    /// <summary>Clicks twice at one place, as impatient players do.</summary>
    public void DoubleClick(Component screen, string path, double apart = .1)
    {
        Click(screen, path);
        Pass(apart);
        PressAndRelease();
        Pass(.3);
    }

    /// <summary>Clicks whatever is at a point of the interface.</summary>
    public void ClickAt(System.Numerics.Vector3 point)
    {
        Mouse.Next.Pointer = UIRoot.Current!.ToPixels(point);
        Frames();
        PressAndRelease();
    }

    /// <summary>Clicks into a field, rubs out what it has, and types.</summary>
    public void TypeInto(Node field, string text)
    {
        Click(field);
        for (int left = field.Get<TextInput>()!.Value.Length; left > 0; left--) Hold(1, Key.Backspace);
        Mouse.Next.Typed = text;
        Frames();
    }

    void PressAndRelease()
    {
        Mouse.Next.Primary = true;
        Frames();
        Mouse.Next.Primary = false;
        Frames();
    }
}
