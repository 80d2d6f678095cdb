/*
 * Draws a town scene through real devices and prints one table row for each view and quality
 * level. Run loads the scene, sets ten animated figures on its ground and takes over the camera.
 * Look then places the camera and times the frames, first for three views at each of four levels,
 * then once more after LightEffects has filled the scene. The scene is built only once, so what is
 * added stays for all later rows.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Hardware;
using Tests;

namespace Bench;

/// <summary>What a frame of 1280 x 720 costs to draw at each quality level: ten figures close by and fifteen in the town behind.</summary>
static class PictureBench
{
    /// <summary>As many as the best quality lets others have.</summary>
    const int mostEffects = 48;

    static readonly string[] effects = ["flame-blade", "fury", "burning", "ward", "ring-foe", "wing-dust"];
    static readonly string[] people = ["guard", "dancer", "archer", "sage", "merchant", "lady", "farmer", "captain"];

    public static void Run()
    {
        var devices = RealDevices.Open("bench", 1280, 720);
        devices.Screen.FrameRate = 0;
        Runtime.Start(devices);
        TestGame.PutRows<AudioPrototype>("""<silence id="1" />""");      // the land looks for its birds' song
        Packed.Open("pkg_scenefile_denglu");
        var load = Scenes.Load("Scene_DengLu");
        while (!load.Done) Runtime.Frame(.016f);
        var models = Packed.Open("pkg_role_npc");
        for (int i = 0; i < 10; i++)
        {
            // Each figure stands 2.4 radians further round and half a unit further out than the
            // last, from radius 1 to 5.5. This spiral spreads them without lining them up in
            // spokes.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var place = new Vector3(cos, 0, sin) * (1 + i * .5f);
            // With eight models for ten figures, the last two are a second guard and a second
            // dancer.
            var figure = models.Load<Node>(people[i % people.Length])!.Copy();
            (figure.Position, figure.LocalAngles) = (place with { Y = Physics.GroundHeight(place.X, place.Z)!.Value }, new(0, i * 47, 0));
            figure.Get<Animator>()!.Play(i % 3 == 0 ? "run" : "idle");
        }
        var camera = Stage.Cameras[0];
        // Look sets the camera itself, so nothing else may go on moving it between the timed
        // frames.
        camera.Node.Get<CameraDrift>()!.DestroyNow();
        Console.WriteLine("| 1280 x 720, 25 figures | median | best | all processors | draws | triangles |");
        for (Quality.Level = 0; ; Quality.Level++)
        {
            Look("from above", new(-3.4f, 10, -5.6f), new(60, 20, 0), 42);
            Look("low angle", new(-1, 4.4f, -10.5f), new(16, 8, 0), 50);
            Look("close", new(0, 1.4f, -3.4f), new(4, 0, 0), 44);
            // Leaves before the level is raised again, so the view with effects below is still
            // drawn at level 3.
            if (Quality.Level == 3) break;
        }
        LightEffects();
        Look($"from above, with {mostEffects} effects", new(-3.4f, 10, -5.6f), new(60, 20, 0), 42);
        RealDevices.Close();

        void Look(string name, Vector3 place, Vector3 angles, float view)
        {
            (camera.Node.Position, camera.Node.LocalAngles, camera.FieldOfView) = (place, angles, view);
            var times = new double[31];
            var (process, busy) = (Process.GetCurrentProcess(), TimeSpan.Zero);
            // The five frames with negative numbers are drawn but not timed, so that the jump to a
            // new view or level does not count. The 31 that remain have a true middle, times[15].
            for (int i = -5; i < times.Length; i++)
            {
                if (i == 0) busy = process.TotalProcessorTime;
                long start = Stopwatch.GetTimestamp();
                Runtime.Frame(.016f);
                if (i >= 0) times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            // Drops what the Process object may have cached, so that the second reading of
            // processor time is a new one.
            process.Refresh();
            // Adds up the work of all threads for one frame, so it can be more than the time the
            // frame took.
            double all = (process.TotalProcessorTime - busy).TotalMilliseconds / times.Length;
            Array.Sort(times);
            var (draws, triangles) = ((WindowPainter)devices.Painter).WorldEffort;
            Console.WriteLine(
                $"| level {Quality.Level}, {name} | {times[times.Length / 2]:0} ms | {times[0]:0} ms | "
                + $"{all:0} ms | {draws} | {triangles:N0} |");
        }
    }

    static void LightEffects()
    {
        var package = Packed.Open("pkg_effect");
        for (int i = 0; i < mostEffects; i++)
        {
            var effect = package.Load<Node>(effects[i % effects.Length])!.Copy();
            // A grid of eight by six: x from -4 to 3, z from -3 to 2. There has to be ground under
            // each point, or reading its height throws.
            var (x, z) = (i % 8 - 4, i / 8 - 3);
            effect.Position = new(x, Physics.GroundHeight(x, z)!.Value + 1, z);
            effect.Get<Emitter>()!.Play();
        }
        // One long step of half a second lets the emitters get going before the frames are timed.
        Runtime.Frame(.5f);
    }
}
