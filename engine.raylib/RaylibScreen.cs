using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>The game's window.</summary>
public sealed class RaylibScreen : IScreen
{
    int width, height, frameRate;

    internal RaylibScreen(string title, int width, int height)
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        // Only there are a window's units not its pixels; elsewhere this flag would blur what is already sharp.
        var dense = OperatingSystem.IsMacOS() ? ConfigFlags.HighDpiWindow : 0;
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | dense);
        InitWindow(width, height, title);
        if (!IsWindowReady()) throw new InvalidOperationException("No window could be opened: the machine needs a screen and OpenGL 3.3.");
        SetExitKey(KeyboardKey.Null);
        SetWindowMinSize(640, 360);
        if (dense == 0 && GetWindowScaleDPI().X is > 1 and var scale) GrowTo(width * scale, height * scale);
        FrameRate = 60;
    }

    public int Width => Measure().Width;
    public int Height => Measure().Height;
    public bool CloseRequested => WindowShouldClose();

    /// <summary>Nothing of the window can be seen, so nothing need be drawn.</summary>
    public bool Hidden => IsWindowMinimized() || GetRenderWidth() < 1 || GetRenderHeight() < 1;

    public bool NeverSleeps { get => ScreenSaver.HeldOff; set => ScreenSaver.HeldOff = value; }

    public string Clipboard
    {
        get => GetClipboardText_() ?? "";
        set => SetClipboardText(value);
    }

    /// <summary>The most frames a second; 0 for as many as the machine can.</summary>
    public int FrameRate
    {
        get => frameRate;
        set => SetTargetFPS(frameRate = value);
    }

    public void SetSize(int width, int height) => SetWindowSize((int)(width / PixelsPerUnit), (int)(height / PixelsPerUnit));

    /// <summary>Pixels for each unit in which the window system counts.</summary>
    internal static float PixelsPerUnit => GetScreenWidth() > 0 ? (float)GetRenderWidth() / GetScreenWidth() : 1;

    /// <summary>A minimised window reports no size; layouts keep the last one.</summary>
    (int Width, int Height) Measure()
    {
        if (!Hidden) (width, height) = (GetRenderWidth(), GetRenderHeight());
        return (Math.Max(width, 1), Math.Max(height, 1));
    }

    static void GrowTo(float width, float height)
    {
        int monitor = GetCurrentMonitor();
        SetWindowSize((int)Math.Min(width, GetMonitorWidth(monitor) * .9f), (int)Math.Min(height, GetMonitorHeight(monitor) * .9f));
    }
}
