using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.World;

public sealed class CrossingTests
{
    static bool Stands(string piece) => SceneUtils.GetActiveSceneMainObj()!.Find("Buildings/" + piece) is not null;

    [Fact]
    public void Whoever_walks_from_the_village_to_the_old_inn_finds_its_gate_standing_and_the_well_gone()
    {
        using var game = TestGame.InWorld(level: 60);
        game.GoTo(1002, 128, 88);
        game.Until(() => Stands("well"));
        Assert.False(Stands("ruin-gate"));
        bool arrived = false;
        MapTransferManager.TransferMapNone(new(145, 0, 170), _ => arrived = true, 0);
        game.Until(() => arrived);
        game.Until(() => Stands("ruin-gate") && !Stands("well"));
    }

    [Fact]
    public void A_jump_draws_a_curtain_until_the_houses_there_stand_and_a_few_steps_dont()
    {
        using var game = TestGame.InWorld(level: 60);
        var cloth = game.Shown<MainUI>(EnumUIType.MainUI).Node.GetBelow<JumpCurtain>()!.Node.Find("Cloth")!.Get<Widget>()!;
        game.GoTo(1002, 128, 88);
        game.OnServer(me => me.Enter(1002, new Vector2(136, 96)));
        for (int i = 0; i < 60; i++, game.Frames()) Assert.Equal(0, cloth.Alpha);
        game.OnServer(me => me.Enter(1002, new Vector2(145, 190)));
        game.Until(() => cloth.Alpha == 1);
        game.Until(() => cloth.Alpha < 1);
        Assert.True(Stands("ruin-gate"));
        game.Pass(seconds: .5);
        Assert.Equal(0, cloth.Alpha);
    }

    [Fact]
    public void Whoever_arrives_right_after_a_step_in_the_last_map_has_the_houses_around_him_brought_in()
    {
        using var game = TestGame.InWorld(level: 60);
        game.GoTo(1002, 128, 88);
        var streaming = DynamicLoadManager.Instance;
        streaming.Arrive(new Vector3(78, 0, 66));
        streaming.Arrive(new Vector3(145, 0, 190));
        Assert.Equal(new Vector3(145, 190, 0), streaming.QuadTree!.FocusPoint);
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(1 / 8f)]
    public void An_orb_reaches_the_player_however_long_the_frames_are(float seconds)
    {
        using var game = TestGame.InWorld();
        var orb = new Node("orb") { Position = EntityManager.User!.position + new Vector3(3, 1, 2) }.Add<ExpFly>();
        game.Frames((int)(4 / seconds), seconds);
        Assert.True(orb.isEnd);
    }
}
