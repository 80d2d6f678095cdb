using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine;

namespace Builder;

/// <summary>Turns the files of screens and controls into nodes that can be copied. Each is built once here, to find its mistakes.</summary>
public static partial class Templates
{
    static readonly Lock building = new();      // the scene tree belongs to one thread

    // The client's components can be named.
    static Templates() => RuntimeHelpers.RunModuleConstructor(typeof(VersionInfo).Module.ModuleHandle);

    public static void Make(IReadOnlyList<Source> sources, PackageWriter package)
    {
        var compiler = CompilerFor(sources[0]);
        var untranslated = new List<SourceException>();
        var picked = ScreenWords.Picked(sources[0]);
        foreach (var source in sources)
        {
            try
            {
                var template = compiler.Compile(source.File);
                Try(template);
                bool beforeTables = source.File.StartsWith("Resources/", StringComparison.Ordinal);
                string text = beforeTables ? template.ToString() : ScreenWords.Number(template, picked, untranslated);
                package.Add("node", source.Name, source.File, Encoding.UTF8.GetBytes(text));
            }
            catch (TemplateException e) { throw new SourceException(e.File, e.Line, e.Message); }
        }
        if (untranslated.Count > 0) throw new AggregateException(untranslated);
    }

    /// <summary>Below a node that is switched off, so that nothing wakes and begins to play the game.</summary>
    static void Try(Template template)
    {
        lock (building)
        {
            var shelf = new Node("shelf") { Active = false };
            try { template.Build(shelf); }
            finally { shelf.DestroyNow(); }
        }
    }

    /// <summary>A compiler that reads what it needs beside the source.</summary>
    /// <param name="others">Files that aren't there.</param>
    public static TemplateCompiler CompilerFor(Source source, Func<string, XElement?>? others = null)
    {
        // Controls and parts are asked for by name alone, whichever feature's folder they lie in.
        var shared = source.Under("controls").Concat(source.Under("parts"))
            .ToLookup(file => $"{file.File.Split('/')[0]}/{file.Name}.xml");
        return new(Read, ArtFor(source));

        XElement? Read(string file) =>
            (source.HasOther(file) ? source.Other(file) : shared[file].FirstOrDefault())?.Xml ?? others?.Invoke(file);
    }

    static TemplateArt ArtFor(Source source)
    {
        var atlases = new Dictionary<string, string>();
        var textures = new HashSet<string>();
        var files = new Dictionary<string, Source>();
        foreach (var picture in source.Under("art"))
        {
            string folder = Path.GetFileName(Path.GetDirectoryName(picture.File)!);
            if (folder == "textures") textures.Add(picture.Name);
            else if (atlases.TryAdd(picture.Name, folder)) files[picture.Name] = picture;
        }
        return new(atlases, name => SizeOf(files[name].Text), textures);
    }

    static Vector2 SizeOf(string svg) => Size().Match(svg) is { Success: true } found
        ? new(float.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture),
            float.Parse(found.Groups[2].Value, CultureInfo.InvariantCulture)) : default;

    [GeneratedRegex("""<svg[^>]*?\bwidth="([\d.]+)"[^>]*?\bheight="([\d.]+)""")]
    private static partial Regex Size();
}
