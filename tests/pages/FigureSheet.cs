/*
 * Renders models one at a time in a small window and joins the pictures into one sheet, eight to a
 * row. For each wanted model, Run has Armed make it with its weapons, then for each view
 * optionally sets a Pose, lets Aim place camera and figure, and draws a frame. Keep then crops,
 * labels and disposes of the pictures. Camera and window are shared by all cells, so each model is
 * destroyed before the next is made.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tests.Pages;

/// <summary>Keeps a contact sheet of models, made from their recipes as they are at this moment.</summary>
static class FigureSheet
{
    const int width = 240, height = 320, columns = 8;
    const int windowWidth = 640, windowHeight = 360;        // none is smaller; its middle becomes a cell
    const float usualYaw = 20;      // the sun stands behind the left shoulder of such a camera

    /// <summary>By the start of a player's name; the tier of his clothes is that of his weapons.</summary>
    static readonly Dictionary<string, string[]> weapons = new()
    {
        ["JianDun"] = ["wq_jian", "wq_dun"], ["ChangDao"] = ["wq_changdao"], ["ChangGong"] = ["wq_changgong"], ["FaShi"] = ["wq_zhang"],
    };

    /// <param name="views">With commas between: front, side, back, face, cheek, neck, nape, above, or a state for eight moments of it.</param>
    /// <param name="wanted">Parts of the names of models or of their files.</param>
    public static int Run(string file, string views, string[] wanted)
    {
        using var window = new TestWindow(windowWidth, windowHeight);
        var models = new ModelBook();
        var camera = new Node("camera").Add<Camera>();
        (camera.Clear, camera.Background) = (CameraClear.Colour, Colour.Parse("6F8592"));
        var cells = new List<(string Name, SKBitmap Picture)>();
        // Matches case-sensitively against "file/name"; with nothing wanted, nothing matches.
        foreach (var (name, _) in models.All.Where(model => wanted.Any($"{model.File}/{model.Name}".Contains)))
        {
            var figure = Armed(models, name);
            var mesh = figure.GetBelow<Renderer>()!.Mesh!;
            Console.WriteLine($"{name}: {mesh.Close!.Triangles} triangles close, {mesh.Triangles} near, {mesh.Far?.Triangles} far");
            foreach (string view in views.Split(','))
            {
                var animator = figure.Get<Animator>();
                // A view that is the name of an animator state gives eight cells, any other gives
                // one.
                int moments = animator?.Has(view) == true ? columns : 1;
                for (int moment = 0; moment < moments; moment++)
                {
                    animator?.Restart();
                    // Dividing by 7 rather than 8 makes the eight moments run from 0 to 1 with
                    // both ends included.
                    if (moments > 1) Pose(animator!, view, moment / (moments - 1f));
                    Aim(camera, figure, view);
                    Runtime.Frame(0);
                    cells.Add((name, window.Picture()));
                }
            }
            // Must be gone before the next model is drawn, or both would stand in one picture.
            figure.DestroyNow();
        }
        Keep(cells, file);
        return cells.Count > 0 ? 0 : 1;
    }

    /// <summary>
    /// The part before the first underscore picks the weapons and the last character their tier:
    /// JianDun_M_1 gets wq_jian_1 and wq_dun_1. A name whose start isn't in the table stays
    /// unarmed; one that is there needs an animator.
    /// </summary>
    public static Node Armed(ModelBook models, string name)
    {
        var figure = models.Make(name);
        foreach (string weapon in weapons.GetValueOrDefault(name.Split('_')[0]) ?? [])
        {
            int hand = weapon is "wq_dun" or "wq_changgong" ? 2 : 3;
            var animator = figure.Get<Animator>()!;
            models.Make($"{weapon}_{name[^1]}", animator.Point(hand)).Get<Animator>()?.Leader = animator;
        }
        return figure;
    }

    /// <summary>
    /// Sets the time after the blending frame, so that the second spent there doesn't shift the
    /// moment; part runs from 0 to 1 of the clip.
    /// </summary>
    static void Pose(Animator animator, string state, float part)
    {
        animator.Play(state);
        Runtime.Frame(1);       // until it has blended in
        animator.Time = part * animator.Clips!.Find(state)!.Length;
    }

    static void Aim(Camera camera, Node figure, string view)
    {
        var mesh = figure.GetBelow<Renderer>()!.Mesh!;
        // The height of view that holds the whole model: one 1.8 high with radius 0.9 gives the
        // larger of 2.304 and 2.07.
        var (middle, size) = (mesh.Centre + Vector3.UnitY * .15f, Math.Max(mesh.High.Y * 1.28f, mesh.Radius * 2.3f));
        // The head is read with the figure unturned, because the aim is turned along with the
        // figure below.
        figure.LocalAngles = default;
        var head = figure.Get<Animator>()?.Point(0)?.Position ?? middle;
        var (yaw, pitch, distance, aim, seen) = view switch
        {
            "front" => (190, 5, 5, middle, size),
            "side" => (255, 5, 5, middle, size),
            "back" => (20, 15, 5, middle, size),
            "face" => (180, 2, 2.5f, head, size * .36f),
            "neck" => (180, 8, 2.5f, head - Vector3.UnitY * .17f * size / 2.3f, size * .2f),
            "nape" => (40, 12, 2.5f, head - Vector3.UnitY * .17f * size / 2.3f, size * .22f),
            "cheek" => (230, 6, 2.5f, head, size * .36f),
            "above" => (200, 50, 10, middle, size),
            _ => (230, 12, 5, middle, size * 1.4f),
        };
        camera.Node.LocalAngles = new(pitch, usualYaw, 0);
        // The camera's yaw stays at 20 and the figure turns instead, so the light falls alike in
        // every view. For "front" the figure turns by 20 - 190 = -170.
        figure.LocalAngles = new(0, usualYaw - yaw, 0);
        camera.Node.Position = Vector3.Transform(aim, figure.Rotation) - camera.Node.Forward * distance;
        // The wanted height must fill the 320 pixels of a cell, not the 360 of the window, so it
        // is scaled by 1.125: 2.304 at distance 5 becomes 2.592, an angle of about 29 degrees.
        camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(seen * windowHeight / height / 2 / distance));
    }

    static void Keep(List<(string Name, SKBitmap Picture)> cells, string file)
    {
        // Rounds up to whole rows, so 9 cells take 2; without cells one empty row remains, as a
        // bitmap needs a height.
        using var sheet = new SKBitmap(width * columns, height * Math.Max(1, (cells.Count + columns - 1) / columns));
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont { Size = 14 };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        var middle = SKRect.Create((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
        foreach (var (i, (name, picture)) in cells.Index())
        {
            var place = SKRect.Create(i % columns * width, i / columns * height, width, height);
            canvas.DrawBitmap(picture, middle, place, SKSamplingOptions.Default);
            canvas.DrawText(name, place.Left + 4, place.Top + 14, SKTextAlign.Left, font, ink);
            picture.Dispose();
        }
        Pictures.Write(sheet, file);
    }
}
