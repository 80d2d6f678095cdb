/*
 * Turns a map's text into a packed scene. The recipe is read first, land and ground take their
 * shape from it, buildings are put on the ground, and plants are scattered last because they have
 * to keep clear of the buildings. The map is then packed, and blocks, streamed buildings and
 * pictures are made from the same objects.
 */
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
        // Under true are the buildings to be streamed; without a stream line that group is empty
        // and all of them stay in the map's own parts, as floors and far landmarks do in any case.
        var streamed = buildings.All.ToLookup(building => recipe.Stream is not null && !building.Floor && !building.Far);
        // Lines grow in parallel but come back in the recipe's order, which the obstacles below
        // need. The seed is the line's place counted from 1, so moving a line changes its seed.
        var plants = recipe.Plants.AsParallel().AsOrdered().Select((line, i) => scatter.Grow(line, i + 1)).ToList();
        var map = new MapFile
        {
            Mood = mood, Corner = ground.Corner, Width = ground.Width, Spacing = 1, Heights = ground.Heights,
            Plants = [.. plants.Where(kind => kind.Places.Length > 0)],
            Parts = [.. Floors.Split(Buildings.Join(streamed[false]), ground), .. ground.Tiles(), .. ground.Horizon(), .. ground.Water()],
            Things = new Things(source, ground, library).Make(recipe.Things, package),
            Lamps = [.. Buildings.LampsOf(streamed[false])],
            Camera = recipe.Camera is { } camera ? Camera(camera, ground) : null,
        };
        package.Add("map", source.Name, source.File, ModelStep.Bytes(map.Write));
        // The index fits recipe.Plants because this list still holds kinds that found no place;
        // map.Plants has dropped them.
        var obstacles = plants.Where((_, i) => !recipe.Plants[i].Words.Contains(Scatter.Soft));
        // Streamed buildings are missing from map.Parts, so they are joined in here.
        BlockMaker.Add(source, package, recipe, ground, [.. map.Parts, .. Buildings.Join(streamed[true])], obstacles);
        if (recipe.Stream is { } stream) Streaming.Add(stream, [.. streamed[true]], source, package);
        foreach (var picture in recipe.Pictures) new MapPicture(picture, recipe, map, ground, buildings.All).AddTo(package, source);
    }

    /// <summary>"camera X Z HEIGHT to X Z HEIGHT DEGREES"; heights are above the ground.</summary>
    static MapCamera Camera(Line line, Ground ground)
    {
        if (!line.Is(4, "to")) throw line.Wrong("Write: camera X Z HEIGHT to X Z HEIGHT DEGREES.");
        return new(Point(1), Point(5), line.Number(8, "The field of view"));

        Vector3 Point(int place)
        {
            // The Y of a flat point is the world's z.
            var flat = MapRecipe.Flat(line, place);
            return new(flat.X, ground.At(flat.X, flat.Y) + line.Number(place + 2, "The height"), flat.Y);
        }
    }
}
