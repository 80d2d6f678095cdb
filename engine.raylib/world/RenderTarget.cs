using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>A picture in the graphics card's memory that can be drawn into.</summary>
sealed unsafe class RenderTarget
{
    const uint ReadSide = 0x8CA8, DrawSide = 0x8CA9;    // numbers of the graphics interface
    const int DepthBits = 0x100;

    readonly uint frame;

    public RenderTarget(int width, int height, bool colour = true, bool readDepth = false)
    {
        (Width, Height) = (width, height);
        frame = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(frame);
        if (colour)
        {
            Colour = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
            GpuTextures.Smooth(Colour);
            Rlgl.FramebufferAttach(frame, Colour, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }
        Depth = Rlgl.LoadTextureDepth(width, height, !readDepth);
        Rlgl.FramebufferAttach(frame, Depth, FramebufferAttachType.Depth,
            readDepth ? FramebufferAttachTextureType.Texture2D : FramebufferAttachTextureType.Renderbuffer, 0);
        if (!Rlgl.FramebufferComplete(frame))
            throw new InvalidOperationException($"The graphics card refuses to draw into a picture of {width} x {height}.");
        Rlgl.DisableFramebuffer();
    }

    public int Width { get; }
    public int Height { get; }
    public uint Colour { get; }
    public uint Depth { get; }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Begins a picture, or else the window, which has the given size.</summary>
    public static void Open(RenderTarget? picture, int width, int height)
    {
        if (picture is null) Rlgl.DisableFramebuffer();
        else Rlgl.EnableFramebuffer(picture.frame);
        Rlgl.Viewport(0, 0, width, height);
    }

    public void CopyDepthTo(RenderTarget other)
    {
        Rlgl.BindFramebuffer(ReadSide, frame);
        Rlgl.BindFramebuffer(DrawSide, other.frame);
        rlBlitFramebuffer(0, 0, Width, Height, 0, 0, other.Width, other.Height, DepthBits);
    }

    /// <summary>The colours may live on in a texture that shows them.</summary>
    public void Free(bool keepColour = false)
    {
        if (Colour != 0 && !keepColour) Rlgl.UnloadTexture(Colour);
        Rlgl.UnloadFramebuffer(frame);      // takes the depth with it
    }

    // the binding's own version lacks the arguments
    [DllImport("raylib")]
    static extern void rlBlitFramebuffer(int x, int y, int width, int height, int toX, int toY, int toWidth, int toHeight, int bits);
}
