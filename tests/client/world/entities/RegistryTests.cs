using System.Numerics;
using com.quarn.common.message;

namespace Tests.ClientRoom.World;

public sealed class RegistryTests : FigureWorld
{
    static EntityManager Registry => EntityManager.Instance;

    DeviceEntity Growing(long id, int row)
    {
        var message = new GCPutDeviceInfo();
        message.AddDeviceInfo(new() { ObjId = id, DeviceType = (int)EnumBID.Gather, Bid = (int)EnumBID.Gather, Sid = row });
        Registry.HandlePutDeviceInfo(message);
        return Loaded(Registry.GetEntity<DeviceEntity>(id)!);
    }

    [Fact]
    public void Records_become_entities_of_their_kinds_and_a_bad_one_spoils_nothing()
    {
        Game.Expect("暂未扩展的类型");
        Game.Expect("添加已经存在的entity 2");
        TestGame.PutRows<PetBasisPrototype>("""<row id="1" petModel="Role\Pet\pet_fox" />""");
        var (mine, theirs) = (Records.Figure(5, EnumBID.Pet, 1, default), Records.Figure(6, EnumBID.Pet, 1, default));
        (mine.MasterUid, theirs.MasterUid) = (Me, 2);
        PetManager.Instance.InitPet(new() { PetInfos = new() { PetId = mine.ObjId } });
        Registry.CreateCharactorEntitysInView(
        [
            Records.Player(2, default), Records.Figure(3, EnumBID.Money, 0, default),
            Records.Figure(4, EnumBID.Monster, Records.Wolf, default),
            mine, theirs, Records.Player(2, Vector3.UnitX), Records.Figure(2, EnumBID.NPC, Records.Guard, default),
            Records.Player(Me, default),
        ]);
        Assert.Equal(["2 PlayerEntity", "4 NPCEntity", "5 UserPetEntity", "6 OtherPetEntity"],
            Registry.MapCharacter.OrderBy(static entry => entry.Key).Select(entry => $"{entry.Key} {entry.Value.GetType().Name}"));
        Assert.Equal(Vector3.UnitX, Registry.GetEntity(2)!.position);
        Assert.Equal("idle", Act(Loaded(EntityManager.UserPet!).characterInstance));
    }

    [Fact]
    public void A_foe_is_seen_before_the_players_who_stand_around_him()
    {
        Registry.CreateCharactorEntitysInView([Records.Player(2, default), Records.Figure(3, EnumBID.Monster, Records.Wolf, default)]);
        var (player, foe) = (Registry.GetEntity<PlayerEntity>(2)!, Registry.GetEntity<NPCEntity>(3)!);
        Game.Until(() => foe.characterInstance?.GetModelObj() is not null);
        Assert.Null(player.characterInstance?.GetModelObj());
    }

    [Fact]
    public void A_pet_that_was_turned_to_clay_has_its_own_body_again_afterwards_and_moves()
    {
        const int clay = 1;
        TestGame.PutRows<PetBasisPrototype>("""<row id="1" petModel="Role\Pet\pet_fox" />""");
        TestGame.PutRows<EquipPrototype>("""<row id="9" modelM="Role\Player\Body_Clay" modelW="Role\Player\Body_Clay" />""");
        TestGame.PutRows<BuffPrototype>("""<buff id="1" equipID="9" />""");
        var pet = Loaded(Records.Figure(6, EnumBID.Pet, 1, default).Enter<OtherPetEntity>());
        string[] own = Parts(pet.characterInstance!);
        pet.buffManager!.OperateBuff((int)BuffManager.EnumOperate.Add, [new() { BuffId = clay }]);
        FinishLoads();
        Assert.NotEqual(own, Parts(pet.characterInstance!));
        pet.buffManager.OperateBuff((int)BuffManager.EnumOperate.Delete, [new() { BuffId = clay }]);
        FinishLoads();
        Assert.Equal(own, Parts(pet.characterInstance!));
        Assert.Equal("idle", Act(pet.characterInstance));
    }

    [Fact]
    public void Somebody_who_leaves_before_his_model_is_there_leaves_nothing_behind()
    {
        var record = Records.Player(2, default, new() { WeaponId = 1103, Clothes = 1303, Wing = 3 });
        record.MountID = 2;
        record.Enter<PlayerEntity>();
        Registry.RemoveCharacter(2);
        Loaded(Records.Figure(3, EnumBID.Monster, Records.Wolf, default).Enter<NPCEntity>());
        Registry.RemoveAllCharacter();
        FinishLoads();
        Assert.Equal(3, Engine.Stage.Renderers.Count);      // the player's body, sword and shield
    }

    [Fact]
    public void A_herb_is_alive_and_hides_with_its_mark_while_it_is_gathered()
    {
        const int mark = 1050;
        var herb = Growing(2, Records.Herb);
        Assert.False(herb.IsDeath);
        herb.SetCollectionState(false);
        Assert.False(herb.characterInstance!.tran.Active);
        herb.SetCollectionState(true);
        Assert.True(herb.characterInstance.tran.Active && Effects.CheckAttachFx(2, mark));
        herb.SetCollectionState(false);
        Assert.False(Effects.CheckAttachFx(2, mark));
    }

    [Fact]
    public void What_can_be_gathered_answers_a_click_wherever_it_is_seen_from_any_side()
    {
        const float cameraPitch = 48 * MathF.PI / 180, reach = 20, sides = 8;
        foreach (var row in NPCPrototype.All.Where(static row => row.CollectionTime > 0))
        {
            var thing = Growing(row.PrototypeId, row.PrototypeId).characterInstance!.tran;
            var (collider, shown) = (thing.Get<Engine.Capsule>()!, thing.GetBelow<Engine.MeshRenderer>()!);
            for (int side = 0; side < sides; side++)
            {
                var look = Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromYawPitchRoll(side * MathF.Tau / sides, cameraPitch, 0));
                Assert.All(shown.Mesh!.Vertices.Where(static corner => corner.Position.Y > 0), corner =>
                    Assert.NotNull(collider.Meet(new(shown.Node.ToWorld(corner.Position) - look * reach / 2, look), reach)));
            }
        }
    }
}
