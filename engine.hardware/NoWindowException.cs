using SDL;
using static SDL.SDL3;

namespace Engine.Hardware;

/// <summary>
/// The machine can't show the game. The message tells the player why, whichever language is his: no screen has asked him yet.
/// </summary>
public sealed class NoWindowException(string reason) : Exception(
    $"""
    游戏需要屏幕和 OpenGL 3.3，在这里打不开窗口：{reason}。
    The game needs a screen and OpenGL 3.3, and can't open its window here: {reason}.
    """)
{
    /// <summary>In a box of the system's own, for who sees no terminal.</summary>
    public unsafe void ShowBox(string title) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, Message, null);
}
