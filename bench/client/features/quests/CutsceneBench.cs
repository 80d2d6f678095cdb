using System.Diagnostics;
using Tests;

namespace Bench;

/// <summary>What a cut-scene takes before its first picture, besides its fade.</summary>
static class CutsceneBench
{
    public static void Run()
    {
        Engine.Log.Print = static (_, _) => { };
        using var game = TestGame.InWorld();
        foreach (var row in PrototypeManager.Instance.GetTableList<CutscenePrototype>())
        {
            bool ended = false;
            long begin = Stopwatch.GetTimestamp();
            CinemaManager.Instance.PlayCutscene(row.PrototypeId, _ => ended = true, null);
            while (!CinemaManager.IsShowing) game.Frames();
            Console.WriteLine($"| {row.AssetName} | {Stopwatch.GetElapsedTime(begin).TotalMilliseconds:0} ms |");
            CinemaManager.Instance.Skip();
            game.Until(() => ended);
        }
    }
}
