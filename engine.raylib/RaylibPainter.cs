using Raylib_cs;

namespace Engine.Raylib;

/// <summary>Draws a frame into the window: the world, then the interface.</summary>
public sealed unsafe class RaylibPainter : IPainter
{
    readonly GameWindow window;
    readonly QuadPainter quads;
    readonly WorldPainter world;

    internal RaylibPainter(GameWindow window)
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
        byte* pixels = Rlgl.ReadScreenPixels(width, height);        // the top row comes first
        var copy = new ReadOnlySpan<byte>(pixels, width * height * 4).ToArray();
        Raylib_cs.Raylib.MemFree(pixels);
        return new(width, height, copy);
    }

    void Paint(Canvas canvas)
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, window.Width, window.Height);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        world.Draw(window.Width, window.Height);
        quads.Draw(canvas, window.Width, window.Height, world.Models);
    }
}
