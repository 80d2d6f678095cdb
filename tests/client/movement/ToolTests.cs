/*
 * Paints walls with the in-game brush tools and checks that the walking grid obeys them, both at
 * once and after a save and load. The first test drives PathBrushPanel by key, clicks and mouse in
 * the Yard; the second calls DrawCubeByMapId directly on a tiny map file. Both keep their files in
 * a temporary folder.
 */
using Engine;
using static Maps.PathNode;
using static Tests.ClientRoom.Moving.Yard;

namespace Tests.ClientRoom.Moving;

public class ToolTests
{
    [Fact]
    public void A_painted_wall_stops_him_and_is_there_again_after_loading()
    {
        using var folder = new TempFolder();
        using var game = Enter();
        WalkGround.PaintedFolder = folder.Path;
        DeviceSettings.Current = DeviceSettings.Current with { Tools = true };
        game.Hold(1, Key.F9);
        var panel = Node.FindComponent<PathBrushPanel>()!;
        foreach (string button in (string[])["Show", "Start", "Kind2", "Hide"]) game.Click(panel, button);
        var from = TestGame.PixelOf(At(-3, 2));
        game.DragMouse(from, TestGame.PixelOf(At(3, 2)) - from, frames: 1);
        game.Hold(60, Key.W);
        // The drag ran at z + 2, so he walks at least .4 but has to stop before that line.
        Assert.InRange(Gone.Z, .4f, 1.5f);

        foreach (string button in (string[])["Show", "Save"]) game.Click(panel, button);
        game.Hold(1, Key.F8);
        WalkGround.Load(WalkGround.MapName, null);
        var world = SimpleWorld.Instance;
        Assert.True(world.IsBlocked(User.position + new System.Numerics.Vector3(0, 0, .1f)));
        Assert.True(world.IsAirWall(world.GetCellCoordinateByPos(User.position)));
    }

    [Fact]
    public void Floods_end_on_every_layer_and_a_larger_file_gets_its_own_cubes()
    {
        using var folder = new TempFolder();
        using var game = TestGame.Start();
        string file = Path.Combine(folder.Path, "map.obs");
        File.WriteAllBytes(file, [0, 1, 0, 2, 2, 2]);
        DrawCubeByMapId.DrawMapCube(file, "map");
        File.WriteAllBytes(file, [0, 7, 0, 9, 0, 2, 0, 3, 2, 2, 8, 2, 8, 2]);
        DrawCubeByMapId.DrawMergerMapCube(file, "map");
        DrawCubeByMapId.GetBlockLayer = SimpleWorld.E_LayerType.e_middle;
        DrawCubeByMapId.SetAllState(DrawCubeByMapId.CubeAt(new(7.5f, 0, 9.5f)), eBlockType.kAirWall);
        DrawCubeByMapId.SaveBlockData();
        // The six cells form two columns of three: 2 2 8 and 2 8 2. The flood from the first cell
        // turns its connected 2s into 0, and the 8s cut off the last 2.
        Assert.Equal([0, 7, 0, 9, 0, 2, 0, 3, 0, 0, 8, 0, 8, 2], File.ReadAllBytes(file));
    }
}
