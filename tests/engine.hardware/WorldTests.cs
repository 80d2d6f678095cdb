/*
 * Renders scenes with figures, effects, plants and walls in a real window and judges the pictures.
 * Two tests compare a whole picture with a stored one through Pictures.Check; the others read
 * single pixels or count triangles, so they build a small scene whose colours can be told in
 * advance. LoadLoginScene and Stand do the setting up, and Wall makes the plain obstacle for the
 * tests about fading. Nodes, cameras and packages are reached through the engine's static state,
 * so a window has to be made before anything is placed.
 */
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.Window;

[Trait("needs", "window")]
public class WorldTests
{
    /// <summary>
    /// Sets a copy of the model on the ground, so the Y that a caller passes is overwritten: by the
    /// ground's height, or by 0 where there is no ground at that spot. The ground must therefore be
    /// loaded before this is called.
    /// </summary>
    static Node Stand(Package package, string model, Vector3 place, float yaw)
    {
        var node = package.Load<Node>(model)!.Copy();
        place.Y = Physics.GroundHeight(place.X, place.Z) ?? 0;
        (node.Position, node.LocalAngles) = (place, new(0, yaw, 0));
        return node;
    }

    [Fact]
    public void The_login_scene_shows_a_character_before_the_lamplit_city()
    {
        using var window = new TestWindow(640, 360);
        LoadLoginScene();
        var player = Stand(Packed.Open("pkg_role_player"), "JianDun_F_3", Vector3.Zero, 182);
        // The weapon is copied with one of the animator's points as its parent, so it follows the
        // hand's movement during the 90 frames.
        Packed.Open("pkg_role_weapon").Load<Node>("wq_jian_2")!.Copy(player.Get<Animator>()!.Point(3));
        Frames.Run(90);
        Pictures.Check(window.Picture(), "world-login.jpg");
    }

    [Fact]
    public void A_fight_seen_from_above_shows_figures_shadows_and_skills()
    {
        using var window = new TestWindow(640, 360);
        LoadLoginScene();
        Stage.Sky!.Mood = new();
        var (monsters, people, effects) = (Packed.Open("pkg_role_monster"), Packed.Open("pkg_role_npc"), Packed.Open("pkg_effect"));
        Stand(people, "captain", new(-2, 0, -7), 20).Get<Animator>()!.Play("attack1");
        Stand(people, "sage", new(-4.5f, 0, -7.5f), 60).Get<Animator>()!.Play("attack1");
        Stand(monsters, "wolf", new(.5f, 0, -5), 215).Get<Animator>()!.Play("hit");
        Stand(monsters, "scorpion", new(-3.5f, 0, -4.5f), 160).Get<Animator>()!.Play("attack1");
        // The two places are those of the wolf and the scorpion, so each effect plays on a
        // monster.
        foreach (var (name, x, z) in new[] { ("fire", .5f, -5f), ("ice", -3.5f, -4.5f) })
        {
            var effect = effects.Load<Node>(name)!;
            Stage.Reset();      // its sparks fly the same way, whatever other tests have loaded before
            effect.Copy().Position = new(x, Physics.GroundHeight(x, z)!.Value + .05f, z);
        }
        var camera = Stage.Cameras[0];
        // The drift would move the camera away from the place set here, and the picture would no
        // longer match the stored one.
        camera.Node.Get<CameraDrift>()!.Enabled = false;
        (camera.Node.Position, camera.Node.LocalAngles) = (new(-4.5f, 9, -11), new(60, 20, 0));
        Frames.Run(18);
        Pictures.Check(window.Picture(), "world-fight.jpg");
    }

