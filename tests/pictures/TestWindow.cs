using Engine;
using Engine.Raylib;
using SkiaSharp;

namespace Tests;

/// <summary>A real window for one test. Open it inside the test: drawing belongs to the thread that opened it.</summary>
public sealed class TestWindow : IDisposable
{
    public TestWindow(int width = 1280, int height = 720)
    {
        Devices = RaylibDevices.Open("test", width, height);
        Devices.Screen.FrameRate = 0;
        Runtime.Start(Devices);
    }

    public Devices Devices { get; }
    public RaylibPainter Painter => (RaylibPainter)Devices.Painter;

    /// <summary>The last frame as a picture.</summary>
    public SKBitmap Picture()
    {
        var shot = Painter.Capture();
        var bitmap = new SKBitmap(new SKImageInfo(shot.Width, shot.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        shot.Pixels!.CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }

    public void Dispose()
    {
        Runtime.Stop();
        RaylibDevices.Close();
    }
}
