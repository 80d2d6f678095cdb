using System.Numerics;
using Engine;
using Maps;

namespace Tests.ClientRoom.World;

/// <summary>Figures as a player meets them, with the server.</summary>
public class WorldJourneyTests
{
    [Fact]
    public void The_eye_hides_travellers_and_spares_the_townsfolk()
    {
        using var game = TestGame.InWorld(residents: true);
        game.Until(() => Seen<PlayerEntity>() > 0 && Seen<NPCEntity>() > 0);
        var main = game.Shown<MainUI>(EnumUIType.MainUI);
        game.Click(main, "Button_ShowEntity");
        game.Pass(3);
        Assert.Equal((0, true), (Seen<PlayerEntity>(), Seen<NPCEntity>() > 0));
        game.Click(main, "Button_HideEntity");
        Assert.NotEqual(0, Seen<PlayerEntity>());

        static int Seen<T>() where T : CharacterEntity =>
            EntityManager.Instance.MapCharacter.Values.OfType<T>()
                .Count(one => one.characterInstance?.GetModelObj() is { } body && body.Layer != Layers.None);
    }

    [Fact]
    public void The_orbs_of_a_kill_fly_to_the_player_and_are_gone()
    {
        using var game = TestGame.InWorld();
        var me = EntityManager.User!;
        Records.Figure(long.MaxValue, EnumBID.Monster, Records.Wolf, me.position + new Vector3(4, 0, 0)).Enter<NPCEntity>()
            .OnDeath(me.entityId);
        game.Frames(2);
        var orb = Node.FindComponents<ExpFly>()[0].Node;
        var last = orb.Position;
        for (int i = 0; i < 300 && orb != null; i++, game.Frames()) last = orb!.Position;
        Assert.True(orb == null);
        Assert.InRange(Vector3.Distance(last, me.position + Vector3.UnitY), 0, 1);
    }

    [Fact]
    public void A_push_into_a_wall_ends_there_and_gives_the_steering_back()
    {
        using var game = TestGame.InWorld();
        var me = EntityManager.User!;
        var wall = me.position;
        while (!SimpleWorld.Instance.IsBlocked(wall)) wall.Z += .25f;
        me.SetSkillMove(wall + Vector3.UnitZ, ESkillMoveState.HitBack, 300);
        game.Pass(4);
        Assert.Equal(ESkillMoveState.None, me.skillMoveState);
        Assert.InRange(wall.Z - me.position.Z, 0, 3.5f);
    }

    [Fact]
    public void A_click_picks_a_figure_through_the_player_and_somebody_to_talk_to_behind_a_monster()
    {
        using var game = TestGame.InWorld();
        var camera = Camera.Main!.Node;
        game.Pass(2);
        var chest = EntityManager.User!.position + Vector3.UnitY;
        var wolf = Put(900_001, EnumBID.Monster, Records.Wolf, 1.04f);
        Assert.Equal(wolf.entityId, Click());
        var guard = Put(900_002, EnumBID.NPC, Records.Guard, 1.3f);
        Assert.Equal(guard.entityId, Click());

        NPCEntity Put(long id, EnumBID kind, int row, float further)
        {
            var figure = Records.Figure(id, kind, row, chest).Enter<NPCEntity>();
            game.Until(() => figure.characterInstance!.GetModelObj() != null);
            figure.ForceMoveTo(Vector3.Lerp(camera.Position, chest, further) - Vector3.UnitY * .8f);
            return figure;
        }

        long Click()
        {
            var seen = Camera.Main!.WorldToScreen(chest);
            game.Mouse.Next.Pointer = new(seen.X, seen.Y);
            foreach (bool down in (bool[])[true, false])
            {
                game.Mouse.Next.Primary = down;
                game.Frames();
            }
            return TargetManager.Instance.curTargetId;
        }
    }

    [Fact]
    public void A_new_level_bursts_on_the_figure_and_on_the_screen()
    {
        using var game = TestGame.InWorld();
        var me = EntityManager.User!;
        game.Shown<MainUI>(EnumUIType.MainUI);
        game.OnServer(player => player.Trade(get: global::Server.Goods.Exp(me.needExp)));
        game.Until(() => Shows("level-up") && Shows("level-up-screen"), seconds: .001f);
        game.Pass(3);
        Assert.False(Shows("level-up") || Shows("level-up-screen"));

        static bool Shows(string effect) => Node.FindComponents<ParticleInstance>().Exists(holder => holder.ParticleObj?.Name == effect);
    }
}
