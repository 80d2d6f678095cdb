/*
 * Watches the pet out in the world, where the client's entity and the server's Pet have to agree.
 * PetWorldTests begins mostly with CallOut, changes health, place or foes on the server, lets time
 * pass and then looks at the client or the server. PetArrivalTests starts one level before pets
 * open, and OtherPetTests uses a world with residents to look at a pet that belongs to someone
 * else.
 */
using System.Numerics;
using Engine;
using Server;

namespace Tests.ClientRoom.Features.Pets;

public sealed class PetWorldTests() : PetGame(level: 30)
{
    [Fact]
    public void It_follows_its_master_also_into_another_scene_until_it_is_sent_to_rest()
    {
        CallOut();
        var start = Manager.PetEntity!.position;
        game.Hold(150, Key.W);
        game.Pass(4);
        Assert.True(Vector3.Distance(Manager.PetEntity.position, start) > 3);
        // The client's entity has moved; this asks the server whether its own pet has kept up too.
        Assert.True(game.OnServer(me => Pet.Of(me).DistanceTo(me)) < 4);

        game.OnServer(me => me.Enter(1002));
        game.ArriveIn(1002);
        // The pet has to appear again in the new scene without being called a second time.
        game.Until(() => Manager.PetEntity is not null);
        Open();
        Press("btnXiuxi");
        Assert.Null(Manager.PetEntity);
    }

    [Fact]
    public void It_comes_to_its_master_also_into_a_portal_that_doesnt_take_him()
    {
        CallOut();
        game.GoTo(1003, 88, 165);
        bool isThere = false;
        MapTransferManager.TransferMapNone(new(88, 0, 171), _ => isThere = true, 0);
        game.Until(() => isThere && Manager.PetEntity is not null);
        // He now stands 176 − 165 = 11 away from where the pet is put back, so it has to walk to
        // come within 4.
        game.PutAt(88, 176);
        Manager.PetEntity!.ForceMoveTo(new(88, 0, 165));
        game.Until(() => Vector3.Distance(Manager.PetEntity.position, EntityManager.User!.position) < 4);
    }

    [Fact]
    public void It_fights_who_attacks_its_master_with_its_own_skills_and_the_kill_is_his()
    {
        const int wolfKing = 2003;
        Change(pet => (pet.Skills[1], pet.Level) = (pounce, 30));
        CallOut();
        var foe = game.OnServer(me => me.Place!.Spawn(wolfKing, me.Position + me.Facing * 2));
        // Only the foe is set on the master. The pet gets no order and must join in by itself.
        game.OnServer(me => game.Server.Features.Get<Minds>().Engage(foe, me));
        game.Pass(6);
        // A running cooldown is the proof that a skill was cast, here both the learnt one and
        // another of its own.
        Assert.True(Manager.GetSkillInstanceById(pounce)!.IsCD() && Manager.GetSkillInstanceById(130101)!.IsCD());
        // Read before the foe is brought down to 1 health, so that the experience of the kill
        // falls between the two readings.
        long exp = Owned(EnumAttributeType.Exp);
        game.OnServer(me => foe.Sheet[Stat.HP] = 1);
        game.Pass(4);
        Assert.True(Owned(EnumAttributeType.Exp) > exp);
    }

    [Fact]
    public void Fetched_it_stands_on_the_ground_and_thrown_in_its_own_cast_it_flies()
    {
        CallOut();
        var pet = Manager.PetEntity!;
        pet.ForceMoveTo(pet.position with { Y = 9 });
        // The height of 9 is not kept: a forced move sets the pet on the ground below that point.
        Assert.Equal(CameraTools.Instance.ComputePosHeight(pet.position), pet.position.Y, .1f);

        // The cast comes first, because the throw has to move the pet even while it is busy with
        // its own skill.
        pet.CastSkill(Manager.GetSkillId(PetSkill.NormalGrid));
        var there = pet.position + new Vector3(3, 0, 0);
        pet.SetSkillMove(there, ESkillMoveState.HitBack, speed: 100);
        game.Until(() => Vector3.Distance(pet.position, there) < .5f);
    }

    [Fact]
    public void Its_plate_has_its_masters_new_name()
    {
        const int nameCard = 30002;
        CallOut();
        game.OnServer(me => me.Trade(get: Goods.Item(nameCard, 1)));
        CharacterModule.SendMsgCGPlayerRenameMsg(EntityManager.UserId, "Lin");
        game.Pass(.5);
        Assert.Equal("Lin", Manager.PetEntity!.GetMasterName());
    }

    [Fact]
    public void No_skill_picks_it_and_it_never_picks_its_master()
    {
        CallOut();
        var pet = Manager.PetEntity!;
        Assert.False(TargetManager.TargetTypeIsRight(EntityManager.User, pet, ESkillTargetType.Enemy));
        // With no foe called up, the skill must find no target rather than fall back on the
        // master.
        Assert.Null(pet.skillPlayer.GetMainTarget(Manager.GetSkillInstanceById(Manager.GetSkillId(PetSkill.NormalGrid))!.SkillLogicConfig));
    }

