/*
 * Poses the game's own models frame by frame and measures them, so that a change to a clip, a
 * skeleton or a mesh fails where a player would see it. Some tests take a skeleton and its clips
 * from the library and work out each posture themselves, with no frame run. The others make whole
 * figures, play a state and step the runtime, then read bones or baked vertices. For these the
 * order counts: Play first, then Runtime.Frame, then measure. Limits are in metres and leave a
 * little room.
 */
using System.Numerics;
using Builder;
using Engine;
using Tests.Pages;

namespace Tests.BuilderRoom;

/// <summary>What a player would notice in the game's own figures.</summary>
public sealed class FigureTests : IDisposable
{
    /// <summary>
    /// Lookups in the library want a source line along with the name; a test has none, so it hands
    /// in this one.
    /// </summary>
    static readonly Line asked = new("test", 1, []);

    readonly ModelBook models = new();

    public FigureTests() => Runtime.Start(new());

    public void Dispose() => Runtime.Stop();

    [Theory]
    [InlineData("JianDun", "wq_jian_3", EStickBone.RightHand)]
    [InlineData("JianDun", "wq_dun_3", EStickBone.LeftHand)]
    [InlineData("ChangDao", "wq_changdao_3", EStickBone.RightHand)]
    [InlineData("ChangGong", "wq_changgong_3", EStickBone.LeftHand)]
    [InlineData("FaShi", "wq_zhang_1", EStickBone.RightHand)]
    [InlineData("FaShi", "wq_zhang_3", EStickBone.RightHand)]
    public void No_clip_swings_the_weapon_through_the_body(string animator, string weapon, EStickBone hand)
    {
        const float graze = .03f;       // the body is padded by that much
        var rig = models.Library.Skeletons.Find("human", asked);
        // The number of an EStickBone is the index of its point in the skeleton, here the one that
        // holds the weapon.
        var grip = rig.Skeleton.Points[(int)hand];
        var mesh = models.Make(weapon).GetBelow<Renderer>()!.Mesh!;
        // Moves the weapon's corners from its own space into that of the bone which holds it, so
        // that they can follow this bone through any posture.
        var corners = mesh.Indices.Select(i => grip.Position + Vector3.Transform(mesh.Vertices[i].Position, grip.Rotation));
        // Three corners in a row are one triangle, and its first edge stands for it as a rod
        // without thickness. Edges of no length are dropped.
        Rod[] edges = [.. corners.Chunk(3).Select(face => new Rod(grip.Bone, face[0], face[1], 0)).Where(edge => edge.From != edge.To)];
        // Several states can share one clip, so each clip is tried once, under the first state
        // that has it. In each frame both the edges and the parts of the body are brought into the
        // same posture, and for each part only the deepest edge counts.
        var faults =
            from state in models.Library.Animators.Find(animator, asked).States.DistinctBy(state => state.Value)
            from frame in Enumerable.Range(0, state.Value.Moves.Length)
            let posture = new Posture(rig.Skeleton, state.Value, frame)
            let held = Array.ConvertAll(edges, edge => edge.In(posture))
            from part in rig.Flesh.Select(part => part.In(posture))
            let depth = held.Max(part.DepthIn)
            where depth > graze
            select $"{state.Key}, frame {frame}: {depth:0.00} m into {rig.Skeleton.Names[part.Bone]}";
        Assert.True(!faults.Any(), string.Join('\n', faults));
    }

    [Fact]
    public void A_glaive_is_swung_with_both_hands()
    {
        var rig = models.Library.Skeletons.Find("human", asked);
        var (shaft, clips) = (models.Library.Animators.Carried("ChangDao", rig).First(), models.Library.Animators.Find("ChangDao", asked));
        // The grip of the left hand as a rod 4 cm long and 2 cm thick to each side, fixed to the
        // hand's bone so that it goes along with each posture.
        var leftFist = new Rod(rig.Skeleton.Find("handL"), new(-.255f, .745f, 0), new(-.255f, .745f, .04f), Radius: .02f);
        // DepthIn is positive where two rods overlap and negative where they are apart, so its
        // negative is the gap: a depth of -.05 is reported as 0.05 m off the shaft, while a fist
        // that touches the shaft gives no fault.
        var faults =
            from state in "attackIdle attack1 attack2 attack3 skill1 skill2 skill3 skill6".Split(' ')
            from frame in Enumerable.Range(0, clips.Find(state)!.Moves.Length)
            let posture = new Posture(rig.Skeleton, clips.Find(state)!, frame)
            let gap = -shaft.In(posture).DepthIn(leftFist.In(posture))
            where gap > 0
            select $"{state}, frame {frame}: {gap:0.00} m off the shaft";
        Assert.True(!faults.Any(), string.Join('\n', faults));
    }

