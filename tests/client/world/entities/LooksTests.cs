using System.Numerics;
using Engine;

namespace Tests.ClientRoom.World;

public sealed class LooksTests : FigureWorld
{
    const int glow = 1060, peace = 1, merchant = 11;

    PlayerEntity Traveller(com.quarn.common.message.ChangeEquipInfo? looks = null, int life = 100)
    {
        var player = Loaded(Records.Player(2, new(3, 0, 0), looks, life: life).Enter<PlayerEntity>());
        Game.Until(() => Parts(player.characterInstance!).Length >= 3);
        return player;
    }

    [Fact]
    public void The_player_stands_dressed_at_once_and_others_a_little_later()
    {
        Assert.Equal(["JianDun_M_1", "wq_dun_1", "wq_jian_1"], Parts(EntityManager.User!.characterInstance!));
        var other = Records.Player(2, new(3, 0, 0), new() { WeaponId = 3102, Clothes = 3302 }, profession: 3, sex: 1).Enter<PlayerEntity>();
        var model = other.characterInstance!;
        Assert.Empty(Parts(model));
        Game.Until(() => Parts(model) is ["ChangGong_F_2", "wq_changgong_2"]);
        Assert.Same(other.GetBoneByIndex((int)EStickBone.LeftHand), Part(model, "wq_changgong_2").Parent);
        Assert.True(Part(model, "wq_changgong_2").GetBelow<FigureRenderer>()!.IsCarried);
    }

    [Fact]
    public void A_weapon_that_comes_before_the_body_doesnt_hang_in_the_air()
    {
        var other = Records.Player(2, new(3, 0, 0)).Enter<PlayerEntity>();
        var model = other.characterInstance!;
        model.CreateWeapon(["wq_jian_1"], null, isAsync: false);
        Assert.Empty(Parts(model));
        Loaded(other);
        Assert.Contains("wq_jian_1", Parts(model));
    }

    [Fact]
    public void The_last_wish_counts_even_when_an_earlier_load_ends_after_it()
    {
        var player = Traveller();
        player.ChangeEquip(info: new() { Clothes = 1302 }, init: false);
        Game.Until(() => Parts(player.characterInstance!)[0] == "JianDun_M_2");
        player.ChangeEquip(info: new() { Clothes = 1303, Wing = 1 }, init: false);      // has to be read from its package
        player.ChangeEquip(info: new() { Clothes = 1301, Wing = 0 }, init: false);      // lies in the pool
        FinishLoads();
        Assert.Equal(["JianDun_M_1", "wq_dun_1", "wq_jian_1"], Parts(player.characterInstance!));
    }

    [Fact]
    public void Weapons_and_wings_move_over_to_a_new_body_and_all_goes_back_to_the_pools()
    {
        var player = Traveller(new() { WeaponId = 1101, Clothes = 1301, Wing = 2, WeaponSLv = 5 });
        var model = player.characterInstance!;
        player.ChangeEquip(info: new() { Clothes = 1303 }, init: false);
        Game.Until(() => Parts(model) is ["JianDun_M_3", _, _, _, _] && Shown("glow-blade") is [_]);
        Assert.Same(player.GetBoneByIndex((int)EStickBone.WingLeft), Part(model, "wing_jade_left").Parent);
        Assert.True(Vector3.Distance(Part(model, "wq_jian_1").Position, Shown("glow-blade")[0].Node.Position) < .001f);
        string[] parts = Parts(model);
        EntityManager.Instance.RemoveCharacter(2);
        Assert.All(parts, part => Assert.True(PoolManager.Instance.IsInPool(part), part));
        Assert.False(Effects.CheckAttachFx(2, glow));
    }

