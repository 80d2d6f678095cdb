using System.Numerics;
using Engine;

namespace Builder;

/// <summary>A round rod that moves with a bone, as it lies in the figure at rest: a part of the body, or a weapon.</summary>
public readonly record struct Rod(int Bone, Vector3 From, Vector3 To, float Radius)
{
    /// <summary>Reads "WORD BONE X Y Z X Y Z RADIUS".</summary>
    public static Rod Read(Line line, int bone) => new(bone, line.Point(2, "One end"), line.Point(5, "The other end"), line.Number(8, "The radius"));

    public Rod In(Posture posture) => new(Bone, posture.At(Bone, From), posture.At(Bone, To), Radius * posture[Bone].Size);

    /// <summary>How deep it is in another one; below zero they are apart.</summary>
    public float DepthIn(Rod other)
    {
        const int turns = 4;        // from each rod to the nearest point of the other: that settles quickly
        var (mine, theirs) = ((From + To) / 2, (other.From + other.To) / 2);
        for (int i = 0; i < turns; i++) theirs = other.Nearest(mine = Nearest(theirs));
        return Radius + other.Radius - Vector3.Distance(mine, theirs);
    }

    Vector3 Nearest(Vector3 point) => Vector3.Lerp(From, To, Math.Clamp(Vector3.Dot(point - From, To - From) / (To - From).LengthSquared(), 0, 1));
}

/// <summary>Turns the wrist, frame by frame and as little as it can, so that a weapon stays out of the body and the ground.</summary>
public static class Clearance
{
    // What a metre of depth costs against a radian of the wrist, and against a radian of change since the last frame; all squared.
    const float BodyCost = 4000, GroundCost = 60, ChangeCost = 1.5f;
    const float WidestStep = .8f, FinestStep = .005f;

    static readonly Vector3[] ways = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY];

    public static Clip Clear(Clip clip, BoneRig rig, Rod weapon)
    {
        var turns = clip.Turns.ToArray();
        var last = Vector3.Zero;
        // a first round finds the turn that the clip begins with
        for (int step = clip.Loops ? -clip.Moves.Length : -1; step < clip.Moves.Length; step++)
        {
            int frame = clip.Loops ? (step + clip.Moves.Length) % clip.Moves.Length : Math.Max(0, step);
            last = Best(new(rig.Skeleton, clip, frame), rig, weapon, last);
            if (step >= 0) turns[frame * clip.Bones + weapon.Bone] *= Turn(last);
        }
        return clip.With(turns);
    }

    static Quaternion Turn(Vector3 angles) => Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, 0);

    static Vector3 Best(Posture posture, BoneRig rig, Rod weapon, Vector3 last)
    {
        var body = Array.ConvertAll(rig.Flesh, part => part.In(posture));
        var (hand, joint) = (posture[weapon.Bone], rig.Skeleton.Joints[weapon.Bone]);
        var best = last;
        for (float step = WidestStep; step > FinestStep;)
        {
            var next = ways.Select(way => best + way * step).MinBy(Cost);
            if (Cost(next) < Cost(best)) best = next;
            else step /= 2;
        }
        return best;

        float Cost(Vector3 angles)
        {
            var turned = hand with { Turn = hand.Turn * Turn(angles) };
            var held = new Rod(weapon.Bone, turned.At(weapon.From - joint), turned.At(weapon.To - joint), weapon.Radius * hand.Size);
            float cost = angles.LengthSquared() + ChangeCost * (angles - last).LengthSquared();
            foreach (var part in body) cost += BodyCost * Squared(held.DepthIn(part));
            return cost + GroundCost * Squared(-Math.Min(held.From.Y, held.To.Y));
        }

        static float Squared(float depth) => depth > 0 ? depth * depth : 0;
    }
}