    [Theory]
    [InlineData("ChangGong_F_1", "attack1")]
    [InlineData("ChangGong_M_3", "skill3")]
    [InlineData("bandit_archer", "attack1")]
    public void An_archer_draws_the_string_to_the_hand_and_lets_it_go(string archer, string shot)
    {
        var figure = FigureSheet.Armed(models, archer);
        // The archer has several renderers below him; the bow is taken to be the one with the
        // fewest triangles. A simpler mesh added to these figures would be picked in its place.
        var (animator, bow) = (figure.Get<Animator>()!, figure.GetAllBelow<FigureRenderer>().MinBy(shown => shown.Mesh!.Triangles)!);
        int nock = bow.Mesh!.Skeleton!.Find("nock");
        // A corner that has the nock as both of its bones moves with the string alone, so it shows
        // where the string is.
        int middle = Array.FindIndex(bow.Mesh.Vertices, corner => corner.A == nock && corner.B == nock);
        animator.Play(shot);
        // Time adds up over the two calls: the string must be within 6 cm of the hand .7 s into
        // the shot, and at least 40 cm away at .77 s.
        Assert.InRange(FromHandAfter(.7f), 0, .06f);
        Assert.InRange(FromHandAfter(.07f), .4f, 1);

        float FromHandAfter(float seconds)
        {
            Runtime.Frame(seconds / 2);
            Runtime.Frame(seconds / 2);
            // Baked corners are in the space of the bow's node and must go through its World
            // before they can be compared with the hand.
            var place = Vector3.Transform(bow.Bake().Vertices[middle].Position, bow.Node.World);
            return Vector3.Distance(place, animator.Point((int)EStickBone.RightHand)!.Position);
        }
    }

    [Theory]
    [InlineData("run", 4f)]
    [InlineData("run", 6.5f)]
    [InlineData("walk", 1.4f)]
    public void The_foot_that_is_down_stays_where_it_is(string gait, float speed)
    {
        const float seconds = 1 / 120f, down = .105f;
        var figure = models.Make("JianDun_M_1");
        var animator = figure.Get<Animator>()!;
        var ankle = animator.FindBone("footR")!;
        animator.Play(gait);
        var slips = new List<float>();
        // The first 60 frames, half a second, only let the gait settle; the 240 after them are
        // measured.
        for (int frame = -60; frame < 240; frame++)
        {
            float before = ankle.Position.Z;
            // The clip itself doesn't carry the figure onwards, so the test pushes it, by 4 / 120
            // = .033 m a frame at speed 4. A foot that is down has to move back in the clip by as
            // much to stay in place.
            figure.Position += Vector3.UnitZ * (speed * seconds);
            Runtime.Frame(seconds);
            if (frame >= 0 && ankle.Position.Y < down) slips.Add(MathF.Abs(ankle.Position.Z - before) / seconds);
        }
        // The median keeps the few frames in which the foot lands or lifts from deciding. At speed
        // 4 it may slip by .8 m/s at most; a foot that is held still under the body would slip by
        // 4. If the foot never comes down, the list is empty and ElementAt throws, so that fails
        // too.
        Assert.InRange(slips.Order().ElementAt(slips.Count / 2) / speed, 0, .2f);
    }

    [Theory]
    [InlineData("horse")]
    [InlineData("camel_saddled")]
    [InlineData("wolf_mount")]
    public void A_riders_long_robe_hangs_no_lower_than_the_belly_and_his_name_stands_above_him(string mount)
    {
        const float graze = .05f;
        var steed = models.Make(mount);
        // The rider hangs on the steed's own point for riders and so goes along with its back as
        // it moves.
        var rider = models.Make("Outfit_moon_M", steed.Get<Animator>()!.Point((int)EStickBone.Horse));
        foreach (string act in Ride(rider, steed))
        {
            float hem = Heights(rider, "skirtF", "skirtB", "skirtL", "skirtR").Min(), belly = Heights(steed, "body").Min();
            Assert.True(hem > belly - graze, $"{act}: the hem hangs {belly - hem:0.00} m below the belly");
            Assert.True(steed.Get<Animator>()!.Point((int)EStickBone.Head_UI)!.Position.Y > Heights(rider, "head").Max(), act);
        }

        static IEnumerable<float> Heights(Node figure, params string[] bones)
        {
            var shown = figure.GetBelow<FigureRenderer>()!;
            int[] wanted = Array.ConvertAll(bones, shown.Mesh!.Skeleton!.Find);
            // Baked corners are matched by index with those of the mesh, which know their bones;
            // this holds only as long as Bake keeps their order. A corner counts for its bone A
            // alone.
            return shown.Bake().Vertices.Where((_, i) => wanted.Contains(shown.Mesh.Vertices[i].A))
                .Select(corner => Vector3.Transform(corner.Position, shown.Node.World).Y);
        }
    }

