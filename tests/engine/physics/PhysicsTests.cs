using System.Numerics;
using Engine;

namespace Tests.EngineRoom;

public class PhysicsTests
{
    public PhysicsTests() => Runtime.Start(new Devices());

    [Theory]
    [InlineData(0, 1, 0, 1, 4.5f)]          // into the side
    [InlineData(0, 1.9f, 0, 1, 4.7f)]       // into the rounded top
    [InlineData(.6f, 1, 0, 1, null)]        // past it
    [InlineData(0, 1, 0, -1, null)]         // away from it
    public void A_ray_meets_a_capsule_where_its_skin_is(float x, float y, float z, float forward, float? distance)
    {
        var capsule = new Node("guard") { Position = new(0, 0, 5) }.Add<Capsule>();
        float? met = capsule.Meet(new(new(x, y, z), new(0, 0, forward)), 100);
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
        Physics.RaycastAll(new(new(0, 1, 0), Vector3.UnitZ), 10, Layers.Mask("Player", "NPC"), hits);
        Assert.Single(hits);

        static void Stand(string name, string layer, float z) =>
            new Node(name) { Position = new(0, 0, z), Layer = Layers.Of(layer) }.Add<Capsule>();
    }
}
