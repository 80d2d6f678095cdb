namespace Engine.Raylib;

/// <summary>The window and what belongs to it. A process has one at a time.</summary>
public static class RaylibDevices
{
    /// <summary>Opens the window; the size is in the window system's units.</summary>
    public static Devices Open(string title, int width, int height)
    {
        Noise.Prepare();
        var screen = new RaylibScreen(title, width, height);
        return new()
        {
            Screen = screen, Input = new RaylibInput(screen), Painter = new RaylibPainter(screen), Speakers = new RaylibSpeakers(),
            Microphone = OperatingSystem.IsWindows() ? new WindowsMicrophone() : new AlsaMicrophone(),
        };
    }

    /// <summary>Closes the window; its textures end with it.</summary>
    public static void Close()
    {
        RaylibSpeakers.Close();
        Raylib_cs.Raylib.CloseWindow();
    }
}
