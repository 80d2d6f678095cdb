/*
 * Loads a packed scene over frames and checks it as a whole: its marker stands on the ground, its
 * only camera sees that spot, and the surfaces asked for have something to draw.
 */
using System.Numerics;
using Engine;

namespace Tests.EngineRoom;

public class MapTests
{
    public MapTests() => Runtime.Start(new Devices());

    [Fact]
    public void The_login_scene_loads_over_frames_with_its_marker_its_camera_and_ground_to_stand_on()
    {
        var package = Packed.Open("pkg_scenefile_denglu");
        var load = Scenes.Load("Scene_DengLu");
        Frames.Until(() => load.Done);
        Assert.Null(load.Error);
        var marker = Node.FindInScenes("CharactorPoint")!;
        // Holds only if no parent moves the marker.
        Assert.Equal(marker.LocalPosition, marker.Position);
        Assert.Equal(marker.Position.Y, Physics.GroundHeight(marker.Position.X, marker.Position.Z)!.Value, 1);

        var camera = Assert.Single(Stage.Cameras);
        // Looks one metre above the marker, which must fall in the middle three fifths of the
        // picture and before the camera.
        var seen = camera.WorldToViewport(marker.Position + Vector3.UnitY);
        Assert.True(seen is { X: > .2f and < .8f, Y: > .2f and < .8f, Z: > 0 }, $"{seen}");
        var list = new DrawList().Fill(camera);
        Assert.All((Surface[])[Surface.Figure, Surface.Building, Surface.Plant, Surface.Ground, Surface.Water],
            s => Assert.NotEmpty(list[s]));
        // A street is one mesh, of houses that can be drawn one by one.
        Assert.All(list[Surface.Building].Where(entry => entry.Renderer.Mesh!.Parts.Length > 0), entry =>
            Assert.Equal(entry.Renderer.Mesh!.Indices.Length, entry.Renderer.Mesh.Parts.Sum(part => part.Count)));
        package.Close();
    }
}
