using System.Numerics;
using com.quarn.common.message;
using Engine;
using Engine.UI;
using static Tests.ClientRoom.Moving.Yard;
using static Tests.MapsRoom.Sketch;

namespace Tests.ClientRoom.Moving;

public class SteeringTests
{
    [Fact]
    public void A_key_moves_him_in_its_own_frame_the_way_the_camera_shows_and_he_stops_at_once()
    {
        using var game = Enter();
        game.Hold(1, Key.W);
        Near(new(0, 0, User.GetCurSpeed() / 60), Gone);
        TPCamera.instance.SetCameraRotate(90);
        game.Frames(60);
        game.Hold(60, Key.W, Key.A);
        var stopped = Gone;
        Near(Vector3.Normalize(new(1, 0, 1)) * User.GetCurSpeed(), stopped, within: .1f);
        game.Frames(30);
        Assert.Equal(stopped, Gone);
        Near(User.position, new(game.Me.Position.X, 0, game.Me.Position.Y));
        Assert.False(game.Me.IsMoving);
    }

    [Fact]
    public void He_doesnt_run_on_while_the_picture_hangs()
    {
        using var game = Enter();
        game.Mouse.Next.Keys.Add(Key.W);
        game.Frames(1, 1.6f);
        Assert.InRange(Gone.Length(), 1, User.GetCurSpeed() / 2 + .1f);
    }

    [Fact]
    public void The_joystick_steers_and_neither_turns_the_view_nor_clicks()
    {
        using var game = Enter();
        var stick = UIRoot.Current!.ToPixels(Node.FindComponent<Joystick>()!.Node.Position);
        game.DragMouse(stick, new(400, 0), frames: 60);
        var stopped = Gone;
        game.Frames(30);
        Assert.True(stopped is { X: > 4, Z: > -.1f and < .1f }, $"{stopped}");
        Assert.Equal((stopped, 0), (Gone, TPCamera.instance.mouseX));
    }

    [Theory]
    [InlineData(1 / 144f), InlineData(1 / 30f), InlineData(.3f)]
    public void He_slides_along_a_wall_and_stands_in_its_corner(float frame)
    {
        using var game = Enter();
        Wall(-3, 2, 6, 2);
        Wall(6, -3, 6, 2);
        game.Mouse.Next.Keys.UnionWith([Key.W, Key.D]);
        game.Frames((int)(3 / frame), frame);
        Near(new(5.5f, 0, 1.5f), Gone, within: .05f);
        int reports = game.Server.CountOf<CGSendMove>();
        game.Frames(90);
        Assert.Equal(reports, game.Server.CountOf<CGSendMove>());
        Assert.False(game.Me.IsMoving);
    }

    [Theory]
    [InlineData(0, 1 / 60f), InlineData(-20, 1 / 144f), InlineData(-20, 1 / 30f), InlineData(20, 1 / 60f)]
    public void A_wall_at_a_slant_leads_him_along_without_catching_him(float yaw, float frame)
    {
        using var game = Enter();
        for (int i = -2; i < 10; i++) Wall(i, i + 2, i, i + 3);
        TPCamera.instance.SetCameraRotate(yaw);
        game.Frames(60);
        game.Mouse.Next.Keys.Add(Key.W);
        game.Frames((int)(3 / frame), frame);
        Assert.True(Gone is { X: > 4, Z: > 5 }, $"{Gone}");
    }

    [Theory]
    [InlineData(0, 1 / 144f), InlineData(1, 1 / 30f), InlineData(-1, .2f)]
    public void A_signboard_in_his_way_doesnt_stop_him(int aside, float frame)
    {
        using var game = Enter();
        Wall(aside - 1, 3, aside + 1, 3);
        game.Mouse.Next.Keys.Add(Key.W);
        game.Frames((int)(3 / frame), frame);
        Assert.True(Gone.Z > 8, $"{Gone}");
    }

    [Fact]
    public void Typing_a_window_or_a_switch_takes_the_keys_away_in_mid_run()
    {
        using var game = Enter();
        var field = new Node("field").Add<TextInput>();
        (Action Take, Action Give)[] ways =
        [
            (() => Focus.Set(field), () => Focus.Set(null)),
            (UIControlCenter.UIManager.HideJoystick, UIControlCenter.UIManager.ShowJoystick),
            (() => CustomManager.Instance.SetActiveState(EInputState.Disable),
                () => CustomManager.Instance.SetActiveState(EInputState.Enable)),
        ];
        game.Mouse.Next.Keys.Add(Key.D);
        foreach (var (take, give) in ways)
        {
            var before = Gone;
            game.Frames(10);
            Assert.NotEqual(before, before = Gone);
            take();
            game.Frames(30);
            Assert.Equal(before, Gone);
            give();
        }
    }

    [Fact]
    public void A_key_that_was_let_go_during_a_charge_leads_him_nowhere_afterwards()
    {
        using var game = Enter();
        User.FaceToDirMove(Vector3.UnitZ);
        User.SetSkillMove(Yard.At(3, 0), ESkillMoveState.Charge, speed: 100);
        User.OnJoyStickMoveEnd();
        game.Frames(60);
        Near(new(3, 0, 0), Gone);
    }

    [Fact]
    public void A_line_cut_in_mid_walk_leaves_him_and_the_server_agreed_on_his_place()
    {
        using var game = Enter();
        AIController.Instance.DoMove<AStarMoveEvent>(User, Yard.At(8, 0), 0);
        game.Frames(30);
        var line = game.Me.Session;
        game.Expect("!socket.Connected");
        game.Server.DropAll();
        game.Until(() => !Walks);       // nobody hears of the rest of his way
        game.Answer(ok: true);
        game.Until(() => game.Server.World.Players is [{ Session: { } again }] && again != line);
        game.Frames(60);
        Near(User.position with { Y = 0 }, new(game.Me.Position.X, 0, game.Me.Position.Y));
        var before = Gone;
        game.Hold(30, Key.S);
        game.Frames(10);
        Assert.True(Gone.Z < before.Z - 2, $"{before}, then {Gone}");
    }

    [Fact]
    public void Where_he_walked_to_outlasts_a_restart()
    {
        using var folder = new TempFolder();
        Vector3 place;
        using (var game = TestGame.InWorld(serverFolder: folder.Path))
        {
            game.Until(() => CustomManager.Instance.CustomJoystickInput!.Usable && User.loadComplete);
            game.Hold(40, Key.S);
            game.Pass(1);
            place = User.position;
            Assert.True(game.Me.DistanceTo(game.Me.Place!.Scene.Start) > 2);
        }
        using var again = TestGame.BackInWorld(folder.Path);
        again.Until(() => CustomManager.Instance.CustomJoystickInput!.Usable && User.loadComplete);
        Near(place, User.position);
    }

    [Fact]
    public void He_climbs_the_steps_of_the_hall_and_stands_on_its_floor_not_on_its_roof()
    {
        using var game = Enter();
        game.PutAt(46.5f, 106.5f);
        float street = User.position.Y;
        game.Hold(180, Key.W);
        Assert.InRange(User.position.Y - street, 1, 1.6f);
    }
}
