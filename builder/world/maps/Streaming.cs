using System.Drawing;
using System.Numerics;
using System.Text;
using System.Xml.Linq;

namespace Builder;

/// <summary>
/// "stream X Z WIDTH DEPTH": packs buildings one by one, and for each cell of the game's tree the list of those that stand in it.
/// </summary>
public static class Streaming
{
    /// <summary>Metres across: smaller things are left out at the lowest quality, and the smallest at the next.</summary>
    const float Small = 3, Tiny = 1.5f;

    static readonly Lock numbering = new();     // trees number their leaves with one counter

    public static void Add(Line line, IReadOnlyList<Building> buildings, Source map, PackageWriter package)
    {
        var (corner, size) = (MapRecipe.Flat(line, 1), MapRecipe.Flat(line, 3));
        Quadtree tree;
        lock (numbering) tree = new(new RectangleF(corner.X, corner.Y, size.X, size.Y));
        foreach (var piece in buildings.Select(building => building.Piece).DistinctBy(piece => piece.Name))
            piece.AddTo(package, map, still: true);
        foreach (var cell in buildings.GroupBy(LeafOf))
        {
            var list = new XElement("objects", cell.Select(Entry));
            package.Add("text", $"{map.Name}_{cell.Key}", map.File, Encoding.UTF8.GetBytes(list.ToString()));
        }

        int LeafOf(Building building) => tree.FindLeaf(new(building.Position.X, building.Position.Z))?.id
            ?? throw line.Wrong($"The {building.Piece.Name} at {building.Position.X} {building.Position.Z} stands outside of this.");
    }

    static XElement Entry(Building building) => new("object",
        new XAttribute("parentName", "Buildings"),
        new XAttribute("name", building.Piece.Name),
        new XAttribute("position", Text(building.Position)),
        new XAttribute("rotation", Text(new(0, building.Yaw, 0))),
        new XAttribute("scale", Text(building.Scale)),
        new XAttribute("lod", (int)DetailOf(building)));

    static DynamicLoadLodLevel DetailOf(Building building) => (building.Mesh.Radius * 2 * building.Scale.Y) switch
    {
        _ when building.Piece.Lamps.Length > 0 => DynamicLoadLodLevel.LOD0,
        < Tiny => DynamicLoadLodLevel.LOD2,
        < Small => DynamicLoadLodLevel.LOD1,
        _ => DynamicLoadLodLevel.LOD0,
    };

    static string Text(Vector3 v) => FormattableString.Invariant($"{v.X:0.###},{v.Y:0.###},{v.Z:0.###}");
}