    [Fact]
    public void A_rider_sits_in_the_saddle_with_his_weapon_on_his_back_until_he_dies()
    {
        var player = Traveller();
        var rider = player.characterInstance!;
        player.SetMount(1);
        Game.Until(() => rider.tran.Parent == player.mountInstance!.GetBoneByIndex((int)EStickBone.Horse));
        player.SeverNotifyStartMove(player.position, Vector3.UnitX);
        Seconds(1);
        Assert.Equal(("rideRun", "run"), (Act(rider), Act(player.mountInstance)));
        Assert.Same(player.GetBoneByIndex((int)EStickBone.WeaponBack), Part(rider, "wq_jian_1").Parent);
        Assert.InRange(rider.tran.Position.X, 7.5f, 8.5f);

        player.OnDeath(0);
        Assert.Null(player.mountInstance);
        Assert.Equal(("dead", player.position), (Act(rider), rider.tran.Position));
        Assert.Same(player.GetBoneByIndex((int)EStickBone.RightHand), Part(rider, "wq_jian_1").Parent);
    }

    [Theory]
    [InlineData(1, "attackIdle")]
    [InlineData(0, "idle")]
    public void Who_stands_about_is_on_guard_only_as_long_as_the_fight_lasts(int fights, string stance)
    {
        var player = Traveller();
        foreach (int state in new[] { 1 - fights, fights })
            new com.quarn.common.message.PBCharacterInfo { ObjId = 2 }.With(EnumAttributeType.FightState, state).Push();
        Assert.Equal(stance, Act(player.characterInstance));
    }

    [Fact]
    public void Who_has_no_health_lies_and_stands_again_with_the_first_record_that_gives_him_some()
    {
        var player = Traveller();
        foreach (var (health, act) in new[] { (0, "dead"), (50, "idle") })
        {
            new com.quarn.common.message.PBCharacterInfo { ObjId = 2 }.WithLife(health).Push();
            Assert.Equal(act, Act(player.characterInstance));
        }
    }

    [Fact]
    public void The_dead_stay_down_when_their_models_arrive()
    {
        var player = Traveller(life: 0);
        var wolf = Loaded(Records.Figure(3, EnumBID.Monster, Records.Wolf, default, life: 0).Enter<NPCEntity>());
        Seconds(.5f);
        Assert.Equal(("dead", "dead"), (Act(player.characterInstance), Act(wolf.characterInstance)));
    }

    [Fact]
    public void A_body_that_cannot_be_loaded_gives_way_to_that_of_the_profession()
    {
        Game.Expect("nobody");
        TestGame.PutRows<EquipPrototype>("""<row id="9" modelM="Role\Player\nobody" />""");
        Assert.Equal("JianDun_M_1", Parts(Traveller(new() { WeaponId = 0, Clothes = 9 }).characterInstance!)[0]);
    }

    [Fact]
    public void Two_records_of_one_flag_leave_one_on_his_back()
    {
        var player = Traveller();
        for (int i = 0; i < 2; i++) new com.quarn.common.message.PBCharacterInfo { ObjId = 2, FlagSid = Records.Flag }.Push();
        Game.Frames();
        Assert.InRange(Part(player.characterInstance!, "flag").Position.Y, 1, 1.5f);
    }

    [Fact]
    public void Hiding_others_spares_the_player_and_monsters_and_gives_glows_back_afterwards()
    {
        EntityManager.Instance.IsShowOtherEntity = false;
        var player = Traveller(new() { WeaponId = 1101, Clothes = 1301, WeaponSLv = 5 });
        var wolf = Loaded(Records.Figure(3, EnumBID.Monster, Records.Wolf, default).Enter<NPCEntity>());
        Assert.Equal([true, false, true], new CharacterEntity[] { EntityManager.User!, player, wolf }.Select(IsSeen));
        Assert.False(Effects.CheckAttachFx(2, glow));
        EntityManager.Instance.IsShowOtherEntity = true;
        Assert.True(IsSeen(player) && Effects.CheckAttachFx(2, glow));

        EntityManager.Instance.LimitPlayers(0);
        Game.Until(() => Shown("glow-blade") is [_]);
        Assert.False(IsSeen(player));
        Assert.Equal(Layers.None, Shown("glow-blade")[0].ParticleObj!.Layer);

        static bool IsSeen(CharacterEntity entity) =>
            entity.characterInstance!.tran.GetAllBelow<Renderer>().Exists(part => part.Node.Layer != Layers.None);
    }

