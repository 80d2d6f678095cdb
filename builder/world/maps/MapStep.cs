using System.Numerics;
using Engine;

namespace Builder;

/// <summary>Makes a scene from a map's text; the models of the people in it come with it.</summary>
public static class MapStep
{
    const string Moods = "maps/moods.txt";

    public static void Make(Source source, PackageWriter package)
    {
        var recipe = new MapRecipe(Line.Read(source));
        var library = new Library(source);
        var land = new Landscape(recipe);
        var ground = new Ground(recipe, land);
        var buildings = new Buildings(library, ground);
        buildings.Put(recipe.Puts);
        var scatter = new Scatter(recipe, land, ground, buildings, library);
        var mood = recipe.Mood is { } asked ? new MoodBook(source.Other(Moods)).Find(asked.Word(1, "The mood"), asked) : new();
        var map = new MapFile
        {
            Mood = mood, Corner = ground.Corner, Width = ground.Width, Spacing = 1, Heights = ground.Heights,
            Plants = [.. recipe.Plants.AsParallel().AsOrdered().Select((line, i) => scatter.Grow(line, i + 1)).Where(p => p.Places.Length > 0)],
            Parts = [.. Floors.Split(buildings.Parts(), ground), .. ground.Tiles(), .. ground.Horizon(), .. ground.Water()],
            Markers = [.. recipe.Markers.Concat(recipe.Effects).Select(line => Marker(line, ground))],
            Figures = recipe.Figures.ConvertAll(line => Figure(line, ground)),
            Lamps = [.. buildings.Lamps],
            Camera = recipe.Camera is { } camera ? Camera(camera, ground) : null,
        };
        package.Add("map", source.Name, source.File, ModelStep.Bytes(map.Write));
        BlockMaker.Add(source, package, recipe, ground, map.Parts, map.Plants);
        ModelStep.AddNamed(recipe.Figures, source, library, package);
        EffectStep.AddNamed(recipe.Effects, source, package);
    }

    /// <summary>"marker NAME X Z ..." or "effect NAME X Z ..."</summary>
    static MapMarker Marker(Line line, Ground ground)
    {
        var place = new Placement(line, 2);
        string name = line.Word(1, "Its name");
        return new(name, place.On(ground), place.Yaw, place.Size, line.First == "effect" ? name : "");
    }

    /// <summary>"figure MODEL CLIP X Z ..."; one that walks has its way behind a colon: "figure MODEL CLIP SPEED START : X Z, X Z ...".</summary>
    static MapFigure Figure(Line line, Ground ground)
    {
        string model = line.Word(1, "The model"), clip = line.Word(2, "The clip");
        if (!line.Is(5, ":"))
        {
            var place = new Placement(line, 3);
            return new(model, clip, place.On(ground), place.Yaw, place.Size, [], 0, 0);
        }
        Vector3[] path = [.. MapRecipe.Curve(line).Select(p => new Vector3(p.X, ground.At(p.X, p.Y), p.Y))];
        return new(model, clip, path[0], 0, 1, path, line.Number(3, "The speed"), line.Number(4, "How far it has gone"));
    }

    /// <summary>"camera X Z HEIGHT to X Z HEIGHT DEGREES"; heights are above the ground.</summary>
    static MapCamera Camera(Line line, Ground ground)
    {
        if (!line.Is(4, "to")) throw line.Wrong("Write: camera X Z HEIGHT to X Z HEIGHT DEGREES.");
        return new(Point(1), Point(5), line.Number(8, "The field of view"));

        Vector3 Point(int place)
        {
            var flat = MapRecipe.Flat(line, place);
            return new(flat.X, ground.At(flat.X, flat.Y) + line.Number(place + 2, "The height"), flat.Y);
        }
    }
}
