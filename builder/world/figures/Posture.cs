using System.Numerics;
using Engine;

namespace Builder;

/// <summary>Where the bones of a skeleton are in one frame of a clip.</summary>
public sealed class Posture
{
    readonly Skeleton skeleton;
    readonly Animator.Bone[] bones;

    public Posture(Skeleton skeleton, ReadOnlySpan<Quaternion> turns, Vector3 move)
    {
        (this.skeleton, bones) = (skeleton, new Animator.Bone[skeleton.Count]);
        for (int i = 0; i < bones.Length; i++) bones[i] = Animator.Bone.Of(skeleton, i, bones, turns[i], move);
    }

    public Posture(Skeleton skeleton, Clip clip, int frame)
        : this(skeleton, clip.Turns.Slice(frame * clip.Bones, clip.Bones), clip.Moves[frame]) { }

    public Animator.Bone this[int bone] => bones[bone];

    /// <summary>Where a point of the figure at rest has got to with its bone.</summary>
    public Vector3 At(int bone, Vector3 point) => bones[bone].At(point - skeleton.Joints[bone]);
}
