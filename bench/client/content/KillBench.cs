/*
 * Checks that an update which was killed at a random moment is completed by the next start. In
 * each round Change renews two served packages and raises the version, one child process begins
 * the update and may be killed, and a second one on the same data folder runs to its end. Then the
 * files on disk are held against the served list. The children are this same program, started with
 * the Victim word, which leads to UpdateOnce.
 */
using System.Diagnostics;
using Builder;
using Engine;
using Engine.UI;
using Server;

namespace Bench;

/// <summary>Kills real games in the middle of their update, and looks whether the next start makes everything whole.</summary>
static class KillBench
{
    /// <summary>What the killed games are started with.</summary>
    public const string Victim = "update-once";

    /// <summary>
    /// The wait is drawn from 0 to 1399 ms. A game that ends sooner isn't killed and doesn't count
    /// as such.
    /// </summary>
    const int longest = 1400;       // milliseconds until the end comes

    public static void Run(int rounds)
    {
        string folder = Directory.CreateTempSubdirectory("kills-").FullName, served = Path.Combine(folder, "served"),
            data = Path.Combine(folder, "data");
        Directory.CreateDirectory(served);
        // Works on a copy, because Change overwrites packages and the version file, and the ones
        // beside the program have to stay as they were built.
        foreach (string file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "dud")))
            File.Copy(file, Path.Combine(served, Path.GetFileName(file)));
        using var server = GameServer.Start();
        server.Web.Share("content", served);
        var random = new Random();
        int killed = 0;
        for (int round = 0; round < rounds; round++)
        {
            // The data folder lives through all rounds, so only the first begins with an empty
            // one; later ones update what the round before left.
            Change(served, round);
            using (var victim = Start(server.Web.Address, data))
                if (!victim.WaitForExit(random.Next(longest)))
                {
                    victim.Kill();
                    // Kill only asks for the end. Without this wait the dying process could still
                    // hold files when the next one opens them.
                    victim.WaitForExit();
                    killed++;
                }
            var watch = Stopwatch.StartNew();
            using (var next = Start(server.Web.Address, data)) next.WaitForExit();
            var version = VersionInfo.Parse(File.ReadAllText(Path.Combine(data, "dud", "version.cfg")));
            var wanted = VersionInfo.Parse(File.ReadAllText(Path.Combine(served, "version.cfg")));
            // Whole means the served version number and, for each item of the served list, a file
            // with the listed hash. The number alone wouldn't show a package that was cut short.
            bool whole = version.ConfigVersion == wanted.ConfigVersion
                && wanted.ItemList.TrueForAll(item => PackageCheck.Hash(Path.Combine(data, "dud", item.Name)) == item.Hash);
            Console.WriteLine($"{round + 1}: {(whole ? "whole" : "DAMAGED")} after {watch.ElapsedMilliseconds} ms");
        }
        Console.WriteLine($"{killed} of {rounds} were killed in the middle.");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A game without a window that agrees to every download and ends when the update does.</summary>
    public static void UpdateOnce(string address)
    {
        App.DataFolder = Environment.GetEnvironmentVariable("LAMPLIT_DATA")!;       // the tests' own has taken its place
        DeviceSettings.Current = new() { WebAddress = address };
        Runtime.Start(new Devices());
        FirstScene.Open();
        var watch = Stopwatch.StartNew();
        // An error ends the loop as well, so the parent, which waits for the second start without
        // a limit, isn't held up by a failed update.
        while (ResourcesManager.Instance.CurrentStatus is not (EnumUpdateStatus.FINISH or EnumUpdateStatus.UPDATE_ERROR))
        {
            if (Node.FindInScenes("MainGame/UIRoot/UpdateUI/window") is { Active: true } box) ClickListener.On(box.Find("ok")!).OnClick();
            Runtime.Frame(1 / 60f);
            Thread.Sleep(1);
        }
        Console.WriteLine($"{ResourcesManager.Instance.CurrentStatus} after {watch.ElapsedMilliseconds} ms");
        Environment.Exit(0);
    }

    /// <summary>
    /// The data folder travels in the environment, where UpdateOnce reads it, and the address as an
    /// argument.
    /// </summary>
    static Process Start(string address,
        string data) => Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [.. Self(), Victim, address])
    {
        Environment = { ["LAMPLIT_DATA"] = data }, RedirectStandardOutput = false,
    })!;

    /// <summary>Started through the dotnet command, the program is its first argument.</summary>
    static string[] Self() =>
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [typeof(KillBench).Assembly.Location] : [];

    /// <summary>Gives two packages new content.</summary>
    static void Change(string served, int round)
    {
        var version = VersionInfo.Parse(File.ReadAllText(Path.Combine(served, "version.cfg")));
        version.ConfigVersion++;
        foreach (var item in version.ItemList.Take(2))
        {
            var noise = new byte[20_000_000];
            // Seeded with the round: both packages get the same noise, but each round gets other
            // bytes than the last, so their hashes change and there is something to download.
            new Random(round).NextBytes(noise);
            var package = new PackageWriter();
            package.Add("bytes", "noise", "noise.bytes", noise);
            // Hash and checksum are taken from the file after it is written, since the games are
            // judged by them. The size is in megabytes and counts only the noise: 20,000,000 bytes
            // give about 19.07.
            string file = Path.Combine(served, item.Name);
            package.Write(file);
            (item.Hash, item.CRC, item.Size) = (PackageCheck.Hash(file), PackageCheck.TailCrc(file), noise.Length / 1024f / 1024);
        }
        File.WriteAllText(Path.Combine(served, "version.cfg"), version.ToString());
    }
}
