using System.IO.Enumeration;
using System.Runtime.ExceptionServices;

namespace Builder;

/// <summary>How one kind of source becomes assets. It gets all sources of the kind that one package holds.</summary>
/// <param name="Files">Which files, like "tables/*.xml"; a star also stands for folders.</param>
public sealed record Step(string Files, Action<IReadOnlyList<Source>, PackageWriter> Make)
{
    /// <summary>A step that looks at one source at a time, and at several beside each other.</summary>
    public static Step Each(string files, Action<Source, PackageWriter> make) => new(files, (sources, package) =>
    {
        var parts = new PackageWriter[sources.Count];
        var errors = new Exception?[sources.Count];
        Parallel.For(0, sources.Count, i =>
        {
            try { make(sources[i], parts[i] = new()); }
            catch (Exception e) { errors[i] = e; }
        });
        if (Array.Find(errors, static e => e is not null) is { } first) ExceptionDispatchInfo.Throw(first);
        foreach (var part in parts) package.Join(part);
    });

    public bool Takes(Source source) => FileSystemName.MatchesSimpleExpression(Files, source.File);
}
