/*
 * Turns the map's lines for markers, effects, figures, props and boards into MapThings and packs
 * the models and pictures they use. Make reads every line first, and reading also checks the
 * components, which is how the pictures they name are gathered. Packing comes after that, so a
 * line that can't be read stops the step before this class has packed anything.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using SkiaSharp;

namespace Builder;

/// <summary>Reads the markers, effects, figures, props and boards of a map, and packs what they show.</summary>
public sealed class Things(Source source, Ground ground, Library library)
{
    const string Pictures = "maps/pictures";

    /// <summary>
    /// Filled by Check while lines are read and emptied into the package by Make; a picture named
    /// twice is packed once.
    /// </summary>
    readonly Dictionary<string, Source> pictures = [];

    // the client's components can be named
    static Things() => RuntimeHelpers.RunModuleConstructor(typeof(VersionInfo).Module.ModuleHandle);

    /// <summary>
    /// The things come back in the order of their lines.
    /// </summary>
    public List<MapThing> Make(List<Line> lines, PackageWriter package)
    {
        var things = lines.ConvertAll(Read);
        var kinds = lines.ToLookup(line => line.First);
        ModelStep.AddNamed(kinds["figure"], source, library, package);
        EffectStep.AddNamed(kinds["effect"], source, package);
        // A prop used in many places is packed once, drawn from the first line that names it.
        foreach (var line in kinds["prop"].DistinctBy(line => line.Words[1]))
            (Piece.Draw(line.Words[1], line, [], library) with { Name = PropName(line.Words[1]) }).AddTo(package, source, still: false);
        foreach (var (name, picture) in pictures) AddPicture(name, picture, package);
        return things;
    }

    /// <summary>
    /// Used both for packing a prop and for the model its thing refers to; the two must agree.
    /// </summary>
    static string PropName(string piece) => "prop-" + piece;

    MapThing Read(Line line)
    {
        string name = line.Word(1, "Its name");
        bool figure = line.First == "figure";
        string clip = figure ? line.Word(2, "The clip") : "";
        // A colon at word 5 means speed and start stand where a place would, so the figure walks a
        // way.
        if (figure && line.Is(5, ":")) return Walker(line, name, clip);
        // A figure's place starts one word later, after its clip.
        var place = new Placement(line, figure ? 3 : 2);
        var components = ComponentsOf(line);
        // A board's name is also the name of its picture.
        if (line.First == "board") components.Insert(0, new(nameof(Board), [$"{nameof(Board.Picture)}={name}"]));
        Vector3[] way = line.Words.Contains(":") ? Array.ConvertAll(line.Rows(2, "x, z and height of each point"), Point) : [];
        foreach (var component in components) Check(component, way, line);
        string model = line.First switch { "figure" or "effect" => name, "prop" => PropName(name), _ => "" };
        return new(name, model, clip, place.On(ground), place.Yaw, place.Scale, way, components);

        // The height is above the ground and may be left out, which makes it 0.
        Vector3 Point(float[] row) => new(row[0], ground.At(row[0], row[1]) + row.ElementAtOrDefault(2), row[1]);
    }

    /// <summary>"figure MODEL CLIP SPEED START : X Z, X Z ..."</summary>
    MapThing Walker(Line line, string model, string clip)
    {
        // Each point of the curve is laid on the ground by itself, so the way follows hills
        // between the points that were written.
        Vector3[] way = [.. MapRecipe.Curve(line).Select(p => new Vector3(p.X, ground.At(p.X, p.Y), p.Y))];
        var walker = new MapComponent(nameof(PathWalker),
            [$"{nameof(PathWalker.Path)}={MapComponent.Way}", $"{nameof(PathWalker.Speed)}={line.Words[3]}",
                $"{nameof(PathWalker.Walked)}={line.Words[4]}"]);
        Check(walker, way, line);
        // The first point exists, as Curve refuses fewer than two.
        return new(model, model, clip, way[0], 0, Vector3.One, way, [walker]);
    }

    /// <summary>"with TYPE NAME=VALUE ...", as often as needed.</summary>
    static List<MapComponent> ComponentsOf(Line line)
    {
        // Words before the first with belong to the place and are passed over, as there is no
        // component yet to take them. "with A B=1 C=2 with D" gives A two values and D none.
        var components = new List<MapComponent>();
        for (int i = 2; i < line.Count && !line.Is(i, ":"); i++)
            if (line.Is(i, "with")) components.Add(new(line.Word(++i, "The component"), []));
            else components.LastOrDefault()?.Values.Add(line.Words[i]);
        return components;
    }

    /// <summary>
    /// Resolves the component only to find mistakes while the line is known, so that a
    /// FormatException becomes an error about that line; the result is dropped.
    /// </summary>
    void Check(MapComponent component, Vector3[] way, Line line)
    {
        try { component.Resolve(NeedWay, NeedPicture); }
        catch (FormatException e) { throw line.Wrong(e.Message); }

        // Returns null even when there is a way, since the check needs no real one.
        object? NeedWay(Type _) => way.Length > 0 ? null : throw line.Wrong("The way is missing: a colon, then its points.");

        Texture? NeedPicture(string name)
        {
            string file = $"{Pictures}/{name}.svg";
            // Remembers the source for packing later; a missing drawing is an error here.
            pictures[name] = source.HasOther(file) ? source.Other(file) : throw line.Wrong($"There is no picture {file}.");
            return null;
        }
    }

    /// <summary>Boards need pixels: one for each unit of the drawing.</summary>
    static void AddPicture(string name, Source picture, PackageWriter package)
    {
        var drawing = SvgFile.Read(picture);
        using var shapes = SKPicture.Deserialize(drawing.Shapes);
        // The size is cut to whole pixels: 64.5 units become 64.
        Art.AddPixels(name, picture, (int)drawing.Size.X, (int)drawing.Size.Y, canvas => canvas.DrawPicture(shapes), package);
    }
}
