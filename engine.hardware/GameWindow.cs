using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Hardware;

/// <summary>The game's window, with a context of the graphics card.</summary>
public sealed unsafe class GameWindow : IScreen
{
    const SDL_WindowFlags unseen =
        SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    ulong due;          // nanoseconds of the library's clock
    (Caret At, int WindowX, int WindowY, bool HasKeyboard) writing;
    bool leaving;

    internal GameWindow(string title, int width, int height)
    {
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);                // the program ends well by itself
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);                // fingers are told apart from the mouse
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);        // or some desktops lose their shadows while one plays
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);                // the other one needs that folder, and complains
        OutliveDisplayErrors();
        SDL_SetAppMetadata(title, App.Version, "lamplit-road");
        Need(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        window = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        Need(window != null);
        context = SDL_GL_CreateContext(window);
        Need(context != null);
        SDL_SetWindowMinimumSize(window, 640, 360);
        TypingPace.Keep(window);
        SDL_GL_SetSwapInterval(1);
        Look();
        Gpu.Open();
    }

    public int Width { get; private set; }
    public int Height { get; private set; }
    public bool CloseRequested => SDL_HasEvent(SDL_EventType.SDL_EVENT_QUIT);
    public bool Hidden => (SDL_GetWindowFlags(window) & unseen) != 0;
    public int FrameRate { get; set; } = 60;

    /// <summary>What the player types goes to this window.</summary>
    internal bool HasKeyboard => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0;

    public bool NeverSleeps
    {
        get => !SDL_ScreenSaverEnabled();
        set => _ = value ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public void SetSize(int width, int height) => SDL_SetWindowSize(window, (int)(width / PixelsPerUnit), (int)(height / PixelsPerUnit));

    /// <summary>Windows shows its program's own, which is sharp in every size.</summary>
    internal void Wear(Stream icon)
    {
        const int size = 128;
        if (OperatingSystem.IsWindows()) return;
        using var picture = SKBitmap.Decode(icon, new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var surface = SDL_CreateSurfaceFrom(size, size, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Grows as the system's letters do, and stays within the screen, together with its frame.</summary>
    internal void Fit()
    {
        SDL_SyncWindow(window);         // only then it has its frame
        SDL_Rect room;
        int width, height, top, left, bottom, right;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room)) return;
        if (!SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right)) top = left = bottom = right = 0;
        SDL_GetWindowSize(window, &width, &height);
        float growth = SDL_GetWindowDisplayScale(window) / PixelsPerUnit;
        int wide = Math.Min((int)(width * growth), room.w - left - right), high = Math.Min((int)(height * growth), room.h - top - bottom);
        if ((wide, high) == (width, height)) return;
        SDL_SetWindowSize(window, wide, high);
        SDL_SetWindowPosition(window, room.x + (room.w - wide + left - right) / 2, room.y + (room.h - high + top - bottom) / 2);
        SDL_SyncWindow(window);
        Look();
    }

    /// <summary>Pixels for each unit in which the window system counts.</summary>
    float PixelsPerUnit => SDL_GetWindowPixelDensity(window);

    /// <summary>The pixel, from the lower left corner, at a place that the window system counts from the upper left.</summary>
    internal Vector2 ToPixels(float x, float y) => new(x * PixelsPerUnit, Height - y * PixelsPerUnit);

    /// <summary>Shows what has been drawn, waits until the next frame is due, and hears what has happened to the window.</summary>
    internal void Show()
    {
        if (!Hidden) SDL_GL_SwapWindow(window);
        if (FrameRate > 0)
        {
            const ulong second = 1_000_000_000;
            ulong now = SDL_GetTicksNS();
            due = Math.Max(due + second / (ulong)FrameRate, now);
            SDL_DelayNS(due - now);
        }
        Look();
    }

    /// <summary>
    /// Lets keys go to the system's input method, whose box then stands at the caret; or, without a caret, only to the game.
    /// </summary>
    internal void Write(Caret? at)
    {
        if (at is not { } caret)
        {
            if (leaving || !SDL_TextInputActive(window)) return;
            SDL_StopTextInput(window);
            leaving = SDL_GetCurrentVideoDriver() == "x11";
            if (leaving) SDL_StartTextInput(window);        // for a moment: unheard, what is left of a word would spoil the next one
            return;
        }
        leaving = false;
        int x, y;
        SDL_GetWindowPosition(window, &x, &y);
        // The box follows neither a moved window nor the way back from another one.
        if (writing != (caret, x, y, HasKeyboard) && TypingPace.IsAtRest)
        {
            writing = (caret, x, y, HasKeyboard);
            float units = 1 / PixelsPerUnit;
            var place = new SDL_Rect
            {
                x = (int)(caret.Foot.X * units), y = (int)((Height - caret.Foot.Y - caret.Height) * units),
                w = 1, h = (int)(caret.Height * units),
            };
            SDL_SetTextInputArea(window, &place, 1);        // the same place again would go unheard
            SDL_SetTextInputArea(window, &place, 0);
        }
        if (!SDL_TextInputActive(window)) SDL_StartTextInput(window);
    }

    internal void Close()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    void Look()
    {
        TypingPace.Begin();
        SDL_PumpEvents();
        if (leaving && TypingPace.IsAtRest)
        {
            SDL_StopTextInput(window);
            leaving = false;
        }
        SDL_FlushEvents((uint)SDL_EventType.SDL_EVENT_QUIT + 1, WindowInput.FirstEvent - 1);        // what nobody reads would fill the queue
        SDL_FlushEvents(WindowInput.LastEvent + 1, (uint)SDL_EventType.SDL_EVENT_LAST);
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (Width, Height) = (Math.Max(width, 1), Math.Max(height, 1));
    }

    /// <summary>Left alone, an error of the display ends the program on the spot, unsaved and with lines for developers.</summary>
    static void OutliveDisplayErrors()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libX11.so.6", out nint display)) return;
        var listen = (delegate* unmanaged<delegate* unmanaged<nint, nint, int>, nint>)NativeLibrary.GetExport(display, "XSetErrorHandler");
        listen(&Ignore);
    }

    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;

    static void Need(bool done)
    {
        if (!done) throw new NoWindowException(SDL_GetError() ?? "");
    }
}
