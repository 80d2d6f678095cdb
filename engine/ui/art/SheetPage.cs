using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.UI;

/// <summary>The pixels that belong to one picture, with the clear ones around it.</summary>
internal readonly record struct SheetPlot(int X, int Y, int Width, int Height);

/// <summary>One texture of the sheet. Pictures stand on shelves beside others of about their height.</summary>
internal sealed class SheetPage
{
    /// <summary>Clear pixels between neighbours, so that none shows in the other's edge.</summary>
    public const int Gap = 1;

    readonly SKSurface surface;
    readonly List<Shelf> shelves = [];
    int top;

    struct Shelf
    {
        public int Top, Height, Used;
    }

    public SheetPage(int size)
    {
        byte[] pixels = GC.AllocateArray<byte>(size * size * 4, pinned: true);      // the surface writes here by address
        Texture = new(size, size, pixels) { Name = "sheet" };
        var info = new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        surface = SKSurface.Create(info, Marshal.UnsafeAddrOfPinnedArrayElement(pixels, 0), size * 4);
        Canvas = surface.Canvas;
    }

    public Texture Texture { get; }
    public SKCanvas Canvas { get; }

    public SheetPlot? TryTake(int width, int height)
    {
        (width, height) = (width + Gap, height + Gap);
        int best = -1;
        var all = CollectionsMarshal.AsSpan(shelves);
        for (int i = 0; i < all.Length; i++)
            if (all[i].Height >= height && all[i].Used + width <= Texture.Width && (best < 0 || all[i].Height < all[best].Height)) best = i;
        bool wasteful = best < 0 || all[best].Height > height + height / 4 + 2;
        if (wasteful && top + height <= Texture.Height && width <= Texture.Width)
        {
            best = shelves.Count;
            shelves.Add(new() { Top = top, Height = height });
            top += height;
            all = CollectionsMarshal.AsSpan(shelves);
        }
        if (best < 0) return null;
        ref var shelf = ref all[best];
        shelf.Used += width;
        return new(shelf.Used - width, shelf.Top, width, shelf.Height);
    }

    /// <summary>Begins anew with the same texture: making one costs more than wiping it.</summary>
    public void Clear()
    {
        Texture.Pixels.AsSpan(0, top * Texture.Width * 4).Clear();
        shelves.Clear();
        top = 0;
    }

    public void End()
    {
        surface.Dispose();
        Texture.Destroy();
    }
}
