using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Maps;

namespace Builder;

/// <summary>
/// Checks, once maps and tables are built, that a player can stand at each scene's start, and walk to its people
/// and portals.
/// </summary>
public sealed class Footholds(Sources sources, string output)
{
    /// <summary>The table, the column that names the scene, and the one with the place.</summary>
    static readonly (string Table, string Scene, string Place)[] places =
        [("SceneMap", "id", "birthPos"), ("SceneNpc", "sceneId", "BirthPos"), ("SceneLink", "inSceneId", "inPos")];

    public IEnumerable<SourceException> Faults()
    {
        foreach (var scene in Rows("SceneMap").Where(row => (string?)row.Attribute("isArea") != "1"))
        {
            string file = Path.Combine(output, BlockFile.PathOf((string?)scene.Attribute("mapFile") ?? ""));
            if (!File.Exists(file) || Point(scene, "birthPos") is not { } start) continue;
            var cells = BlockFile.Read(File.ReadAllBytes(file));
            var areas = new Areas(cells);
            foreach (var (table, sceneColumn, column) in places)
                foreach (var row in Rows(table).Where(row => (string?)row.Attribute(sceneColumn) == (string?)scene.Attribute("id")))
                {
                    if (Point(row, column) is not { } point) continue;
                    if (areas.At(point) == Areas.Blocked)
                        yield return Wrong(table, row, column, "Nobody can stand there." + Hint(cells, point));
                    else if (areas.At(start) is not Areas.Blocked and var home && areas.At(point) != home)
                        yield return Wrong(table, row, column, "No way leads there from the scene's start.");
                }
        }
    }

    IEnumerable<XElement> Rows(string table) =>
        Path.Combine(output, "tables", table + ".xml") is var file && File.Exists(file) ? XElement.Load(file).Elements() : [];

    static Vector3? Point(XElement row, string column) =>
        ((string?)row.Attribute(column))?.Split(',', '，') is [var x, _, var z]
            ? new(float.Parse(x, CultureInfo.InvariantCulture), 0, float.Parse(z, CultureInfo.InvariantCulture))
            : null;

    static string Hint(byte[,] cells, Vector3 point)
    {
        const int near = 30;
        return new SimpleWorld(cells).GetNearbyPassablePosition(out var free, point, near) ? $" Free is {free.X},0,{free.Z}." : "";
    }

    SourceException Wrong(string table, XElement row, string column, string why)
    {
        string id = (string)row.Attribute("id")!;
        var (source, written) = sources.Under("tables").Where(file => file.Name == table)
            .SelectMany(file => file.Xml.Elements(), (file, element) => (file, element))
            .First(found => (string?)found.element.Attribute("id") == id);
        return source.Wrong($"Row {id}, {column}=\"{row.Attribute(column)!.Value}\": {why}", written);
    }
}
