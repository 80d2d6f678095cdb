/*
 * Checks how Camera maps between world and screen, and the order in which Stage lists cameras. The
 * shared camera stands off the origin and is turned about two axes, so a mapping that left out its
 * place or its turn would fail.
 */
using System.Numerics;
using Engine;

namespace Tests.EngineRoom;

public class CameraTests
{
    readonly Camera camera;

    public CameraTests()
    {
        Runtime.Start(new Devices());
        camera = new Node("camera") { Position = new(3, 4, -5), Rotation = Rotations.FromAngles(new(20, 30, 0)) }.Add<Camera>();
    }

    [Fact]
    public void What_lies_to_the_right_appears_on_the_right_and_what_lies_above_appears_above()
    {
        camera.Node.Rotation = Quaternion.Identity;
        camera.Node.Position = Vector3.Zero;
        var seen = camera.WorldToScreen(new(1, 1, 10));
        // With the middle at (640, 360), Y has to grow upwards for a higher point to pass 360.
        Assert.True(seen.X > 640 && seen.Y > 360, $"{seen}");
        Assert.Equal(10, seen.Z, 3);
        Assert.True(camera.WorldToScreen(new(0, 0, -10)).Z < 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pixel_leads_to_the_point_that_appears_there(bool orthographic)
    {
        camera.Orthographic = orthographic;
        var point = new Vector3(5, 2, 6);
        var pixel = camera.WorldToScreen(point);
        Near(point, camera.ScreenToWorld(pixel));
        var ray = camera.ScreenRay(new(pixel.X, pixel.Y));
        // Dot gives how far along the ray the point lies; the ray passes through it only if At
        // returns the point itself.
        Near(point, ray.At(Vector3.Dot(point - ray.Start, ray.Direction)));
    }

    [Fact]
    public void Cameras_draw_by_depth_and_only_while_they_are_on()
    {
        var over = new Node("over").Add<Camera>();
        var under = new Node("under").Add<Camera>();
        under.Depth = -1;
        // Lower depth comes first, and cameras of equal depth keep the order in which they were
        // added.
        Assert.Equal([under, camera, over], Stage.Cameras);
        camera.Enabled = false;
        Assert.Equal([under, over], Stage.Cameras);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{expected} {actual}");
}
