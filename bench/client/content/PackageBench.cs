/*
 * Measures opening a package of 1,000 small texts, loading single assets from it, and mixing 32
 * sounds at once. The package is written to a temporary file first and deleted before the mixer's
 * turn.
 */
using System.Text;
using Builder;
using Engine;

namespace Bench;

/// <summary>Packages, single assets and the mixer.</summary>
static class PackageBench
{
    const int assets = 1000, voices = 32;

    public static void Run()
    {
        string file = Path.Combine(Path.GetTempPath(), $"bench-{Environment.ProcessId}.dud");
        var writer = new PackageWriter();
        // 200 lines of 17 to 19 bytes make 3,690 bytes, the "4 KB" of the label.
        byte[] text = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Range(0, 200).Select(i => $"line {i} of a text\n")));
        for (int i = 0; i < assets; i++) writer.Add("text", $"some_asset_{i}", $"some/folder/some_asset_{i}.txt", text);
        writer.Write(file);
        Measure.Call($"open and close a package of {assets:N0} assets", () =>
        {
            var package = Package.Open(file);
            package!.Close();
            return package;
        });
        var open = Package.Open(file)!;
        int next = 0;
        Measure.Call("load an asset of 4 KB", () =>
        {
            // Goes through the assets in turn, from 1 to 999 and then 0, so that successive calls
            // never ask for the same one.
            var asset = open.Load<TextAsset>($"some_asset_{next = (next + 1) % assets}")!;
            asset.DestroyNow();
            return asset;
        });
        open.Close();
        File.Delete(file);

        var mixer = new Mixer();
        var tone = new AudioClip([.. Enumerable.Range(0, Mixer.Rate).Select(i => (short)(8000 * Math.Sin(i * .05)))], 1, Mixer.Rate);
        // The tone lasts one second; looping keeps all voices sounding however long the
        // measurement takes.
        for (int i = 0; i < voices; i++) mixer.Play(tone, loop: true);
        var moment = new float[Mixer.Rate / 100 * 2];
        Measure.Call($"mix 10 ms of {voices} sounds", () =>
        {
            mixer.Mix(moment);
            return moment;
        });
    }
}
