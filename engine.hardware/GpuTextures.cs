using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>The graphics card's copies of textures, brought up to date when they are asked for.</summary>
public sealed unsafe class GpuTextures
{
    // By the textures' numbers, so that a copy doesn't keep its texture alive.
    readonly Dictionary<int, (uint Id, int Version, WeakReference<Texture> Of)> copies = [];
    readonly List<int> gone = [];
    byte[] rows = [];

    /// <summary>The copy's number; 0 for a picture that no camera has drawn into yet.</summary>
    public uint Find(Texture texture)
    {
        bool known = copies.TryGetValue(texture.Id, out var copy);
        if (known && copy.Version == texture.Version || texture.Pixels is null) return copy.Id;
        if (known) Update(copy.Id, texture);
        else fixed (byte* pixels = texture.Pixels) copy.Id = Gpu.NewTexture(pixels, texture.Width, texture.Height);
        texture.Taken();
        copies[texture.Id] = (copy.Id, texture.Version, copy.Of ?? new(texture));
        return copy.Id;
    }

    /// <summary>Joins the colours that a camera drew to the picture that shows them.</summary>
    public void Set(Texture texture, uint id) => copies[texture.Id] = (id, texture.Version, new(texture));

    /// <summary>Frees the copies of pictures that are destroyed or forgotten; cheap enough for every frame.</summary>
    public void Sweep()
    {
        foreach (var (number, copy) in copies)
            if (!copy.Of.TryGetTarget(out var texture) || texture.Destroyed) gone.Add(number);
        foreach (int number in gone)
            if (copies.Remove(number, out var copy)) Gl.DeleteTexture(copy.Id);
        gone.Clear();
    }

    void Update(uint id, Texture texture)
    {
        Gl.BindTexture(TextureTarget.Texture2D, id);
        foreach (var (x, y, width, height) in texture.Changes)
        {
            int stride = width * 4;
            if (rows.Length < stride * height) rows = new byte[stride * height];
            for (int row = 0; row < height; row++)
                texture.Pixels.AsSpan(((y + row) * texture.Width + x) * 4, stride).CopyTo(rows.AsSpan(row * stride));
            fixed (byte* first = rows)
                Gl.TexSubImage2D(
                    TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        }
    }
}
