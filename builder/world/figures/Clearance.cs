using System.Numerics;
using Engine;

namespace Builder;

/// <summary>Turns the wrist, frame by frame and as little as it can, so that a weapon stays out of the body and the ground.</summary>
public static class Clearance
{
    // What a metre of depth costs against a radian of the wrist, and against a radian of change since the last frame; all squared.
    const float BodyCost = 4000, GroundCost = 60, ChangeCost = 1.5f;
    const float WidestStep = .8f, FinestStep = .005f;

    static readonly Vector3[] ways = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY];

    /// <param name="weapon">Its rods, all in one hand.</param>
    public static Clip Clear(Clip clip, BoneRig rig, Rod[] weapon)
    {
        var turns = clip.Turns.ToArray();
        var last = Vector3.Zero;
        // a first round finds the turn that the clip begins with
        for (int step = clip.Loops ? -clip.Moves.Length : -1; step < clip.Moves.Length; step++)
        {
            int frame = clip.Loops ? (step + clip.Moves.Length) % clip.Moves.Length : Math.Max(0, step);
            last = Best(new(rig.Skeleton, clip, frame), rig, weapon, last);
            if (step >= 0) turns[frame * clip.Bones + weapon[0].Bone] *= Turn(last);
        }
        return clip.With(turns);
    }

    static Quaternion Turn(Vector3 angles) => Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, 0);

    static Vector3 Best(Posture posture, BoneRig rig, Rod[] weapon, Vector3 last)
    {
        var body = Array.ConvertAll(rig.Flesh, part => part.In(posture));
        var (hand, joint) = (posture[weapon[0].Bone], rig.Skeleton.Joints[weapon[0].Bone]);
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
            float cost = angles.LengthSquared() + ChangeCost * (angles - last).LengthSquared();
            foreach (var rod in weapon)
            {
                var held = new Rod(rod.Bone, turned.At(rod.From - joint), turned.At(rod.To - joint), rod.Radius * hand.Size);
                foreach (var part in body) cost += BodyCost * Squared(held.DepthIn(part));
                cost += GroundCost * Squared(-Math.Min(held.From.Y, held.To.Y));
            }
            return cost;
        }

        static float Squared(float depth) => depth > 0 ? depth * depth : 0;
    }
}
