using Engine.UI;
using SkiaSharp;

namespace Builder;

/// <summary>Turns the SVG files of assets/art into what the interface shows.</summary>
public static class Art
{
    /// <summary>Every folder becomes an atlas of its name.</summary>
    public static void MakeAtlases(IReadOnlyList<Source> sources, PackageWriter package)
    {
        foreach (var folder in sources.GroupBy(static s => Path.GetDirectoryName(s.File)!.Replace('\\', '/')))
        {
            var names = new Dictionary<string, Source>(StringComparer.OrdinalIgnoreCase);
            var drawings = new List<Drawing>();
            foreach (var source in folder)
            {
                var drawing = SvgFile.Read(source);
                foreach (string name in (string?)source.Xml.Attribute("data-also") is { } also
                    ? [source.Name, also]
                    : new[] { source.Name })
                {
                    if (!names.TryAdd(name, source))
                        throw source.Wrong($"The atlas already has a sprite {name}, made from {names[name].File}.");
                    drawings.Add(drawing with { Name = name });
                }
            }
            using var bytes = new MemoryStream();
            using var writer = new BinaryWriter(bytes);
            writer.Write(drawings.Count);
            foreach (var drawing in drawings) drawing.Write(writer);
            package.Add("atlas", Path.GetFileName(folder.Key), folder.Key, bytes.ToArray());
        }
    }

    /// <summary>A picture that is drawn now and packed as pixels.</summary>
    public static void AddPixels(string name, Source source, int width, int height, Action<SKCanvas> draw, PackageWriter package)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        draw(canvas);
        package.Add("texture", name, source.File, [.. BitConverter.GetBytes(width), .. BitConverter.GetBytes(height), .. bitmap.Bytes]);
    }

    /// <summary>Icons and portraits, which the game shows by the names in its tables.</summary>
    public static void MakeTexture(Source source, PackageWriter package)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        SvgFile.Read(source).Write(writer);
        package.Add("drawing", source.Name, source.File, bytes.ToArray());
    }
}
