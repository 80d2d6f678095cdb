using System.Numerics;

namespace Engine;

/// <summary>The bones of a figure, parents before children, standing with hanging limbs.</summary>
public sealed class Skeleton
{
    public required string[] Names { get; init; }

    /// <summary>The bone that each one hangs on; -1 for the root.</summary>
    public required int[] Parents { get; init; }

    /// <summary>Where the joints are in the mesh.</summary>
    public required Vector3[] Joints { get; init; }

    /// <summary>How much larger than drawn each bone is, with all that hangs on it.</summary>
    public required float[] Sizes { get; init; }

    /// <summary>How much larger than usual the figure is; its clips move it by so much more.</summary>
    public float Scale { get; init; } = 1;

    public SoftBone[] Soft { get; init; } = [];

    /// <summary>Where things can be hung, by their fixed numbers; what a figure lacks has no bone.</summary>
    public AttachPoint[] Points { get; init; } = [];

    public int Count => Names.Length;

    public int Find(string bone) => Array.IndexOf(Names, bone);

    /// <summary>The same skeleton with one bone so many times as large.</summary>
    public Skeleton WithLarger(string bone, float times) => new()
    {
        Names = Names, Parents = Parents, Joints = Joints, Soft = Soft, Points = Points, Scale = Scale,
        Sizes = [.. Sizes.Select((size, i) => Names[i] == bone ? size * times : size)],
    };

    /// <summary>The skeleton of a figure that is so many times as large.</summary>
    public Skeleton Grown(float scale) => new()
    {
        Names = Names, Parents = Parents, Sizes = Sizes, Soft = Soft, Scale = Scale * scale,
        Joints = Array.ConvertAll(Joints, joint => joint * scale),
        Points = Array.ConvertAll(Points, point => point with { Position = point.Position * scale }),
    };
}

/// <summary>A bone of cloth, hair or feathers: it lifts when the figure moves, and flutters.</summary>
/// <param name="Bone">Which one.</param>
/// <param name="Lift">Its share of the lift.</param>
/// <param name="Flutter">Degrees about its own axes.</param>
/// <param name="Rate">Radians a second.</param>
public readonly record struct SoftBone(int Bone, float Lift, Vector3 Flutter, float Rate);

/// <summary>A place on a bone, in the mesh as it stands at rest.</summary>
public readonly record struct AttachPoint(int Bone, Vector3 Position, Quaternion Rotation)
{
    public static readonly AttachPoint None = new(-1, default, Quaternion.Identity);
}
