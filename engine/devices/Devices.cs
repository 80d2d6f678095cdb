namespace Engine;

/// <summary>What the engine stands on. Every device has a twin here that needs no hardware; tests use those.</summary>
public sealed class Devices
{
    public IScreen Screen { get; init; } = new HeadlessScreen();
    public IInputDevice Input { get; init; } = new ScriptedInput();
    public IPainter Painter { get; init; } = new RecordingPainter();
    public ISpeakers Speakers { get; init; } = new SilentSpeakers();
    public IMicrophone Microphone { get; init; } = new ScriptedMicrophone();
}

/// <summary>The window. Sizes are in pixels.</summary>
public interface IScreen
{
    int Width { get; }
    int Height { get; }
    bool CloseRequested { get; }

    /// <summary>Nothing of the window can be seen.</summary>
    bool Hidden { get; }

    string Clipboard { get; set; }
    int FrameRate { get; set; }

    /// <summary>Keeps the display from dimming and sleeping.</summary>
    bool NeverSleeps { get; set; }

    void SetSize(int width, int height);
}

/// <summary>A window that exists as numbers only.</summary>
public sealed class HeadlessScreen : IScreen
{
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public bool CloseRequested { get; set; }
    public bool Hidden { get; set; }
    public string Clipboard { get; set; } = "";
    public int FrameRate { get; set; } = 60;
    public bool NeverSleeps { get; set; }
    public void SetSize(int width, int height) => (Width, Height) = (width, height);
}

/// <summary>Draws the frame: what the cameras see, then the interface.</summary>
public interface IPainter
{
    void Draw(Canvas canvas);
}

/// <summary>Keeps the last frame's quads instead of drawing them.</summary>
public sealed class RecordingPainter : IPainter
{
    public int Frames { get; private set; }
    public Canvas? Last { get; private set; }
    public void Draw(Canvas canvas) => (Frames, Last) = (Frames + 1, canvas);
}
