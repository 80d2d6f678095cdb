using System.Numerics;
using Engine;
using static Tests.ClientRoom.Moving.Yard;

namespace Tests.ClientRoom.Moving;

public class CameraTests
{
    static TPCamera Rig => TPCamera.instance;
    static Vector3 FromPlayer => Camera.Main!.Node.Position - User.position;

    [Fact]
    public void A_drag_turns_alike_at_any_frame_rate_tilts_within_limits_and_sends_him_nowhere()
    {
        using var game = Enter();
        game.DragMouse(Middle, new(200, 20), frames: 15, seconds: 1 / 30f);
        float turned = Rig.mouseX;
        game.DragMouse(Middle, new(-200, 20), frames: 72, seconds: 1 / 144f);
        Assert.InRange(turned, 30, 60);
        Assert.Equal(0, Rig.mouseX, tolerance: .01);
        for (int i = 0; i < 3; i++) game.DragMouse(Middle, new(0, -200));
        Assert.Equal((Rig.Y_MaxLimit, Vector3.Zero, false), (Rig.mouseY, Gone, Walks));
    }

    [Fact]
    public void A_drag_that_ends_on_somebody_neither_selects_him_nor_walks_there()
    {
        const int townsman = 1005;
        using var game = Enter();
        var npc = game.Spawn(townsman, 0, 6);
        game.Until(() => npc.characterInstance is not null);
        Rig.SetLockCamera(0);       // so that he stays under the pointer
        game.Frames(30);
        var (chest, way) = (Camera.Main!.WorldToScreen(npc.position + Vector3.UnitY).AsVector2(), new Vector2(150, 0));
        game.DragMouse(chest - way, way);
        game.Frames(30);
        Assert.Equal((false, Vector3.Zero), (TargetManager.Instance.curTargetId == npc.entityId, Gone));
        game.DragMouse(chest, Vector2.Zero, frames: 0);
        Assert.Equal(npc.entityId, TargetManager.Instance.curTargetId);
    }

    [Fact]
    public void The_wheel_and_a_pinch_zoom_within_limits()
    {
        using var game = Enter();
        (game.Mouse.Next.Pointer, game.Mouse.Next.Wheel) = (Middle, 50);
        game.Frames(60);
        Assert.Equal(3.7f, Rig.distance);
        foreach (int apart in (int[])[100, 80, 60])
        {
            game.Mouse.Next.Touches.Clear();
            game.Mouse.Next.Touches.AddRange([new(1, Middle - new Vector2(apart, 0)), new(2, Middle + new Vector2(apart, 0))]);
            game.Frames();
        }
        Assert.Equal(7.7f, Rig.distance, tolerance: .01);
        Assert.Equal(0, Rig.mouseX);
    }

    [Fact]
    public void The_view_outlasts_a_change_of_map_can_be_turned_in_each_and_is_fixed_in_the_arena()
    {
        using var game = Enter();
        Rig.SetRotation(new(10, 0));
        game.Frames(60);
        var before = FromPlayer;
        Travel(1003);
        Assert.Equal(0, Vector3.Distance(before, FromPlayer), tolerance: .05);
        Travel(1004);
        Assert.NotEqual(0, TurnedByDrag());
        Travel(9201);
        Assert.Equal(0, TurnedByDrag());

        float TurnedByDrag()
        {
            float yaw = Rig.mouseX;
            game.DragMouse(Middle, new(200, 0));
            return Rig.mouseX - yaw;
        }

        void Travel(int scene)
        {
            game.OnServer(me => me.Enter(scene));
            game.Until(() => game.Me is { IsLoading: false } && CustomManager.Instance.CustomJoystickInput!.Usable);
            game.Frames(60);
        }
    }

    [Fact]
    public void The_wardrobe_swings_the_camera_to_his_face_and_back()
    {
        using var game = Enter();
        game.Hold(20, Key.D);
        game.Frames(60);
        var before = FromPlayer;
        Rig.ChangeToSurfaceState();
        game.Frames(60);
        Assert.True(Vector3.Dot(Vector3.Normalize(FromPlayer with { Y = 0 }), User.forward) > .99f);
        Rig.ChangeFromSurfaceState();
        game.Frames(60);
        Assert.Equal(0, Vector3.Distance(before, FromPlayer), tolerance: .05);
    }

    [Fact]
    public void At_the_foot_of_a_cliff_the_camera_looks_down_on_him_instead_of_out_of_him()
    {
        using var game = Enter();
        game.Frames(30);
        var before = FromPlayer;
        var cliff = new Node("cliff") { Position = User.position + new Vector3(-2, 0, -4.5f), Layer = Layers.Of("Open") }.Add<HeightField>();
        (cliff.Width, cliff.Heights) = (5, [.. Enumerable.Repeat(6f, 20), .. new float[5]]);
        game.Frames(120);
        Assert.InRange(FromPlayer.Y, 4, 14);
        cliff.Node.Destroy();
        game.Frames(120);
        Assert.Equal(0, Vector3.Distance(before, FromPlayer), tolerance: .05);
    }

    [Fact]
    public void A_hill_behind_him_hides_no_more_than_his_feet()
    {
        const int lairs = 1821;
        using var game = Enter();
        game.GoTo(lairs, 67, 17);
        game.Frames(120);
        var (thighs, eye) = (User.position + Vector3.UnitY * .6f, Camera.Main!.Node.Position);
        Assert.Null(Physics.Raycast(new(thighs, Vector3.Normalize(eye - thighs)), Vector3.Distance(eye, thighs), Layers.Mask("Open", "OpenNRM")));
    }

    [Fact]
    public void A_heavy_skill_shakes_the_view()
    {
        const int shieldBash = 1;
        using var arena = new Combat.Arena(level: 10);
        arena.Dummy(0, 1.5f);
        arena.Press(shieldBash);
        float most = 0;
        for (int frame = 0; frame < 120; frame++)
        {
            arena.Game.Frames();
            most = Math.Max(most, Camera.Main!.Node.LocalPosition.Length());
        }
        Assert.InRange(most, .05f, .5f);
        Assert.Equal(Vector3.Zero, Camera.Main!.Node.LocalPosition);
    }

    [Fact]
    public void A_shake_and_the_first_battle_leave_the_camera_on_its_rig()
    {
        using var game = Enter();
        var camera = Camera.Main!.Node;
        Rig.Shake(0, 0, .5f, .3f);
        Assert.NotEqual(Vector3.Zero, camera.LocalPosition);
        game.Frames(30);
        Assert.Equal(Vector3.Zero, camera.LocalPosition);
        Rig.SetFirstBattleCamera();
        Assert.Equal(0, Vector3.Distance(Rig.FirstBattlePosition, camera.Position), tolerance: .01);
        Rig.RevertFirstBattleCamera();
        game.Frames(70);
        Assert.Equal(0, Vector3.Distance(Rig.Node.Position, camera.Position), tolerance: .01);
    }
}
