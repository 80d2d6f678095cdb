using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Draws a frame into the window: the world, then the interface.</summary>
public sealed unsafe class RaylibPainter : IPainter
{
    readonly RaylibScreen screen;
    readonly QuadPainter quads;
    readonly WorldPainter world;

    internal RaylibPainter(RaylibScreen screen)
    {
        this.screen = screen;
        quads = new(Textures);
        world = new(Textures);
    }

    public GpuTextures Textures { get; } = new();

    /// <summary>Draw calls and triangles of the world in the last frame.</summary>
    public (int Draws, int Triangles) WorldEffort => world.Effort;

    public int TextureChanges => quads.TextureChanges;

    public void Draw(Canvas canvas)
    {
        BeginDrawing();
        if (!screen.Hidden) Paint(canvas);
        Textures.Sweep();
        EndDrawing();       // also waits for the frame rate and reads the window's events
    }

    /// <summary>Draws the last frame once more, and keeps it as a picture instead of showing it.</summary>
    public Texture Capture()
    {
        Paint(Runtime.Canvas);
        var (width, height) = (screen.Width, screen.Height);
        byte* pixels = Rlgl.ReadScreenPixels(width, height);        // the top row comes first
        var copy = new ReadOnlySpan<byte>(pixels, width * height * 4).ToArray();
        MemFree(pixels);
        return new(width, height, copy);
    }

    void Paint(Canvas canvas)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, screen.Width, screen.Height);
        ClearBackground(Color.Black);
        world.Draw(screen.Width, screen.Height);
        quads.Draw(canvas, screen.Width, screen.Height, world.Models);
    }
}
