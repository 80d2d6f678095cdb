namespace Engine.Hardware;

/// <summary>The window and what belongs to it. A process has one at a time.</summary>
public static class RealDevices
{
    static GameWindow? window;
    static WindowSpeakers? speakers;

    /// <param name="width">In the window system's units, like the height.</param>
    /// <param name="fits">The size may change to suit the screen.</param>
    /// <param name="icon">An .ico file.</param>
    /// <exception cref="NoWindowException"/>
    public static Devices Open(string title, int width, int height, bool fits = false, Stream? icon = null)
    {
        Noise.Prepare();
        window = new(title, width, height);
        if (icon is not null) window.Wear(icon);
        if (fits) window.Fit();
        speakers = new();
        return new()
        {
            Screen = window, Input = new WindowInput(window), Painter = new WindowPainter(window),
            Speakers = speakers, Microphone = new Microphone(),
        };
    }

    /// <summary>Closes the window; its textures end with it.</summary>
    public static void Close()
    {
        speakers?.Close();
        window?.Close();
        (window, speakers) = (null, null);
    }
}
