/*
 * Plays two made-up clips on an arm of two bones and checks blending, attached nodes and baked
 * meshes. The constructor puts the figure at x = 10, with a looping idle clip and a raise clip
 * that turns the upper bone by -90 degrees and ends after half a second. Tests call Play, let time
 * pass with Runtime.Frame and read where things stand.
 */
using System.Numerics;
using Engine;

namespace Tests.EngineRoom;

public class AnimatorTests
{
    /// <summary>
    /// The attach point is given in the figure's space, not from the bone's joint: at rest it is
    /// found at height 2, though the lower bone begins at 1.
    /// </summary>
    static readonly Skeleton arm = new()
    {
        Names = ["upper", "lower"],
        Parents = [-1, 0],
        Joints = [Vector3.Zero, new(0, 1, 0)],
        Sizes = [1, 1],
        Points = [AttachPoint.None, new(1, new(0, 2, 0), Quaternion.Identity)],
    };

    readonly Animator animator;

    public AnimatorTests()
    {
        Runtime.Start(new Devices());
        animator = new Node("arm") { Position = new(10, 0, 0) }.Add<Animator>();
        animator.Skeleton = arm;
        animator.Clips = new([new("idle", Still(1, true, 0)), new("raise", Still(.5f, false, -90))]);
    }

    /// <summary>Both frames alike: the upper bone turned about x, the lower one straight.</summary>
    static Clip Still(float length, bool loops, float degrees)
    {
        var turn = Rotations.FromAngles(new(degrees, 0, 0));
        return new(length, loops, [turn, Quaternion.Identity, turn, Quaternion.Identity], new Vector3[2]);
    }

    [Fact]
    public void A_clip_blends_in_plays_once_and_is_not_over_in_its_first_two_frames()
    {
        Assert.Equal("idle", animator.State);
        Runtime.Frame(2);
        // Progress of a looping clip counts on past 1 instead of starting again.
        Assert.True(animator.IsPlaying("idle") && animator.Progress > 1);
        Assert.False(animator.Play("fly"));
        Assert.True(animator.Play("raise"));
        Assert.False(animator.IsOver("raise"));
        // Twice the clip's length, yet it isn't over until the frame after.
        Runtime.Frame(1);
        Assert.False(animator.IsOver("raise"));
        Runtime.Frame(.01f);
        Assert.True(animator.IsOver("raise"));
        Assert.Equal("raise", animator.State);
    }

    [Fact]
    public void What_hangs_on_a_bone_follows_it_into_its_late_step()
    {
        Assert.Null(animator.Point(0));
        Assert.Null(animator.Point(28));
        var hand = animator.Point(1)!;
        Near(new(10, 2, 0), hand.Position);
        animator.Play("raise");
        Runtime.Frame(.2f);
        // Turning (0, 2, 0) by -90 degrees about x gives (0, 0, -2), to which the figure's x of 10
        // is added.
        Near(new(10, 0, -2), hand.Position);
        Assert.Same(hand, animator.Point(1));
    }

    [Fact]
    public void A_baked_mesh_stands_as_the_figure_does_now()
    {
        var corner = new MeshVertex { Position = new(0, 2, 0), A = 1, B = 1 };
        var figure = new Node("mesh", animator.Node).Add<FigureRenderer>();
        figure.Mesh = new([corner, corner, corner], [0, 1, 2], arm);
        animator.Play("raise");
        Runtime.Frame(.2f);
        // Baked corners are in the figure's own space, so the 10 is missing here.
        Near(new(0, 0, -2), figure.Bake().Vertices[0].Position);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-2f, $"{expected} {actual}");
}
