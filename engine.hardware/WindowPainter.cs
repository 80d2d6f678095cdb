using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>Draws a frame into the window: the world, then the interface.</summary>
public sealed unsafe class WindowPainter : IPainter
{
    readonly GameWindow window;
    readonly QuadPainter quads;
    readonly WorldPainter world;

    internal WindowPainter(GameWindow window)
    {
        this.window = window;
        quads = new(Textures);
        world = new(Textures);
    }

    public GpuTextures Textures { get; } = new();

    /// <summary>Draw calls and triangles of the world in the last frame.</summary>
    public (int Draws, int Triangles) WorldEffort => world.Effort;

    public int TextureChanges => quads.TextureChanges;

    public void Draw(Canvas canvas)
    {
        if (!window.Hidden) Paint(canvas);
        Textures.Sweep();
        window.Show();
    }

    /// <summary>Draws the last frame once more, and keeps it as a picture instead of showing it.</summary>
    public Texture Capture()
    {
        Paint(Runtime.Canvas);
        var (width, height) = (window.Width, window.Height);
        var (pixels, lowestFirst) = (new byte[width * height * 4], new byte[width * height * 4]);
        fixed (byte* first = lowestFirst) Gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        for (int row = 0, stride = width * 4; row < height; row++)
            lowestFirst.AsSpan((height - 1 - row) * stride, stride).CopyTo(pixels.AsSpan(row * stride));
        for (int alpha = 3; alpha < pixels.Length; alpha += 4) pixels[alpha] = 255;
        return new(width, height, pixels);
    }

    void Paint(Canvas canvas)
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gl.Viewport(0, 0, (uint)window.Width, (uint)window.Height);
        Gl.ClearColor(0, 0, 0, 1);
        Gpu.Clear();
        world.Draw(window.Width, window.Height);
        quads.Draw(canvas, window.Width, window.Height, world.Models);
    }
}
