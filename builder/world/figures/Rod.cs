using System.Numerics;

namespace Builder;

/// <summary>A round rod that moves with a bone, as it lies in the figure at rest: a part of the body, or a weapon.</summary>
public readonly record struct Rod(int Bone, Vector3 From, Vector3 To, float Radius)
{
    /// <summary>Reads "WORD BONE X Y Z X Y Z RADIUS".</summary>
    public static Rod Read(Line line, int bone) =>
        new(bone, line.Point(2, "One end"), line.Point(5, "The other end"), line.Number(8, "The radius"));

    public Rod In(Posture posture) => new(Bone, posture.At(Bone, From), posture.At(Bone, To), Radius * posture[Bone].Size);

    /// <summary>How deep it is in another one; below zero they are apart.</summary>
    public float DepthIn(Rod other)
    {
        const int turns = 4;        // from each rod to the nearest point of the other: that settles quickly
        var (mine, theirs) = ((From + To) / 2, (other.From + other.To) / 2);
        for (int i = 0; i < turns; i++) theirs = other.Nearest(mine = Nearest(theirs));
        return Radius + other.Radius - Vector3.Distance(mine, theirs);
    }

    Vector3 Nearest(Vector3 point) =>
        Vector3.Lerp(From, To, Math.Clamp(Vector3.Dot(point - From, To - From) / (To - From).LengthSquared(), 0, 1));
}
