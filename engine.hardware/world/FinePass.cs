using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>Draws figures that are seen large at twice the size and lays them over the picture, so that their lines are smooth.</summary>
sealed class FinePass(WorldShaders shaders, FigurePass figures, LandPass land)
{
    const int Times = 2;
    const float LineWidth = 1.5f;

    readonly Dictionary<(int Width, int Height), RenderTarget> canvases = [];

    /// <param name="picture">What they stand in, and may be hidden by; none for the window, where they lie on top.</param>
    /// <param name="clip">Left, lower, right and upper edge in pixels.</param>
    /// <param name="alpha">1: nothing shines through them.</param>
    public void Draw(List<DrawList.Entry> near, View view, RenderTarget? picture, uint sunny = uint.MaxValue, Vector4? clip = null,
        float alpha = 1)
    {
        if (near.Count == 0) return;
        var room = Room(near, view, clip ?? new(0, 0, view.Width, view.Height));
        var canvas = CanvasFor(view);
        canvas.Begin();
        Cut(room * Times);
        Gl.ClearColor(0, 0, 0, 0);
        Gpu.Clear();
        picture?.CopyDepthTo(canvas);
        canvas.Begin();
        figures.Bodies(near, sunny);
        figures.Lines(near, view, LineWidth);

        RenderTarget.Open(picture, view.Width, view.Height);
        Cut(room);
        Lay(canvas, alpha);
        figures.Depths(near, view);
        Gl.Disable(EnableCap.ScissorTest);
    }

    void Lay(RenderTarget canvas, float alpha)
    {
        Gl.Disable(EnableCap.DepthTest);
        Gl.Enable(EnableCap.Blend);
        Gpu.Blend(premultiplied: true);
        var shader = shaders.Fine;
        shader.Set("image", 3, canvas.Colour);
        shader.Set("alpha", alpha);
        land.WholePicture();
        Gl.Disable(EnableCap.Blend);
        Gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>The pixels that the figures can reach; all that are allowed if one of them is beside the eye.</summary>
    static Vector4 Room(List<DrawList.Entry> near, View view, Vector4 allowed)
    {
        const float slack = 1.25f;      // a blow carries a figure out of its ball
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var (renderer, _) in near)
        {
            var bounds = renderer.Bounds;
            for (int corner = 0; corner < 4; corner++)
            {
                var way = view.Right * ((corner & 1) * 2 - 1) + view.Up * ((corner & 2) - 1);
                var seen = Vector4.Transform(bounds.Centre + way * (bounds.Radius * slack), view.Clip);
                if (!view.Camera.Orthographic && seen.W < bounds.Radius) return allowed;
                var pixel = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * new Vector2(view.Width, view.Height);
                (low, high) = (Vector2.Min(low, pixel), Vector2.Max(high, pixel));
            }
        }
        (low, high) = (Vector2.Max(low, new(allowed.X, allowed.Y)), Vector2.Min(high, new(allowed.Z, allowed.W)));
        return Vector4.Round(new(low, high.X, high.Y));
    }

    /// <summary>Nothing is drawn beyond these edges from now on.</summary>
    public static void Cut(Vector4 edges)
    {
        Gl.Enable(EnableCap.ScissorTest);
        Gl.Scissor((int)edges.X, (int)edges.Y, (uint)Math.Max(0, edges.Z - edges.X), (uint)Math.Max(0, edges.W - edges.Y));
    }

    RenderTarget CanvasFor(View view)
    {
        const int mostSizes = 4;        // a window that is being resized leaves many behind
        if (canvases.TryGetValue((view.Width, view.Height), out var canvas)) return canvas;
        if (canvases.Count == mostSizes) Free();
        return canvases[(view.Width, view.Height)] = new(view.Width * Times, view.Height * Times);
    }

    public void Free()
    {
        foreach (var canvas in canvases.Values) canvas.Free();
        canvases.Clear();
    }
}