    [Theory]
    [InlineData("horse")]
    [InlineData("camel_saddled")]
    [InlineData("wolf_mount")]
    public void The_legs_of_a_slender_rider_show_on_both_flanks(string mount)
    {
        var steed = models.Make(mount);
        var rider = models.Make("ChangGong_F_1", steed.Get<Animator>()!.Point((int)EStickBone.Horse));
        foreach (string act in Ride(rider, steed))
            foreach (var (side, leg) in new[] { (-1, 'L'), (1, 'R') })
            {
                var calf = (rider.Get<Animator>()!.FindBone($"shin{leg}")!.Position + rider.Get<Animator>()!.FindBone($"foot{leg}")!.Position) / 2;
                // Looks from 3 m out at the side straight through the middle of the calf. The left
                // side is at negative X.
                var look = new Ray(calf with { X = side * 3 }, Vector3.UnitX * -side);
                // Below zero when the look meets the rider first: 2.70 m to the leg and 2.75 m to
                // the flank give -.05, and the leg shows. A look that misses the rider counts as 6
                // m and can't pass.
                float depth = Distance(rider, look) - Distance(steed, look);
                Assert.True(depth < 0, $"{act}: the calf {leg} is {depth:0.00} m deep in the flank");
            }

        static float Distance(Node figure, in Ray look)
        {
            var shown = figure.GetBelow<FigureRenderer>()!;
            var mesh = shown.Bake();
            // The corners are changed in place, by reference, and have to be in the world's space
            // before the tree is built from them.
            foreach (ref var corner in mesh.Vertices.AsSpan()) corner.Position = Vector3.Transform(corner.Position, shown.Node.World);
            return new TriangleTree(mesh).Meet(look, 6) ?? 6;
        }
    }

    /// <summary>Twenty moments at rest, and twenty at a gallop.</summary>
    static IEnumerable<string> Ride(Node rider, Node steed)
    {
        foreach (var (act, below) in new[] { ("ride", "idle"), ("rideRun", "run") })
        {
            rider.Get<Animator>()!.Play(act);
            steed.Get<Animator>()!.Play(below);
            for (int moment = 0; moment < 20; moment++)
            {
                // A frame runs only when the caller asks for the next moment, so its checks see
                // rider and steed in the pose just reached. Twenty steps of .1 s make two seconds
                // for each act.
                Runtime.Frame(.1f);
                yield return act;
            }
        }
    }

    [Fact]
    public void Eyes_blink_now_and_then_and_stay_shut_in_death()
    {
        var figure = models.Make("lady");
        var shown = figure.GetBelow<FigureRenderer>()!;
        Assert.Contains(shown.Mesh!.Close!.Vertices, corner => corner.Finish.HasFlag(Finish.Asleep));
        Assert.InRange(FramesShut(), 8, 30);
        figure.Get<Animator>()!.Play("dead");
        Assert.Equal(600, FramesShut());

        // Counting moves the game on by one frame for each of the 600 looks, so the call after
        // Play goes on from where the first one ended.
        int FramesShut() => Enumerable.Range(0, 600).Count(_ =>
        {
            Frames.Run(1);
            return shown.EyesShut;
        });
    }

    [Fact]
    public void The_fallen_lie_on_the_ground_and_not_all_alike()
    {
        // ToList makes the three guards once; without it each loop below would make new ones that
        // never fell.
        var fallen = Enumerable.Range(0, 3).Select(_ => models.Make("guard").Get<Animator>()!).ToList();
        foreach (var animator in fallen) animator.Play("dead");
        for (int i = 0; i < 20; i++) Runtime.Frame(.1f);
        foreach (var animator in fallen)
            foreach (string bone in "head hips handL handR footL footR".Split(' '))
                Assert.InRange(animator.FindBone(bone)!.Position.Y, 0, .4f);
        var chests = fallen.ConvertAll(animator => animator.FindBone("chest")!.Forward);
        // Each is compared with the next and the last with the first, which covers all three
        // pairs. A product below .5 means that two chests point more than 60 degrees apart.
        Assert.All(chests, (chest, i) => Assert.True(Vector3.Dot(chest, chests[(i + 1) % 3]) < .5f));
    }

    [Fact]
    public void Crowds_stay_cheap_however_fine_the_close_mesh_is()
    {
        foreach (var (name, _) in models.All.Where(model => model.File.EndsWith("players.model")))
        {
            var mesh = models.Make(name).GetBelow<Renderer>()!.Mesh!;
            // Limits the usual mesh and the far one; the close mesh is left out, for it may be as
            // fine as it likes.
            Assert.True(mesh is { Triangles: < 4000, Far.Triangles: < 2000 }, $"{name}: {mesh.Triangles}, far {mesh.Far!.Triangles}");
        }
    }
}
