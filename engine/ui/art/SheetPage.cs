using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.UI;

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

    public (int X, int Y)? TryTake(int width, int height)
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
        return (shelf.Used - width, shelf.Top);
    }

    public void End()
    {
        surface.Dispose();
        Texture.Destroy();
    }
}
