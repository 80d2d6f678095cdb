namespace Engine.Hardware;

/// <summary>The machine can't show the game; the message tells the player why, in one sentence.</summary>
public sealed class NoWindowException(string reason)
    : Exception($"The game needs a screen and OpenGL 3.3, and can't open its window here: {reason}.");
