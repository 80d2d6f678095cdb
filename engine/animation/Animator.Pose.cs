using System.Numerics;

namespace Engine;

/// <summary>From clip to bones. A pose is worked out when somebody looks at it, at most once a frame.</summary>
public sealed partial class Animator
{
    const float Degree = MathF.PI / 180;

    bool posed;
    Quaternion[] turns = [], before = [];       // of this pose, and of the one that blends out
    Vector3 move, moveBefore;
    Bone[] bones = [];

    float lift, liftSpeed, wind;
    readonly int seed = Stage.NextSeed;

    /// <summary>Where a bone is, seen from the animator's node.</summary>
    public readonly record struct Bone(Vector3 Position, Quaternion Turn, float Size)
    {
        public Vector3 At(Vector3 offset) => Position + Vector3.Transform(offset * Size, Turn);

        /// <summary>A bone that is turned so, when those above it have their places and the figure has moved.</summary>
        public static Bone Of(Skeleton skeleton, int bone, Bone[] placed, Quaternion turn, Vector3 move)
        {
            int parent = skeleton.Parents[bone];
            if (parent < 0) return new(skeleton.Joints[bone] + move * skeleton.Scale, turn, skeleton.Sizes[bone]);
            ref readonly var above = ref placed[parent];
            return new(above.At(skeleton.Joints[bone] - skeleton.Joints[parent]), above.Turn * turn, above.Size * skeleton.Sizes[bone]);
        }
    }

    /// <summary>The bones as they are now, in the skeleton's order; empty without a skeleton.</summary>
    public ReadOnlySpan<Bone> Bones
    {
        get
        {
            if (!posed) Pose();
            return bones;
        }
    }

    public Sway Sway { get; set; } = Sway.Usual;

    /// <summary>For this frame, turns the bone above a joint so that the joint lies towards a place in the world.</summary>
    public void Reach(string joint, Vector3 goal)
    {
        if (Skeleton is not { } skeleton || skeleton.Find(joint) is not (>= 0 and var bone)) return;
        if (skeleton.Parents[bone] is not (>= 0 and var limb)) return;
        var (from, to) = (Bones[bone].Position - bones[limb].Position, Node.ToLocal(goal) - bones[limb].Position);
        var turn = new Quaternion(Vector3.Cross(from, to), from.Length() * to.Length() + Vector3.Dot(from, to));
        if (turn.LengthSquared() < 1e-12f) return;
        turns[limb] *= Quaternion.Inverse(bones[limb].Turn) * Quaternion.Normalize(turn) * bones[limb].Turn;
        for (int i = limb; i < bones.Length; i++) bones[i] = Place(skeleton, i);
        PlaceHung(skeleton);
    }

    void Pose()
    {
        posed = true;
        if (Skeleton is not { } skeleton) return;
        if (bones.Length != skeleton.Count) Prepare(skeleton.Count);
        if (Leader is not null && clips is not null) (clip, Time) = (clips.Find(Leader.State) ?? clips.Find(clips.First), Leader.Time);
        if (clip is not null && clip.Bones == skeleton.Count) move = clip.Sample(Time, turns);
        else Array.Fill(turns, Quaternion.Identity);
        Flutter(skeleton);
        if (Blending) Blend();
        for (int i = 0; i < bones.Length; i++) bones[i] = Place(skeleton, i);
        PlaceHung(skeleton);
    }

    Bone Place(Skeleton skeleton, int i) => Bone.Of(skeleton, i, bones, turns[i], move);

    void Prepare(int count) => (bones, turns, before) = (new Bone[count], new Quaternion[count], new Quaternion[count]);

    /// <summary>The pose of this moment stays as it is and blends out.</summary>
    void KeepPose()
    {
        if (!posed) Pose();
        turns.CopyTo(before, 0);
        moveBefore = move;
    }

    void Blend()
    {
        float part = blended / BlendTime;
        part = part * part * (3 - 2 * part);
        for (int i = 0; i < turns.Length; i++) turns[i] = Quaternion.Lerp(before[i], turns[i], part);
        move = Vector3.Lerp(moveBefore, move, part);
    }

    /// <summary>Capes and hair lag behind on a spring: the faster the figure, the higher they fly.</summary>
    void Swing(float seconds)
    {
        if (Skeleton is not { Soft.Length: > 0 } || seconds <= 0) return;
        if (float.IsFinite(Sway.Reach) && Camera.Main is { } camera && Vector3.Distance(camera.Node.Position, lastPlace) > Sway.Reach)
            return;
        wind += seconds;
        float wanted = 9 + 33 * (Math.Min(pace / 5, 1) * Sway.Drag + Sway.Push) + 4 * MathF.Sin(wind * 2.1f + seed);
        float step = Math.Min(seconds, Sway.LongestStep);
        liftSpeed += ((wanted - lift) * Sway.Spring - liftSpeed * Sway.Damping) * step;
        lift += liftSpeed * step;
    }

    void Flutter(Skeleton skeleton)
    {
        for (int i = 0; i < skeleton.Soft.Length; i++)
        {
            ref readonly var soft = ref skeleton.Soft[i];
            var angles = soft.Flutter * MathF.Sin(wind * soft.Rate + seed);
            angles.X += lift * soft.Lift;
            angles *= Sway.Give * (1 - (Sway.StiffnessAlong?.At(i / Math.Max(skeleton.Soft.Length - 1f, 1)) ?? 0));
            angles *= Sway.FreeTurns;
            turns[soft.Bone] *= Quaternion.CreateFromYawPitchRoll(angles.Y * Degree, angles.X * Degree, angles.Z * Degree);
        }
    }
}
