using System.IO.Enumeration;

namespace Builder;

/// <summary>How one kind of source becomes assets. It gets all sources of the kind that one package holds.</summary>
/// <param name="Files">Which files, like "tables/*.xml"; a star also stands for folders.</param>
public sealed record Step(string Files, Action<IReadOnlyList<Source>, PackageWriter> Make)
{
    /// <summary>A step that looks at one source at a time.</summary>
    public static Step Each(string files, Action<Source, PackageWriter> make) => new(files, (sources, package) =>
    {
        foreach (var source in sources) make(source, package);
    });

    public bool Takes(Source source) => FileSystemName.MatchesSimpleExpression(Files, source.File);
}
