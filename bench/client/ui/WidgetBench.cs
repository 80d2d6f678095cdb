/*
 * Builds 1,000 rows of a plate, an icon and a label, then measures frames under four kinds of
 * change. The cases share the same rows and one frame counter, so each starts from the positions
 * that the one before it left.
 */
using System.Numerics;
using Engine;
using Engine.UI;
using SkiaSharp;

namespace Bench;

/// <summary>What a full interface costs a frame, before drawing.</summary>
static class WidgetBench
{
    public static void Run()
    {
        Runtime.Start(new());
        Atlas.Default.Add(new SpriteImage("plate", new(64), new(8), static canvas => canvas.Clear(SKColors.White)));
        var root = new Node("root").Add<UIRoot>().Node;
        var rows = new List<Node>();
        for (int i = 0; i < 1000; i++)
        {
            var row = root.AddChild("row");
            // Lays out 25 columns from x -600 to 600 and 40 lines from y 350 down to -313.
            row.LocalPosition = new(i % 25 * 50 - 600, 350 - i / 25 * 17, 0);
            var (plate, icon, label) = (row.Add<Sprite>(), row.AddChild("icon").Add<Sprite>(), row.AddChild("text").Add<Label>());
            plate.SpriteName = "plate";
            plate.Size = new(48, 16);
            icon.SpriteName = "plate";
            icon.Size = new(12);
            label.Text = $"{i}";
            row.Add<HitBox>();
            rows.Add(row);
        }
        // Takes the cost of the first frame, with everything new, out of the measurements.
        Runtime.Frame(.02f);
        int frame = 0;
        Measure.Call("a frame with 3,000 widgets at rest, 1,000 of them to be clicked", () => Frame(static () => { }));
        Measure.Call("the same, one row moves", () => Frame(() => rows[0].LocalPosition = new(frame++ % 100, 0, 0)));
        Measure.Call("the same, all rows move", () => Frame(() =>
        {
            // Gives -1 and +1 by turns, so the rows sway and do not wander off however many calls
            // are made.
            var step = new Vector3(frame++ % 2 * 2 - 1, 0, 0);
            foreach (var row in rows) row.LocalPosition += step;
        }));
        Measure.Call("the same, 100 rows come and go", () => Frame(() =>
        {
            // Flips the same 100 rows in each call: one frame hides them, the next shows them
            // again.
            for (int i = 0; i < 100; i++) rows[i].Active = !rows[i].Active;
        }));

        static object? Frame(Action change)
        {
            change();
            Runtime.Frame(.02f);
            return null;
        }
    }
}
