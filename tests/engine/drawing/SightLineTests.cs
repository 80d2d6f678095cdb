/*
 * Checks how far SightLine.Clear thins a box that may stand between the eye and a figure: 0 hides
 * it fully, 1 leaves it alone. Most tests share one view, others build their own. Boxes are given
 * by middle and half size, or measured around a mesh by UprightBox.Around.
 */
using System.Numerics;
using Engine;

namespace Tests.EngineRoom;

public class SightLineTests
{
    /// <summary>The usual view: from above, ten metres off.</summary>
    static readonly SightLine sight = new(eye: new(0, 8, -8), head: new(0, 1.3f, 0), down: .65f);

    [Theory]
    [InlineData("a house before him", 0, 3, -5, 5, 3, 2, 0)]
    [InlineData("a treetop right before the eye", 1.5f, 7, -6, 1, 1, 1, 0)]
    [InlineData("a shed that hides his legs", 0, 1.2f, -4, 5, 1.2f, 2.2f, 0)]
    [InlineData("a bush that reaches to his hips", 0, .45f, -.7f, .4f, .45f, .4f, 0)]
    [InlineData("a wall at his back", 0, 1.5f, .5f, 3, 1.5f, .2f, 1)]
    [InlineData("a house behind him", 0, 3, 5, 5, 3, 3, 1)]
    [InlineData("a house beside the way", 7, 3, -4, 4, 3, 3, 1)]
    [InlineData("a crate that he looks over", 0, .4f, -4, .5f, .4f, .5f, 1)]
    public void Only_what_stands_in_the_way_is_thinned(string what, float x, float y, float z, float width, float height, float depth, float clear)
    {
        // Sizes are halves: a house at y = 3 with height 3 reaches from the ground up to 6.
        var box = new UprightBox(new(x, y, z), new(width, height, depth), Vector2.UnitX, Vector2.One);
        Assert.True(sight.Clear(box) == clear, $"{what}: {sight.Clear(box)}");
        // Touches is the coarse test, with a ball around the whole box. It may say yes too often,
        // but must not miss a box that Clear would thin.
        Assert.True(clear == 1 || sight.Touches(new(box.Middle, box.Half.Length())));
    }

    [Fact]
    public void He_is_seen_past_the_slope_of_a_roof_but_not_through_a_tower_of_the_same_size()
    {
        // The line to his head is about 3.5 high over the far side at z = -2.6. A box that stays
        // upright to 3.8 blocks it; one that narrows towards its top lets it pass.
        UprightBox Beside(Vector2 top) => new(new(0, 1.9f, -5), new(3, 1.9f, 2.4f), Vector2.UnitX, top);
        Assert.Equal((0, 1), (sight.Clear(Beside(Vector2.One)), sight.Clear(Beside(new(.5f, 0)))));
    }

    [Fact]
    public void A_wall_hides_him_also_when_its_battlements_stand_on_his_side()
    {
        var wall = new Mesh([new() { Position = new(-2.5f, -1.2f, -1) }, new() { Position = new(2.5f, 2.2f, 1) },
            new() { Position = new(-2.4f, 3, .75f) }, new() { Position = new(2.4f, 3, 1) }], []);
        // At z = -1, the wall's far face once moved, this line is 1.3 + 9.7 / 7.5 = 2.6 high: over
        // the wall's body at 2.2, but under its battlements at 3.
        var fromAbove = new SightLine(eye: new(0, 11, -7.5f), head: new(0, 1.3f, 0), down: 0);
        Assert.Equal(0, fromAbove.Clear(UprightBox.Around(wall, Matrix4x4.CreateTranslation(0, 0, -2))));
    }

    [Fact]
    public void A_post_beside_him_hides_spread_wings_but_not_him()
    {
        var post = new UprightBox(new(.7f, 1.2f, -1.2f), new(.1f, 1.2f, .1f), Vector2.UnitX, Vector2.One);
        float Clear(float room) => new SightLine(new(0, 1.5f, -4), new(0, 1.2f, 0), 0, room).Clear(post);
        // The post stands .7 to the side, so it counts for more when more room is asked for beside
        // the line.
        Assert.True(Clear(.9f) < Clear(SightLine.BesideHim));
    }

    [Fact]
    public void A_treetop_beside_the_way_is_thinned_before_it_fills_the_picture_and_a_house_there_isnt()
    {
        var box = new UprightBox(new(2.9f, 5, -4.5f), new(1.5f, 4, 1.9f), Vector2.UnitX, Vector2.One);
        Assert.True(sight.Clear(box) == 1);
        Assert.InRange(sight.Clear(box, SightLine.PlantBeforeEye), 0, .7f);
    }

    [Fact]
    public void A_long_wall_hides_nothing_when_it_is_turned_along_the_way()
    {
        var wall = new Mesh([new() { Position = new(-6, 0, -.2f) }, new() { Position = new(6, 5, .2f) }], []);
        // Turned first, then moved. At 0 degrees the wall runs from x = -3 to 9 across the way; at
        // 90 it runs along z, some three metres beside it.
        float Clear(float yaw) => sight.Clear(UprightBox.Around(wall,
            Matrix4x4.CreateRotationY(float.DegreesToRadians(yaw)) * Matrix4x4.CreateTranslation(3, 0, -3)));
        Assert.Equal((0, 1), (Clear(0), Clear(90)));
    }
}
