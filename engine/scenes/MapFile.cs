/*
 * Holds a map's content and carries it to and from a binary stream. Write puts the values down one
 * after another without names, and Read takes them back in the same order, so the two must change
 * together. Moods, meshes and things are left to their own classes. SceneMap makes the scene's
 * nodes from the result.
 */
using System.Numerics;

namespace Engine;

/// <summary>A piece of land or of what stands on it.</summary>
/// <param name="Solid">Rays meet it.</param>
/// <param name="Floor">People can walk on it.</param>
public sealed record MapPart(Surface Surface, Vector3 Place, Mesh Mesh, bool Solid = false, bool Floor = false);

/// <summary>Many copies of one plant or stone.</summary>
public sealed record MapPlants(Mesh Mesh, PlantPlace[] Places, float Reach, bool Decoration);

/// <summary>A lantern's light.</summary>
public readonly record struct MapLamp(Vector3 Place, float Range, Vector3 Colour)
{
    public void Make(Node parent)
    {
        // Place counts from the parent, so the lamps of a piece move with its node.
        var light = new Node("Lamp", parent) { LocalPosition = Place }.Add<Light>();
        (light.Kind, light.Range, light.Colour) = (LightKind.Lamp, Range, new(Colour.X, Colour.Y, Colour.Z));
    }
}

/// <summary>The scene's own camera, for places that are looked at before a player is in them.</summary>
public readonly record struct MapCamera(Vector3 Place, Vector3 Target, float FieldOfView);

/// <summary>What a map asset holds.</summary>
public sealed class MapFile
{
    public required Mood Mood { get; init; }
    /// <summary>
    /// SceneMap puts the land's node here, and the first height lies at this corner.
    /// </summary>
    public required Vector3 Corner { get; init; }
    /// <summary>
    /// Heights in a row; the number of rows follows from it, so 6 heights with Width 3 make 2 rows.
    /// </summary>
    public required int Width { get; init; }
    public required float Spacing { get; init; }
    public required float[] Heights { get; init; }
    /// <summary>
    /// SceneMap destroys the meshes of Parts and Plants when it ends, so nothing that lives longer
    /// may share them.
    /// </summary>
    public List<MapPart> Parts { get; init; } = [];
    public List<MapPlants> Plants { get; init; } = [];
    public List<MapThing> Things { get; init; } = [];
    public MapLamp[] Lamps { get; init; } = [];
    public MapCamera? Camera { get; init; }

    public void Write(BinaryWriter writer)
    {
        MoodFile.Write(writer, Mood);
        writer.WriteArray<Vector3>([Corner]);
        writer.Write(Width);
        writer.Write(Spacing);
        writer.WriteArray<float>(Heights);
        writer.WriteList(Parts, part =>
        {
            // Kept as one byte, so a Surface value must fit into 0 to 255.
            writer.Write((byte)part.Surface);
            writer.WriteArray<Vector3>([part.Place]);
            writer.Write(part.Solid);
            writer.Write(part.Floor);
            MeshFile.Write(writer, part.Mesh);
        });
        writer.WriteList(Plants, plants =>
        {
            MeshFile.Write(writer, plants.Mesh);
            writer.WriteArray<PlantPlace>(plants.Places);
            writer.Write(plants.Reach);
            writer.Write(plants.Decoration);
        });
        writer.WriteList(Things, thing => thing.Write(writer));
        writer.WriteArray<MapLamp>(Lamps);
        // An array of one or none stands for the optional camera; Read turns an empty one back
        // into null.
        writer.WriteArray<MapCamera>(Camera is { } camera ? [camera] : []);
    }

    /// <summary>
    /// The initializer runs from top to bottom, so the order of its lines is the order of reading;
    /// moving one shifts what follows.
    /// </summary>
    public static MapFile Read(BinaryReader reader) => new()
    {
        Mood = MoodFile.Read(reader),
        Corner = reader.ReadArray<Vector3>()[0],
        Width = reader.ReadInt32(),
        Spacing = reader.ReadSingle(),
        Heights = reader.ReadArray<float>(),
        Parts = reader.ReadList(() =>
        {
            var surface = (Surface)reader.ReadByte();
            var place = reader.ReadArray<Vector3>()[0];
            // The flags are read before the mesh, as Write has them, though MapPart takes the mesh
            // first.
            bool solid = reader.ReadBoolean();
            bool floor = reader.ReadBoolean();
            return new MapPart(surface, place, MeshFile.Read(reader), solid, floor);
        }),
        Plants = reader.ReadList(() =>
            new MapPlants(MeshFile.Read(reader), reader.ReadArray<PlantPlace>(), reader.ReadSingle(), reader.ReadBoolean())),
        Things = reader.ReadList(() => MapThing.Read(reader)),
        Lamps = reader.ReadArray<MapLamp>(),
        Camera = reader.ReadArray<MapCamera>() is [var camera] ? camera : null,
    };
}
