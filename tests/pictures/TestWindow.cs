using Engine;
using Engine.Hardware;
using SkiaSharp;

namespace Tests;

/// <summary>A real window for one test. Open it inside the test: drawing belongs to the thread that opened it.</summary>
public sealed class TestWindow : IDisposable, IPainter
{
    /// <param name="touchable">Whether it feels the machine's mouse and keys; a picture shouldn't change with where the mouse is.</param>
    public TestWindow(int width = 1280, int height = 720, bool touchable = false)
    {
        Devices = RealDevices.Open("test", width, height);
        Devices.Screen.FrameRate = 0;
        Touchable = touchable;
        Chance.Dice = new(1);       // for the same picture each time
        Runtime.Start(touchable ? Devices : new() { Screen = Devices.Screen, Painter = Devices.Painter, Speakers = Devices.Speakers });
    }

    public Devices Devices { get; }
    public bool Touchable { get; }
    public WindowPainter Painter => (WindowPainter)Devices.Painter;

    /// <summary>Frames aren't drawn meanwhile; without a graphics card that is most of their time.</summary>
    public bool Blind { get; set; }

    public void Draw(Canvas canvas)
    {
        if (!Blind) Painter.Draw(canvas);
    }

    /// <summary>The last frame as a picture.</summary>
    public SKBitmap Picture() => Pictures.Of(Painter.Capture());

    public void Dispose()
    {
        Runtime.Stop();
        RealDevices.Close();
    }
}
