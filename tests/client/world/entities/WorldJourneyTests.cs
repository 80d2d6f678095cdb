using System.Numerics;
using Engine;
using Tests.ClientRoom.Combat;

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
        var guard = Put(900_002, EnumBID.NPC, Records.Guard, 1.12f);
        Assert.Equal(guard.entityId, Click());

        NPCEntity Put(long id, EnumBID kind, int row, float further)
        {
            var figure = Records.Figure(id, kind, row, chest).Enter<NPCEntity>();
            game.Until(() => figure.characterInstance!.GetModelObj() != null);
            figure.ForceMoveTo(Vector3.Lerp(camera.Position, chest, further));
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
    public void No_scenery_hides_what_he_is_to_gather()
    {
        const float reach = 20;
        using var game = TestGame.InWorld();
        game.GoTo(Arena.Oasis, Arena.Middle.X, Arena.Middle.Y);
        var hits = new List<RayHit>();
        foreach (var place in PrototypeManager.Instance.GetTableList<SceneNPCPrototype>())
        {
            if (place.SceneID != Arena.Oasis || NPCPrototype.Of(place.NPCID) is not { CollectionTime: > 0 }) continue;
            game.PutAt(place.BirthPositon.X, place.BirthPositon.Z - 2);
            Node? thing = null;
            game.Until(() => (thing = EntityManager.Instance.GetEntityForSid<DeviceEntity>(place.NPCID)
                .Find(one => InteractManager.IsInInteractionDistance(one.position, place.BirthPositon, 1))
                ?.characterInstance?.GetModelObj()) != null);
            var (shown, look) = (thing!.GetBelow<MeshRenderer>()!, Camera.Main!.Node.Forward);
            foreach (var corner in shown.Mesh!.Vertices)
            {
                Physics.RaycastAll(new(shown.Node.ToWorld(corner.Position) - look * reach, look), reach, Layers.Mask("Default"), hits);
                Assert.True(hits is [], $"{hits.FirstOrDefault().Collider?.Node.Name} hides row {place.PrototypeId}.");
            }
        }
    }

    [Fact]
    public void A_new_level_bursts_on_the_figure_and_on_the_screen_and_the_chat_tells_its_experience()
    {
        using var game = TestGame.InWorld();
        var me = EntityManager.User!;
        game.Shown<MainUI>(EnumUIType.MainUI);
        string gained = Lang.Exp_Add_In_ChatSystem.With(me.needExp);
        game.OnServer(player => player.Trade(get: global::Server.Goods.Exp(me.needExp)));
        game.Until(() => TestGame.Reads(gained));
        game.Until(() => Shows("level-up") && Shows("level-up-screen"), seconds: .001f);
        game.Pass(3);
        Assert.False(Shows("level-up") || Shows("level-up-screen"));

        static bool Shows(string effect) => Node.FindComponents<ParticleInstance>().Exists(holder => holder.ParticleObj?.Name == effect);
    }

    [Fact]
    public void The_first_loading_screen_lifts_on_people_who_are_dressed()
    {
        using var game = TestGame.InWorld(residents: true);
        Assert.NotEmpty(EntityManager.Instance.MapCharacter);
        Assert.True(EntityManager.Instance.AllAreDressed);
    }

    [Fact]
    public void The_figure_in_an_open_window_stays_through_a_change_of_scene()
    {
        using var game = TestGame.InWorld();
        var view = game.Open<CharacterUI>(EnumUIType.CharacterUI, EnumCharacterUIType.Bag).Node.GetBelow<ModelView>()!;
        game.GoTo(Arena.Oasis, Arena.Middle.X, Arena.Middle.Y);
        Assert.True(view.Figure != null);
    }

    [Fact]
    public void An_archer_who_hides_the_others_still_sees_his_arrows_and_whom_he_aims_at()
    {
        const int arrow = 2201;
        using var arena = new Arena(EnumProfession.ChangGong);
        var wolf = arena.Dummy(0, 7);
        arena.Game.Click(arena.Screen, "Button_ShowEntity");
        arena.Press(0);
        var effects = ParticelAttachManager.Instance;
        arena.Game.Until(() => Node.FindComponent<SkillMissiles>() is { } shot && effects.CheckAttachFx(shot.id, arrow));
        Assert.Contains(Node.FindComponents<ParticleInstance>(), holder => holder.Name.StartsWith("ring-"));
        Assert.Equal(wolf.Id, TargetManager.Instance.curTargetId);
    }

    [Fact]
    public void The_rider_of_a_later_chapter_is_in_view_but_has_neither_body_nor_plate()
    {
        const int rider = 1950;
        using var game = TestGame.InWorld();
        game.Until(() => EntityManager.Instance.GetEntityForSid<NPCEntity>(rider) is [{ characterInstance: { } model }]
            && model.GetModelObj() != null);
        game.Pass(1);
        var unseen = EntityManager.Instance.GetEntityForSid<NPCEntity>(rider)[0];
        Assert.Equal((false, null), (unseen.characterInstance!.tran.Active, unseen.uiHeadInfo));
    }

    [Fact]
    public void A_rush_leaves_a_row_of_fading_copies()
    {
        const int rush = 103;       // the last two digits of a skill are its level
        using var arena = new Arena(level: 30);
        TargetManager.Instance.SelectTarget(arena.Dummy(0, 7).Id);
        arena.User.CastSkill(UserSkillManager.Instance.SkillDict.Keys.Single(id => id / 100 == rush));
        arena.Game.Until(() => Copies() > 0, seconds: 1 / 30f);
        arena.Play(.2);
        Assert.InRange(Copies(), 3, 6);
        arena.Play(2);
        Assert.Equal(0, Copies());

        static int Copies() => Node.FindComponents<MeshRenderer>().Count(copy => copy.Shader == nameof(Surface.Ghost));
    }
}