    [Theory]
    [InlineData("boss")]
    [InlineData("gate")]
    [InlineData("house")]
    [InlineData("tree")]
    public void What_stands_before_the_player_is_thin_as_glass(string what)
    {
        using var window = new TestWindow(320, 180);
        var hero = Packed.Open("pkg_role_npc").Load<Node>("lady")!.Copy();
        var camera = new Node("camera") { Position = new(0, 1, -9) }.Add<Camera>();
        (camera.Clear, camera.Background) = (CameraClear.Colour, Colour.White);
        // Three pictures of one scene, and their order matters: the hero alone, then with the
        // obstacle before him, then with the camera told whom it follows. Only that last step may
        // make the obstacle thin.
        var free = Seen();
        Hide();
        var hidden = Seen();
        (camera.Subject, camera.Followed) = (new(0, 1, 0), hero);
        var thinned = Seen();
        // Thinned, the pixel on the hero must come back to less than half of the distance in
        // colour that the obstacle had put between it and the free view.
        Assert.True(Difference(free.Him, thinned.Him) < Difference(free.Him, hidden.Him) * .5f, $"{free} {hidden} {thinned}");
        bool isFigure = what is "boss" or "gate";       // of which only what covers him is thin
        // The comparison with 9 binds tighter than ==, so this reads: a figure leaves the pixel
        // beside him nearly as it was, and a house or tree changes it by 9 or more.
        Assert.True(isFigure == Difference(hidden.Beside, thinned.Beside) < 9, $"{hidden} {thinned}");

        void Hide()
        {
            var node = new Node(what) { Position = new(0, 0, -4) };
            Renderer renderer = what == "tree" ? node.Add<Plants>() : node.Add<MeshRenderer>();
            (renderer.Mesh, renderer.Shader) = (Wall(), what switch { "tree" => "Plant", "house" => "Building", _ => "Figure" });
            if (renderer is Plants trees) trees.Places = [new(node.Position, 1, 0, Vector3.One)];
            // The gate is the wall made 6 wide and .68 high and moved to x = 2. It reaches from -1
            // to 5, so the hero at x = 0 is covered near its end and not at its middle.
            if (what != "gate") return;
            (node.LocalScale, node.Position) = (new(2, .17f, 1), new(2, 0, -4));     // he stands behind its side, and looks over it
            node.Add<Capsule>();
        }

        (SkiaSharp.SKColor Him, SkiaSharp.SKColor Beside) Seen()
        {
            const float atHisKnees = .61f;
            Runtime.Frame(.02f);
            using var picture = window.Picture();
            // The low gate hides only his legs, so its pixel is read further down than the middle
            // row used for the others.
            int row = (int)(picture.Height * (what == "gate" ? atHisKnees : .5f));
            return (picture.GetPixel(picture.Width / 2, row), picture.GetPixel(picture.Width * 2 / 3, row));
        }

        static int Difference(SkiaSharp.SKColor a, SkiaSharp.SKColor b) =>
            Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);
    }

    static Mesh Wall()
    {
        const float half = 1.5f;
        Vector3[] corners = [new(-half, 0, 0), new(half, 0, 0), new(half, 4, 0), new(-half, 4, 0)];
        // The same two triangles are listed twice with opposite winding, so the wall is seen from
        // both sides. The normals point to -Z, where the cameras of these tests stand.
        return new([.. corners.Select(at => new MeshVertex { Position = at, NormalZ = -127 })], [0, 2, 1, 0, 3, 2, 0, 1, 2, 0, 2, 3]);
    }

    [Fact]
    public void A_house_fades_as_the_player_runs_behind_it()
    {
        using var window = new TestWindow(320, 180);
        var house = new Node("house") { Position = new(0, 0, -4) }.Add<MeshRenderer>();
        (house.Mesh, house.Shader) = (Wall(), "Building");
        var camera = new Node("camera").Add<Camera>();
        (camera.Clear, camera.Background) = (CameraClear.Colour, Colour.White);
        // Moves the camera and its subject together, so the view stays straight ahead, and lets
        // the given time pass. Before a white background the green at the centre tells how thin
        // the wall is: 255 means that nothing is in the way.
        byte Seen(float x, float seconds)
        {
            (camera.Node.Position, camera.Subject) = (new(x, 1, -9), new(x, 1, 0));
            Runtime.Frame(seconds);
            using var picture = window.Picture();
            return picture.GetPixel(picture.Width / 2, picture.Height / 2).Green;
        }
        // The wall ends at x = 1.5, so from x = 3 the line of sight passes it.
        Assert.Equal(255, Seen(x: 3, .02f));
        // These are evaluated from left to right, and each call goes on from the state the last
        // one left: the wall is seen .02, then .12, then .42 seconds after the player came behind
        // it, and must get thinner step by step.
        byte atOnce = Seen(x: 0, .02f), soon = Seen(x: 0, .1f), behind = Seen(x: 0, .3f);
        Assert.True(atOnce < soon && soon < behind, $"{atOnce} {soon} {behind}");
    }

    [Fact]
    public void The_player_himself_is_drawn_finely_also_from_far_away()
    {
        using var window = new TestWindow(640, 360);
        new Node("camera") { Position = new(0, 1, -14) }.Add<Camera>();
        var figure = Stand(Packed.Open("pkg_role_player"), "ChangDao_F_3", Vector3.Zero, 180);
        int close = figure.GetBelow<Renderer>()!.Mesh!.Close!.Triangles;
        // The same figure is drawn twice from the same distance and only its layer differs. On
        // "Player" it may cost at most a third of its close mesh; on "User" it must be drawn with
        // at least all of that mesh's triangles.
        Assert.InRange(TrianglesOn("Player"), 1, close / 3);
        Assert.InRange(TrianglesOn("User"), close, int.MaxValue);

        int TrianglesOn(string layer)
        {
            figure.SetLayer(Layers.Of(layer));
            Runtime.Frame(.02f);
            return window.Painter.WorldEffort.Triangles;
        }
    }

    [Fact]
    public void A_figure_inside_a_screen_is_drawn_into_its_picture_and_every_quality_level_draws()
    {
        using var window = new TestWindow(640, 360);
        var portrait = new Texture(120, 160);
        var camera = new Node("portrait") { Position = new(0, 1.1f, 4) , LocalAngles = new(0, 180, 0) }.Add<Camera>();
        camera.Target = portrait;
        camera.Clear = CameraClear.Colour;
        camera.Background = Colour.Clear;
        camera.FieldOfView = 34;
        var figure = Stand(Packed.Open("pkg_role_npc"), "lady", Vector3.Zero, 0);
        foreach (var renderer in figure.GetAllBelow<Renderer>()) renderer.Shader = "Unlit/Texture";
        Runtime.BeforeDrawing += () =>
        {
            var canvas = Runtime.Canvas;
            canvas.Calls.Add(new() { Texture = portrait, FirstVertex = canvas.VertexCount, VertexCount = 4 });
            var corners = canvas.Take(4);
            uint white = Canvas.Pack(1, 1, 1, 1);
            // v runs from 1 at the bottom to 0 at the top, so that the camera's picture stands
            // upright on the canvas.
            corners[0] = new(new(0, 0), new(0, 1), white);
            corners[1] = new(new(120, 0), new(1, 1), white);
            corners[2] = new(new(120, 160), new(1, 0), white);
            corners[3] = new(new(0, 160), new(0, 0), white);
        };
        int before = Quality.Level;
        try
        {
            // The loop has no condition of its own: it leaves by the break at level 3, before the
            // level is raised again. The level is shared by the whole process, so finally puts it
            // back even when a check fails.
            for (Quality.Level = 0; ; Quality.Level++)
            {
                Runtime.Frame(.02f);
                using var picture = window.Picture();
                // Row 349 is 10 above the lower edge, inside the portrait's quad but beside the
                // figure. The clear background must let the black window through.
                Assert.Equal(SkiaSharp.SKColors.Black, picture.GetPixel(10, 349));       // beside her it stays clear
                var dress = picture.GetPixel(60, 310);
                Assert.True(dress.Red > dress.Green && dress.Red > 120, $"{dress} at level {Quality.Level}");
                if (Quality.Level == 3) break;
            }
        }
        finally { Quality.Level = before; }
    }

    [Fact]
    public void A_model_in_a_screen_stands_above_lower_widgets_and_below_higher_ones()
    {
        using var window = new TestWindow(640, 360);
        var root = new Node("root").Add<UIRoot>();
        var figure = Stand(Packed.Open("pkg_role_npc"), "lady", Vector3.Zero, 0);
        figure.SetParent(root.Node, keepWorld: false);
        (figure.LocalPosition, figure.LocalScale, figure.LocalAngles) = (new(0, -300, 0), new(300), new(0, 180, 0));
        // 3005 lies between the queues of the two fills below, 3000 and 3010, so the figure has to
        // be drawn after the blue one and before the green one.
        foreach (var renderer in figure.GetAllBelow<Renderer>()) (renderer.Node.Layer, renderer.Queue) = (Layers.Of("UI"), 3005);
        var white = new Texture(1, 1, [255, 255, 255, 255]);
        Runtime.BeforeDrawing += () =>
        {
            Fill(3000, 0, 360, Canvas.Pack(0, 0, 1, 1));
            Fill(3010, 0, 120, Canvas.Pack(0, 1, 0, 1));
        };
        Runtime.Frame(.02f);
        using var picture = window.Picture();
        // Read from the bottom, the three rows are 259, 59 and 134. The first shows blue beside
        // the figure, the second lies in the green that ends at 120 and covers her, and the third
        // is just above it, where her dress must hide the blue.
        Assert.Equal(new(0, 0, 255), picture.GetPixel(10, 100));
        Assert.Equal(new(0, 255, 0), picture.GetPixel(320, 300));
        var dress = picture.GetPixel(320, 225);
        Assert.True(dress.Red > dress.Green && dress.Red > 120, $"{dress}");

        void Fill(int queue, int low, int high, uint colour)
        {
            var canvas = Runtime.Canvas;
            canvas.Calls.Add(new() { Texture = white, FirstVertex = canvas.VertexCount, VertexCount = 4, Queue = queue });
            var corners = canvas.Take(4);
            corners[0] = new(new(0, low), default, colour);
            corners[1] = new(new(640, low), default, colour);
            corners[2] = new(new(640, high), default, colour);
            corners[3] = new(new(0, high), default, colour);
        }
    }

    static void LoadLoginScene()
    {
        // The package is opened before its scene is asked for by name. Loading is spread over
        // frames, so callers get control back only when the scene is complete.
        Packed.Open("pkg_scenefile_denglu");
        var load = Scenes.Load("Scene_DengLu");
        Frames.Until(() => load.Done);
    }
}
