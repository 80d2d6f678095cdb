using SDL;
using Silk.NET.OpenGL;

namespace Engine.Hardware;

/// <summary>The graphics card, spoken to in OpenGL 3.3.</summary>
static unsafe class Gpu
{
    /// <summary>All its functions, for the window that is open.</summary>
    public static GL Gl { get; private set; } = null!;

    public static void Open()
    {
        Gl = GL.GetApi(static name => SDL3.SDL_GL_GetProcAddress(name));
        Gl.DepthFunc(DepthFunction.Lequal);
    }

    public static uint NewBuffer<T>(BufferTargetARB use, ReadOnlySpan<T> data) where T : unmanaged
    {
        uint buffer = Gl.GenBuffer();
        Gl.BindBuffer(use, buffer);
        Gl.BufferData(use, data, BufferUsageARB.StaticDraw);
        return buffer;
    }

    /// <summary>Makes room for corners that change from frame to frame.</summary>
    public static uint NewRoom(int bytes)
    {
        uint buffer = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)bytes, null, BufferUsageARB.DynamicDraw);
        return buffer;
    }

    public static void Fill<T>(uint room, ReadOnlySpan<T> data) where T : unmanaged
    {
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, room);
        Gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, data);
    }

    /// <summary>Tells where in the bound buffer the shaders find a part of their corners.</summary>
    public static void Attribute(uint number, int parts, VertexAttribPointerType type, bool normalised, int stride, int offset)
    {
        Gl.VertexAttribPointer(number, parts, type, normalised, (uint)stride, (void*)offset);
        Gl.EnableVertexAttribArray(number);
    }

    public static void DrawTriangles(int firstIndex, int count) =>
        Gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedShort, (void*)(firstIndex * sizeof(ushort)));

    /// <summary>A picture that blends between its pixels, and isn't repeated beyond its edges.</summary>
    public static uint NewTexture(void* pixels, int width, int height)
    {
        uint texture = Gl.GenTexture();
        Gl.BindTexture(TextureTarget.Texture2D, texture);
        Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        Sample(TextureMinFilter.Linear, TextureMagFilter.Linear, TextureWrapMode.ClampToEdge);
        return texture;
    }

    /// <summary>How the bound texture is read between its pixels, seen from afar and from close by, and beyond its edges.</summary>
    public static void Sample(TextureMinFilter far, TextureMagFilter close, TextureWrapMode beyond)
    {
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)far);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)close);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)beyond);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)beyond);
    }

    /// <summary>What is drawn covers by its alpha what is there; its colours may be multiplied with that already.</summary>
    public static void Blend(bool premultiplied) =>
        Gl.BlendFunc(premultiplied ? BlendingFactor.One : BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);

    public static void Clear() => Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
}
