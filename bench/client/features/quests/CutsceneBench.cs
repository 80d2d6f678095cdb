/*
 * Plays each cut-scene of the table on a test game and watches its fade from the call until the
 * cinema is showing. Two clocks are read: the stopwatch gives real time spent working, the
 * engine's clock gives the length of the fade as the game counts it. Each scene is skipped and
 * awaited before the next begins.
 */
using System.Diagnostics;
using Engine;
using Engine.UI;
using Tests;

namespace Bench;

/// <summary>How soon a cut-scene's fade is seen, and how much loading hides in it.</summary>
static class CutsceneBench
{
    public static void Run()
    {
        Log.Print = static (_, _) => { };
        using var game = TestGame.InWorld();
        Console.WriteLine("| | until the picture darkens | the fade | all work in it | its longest frame |");
        foreach (var row in PrototypeManager.Instance.GetTableList<CutscenePrototype>())
        {
            bool ended = false;
            var (watch, calledAt) = (Stopwatch.StartNew(), (Clock.Frame, Clock.Time));
            CinemaManager.Instance.PlayCutscene(row.PrototypeId, _ => ended = true, null);
            var black = UIControlCenter.UIManager.GetUIObject(EnumUIType.SubTitleUI)!.GetAllBelow<Widget>()
                .Find(part => part.Name == "ta")!;
            // Runs at least one frame before looking, as the fade can't have moved until then.
            do game.Frames();
            while (black.Alpha == 0);
            var (darkens, frames) = (watch.Elapsed.TotalMilliseconds, Clock.Frame - calledAt.Frame);
            // The stretch up to the first darkening counts as one piece; later frames are compared
            // with it one by one.
            double longest = darkens;
            while (!CinemaManager.IsShowing)
            {
                double before = watch.Elapsed.TotalMilliseconds;
                game.Frames();
                longest = Math.Max(longest, watch.Elapsed.TotalMilliseconds - before);
            }
            Console.WriteLine($"| {row.AssetName} | {frames} frames, {darkens:0} ms | {Clock.Time - calledAt.Time:0.00} s "
                + $"| {watch.Elapsed.TotalMilliseconds:0} ms | {longest:0} ms |");
            CinemaManager.Instance.Skip();
            // The callback sets the flag, so the next scene doesn't start while this one is still
            // closing.
            game.Until(() => ended);
        }
    }
}
