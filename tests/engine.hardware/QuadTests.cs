/*
 * Draws quads by hand through Runtime.Canvas and compares single pixels of the finished picture.
 * Quad writes four corners and adds the call that covers them; the tests do this in BeforeDrawing,
 * which is raised within Runtime.Frame, and read the result back through window.Picture. The
 * canvas counts y from the bottom and the picture from the top, so lookups use 359 - y.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tests.Window;

[Trait("needs", "window")]
public class QuadTests
{
    static readonly Texture dots = new(2, 1, [200, 100, 0, 255, 100, 0, 0, 100]);    // orange, and a clear red

    static void Quad(Canvas canvas, Vector4 box, CanvasCall call = default, float uv = .25f)
    {
        uint white = Canvas.Pack(1, 1, 1, 1);
        (call.Texture, call.FirstVertex, call.VertexCount) = (call.Texture ?? dots, canvas.VertexCount, 4);
        // FirstVertex has to be read before these four are taken, or the call would begin behind
        // its own corners.
        var corners = canvas.Take(4);
        corners[0] = new(new(box.X, box.Y), new(uv, .5f), white);
        corners[1] = new(new(box.Z, box.Y), new(uv, .5f), white);
        corners[2] = new(new(box.Z, box.W), new(uv, .5f), white);
        corners[3] = new(new(box.X, box.W), new(uv, .5f), white);
        canvas.Calls.Add(call);
    }

    [Fact]
    public void Quads_land_on_their_pixels_in_order_with_clip_and_look()
    {
        using var window = new TestWindow(640, 360);
        Runtime.BeforeDrawing += () =>
        {
            var canvas = Runtime.Canvas;
            Quad(canvas, new(0, 0, 100, 50));
            Quad(canvas, new(50, 0, 100, 50), uv: .75f);
            Quad(canvas, new(0, 100, 100, 200), new() { Clip = new(20, 100, 60, 200), Softness = new(0, 40) });
            Quad(canvas, new(0, 210, 10, 220), new() { Look = CanvasLook.Grey });
            Quad(canvas, new(100, 0, 110, 10));
            Quad(canvas, new(100, 0, 110, 10), new() { Look = CanvasLook.Additive });
        };
        Runtime.Frame(.01f);
        using var picture = window.Picture();
        SKColor At(int x, int y) => picture.GetPixel(x, 359 - y);
        Assert.Equal(new(200, 100, 0), At(0, 0));
        Assert.Equal(new(200, 100, 0), At(49, 49));
        // The second dot's colour counts as already multiplied by its alpha: 100 + 200 * (1 - 100
        // / 255) = 222 for red, 100 * (1 - 100 / 255) = 61 for green.
        Assert.Equal(new(222, 61, 0), At(50, 49));
        Assert.Equal(SKColors.Black, At(99, 50));
        Assert.Equal((SKColors.Black, new SKColor(200, 100, 0), SKColors.Black), (At(19, 150), At(20, 150), At(60, 150)));
        // 20 pixels into a soft edge of 40, about half of 200 is left.
        Assert.InRange(At(30, 120).Red, 95, 110);
        Assert.Equal(new(119, 119, 119), At(5, 215));
        // Adding the same orange twice gives 400, cut to 255, and 200.
        Assert.Equal(new(255, 200, 0), At(105, 5));
    }

    [Fact]
    public void More_quads_than_one_index_reaches_are_all_drawn_and_changed_pixels_arrive()
    {
        using var window = new TestWindow(640, 360);
        var texture = new Texture(1, 2, [255, 0, 0, 255, 255, 0, 0, 255]);
        Runtime.BeforeDrawing += () =>
        {
            for (int i = 0; i < 20000; i++)
                Quad(Runtime.Canvas, new(i % 200, i / 200, i % 200 + 1, i / 200 + 1), new() { Texture = texture });
            // The 20000 calls become one of 80000 vertices, more than the 65536 that a 16-bit
            // index tells apart. The last quad, at (199, 99), shows whether drawing got that far.
            var calls = Runtime.Canvas.Calls;
            (calls[0], calls[1]) = (calls[0] with { VertexCount = 80000 }, default);
            calls.RemoveRange(1, calls.Count - 1);
        };
        Runtime.Frame(.01f);
        texture.Pixels![5] = 255;
        texture.Changed(0, 1, 1, 1);
        Runtime.Frame(.01f);
        using var picture = window.Picture();
        Assert.Equal(1, window.Painter.TextureChanges);
        // The quads sample at v = .5, midway between two texels whose greens are now 0 and 255,
        // which gives 128.
        Assert.Equal(new(255, 128, 0), picture.GetPixel(199, 359 - 99));
        Assert.Equal(SKColors.Black, picture.GetPixel(200, 359 - 99));
    }
}
