using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Builder;

/// <summary>
/// Tells when the code behind a kind of source has changed. The builder's own program changes with every class of the game;
/// music and maps take too long to be made anew for that, so theirs is told from the files of the code that makes them.
/// </summary>
sealed class CodeVersions(string repository)
{
    static readonly string game =
        string.Join(' ', new[] { typeof(Stamp), typeof(VersionInfo), typeof(Engine.Node) }.Select(type => type.Module.ModuleVersionId));

    static readonly string[] common = ["builder", "engine/assets", "Directory.Packages.props"];

    /// <summary>By the beginning of a source's path. All other sources depend on the whole game.</summary>
    static readonly (string[] Sources, string[] Code)[] slow =
    [
        (["sounds/"], ["engine/audio"]),
        (["art/"], ["engine/ui/art", "engine/drawing"]),
        (["maps/", "models/", "effects/"],
        [
            "maps", "engine/animation", "engine/drawing", "engine/effects", "engine/objects", "engine/physics", "engine/scenes",
            "engine/time", "client/world/streaming", "engine/ui/art",
        ]),
    ];

    readonly ConcurrentDictionary<string[], string> hashes = [];

    public string Of(IEnumerable<Source> sources) => string.Join(' ', sources.Select(Of).Distinct());

    string Of(Source source) =>
        Array.Find(slow, kind => kind.Sources.Any(source.File.StartsWith)).Code is { } code ? hashes.GetOrAdd(code, Hash) : game;

    string Hash(string[] code) =>
        Sources.Hash([.. common.Concat(code).SelectMany(FilesOf).SelectMany(file => SHA256.HashData(File.ReadAllBytes(file)))]);

    IEnumerable<string> FilesOf(string place)
    {
        string path = Path.Combine(repository, place);
        if (!Directory.Exists(path)) return File.Exists(path) ? [path] : [];
        string made = Path.Combine(path, "obj");
        return Directory.EnumerateFiles(path, "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.StartsWith(made)).Order(StringComparer.Ordinal);
    }
}