    [Fact]
    public void Whoever_was_one_too_many_is_seen_when_somebody_else_has_gone()
    {
        const int most = 10;
        PlayerEntity[] players = [.. Enumerable.Range(2, most + 2).Select(id => Records.Player(id, new(3, 0, 0)).Enter<PlayerEntity>())];
        MessageController.Instance.SendNotification(NotificationNames.REFRESH_TEAM_DATA);
        Assert.DoesNotContain(players, player => player.IsLeftOut);     // he hasn't asked for fewer
        EntityManager.Instance.LimitPlayers(most);
        Assert.Equal(2, players.Count(player => player.IsLeftOut));
        var gone = new com.quarn.common.message.GCDelObject();
        foreach (var player in players[..2]) gone.AddObjectIds(player.entityId);
        EntityManager.Instance.DelPlayer(gone);
        Assert.DoesNotContain(players[2..], player => player.IsLeftOut);
    }

    [Fact]
    public void A_screen_gets_the_model_that_it_asked_for_last_whoever_is_hidden()
    {
        EntityManager.Instance.IsShowOtherEntity = false;
        var stand = new Node("stand").Add<EntiyUIModel>();
        var done = new List<string>();
        stand.CreateMount(1, "", () => done.Add("mount"));
        stand.CreateWings(3, new(5, 6, 7), () => done.Add("wings"));
        Game.Until(() => done.Count > 0);
        Assert.Equal(["wing_phoenix_left", "wing_phoenix_right"], Drawn());
        Assert.Equal(new(5, 6, 7), stand.target!.Position);

        stand.CreateModel(0, 0, "", () => done.Add("model"));
        Game.Until(() => done.Count > 1);
        Assert.Equal(["wings", "model"], done);
        Assert.Equal(["JianDun_M_1"], Drawn());
        stand.ReleaseEntity();
        Assert.Empty(EntityManager.Instance.MapCharacter);

        IEnumerable<string> Drawn() =>
            stand.Node.GetAllBelow<Renderer>().Where(part => part.Running && part.Node.Layer == Layers.Of("3DUI"))
            .Select(part => part.Node.GetAbove<InPoolObject>()!.path).Order();
    }

    [Fact]
    public void A_transformation_covers_the_fashion_and_gives_it_back_with_weapon_and_wings()
    {
        TestGame.PutRows<ExteriorPrototype>("""<row id="1" model="Role\NPC\dancer" color="255,0,0" />""");
        TestGame.PutRows<TransformersPrototype>("""<row id="1" modelM="Role\NPC\guard" modelW="Role\NPC\lady" />""");
        var me = EntityManager.User!;
        me.ChangeEquip(new() { FashionClothes = 1, Wing = 3, Transformers = 0 }, init: false);
        FinishLoads();
        string[] fashion = Parts(me.characterInstance!);
        Assert.Superset(new HashSet<string> { "dancer", "wing_phoenix_left" }, fashion.ToHashSet());
        Assert.NotNull(Part(me.characterInstance!, "dancer").GetBelow<Renderer>()!.Dye);

        me.ChangeEquip(new() { Transformers = 1 }, init: false);
        SetMode(merchant);
        Assert.Equal(["guard"], Parts(me.characterInstance!).Where(part => !part.StartsWith("wq_")));
        SetMode(peace);
        me.ChangeEquip(new() { Transformers = 0 }, init: false);
        FinishLoads();
        Assert.Equal(fashion, Parts(me.characterInstance!));

        static void SetMode(int mode) =>
            new com.quarn.common.message.PBCharacterInfo { ObjId = Me }.With(EnumAttributeType.PKMode, mode).Push();
    }

    [Fact]
    public void Who_becomes_an_archer_shoots_at_an_archers_pace()
    {
        new com.quarn.common.message.PBCharacterInfo { ObjId = Me }.With(EnumAttributeType.Profession,
            (int)EnumProfession.ChangGong).Push();
        Assert.True(EntityManager.User!.GetActState("attack1")!.speed > 1);
    }
}