    [Fact]
    public void It_mends_a_master_who_is_hurt()
    {
        // This form brings the healing skill 130103 as its born skill.
        Change(pet => pet.Form = 100003);
        CallOut();
        game.OnServer(me => me.Sheet[Stat.HP] = 1);
        game.Pass(6);
        // The remedy is known by the buff it leaves on the master, as his health alone could also
        // rise in other ways.
        Assert.True(game.OnServer(me => game.Server.Features.Get<Buffs>().Has(me, 1301)));
    }

    [Fact]
    public void It_spares_its_remedy_while_its_master_lies_dead()
    {
        const int moonRemedy = 130103;
        Change(pet => pet.Form = 100003);
        CallOut();
        // The blow is larger than any health he can have, so he is surely dead while the pet stays
        // out.
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me));
        game.Pass(6);
        Assert.False(Manager.GetSkillInstanceById(moonRemedy)!.IsCD());
    }

    [Fact]
    public void It_is_given_its_own_potion_when_it_is_hurt()
    {
        const int petSalve = 35011, row = 21;
        Give($"{petSalve},2");
        CallOut();
        // The pet's potion is set to be given by itself at 50; a health of 1 lies far below that.
        HangUpManager.Instance.SetAutoDrugSetting(
            new() { Type = (int)HangUpManager.EnumDrugSetType.PetHp, HpMedicineId = row, HpOdds = 50, AutoMedicine = 1 });
        game.OnServer(me => Pet.Of(me).Sheet[Stat.HP] = 1);
        game.Pass(1);
        // One of the two potions is used, and it fills the pet's health.
        Assert.Equal((1, Manager.PetEntity!.maxHp), (Count(petSalve), Manager.PetEntity.curHp));

        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me));
        game.Pass(15);      // until it could have another
        game.OnServer(me => Pet.Of(me).Sheet[Stat.HP] = 1);
        game.Pass(1);
        // The pet is hurt again while its master is dead. A potion tried now would be refused with
        // this message, so none may be tried.
        Assert.False(TestGame.Reads("You can't use that now"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Killed_it_closes_its_window_counts_down_and_returns(bool masterLeaves)
    {
        CallOut();
        Open();
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(Pet.Of(me), int.MaxValue, me.Place!.Npcs[0]));
        game.Pass(.5);
        // Half a second after the blow the window is gone, and the button shows the countdown in
        // place of the level.
        Assert.Equal((null, "00:30"), (Window, Button.Says("PetLV_Label")));
        if (masterLeaves) game.LeaveAndReturn();
        game.Pass(4);
        game.Click(Button.Node);
        // A click on the button during the countdown neither opens the window nor brings the pet
        // back early.
        Assert.True(Window is null && Manager.PetEntity is null);
        // With the waits before, 0.5 + 4 + 28 = 32.5 seconds have passed, more than the 30 of the
        // countdown, also for a master who left meanwhile.
        game.Pass(28);
        Assert.Equal((false, "15"), (Manager.PetEntity!.IsDeath, Button.Says("PetLV_Label")));
    }
}

public sealed class PetArrivalTests() : PetGame(level: 21)
{
    [Fact]
    public void The_first_pet_joins_him_at_the_level_that_opens_pets()
    {
        Assert.False(Manager.IsInit);
        while (game.OnServer(me => me.Level) < 22) Give("1003,2000");
        // The pet begins at half its master's level: 11 at his 22, as it is 15 at 30 in the tests
        // above.
        Assert.Equal(("Wolf cub", 11, "11"), (Manager.Name, Manager.Level, Button.Says("PetLV_Label")));
    }
}

public sealed class OtherPetTests
{
    [Fact]
    public void A_travellers_pet_follows_him_and_can_be_looked_at()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        game.Pass(1);
        var pet = game.OnServer(me => me.Place!.Things.OfType<Pet>().First());
        game.Pass(20);
        Assert.True(game.OnServer(me => pet.DistanceTo(pet.Master)) < 6);
        // Brings him to the pet, so that his client gets an entity for it.
        game.OnServer(me => me.JumpTo(pet.Position));
        // The client must treat it as another's pet, not as his own, which has a type of its own.
        game.Until(() => EntityManager.Instance.GetEntity(pet.Id) is OtherPetEntity and not UserPetEntity);

        CharacterModule.SendMsgCGViewOtherPlayerMsg(pet.Master.Id);
        game.Pass(1);
        var window = Node.FindComponent<CharacterOtherUI>()!;
        game.Click(window, "Pet_Toggle");
        game.Pass(.5);
        game.Click(window, "gdskill/0");
        game.Shown<SkillTipsUI>(EnumUIType.SkillTipsUI);
    }
}
