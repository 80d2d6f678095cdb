using System.Numerics;
using SkiaSharp;

namespace Engine.UI;

/// <summary>
/// The texture on which the interface's sprites and letters are drawn side by side when they are first shown, at the
/// size that they have in the window. One texture for all: changing textures is what a busy screen pays for.
/// </summary>
public static class Sheet
{
    const int SmallPage = 2048, LargePage = 4096;
    const double RestSeconds = 10;
    const double ScaleSeconds = .15;

    static readonly List<SheetPage> pages = [];
    static int pageSize = SmallPage;
    static double renewed = -RestSeconds, scaled = -ScaleSeconds;
    static bool stale;

    /// <summary>Rises when pictures moved: whoever keeps quads with places on the sheet makes them anew.</summary>
    public static int Version { get; private set; }

    /// <summary>At how many pixels to the unit pictures are drawn.</summary>
    public static float PixelsPerUnit { get; private set; } = 1;

    /// <summary>
    /// Call it before a frame's quads are made. When the window's scale changed or the sheet ran full, it is begun anew,
    /// and only what is still shown comes back.
    /// </summary>
    public static void Begin(float pixelsPerUnit)
    {
        // What is shown may need more than one page; then they stay a while rather than being drawn again and again.
        bool full = pages.Count > 1 && Clock.RealTime - renewed is < 0 or > RestSeconds;
        // While the player drags the window's edge, pictures are stretched most of the time.
        bool rescale = pixelsPerUnit != PixelsPerUnit && (stale || Clock.RealTime - scaled is < 0 or >= ScaleSeconds);
        if (!rescale && !full && !stale) return;
        stale = false;
        if (full) (pageSize, renewed) = (LargePage, Clock.RealTime);
        if (rescale) (PixelsPerUnit, scaled) = (pixelsPerUnit, Clock.RealTime);
        Version++;
        int kept = pages.Count > 0 && pages[0].Texture.Width >= pageSize ? 1 : 0;
        foreach (var page in pages.Skip(kept)) page.End();
        pages.RemoveRange(kept, pages.Count - kept);
        foreach (var page in pages) page.Clear();
    }

    /// <summary>Has everything drawn anew in the next frame: there is a new interface.</summary>
    internal static void Renew() => stale = true;

    /// <summary>A free place of so many pixels, to be drawn on.</summary>
    internal static SheetSpot Take(int width, int height)
    {
        foreach (var page in pages)
            if (page.TryTake(width, height) is { } plot) return new(page, plot, width, height);
        var fresh = new SheetPage(Math.Max(pageSize, Math.Max(width, height) + SheetPage.Gap));
        pages.Add(fresh);
        return new(fresh, fresh.TryTake(width, height)!.Value, width, height);
    }
}

/// <summary>A place on the sheet while it is drawn on; its canvas has 0,0 at the upper left and lets nothing outside.</summary>
internal readonly ref struct SheetSpot
{
    readonly SheetPage page;
    readonly SheetPlot plot;

    public SheetSpot(SheetPage page, SheetPlot plot, int width, int height)
    {
        (this.page, this.plot) = (page, plot);
        Canvas.Save();
        Canvas.ClipRect(SKRect.Create(plot.X, plot.Y, width, height));
        Canvas.Translate(plot.X, plot.Y);
    }

    public SKCanvas Canvas => page.Canvas;
    public Texture Texture => page.Texture;

    /// <summary>Where a pixel of this place is in the texture, 0 to 1.</summary>
    public Vector2 Uv(float x, float y) => new Vector2(plot.X + x, plot.Y + y) / page.Texture.Width;

    public void Dispose()
    {
        Canvas.Restore();
        // With the clear line above it: there the graphics card may still have a picture from before the page was wiped.
        int top = Math.Max(0, plot.Y - SheetPage.Gap);
        page.Texture.Changed(plot.X, top, plot.Width, plot.Y + plot.Height - top);
    }
}
