/*
 * Wraps a framebuffer with an optional colour texture and a depth attachment, which is a texture
 * where shaders are to read it and a renderbuffer otherwise. The constructor binds the new frame
 * before making the attachments, because the helpers attach to whatever is bound, and goes back to
 * the window at the end. Users call Begin or Open before they draw, and Free when they are done.
 */
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>A picture in the graphics card's memory that can be drawn into.</summary>
sealed unsafe class RenderTarget
{
    readonly uint frame;
    /// <summary>
    /// Tells Free what Depth names: textures and renderbuffers are numbered separately, so the
    /// wrong delete call would miss it or hit something else.
    /// </summary>
    readonly bool readsDepth;

    public RenderTarget(int width, int height, bool colour = true, bool readDepth = false)
    {
        (Width, Height) = (width, height);
        readsDepth = readDepth;
        frame = Gl.GenFramebuffer();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        if (colour)
        {
            Colour = Gpu.NewTexture(null, width, height);
            Attach(FramebufferAttachment.ColorAttachment0, Colour);
        }
        Depth = readDepth ? NewDepthTexture(width, height) : NewDepthBuffer(width, height);
        if (Gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"The graphics card refuses to draw into a picture of {width} x {height}.");
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    public int Width { get; }
    public int Height { get; }
    /// <summary>
    /// Stays 0 in a target without colours, which is how Free knows that there is no texture to
    /// delete.
    /// </summary>
    public uint Colour { get; }
    public uint Depth { get; }

    /// <summary>
    /// The viewport isn't part of a framebuffer's state, so it has to be set along with each
    /// binding.
    /// </summary>
    public void Begin()
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        Gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Begins a picture, or else the window, which has the given size.</summary>
    public static void Open(RenderTarget? picture, int width, int height)
    {
        if (picture is null) Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        else Gl.BindFramebuffer(FramebufferTarget.Framebuffer, picture.frame);
        Gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    /// <summary>
    /// Depth can only be copied with the nearest filter; OpenGL refuses any other. Afterwards this
    /// frame is bound for reading and the other for drawing, so call Begin or Open before going on.
    /// </summary>
    public void CopyDepthTo(RenderTarget other)
    {
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, other.frame);
        Gl.BlitFramebuffer(
            0, 0, Width, Height, 0, 0, other.Width, other.Height, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>The colours may live on in a texture that shows them.</summary>
    public void Free(bool keepColour = false)
    {
        if (Colour != 0 && !keepColour) Gl.DeleteTexture(Colour);
        if (readsDepth) Gl.DeleteTexture(Depth);
        else Gl.DeleteRenderbuffer(Depth);
        Gl.DeleteFramebuffer(frame);
    }

    static uint NewDepthTexture(int width, int height)
    {
        uint depth = Gl.GenTexture();
        Gl.BindTexture(TextureTarget.Texture2D, depth);
        // The null pointer only reserves memory; the depths are undefined until the first clear or
        // copy.
        Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent, (uint)width, (uint)height, 0,
            PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        Gpu.Sample(TextureMinFilter.Nearest, TextureMagFilter.Nearest, TextureWrapMode.ClampToEdge);
        Attach(FramebufferAttachment.DepthAttachment, depth);
        return depth;
    }

    static uint NewDepthBuffer(int width, int height)
    {
        uint depth = Gl.GenRenderbuffer();
        Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        Gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent, (uint)width, (uint)height);
        Gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, depth);
        return depth;
    }

    /// <summary>
    /// Needs the new frame to be bound already, as the call names only the binding point and not
    /// the frame.
    /// </summary>
    static void Attach(FramebufferAttachment use, uint texture) =>
        Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, use, TextureTarget.Texture2D, texture, 0);
}
