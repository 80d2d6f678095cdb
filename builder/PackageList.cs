/*
 * Reads the list of packages and checks it wholly in the constructor, which throws at the first
 * fault with its line. Whoever holds a list can therefore count on unique names without folders,
 * on sources that existed when it was read, and on needs that are all listed.
 */
using System.Xml.Linq;

namespace Builder;

/// <summary>One line of assets/packages.xml: what goes into a package, and which others it needs.</summary>
public sealed record PackageEntry(string Name, string[] From, string[] Needs, int Line)
{
    /// <summary>
    /// ContentBuild.Describe adds the same ending to the needs, so the two must change together.
    /// </summary>
    public string File => Name + ".dud";
}

/// <summary>The file assets/packages.xml.</summary>
public sealed class PackageList
{
    public const string File = "packages.xml";

    readonly HashSet<string> given = [];

    public PackageList(Sources sources)
    {
        var source = sources.Get(File);
        // Xml reads and parses the file at each call, so the root is kept.
        var root = source.Xml;
        MinimumApp = (int?)root.Attribute("minimumApp") ?? 1;
        Version = (int?)root.Attribute("version") ?? 1;
        foreach (var element in root.Elements())
        {
            string name = (string?)element.Attribute("name") ?? throw source.Wrong("A package has a name.", element);
            // The name becomes a file name in several folders: "a/b" has the file name "b",
            // differs from it and is refused.
            if (name != Path.GetFileName(name)) throw source.Wrong($"{name}: a package's name holds no folder.", element);
            if (!given.Add(name)) throw source.Wrong($"The package {name} stands here twice.", element);
            string[] from = Words(element, "from");
            foreach (string place in from)
                if (!sources.Exists(place)) throw source.Wrong($"The package {name} takes {place}, which does not exist.", element);
            Packages.Add(new(name, from, Words(element, "needs"), ((System.Xml.IXmlLineInfo)element).LineNumber));
        }
        // A second pass, since a package may need one that stands further down.
        foreach (var package in Packages)
            foreach (string need in package.Needs)
                if (!given.Contains(need))
                    throw new SourceException(File, package.Line, $"The package {package.Name} needs {need}, which is not in the list.");
    }

    /// <summary>The smallest version code of the program that can use this content.</summary>
    public int MinimumApp { get; }

    /// <summary>The content's number.</summary>
    public int Version { get; }

    public List<PackageEntry> Packages { get; } = [];

    /// <summary>
    /// A missing attribute gives no words, and doubled spaces give no empty ones.
    /// </summary>
    static string[] Words(XElement element, string attribute) =>
        ((string?)element.Attribute(attribute) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
