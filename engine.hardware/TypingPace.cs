using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Hardware;

/// <summary>
/// The window and X11's input methods write to each other in about twenty envelopes, and use them again whether they have been read or
/// not. A slow frame has more keys at once: without a rest between them some get lost, or the window waits for ever for an answer.
/// </summary>
static unsafe class TypingPace
{
    const int press = 2, release = 3, focus = 9, atOnce = 6;
    const ulong rest = 10_000_000, pause = 50_000_000;        // nanoseconds

    static int keys;        // that the window has heard of by now
    static ulong last;

    /// <summary>
    /// No key is on its way to the input method or back, nor has the window just got the keyboard. Asked for more meanwhile, the method
    /// turns the keys' order round, or puts its box beside a window that was put away.
    /// </summary>
    public static bool IsAtRest => keys == 0 && SDL_GetTicksNS() - last > pause;

    public static void Keep(SDL_Window* window)
    {
        if (SDL_GetCurrentVideoDriver() == "x11") SDL_SetX11EventHook(&Hear, (nint)window);
    }

    /// <summary>The window is about to hear what has happened since the last time.</summary>
    public static void Begin() => keys = 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Hear(nint window, nint what)
    {
        int type = *(int*)what;
        if (type is not (press or release or focus) || !SDL_TextInputActive((SDL_Window*)window)) return true;
        if (type != focus && ++keys > atOnce) SDL_DelayNS(rest);
        last = SDL_GetTicksNS();
        return true;
    }
}
