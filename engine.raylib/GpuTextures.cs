using Raylib_cs;

namespace Engine.Raylib;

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
        else fixed (byte* pixels = texture.Pixels) copy.Id = Load(pixels, texture.Width, texture.Height);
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
            if (copies.Remove(number, out var copy)) Rlgl.UnloadTexture(copy.Id);
        gone.Clear();
    }

    /// <summary>Blends between a picture's pixels, and doesn't repeat it beyond its edges.</summary>
    public static void Smooth(uint id)
    {
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    static uint Load(byte* pixels, int width, int height)
    {
        uint id = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Smooth(id);
        return id;
    }

    void Update(uint id, Texture texture)
    {
        foreach (var (x, y, width, height) in texture.Changes)
        {
            int stride = width * 4;
            if (rows.Length < stride * height) rows = new byte[stride * height];
            for (int row = 0; row < height; row++)
                texture.Pixels.AsSpan(((y + row) * texture.Width + x) * 4, stride).CopyTo(rows.AsSpan(row * stride));
            fixed (byte* first = rows) Rlgl.UpdateTexture(id, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, first);
        }
    }
}
