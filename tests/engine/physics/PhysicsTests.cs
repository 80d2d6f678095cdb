/*
 * Checks rays against capsules and land, the filter by layers, and the search for the ground below
 * a point. Shapes hang on nodes and are asked either directly through Meet, which gives a distance
 * or null, or through Physics, which looks through those of the runtime that the constructor
 * starts.
 */
using System.Numerics;
using Engine;

namespace Tests.EngineRoom;

public class PhysicsTests
{
    public PhysicsTests() => Runtime.Start(new Devices());

    /// <summary>
    /// The numbers fit a capsule of radius .5 and height 2 that stands on its node. At height 1.9
    /// the ray is .4 above the centre of the top ball, so the skin is sqrt(.25 - .16) = .3 before
    /// the axis: 5 - .3 = 4.7.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 1, 4.5f)]          // into the side
    [InlineData(0, 1.9f, 0, 1, 4.7f)]       // into the rounded top
    [InlineData(.6f, 1, 0, 1, null)]        // past it
    [InlineData(0, 1, 0, -1, null)]         // away from it
    public void A_ray_meets_a_capsule_where_its_skin_is(float x, float y, float z, float forward, float? distance)
    {
        var capsule = new Node("guard") { Position = new(0, 0, 5) }.Add<Capsule>();
        float? met = capsule.Meet(new(new(x, y, z), new(0, 0, forward)), 100);
        // Compared first, since the next line turns null into 0 and couldn't tell a miss from a
        // hit at no distance.
        Assert.Equal(distance is null, met is null);
        Assert.Equal(distance ?? 0, met ?? 0, 2);
    }

    [Fact]
    public void All_hits_come_nearest_first_and_only_from_the_layers_asked_for()
    {
        Stand("far", "NPC", 20);
        Stand("near", "Player", 5);
        Stand("other", "UI", 10);
        var hits = new List<RayHit>();
        Physics.RaycastAll(new(new(0, 1, 0), Vector3.UnitZ), 100, Layers.Mask("Player", "NPC"), hits);
        Assert.Equal(["near", "far"], hits.Select(h => h.Node.Name));
        // The list is used again and must be emptied by the call. The far capsule is now out of
        // reach, while the one on UI, met at 9.5, is kept out by its layer alone.
        Physics.RaycastAll(new(new(0, 1, 0), Vector3.UnitZ), 10, Layers.Mask("Player", "NPC"), hits);
        Assert.Single(hits);

        static void Stand(string name, string layer, float z) =>
            new Node(name) { Position = new(0, 0, z), Layer = Layers.Of(layer) }.Add<Capsule>();
    }

    [Fact]
    public void The_ground_is_the_highest_thing_that_people_can_walk_on()
    {
        var land = new Node("land") { Layer = Layers.Of("Open"), Position = new(-2, 0, -2) }.Add<HeightField>();
        // Rises by half a metre for each metre of x.
        (land.Width, land.Heights) = (5, [.. Enumerable.Range(0, 25).Select(i => i % 5 * .5f)]);
        // The land begins at x = -2, so x = 0 is its column 2, of height 2 * .5 = 1. It ends at x
        // = 2, hence null at 3.
        Assert.Equal(1, Physics.GroundHeight(0, 0)!.Value, 3);
        Assert.Equal(1.1f, Physics.GroundHeight(.2f, -1.3f)!.Value, 3);
        Assert.Null(Physics.GroundHeight(3, 0));

        var bridge = new Node("bridge")
        {
            Layer = Layers.Of("OpenNRM"), Position = new(0, 3, 0), LocalAngles = new(0, 30, 0), LocalScale = new(2)
        };
        bridge.Add<MeshCollider>().Mesh = Square();
        // Highest of all, but without a layer for walking, so it must not count as ground.
        var roof = new Node("roof") { Position = new(0, 9, 0) };
        roof.Add<MeshCollider>().Mesh = Square();
        Assert.Equal(3, Physics.GroundHeight(0, 0)!.Value, 3);
        // Moving the node must show in the next answer, so no earlier place may be kept.
        bridge.Position = new(0, 2, 0);
        Assert.Equal(2, Physics.GroundHeight(0, 0)!.Value, 3);
    }

    [Fact]
    public void A_slanting_ray_meets_the_land_where_it_first_goes_below_it()
    {
        var land = new Node("land").Add<HeightField>();
        (land.Width, land.Heights) = (51, new float[51 * 51]);
        for (int z = 0; z < 51; z++) land.Heights[z * 51 + 20] = 2;      // a wall along z at x = 20
        var direction = Vector3.Normalize(new(1, -.02f, .1f));
        float met = land.Meet(new(new(5, 1.4f, 5), direction), 100)!.Value;
        var point = new Vector3(5, 1.4f, 5) + direction * met;
        // Between columns 19 and 20 the land rises from 0 to 2, so a point on that slope has y =
        // (x - 19) * 2. The ray gets there after about 14.6 metres, which is why a reach of 10
        // finds nothing.
        Assert.Equal((point.X - 19) * 2, point.Y, 2);
        Assert.Null(land.Meet(new(new(5, 1.4f, 5), direction), 10));
        Assert.Null(land.Meet(new(new(-5, 3, 5), -Vector3.UnitX), 100));
    }

    /// <summary>
    /// Flat at y = 0 and two metres wide, so the height of its node is the height of the ground on
    /// it.
    /// </summary>
    static Mesh Square() => new(
        [.. new Vector3[] { new(-1, 0, -1), new(1, 0, -1), new(-1, 0, 1), new(1, 0, 1) }.Select(p => new MeshVertex { Position = p })],
        [0, 1, 2, 1, 3, 2]);
}
