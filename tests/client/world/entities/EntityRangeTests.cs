using System.Numerics;

namespace Tests.ClientRoom.World;

public class EntityRangeTests
{
    [Theory]
    [InlineData(.5f, 3, true)]
    [InlineData(0, 5, true)]        // on the front edge, level with two corners
    [InlineData(0, 0, true)]
    [InlineData(1.5f, 3, false)]
    [InlineData(0, -1, false)]
    [InlineData(-50, 3, false)]
    public void A_lane_holds_what_is_in_it_and_nothing_else(float x, float z, bool inside) =>
        Assert.Equal(inside, EntityRangeUtil.GetEntitiesFrontLine_Rect(new() { [1] = new(x, 9, z) }, default, Vector3.UnitZ, 5, 2,
            0, 0) is [1]);

    [Theory]
    [InlineData(47, 10, true)]      // a body of half a metre still reaches in
    [InlineData(49, 10, false)]
    [InlineData(70, 1, true)]
    [InlineData(180, .4f, true)]
    [InlineData(0, 12.1f, false)]
    public void A_sector_catches_whom_it_grazes(float degrees, float distance, bool inside)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        Assert.Equal(inside, EntityRangeUtil.GetEntitiesInSector(new() { [1] = new Vector3(sin, 0, cos) * distance }, default,
            Vector3.UnitZ, 12, 90, 0) is [1]);
    }

    [Fact]
    public void A_circle_ignores_height_but_its_order_does_not() =>
        Assert.Equal([2, 1], EntityRangeUtil.GetEntitiesInRange(
            new() { [1] = new(1, 20, 0), [2] = new(3, 0, 4), [3] = new(5.1f, 0, 0) }, default, 5));
}
