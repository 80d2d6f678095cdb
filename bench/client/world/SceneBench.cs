/*
 * Measures two worlds one after the other, without drawing. The first is filled with walking
 * nodes, still nodes and running figures, and is timed with and without collecting what a camera
 * sees. Rays then starts the runtime again, loads a real scene and times look-ups of ground height
 * and rays through the screen.
 */
using System.Numerics;
using Engine;
using Tests;

namespace Bench;

/// <summary>What a crowded scene costs before anything is drawn, and what a look at its ground costs.</summary>
static class SceneBench
{
    sealed class Walker : Component
    {
        /// <summary>
        /// Moves its node in every step, so that these nodes have a changed position in each frame.
        /// </summary>
        protected override void OnStep() => Node.LocalPosition += new Vector3(0, 0, Clock.Delta);
    }

    public static void Run()
    {
        Runtime.Start(new());
        var model = Packed.Open("pkg_role_player").Load<Node>("JianDun_M_3")!;
        for (int i = 0; i < 100; i++)
        {
            var figure = model.Copy();
            figure.Position = new(i % 10 * 2, 0, i / 10 * 2);
            figure.Get<Animator>()!.Play("run");
            _ = figure.Get<Animator>()!.Point(3);       // as if it held a weapon
        }
        // 1,000 walkers with three children each make 4,000 nodes, and the still ones below bring
        // them to 4,700 before the figures are counted.
        for (int i = 0; i < 1000; i++)
        {
            var node = new Node("stepping");
            node.Add<Walker>();
            for (int j = 0; j < 3; j++) _ = new Node("child", node);
        }
        for (int i = 0; i < 700; i++) _ = new Node("still");
        Measure.Call("a frame of 5,000 nodes, 1,000 of them stepping, and 100 moving figures", Frame);

        var camera = new Node("camera") { Position = new(10, 9, -8), LocalAngles = new(40, 0, 0) }.Add<Camera>();
        var list = new DrawList();
        Measure.Call("the same, and what a camera sees of it", () =>
        {
            Runtime.Frame(.016f);
            // The value is dropped; it is read so that getting the bone rows is part of the
            // measured time.
            foreach (var (renderer, _) in list.Fill(camera)[Surface.Figure]) _ = ((FigureRenderer)renderer).BoneRows;
            return list;
        });
        Rays();
    }

    static void Rays()
    {
        Runtime.Start(new());
        TestGame.PutRows<AudioPrototype>("""<silence id="1" />""");      // the land looks for its birds' song
        Packed.Open("pkg_scenefile_denglu");
        var load = Scenes.Load("Scene_DengLu");
        while (!load.Done) Runtime.Frame(.016f);
        // Only ground and buildings are counted; the sum serves as a label for the results.
        int triangles = Stage.Renderers.Where(r => r.Surface is Surface.Ground or Surface.Building).Sum(r => r.Mesh!.Triangles);
        var camera = Stage.Cameras[0];
        var hits = new List<RayHit>();
        float step = 0;
        // Walks along the diagonal x = z in steps of 0.37 and starts over at 60, so successive
        // calls ask about different places.
        Measure.Call($"ground height, {triangles:N0} triangles", () => Physics.GroundHeight(step = (step + .37f) % 60, step));
        Measure.Call("a tap's ray, the same", () =>
        {
            // Carries on from where the height test left the value, and keeps both screen
            // coordinates below 700.
            step = (step + 13.7f) % 700;
            Physics.RaycastAll(camera.ScreenRay(new(step, step)), 100, uint.MaxValue, hits);
            return hits;
        });
    }

    static object? Frame()
    {
        Runtime.Frame(.016f);
        return null;
    }
}
