/*
 * Gives a test its own install and data folders and fills them with small packages. The
 * constructor points App at a temporary folder and registers the asset kinds thing and place;
 * Dispose puts the old paths back. Package writes a package file and then enters its hash,
 * checksum, size and needs into the version.cfg beside it, so file and record agree until a test
 * spoils one.
 */
using System.Text;
using Builder;
using Engine;

namespace Tests.ClientRoom.Content;

/// <summary>Packages made for a test, and folders of its own for the game that uses them.</summary>
public sealed class TestContent : IDisposable
{
    readonly TempFolder folder = new();
    /// <summary>
    /// Read before the constructor body changes App, so these are the paths that Dispose restores.
    /// </summary>
    readonly string install = App.InstallFolder, data = App.DataFolder;
    readonly string resources = Path.Combine(App.InstallFolder, Resources.FileName);

    public TestContent()
    {
        AssetKinds.Register("thing", asset => new Node(Encoding.UTF8.GetString(asset.Bytes), asset.Shelf), makesNodes: true);
        AssetKinds.Register("place", asset => new Place());
        App.InstallFolder = Directory.CreateDirectory(folder["install"]).FullName;
        App.DataFolder = Directory.CreateDirectory(folder["data"]).FullName;
        // The game needs this file in its install folder, and the path was taken from the old one.
        File.Copy(resources, Path.Combine(App.InstallFolder, Resources.FileName));
    }

    public string this[string file] => folder[file];

    /// <summary>Where the program's own packages lie.</summary>
    public string Packaged => folder["install/dud"];

    public string Downloaded => Path.Combine(App.DataFolder, "dud");

    /// <summary>
    /// Writes a package and its line in the folder's version file. Its assets are like "thing sword", or with a source file and
    /// content like "text hello texts/hello.txt Good morning".
    /// </summary>
    public VersionItem Package(string into, string name, string[] assets, params string[] needs) => Package(into, name, assets, 0, needs);

    public VersionItem Package(string into, string name, string[] assets, int ballast, params string[] needs)
    {
        var package = new PackageWriter();
        foreach (string asset in assets)
        {
            // At most four parts, so the content may hold spaces, as in "Good morning".
            string[] words = asset.Split(' ', 4);
            // "thing sword" gets the path "thing/sword.txt" and the content "sword".
            string path = words.ElementAtOrDefault(2) ?? $"{words[0]}/{words[1]}.txt", content = words.ElementAtOrDefault(3) ?? words[1];
            package.Add(words[0], words[1], path, Encoding.UTF8.GetBytes(content));
        }
        if (ballast > 0)
        {
            var noise = new byte[ballast];
            // Random bytes hardly compress, so the package really gets that large. The seed
            // follows the name and stays the same within one run of the process.
            new Random(name.GetHashCode(StringComparison.Ordinal)).NextBytes(noise);
            package.Add("bytes", "ballast", "ballast.bytes", noise);
        }
        string file = Path.Combine(into, name);
        package.Write(file);
        var version = Version(into);
        // Hash, checksum and size come from the finished file, so it must be written first; Size
        // is in megabytes.
        var item = new VersionItem
        {
            Name = name, Hash = PackageCheck.Hash(file), CRC = PackageCheck.TailCrc(file), Dep = [.. needs],
            Size = new FileInfo(file).Length / (1024f * 1024),
        };
        version.Adopt(item);
        // Each package raises the number by one, which makes this folder newer than before.
        version.ConfigVersion++;
        Write(into, version);
        return item;
    }

    /// <summary>
    /// A folder without version.cfg starts with an empty version, so the first Package call needs
    /// no preparation.
    /// </summary>
    public VersionInfo Version(string folder) =>
        File.Exists(Path.Combine(folder, "version.cfg")) ? VersionInfo.Parse(File.ReadAllText(Path.Combine(folder, "version.cfg"))) : new();

    public void Write(string folder, VersionInfo version) => File.WriteAllText(Path.Combine(folder, "version.cfg"), version.ToString());

    public void Dispose()
    {
        (App.InstallFolder, App.DataFolder) = (install, data);
        folder.Dispose();
    }

    sealed class Place : EngineObject, ISceneSource
    {
        /// <summary>
        /// The root, such as "Town tree", is made at the first step; the yielded values are
        /// progress, and pausing there lets a test interrupt the load.
        /// </summary>
        public IEnumerable<float> Build(Scene scene)
        {
            _ = new Node(Name + " tree");
            yield return .5f;
            yield return .9f;
        }

        protected override void End() { }
    }
}
