namespace Engine.Raylib;

/// <summary>The window and what belongs to it. A process has one at a time.</summary>
public static class RaylibDevices
{
    static GameWindow? window;

    /// <param name="width">In the window system's units, like the height.</param>
    /// <param name="fits">The size may change to suit the screen.</param>
    /// <exception cref="NoWindowException"/>
    public static Devices Open(string title, int width, int height, bool fits = false)
    {
        Noise.Prepare();
        window = new(title, width, height);
        if (fits) window.Fit();
        return new()
        {
            Screen = window, Input = new WindowInput(window), Painter = new RaylibPainter(window), Speakers = new RaylibSpeakers(),
            Microphone = OperatingSystem.IsWindows() ? new WindowsMicrophone() : new AlsaMicrophone(),
        };
    }

    /// <summary>Closes the window; its textures end with it.</summary>
    public static void Close()
    {
        RaylibSpeakers.Close();
        window?.Close();
        window = null;
    }
}
