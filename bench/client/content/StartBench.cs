/*
 * Starts the built program on a fresh data folder in each round, and measures the time until the
 * line that asks for a name appears in its output, which the environment switches on.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>Starts the real program on an empty data folder, and takes the time until it asks for the player's name.</summary>
static class StartBench
{
    const string program = "desktop/bin/Release/net10.0/LamplitRoad.dll";

    public static void Run(int rounds)
    {
        // The path is relative, so it is found only from the repository's root.
        if (!File.Exists(program))
        {
            Console.WriteLine("Run this from the repository's root, after tools/build desktop.");
            return;
        }
        for (int round = 0; round < rounds; round++)
        {
            using var data = new Tests.TempFolder();
            var watch = Stopwatch.StartNew();
            using var game = Process.Start(new ProcessStartInfo("dotnet", [program])
            {
                Environment = { ["LAMPLIT_DATA"] = data.Path, ["LAMPLIT_SHOW_LOG"] = "1" },
                RedirectStandardOutput = true,
            })!;
            // At the end of the output ReadLine gives null, which isn't the wanted line either;
            // the check for an exit then ends the loop.
            while (game.StandardOutput.ReadLine() is not LoginUITemp.Asking)
                if (game.HasExited) throw new InvalidOperationException("The game ended before it asked for a name.");
            Console.WriteLine($"{watch.Elapsed.TotalSeconds:0.00} s");
            game.Kill();
            game.WaitForExit();
        }
    }
}
