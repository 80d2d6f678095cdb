/*
 * Checks the maths helpers against known answers: the approximate sine, cosine, root and distance,
 * turning and clamping of angles, lines and figures, single bits, and numbers as bytes. Each test
 * calls the static helpers directly and shares no state with the others. Where a helper changes a
 * variable by reference, the test looks at both the returned value and the variable.
 */
using System.Numerics;
using Karvell.Daved.Bit;

namespace Tests.ClientRoom;

public class MathTests
{
    [Fact]
    public void The_tables_are_near_the_truth_and_a_large_root_ends()
    {
        for (float angle = -20; angle < 20; angle += .01f)
        {
            Assert.Equal(MathF.Sin(angle), MathfUtils.Sin(angle), .01f);
            Assert.Equal(MathF.Cos(angle), MathfUtils.Cos(angle), .01f);
        }
        // The quotient is compared with 1, so the tolerance is one part in a hundred at 1e-6 as at
        // float.MaxValue. A plain difference would tell nothing over such a range.
        foreach (float square in (float[])[1e-6f, 2, 1e9f, 1e30f, float.MaxValue])
            Assert.Equal(1, MathfUtils.Sqrt(square) / MathF.Sqrt(square), .01f);
        // The exact distance is 5, so this pins the approximation's own answer.
        Assert.Equal(5.26f, MathfUtils.fastApproxDistance(0, 0, 3, 4), .0001f);
    }

    /// <summary>
    /// With a step of 5, 350 to 10 climbs through 360 and reaches 355, while 10 to 350 falls to 5.
    /// Equal angles return false and stay as they are.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 355)]
    [InlineData(10, 350, 5)]
    [InlineData(10, 20, 15)]
    [InlineData(20, 20, 20)]
    public void A_turn_goes_the_short_way(float from, float to, float result)
    {
        Assert.Equal(from != to, MathfUtils.UpdateRotation(from, to, out float turned, 5));
        Assert.Equal(result, turned);
    }

    /// <summary>
    /// 725 loses two turns and gives 5, but an exact 720 ends at the upper limit 90, not at 0. From
    /// -400 comes -40, which a range of 0 to 360 lifts to 0.
    /// </summary>
    [Theory]
    [InlineData(725, -90, 90, 5)]
    [InlineData(720, -90, 90, 90)]
    [InlineData(-400, 0, 360, 0)]
    [InlineData(-400, -360, 360, -40)]
    public void A_camera_angle_loses_its_whole_turns(float angle, float min, float max, float result) =>
        Assert.Equal(result, Helper.ClampAngle(angle, min, max));

    [Fact]
    public void Lines_cross_or_touch_and_points_lie_in_figures()
    {
        static Vector3 P(float x, float z) => new(x, 9, z);
        Assert.True(CommonMathUtils.CrossPoint(P(0, 0), P(2, 0), P(1, -1), P(1, 1)));
        // A shared end point counts as crossing.
        Assert.True(CommonMathUtils.CrossPoint(P(0, 0), P(2, 0), P(2, 0), P(3, 1)));
        Assert.False(CommonMathUtils.CrossPoint(P(0, 0), P(1, 0), P(2, -1), P(2, 1)));
        bool In(float x, float z) => CommonMathUtils.InRect(P(x, z), P(0, 0), P(10, 0), P(10, 10), P(0, 10));
        Assert.True(In(5, 5));
        Assert.False(In(-5, 5) || In(15, 5));
    }

    [Fact]
    public void A_rectangle_takes_its_corners_from_its_direction()
    {
        var turned = new Rectangle();
        // The direction's length of 2 doesn't stretch the figure: size.Y lies along the direction
        // and size.X across it, each halved to both sides of the centre.
        turned.Init(new Rectangle { direction = new(2, 0), size = new(2, 4) });
        Assert.Equal([new(2, -1), new(-2, -1), new(-2, 1), new(2, 1)], turned.listCorners!);
        // The same object is filled again, so corners left from the rectangle would show here.
        turned.Init(new Circle { id = 3 });
        Assert.Equal((3, Vector2.UnitY, 0), (turned.id, turned.direction, turned.listCorners!.Count));
    }

    [Fact]
    public void Bits_of_every_width_are_set_cleared_and_refused()
    {
        short word = 0;
        byte flags = 5;
        ulong all = ulong.MaxValue;
        // Tuples are evaluated from left to right, so the variable is read after the call has
        // changed it. Bit 15 is the sign of a short, hence -32768; bit 8 lies outside a byte,
        // gives -15001 and leaves 5 alone.
        Assert.Equal((0, -32768), (BitHelper.BitSetN(ref word, 15), word));
        Assert.Equal((-15001, 5), (BitHelper.BitSetN(ref flags, 8), flags));
        Assert.Equal((0, ulong.MaxValue >> 1), (BitHelper.BitResetN(ref all, 63), all));
        Assert.True(BitHelper.BitCheck(-1, 31));
        Assert.False(BitHelper.BitCheck((byte)255, -1) || BitHelper.BitCheck((byte)255, 8));
    }

    [Fact]
    public void Numbers_go_to_bytes_and_back_in_either_order()
    {
        Assert.Equal([0, 0, 1, 2], TypeConvert.ConventIntToBytesHL(258));
        Assert.Equal([2, 1, 0, 0], TypeConvert.getBytes(258, false));
        int place = 1;
        // Reading starts at index 1, past the 9: 0xFF38 is -200, and the place moves on by the two
        // bytes read.
        Assert.Equal(-200, TypeConvert.ConventBytesToShortHL([9, 0xFF, 0x38], ref place));
        Assert.Equal(3, place);
        // Two bytes are read without a sign, so 0xFFFF is 65535 and not -1.
        Assert.Equal(65535, TypeConvert.getInt([0xFF, 0xFF], true));
        // The way through bytes keeps two decimals and cuts the rest; rounding would give -1.24.
        Assert.Equal(-1.23f, TypeConvert.getFloat(TypeConvert.getBytes(-1.239f, true), true));
    }
}
