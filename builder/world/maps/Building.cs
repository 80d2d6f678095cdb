using System.Numerics;
using Engine;

namespace Builder;

/// <summary>A piece in one set of paints.</summary>
/// <param name="Name">Tells it from the same piece in other paints.</param>
public sealed record Piece(string Name, Mesh Mesh, MapLamp[] Lamps)
{
    public static Piece Draw(string piece, Line asked, Dictionary<string, Paint> paints, Library library)
    {
        var shape = library.Draw(piece, asked, paints);
        return new(NameOf(piece, paints), shape.Build(), [.. shape.Lamps]);
    }

    public static string NameOf(string piece, Dictionary<string, Paint> paints) =>
        paints.Count == 0 ? piece : $"{piece}-{Sources.Hash(System.Text.Encoding.UTF8.GetBytes(string.Join(' ', paints)))[..8]}";

    public void AddTo(PackageWriter package, Source map, bool still) =>
        package.Add("piece", Name, map.File, ModelStep.Bytes(new PieceFile(Mesh, Lamps, still).Write));
}

/// <summary>A piece where it stands.</summary>
/// <param name="Floor">People can walk on it.</param>
/// <param name="Far">It is never streamed.</param>
public sealed record Building(Piece Piece, Vector3 Position, float Yaw, Vector3 Scale, bool Floor = false, bool Far = false)
{
    public Mesh Mesh => Piece.Mesh;

    public Matrix4x4 Place { get; } =
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateRotationY(float.DegreesToRadians(Yaw)) * Matrix4x4.CreateTranslation(Position);
}
