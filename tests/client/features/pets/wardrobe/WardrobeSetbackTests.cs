using System.Numerics;
using Server;

namespace Tests.ClientRoom.Features.Pets;

/// <summary>Looks and pets over cut lines and journeys, and when their time runs out.</summary>
public sealed class WardrobeSetbackTests() : PetGame(level: 40)
{
    const int ticket = 37001, snowForAWeek = 5201, bayHorse = 1, whiteHorseForAWeek = 3201;

    static UserEntity User => EntityManager.User!;

    static string Body => User.characterInstance!.GetModelObj()!.Name;

    static TransformersModule Forms => TransformersModule.Instance;

    [Fact]
    public void Opened_again_at_once_the_wardrobe_still_shows_his_face()
    {
        OpenWardrobe();
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_SurfaceUI);
        game.Frames(6);
        OpenWardrobe();
        var looking = Vector3.Normalize(TPCamera.instance.Node.Forward with { Y = 0 });
        Assert.InRange(Vector3.Dot(looking, User.forward), -1.01, -.99);
    }

    [Fact]
    public void A_mount_is_looked_at_from_nearer_and_afterwards_the_view_is_the_usual_one()
    {
        game.Pass(1);
        var usual = View();
        SurfaceManager.OpenSurfaceUI((int)EnumSystemOpen.Apperance_ride);
        game.Pass(2);
        Assert.True(View().Distance < usual.Distance);
        Assert.Equal(usual.Yaw, View().Yaw);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_SurfaceUI);
        game.Pass(2);
        Assert.Equal(usual, View());

        static (int Distance, int Yaw, int Pitch) View()
        {
            var rig = TPCamera.instance;
            return ((int)Math.Round(rig.distance), (int)Math.Round(rig.mouseX), (int)Math.Round(rig.mouseY));
        }
    }

    [Fact]
    public void A_pet_that_comes_while_he_dresses_stays_out_of_sight_until_he_is_done()
    {
        OpenWardrobe();
        PetModule.SendCallPet(PetManager.EnumPetFightState.Fight);
        game.Pass(1);
        Assert.False(Manager.PetEntity!.characterInstance!.tran.Active);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_SurfaceUI);
        Assert.True(Manager.PetEntity.characterInstance.tran.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_that_he_tried_on_stays_after_a_journey_or_a_cut_line(bool cut)
    {
        string own = Body;
        CallOut();
        OpenWardrobe();
        if (cut)
        {
            CutTheLine();
            Press("closeButton", game.Shown<SurfaceUI>(EnumUIType.Panel_SurfaceUI));
        }
        else
        {
            game.OnServer(me => me.Enter(1002));
            game.ArriveIn(1002);
        }
        game.Pass(2);
        Assert.Equal((false, own), (HodgepodgeManager.Instance.SurfaceUIIsShow, Body));
        Assert.True(Manager.PetEntity!.characterInstance!.tran.ActiveInTree);
    }

    [Fact]
    public void A_transformation_ends_also_over_a_cut_line()
    {
        string own = Body;
        Transform();
        CutTheLine();
        Assert.Equal(Forms.IsTransformers, Body != own);
        game.Pass(31);
        Assert.Equal((false, own), (Forms.IsTransformers, Body));
    }

    [Fact]
    public void What_he_tries_on_outlasts_the_end_of_his_transformation()
    {
        Transform();
        string form = Body;
        OpenWardrobe();
        string outfit = Body;
        game.Pass(25.5);
        Assert.True(Forms.IsTransformers);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_SurfaceUI);
        Assert.Equal(form, Body);
        OpenWardrobe();
        Assert.Equal((false, outfit), (Forms.IsTransformers, Body));
    }

    [Fact]
    public void A_flight_goes_on_when_his_transformation_ends_before_he_takes_off()
    {
        Transform();
        game.Pass(28);
        MapTransferManager.Instance.ChangeScene(1002, null);
        game.Pass(2);
        Assert.False(Forms.IsTransformers);
        game.ArriveIn(1002);
    }

    [Fact]
    public void Who_falls_transformed_and_rises_again_is_still_as_strong_as_he_looks()
    {
        Transform();
        long strong = game.Me.Sheet[Stat.MaxPhysicalAttack];

        game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.HP], me));
        PlayerModule.SendReborn(ReviveManager.EnumReviveType.LocalRevive);
        game.Pass(1);

        Assert.Equal((true, false, strong), (Forms.IsTransformers, User.IsDeath, game.Me.Sheet[Stat.MaxPhysicalAttack]));
    }

    [Fact]
    public void The_auto_battle_waits_until_he_has_dressed()
    {
        const int greyWolf = 2001;
        game.GoTo(1002, 60, 60);
        HangUpManager.Instance.SetState(true);
        OpenWardrobe();
        var wolf = game.OnServer(me => me.Place!.Spawn(greyWolf, me.Position + me.Facing * 6));
        game.Pass(4);
        Assert.True(wolf.IsAlive);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_SurfaceUI);
        game.PlayUntil(() => !wolf.IsAlive);
    }

    [Fact]
    public void A_form_that_he_bought_as_the_line_broke_is_not_offered_again()
    {
        Give($"{ticket},20");
        SurfaceManager.OpenSurfaceUI((int)EnumSystemOpen.Apperance_transformer, snowForAWeek);
        game.Pass(1);
        game.CutLine(unheard: me => game.Server.Answer(me, new com.quarn.common.message.CGChanging { TransId = snowForAWeek }));
        game.Pass(.5);
        Assert.True(game.Shown<SurfaceUI>(EnumUIType.Panel_SurfaceUI).Shows("buttonGetOff"));
    }

    [Fact]
    public void A_mount_and_a_form_that_run_out_leave_him_with_his_first_ones()
    {
        Give($"{ticket},50");
        TransformersModule.SendMsgCGChanging(snowForAWeek);
        MountModule.SendMsgCGMountUnlockMsg(whiteHorseForAWeek);
        MountModule.SendMsgCGEquipMountMsg(whiteHorseForAWeek);
        MountModule.SendMsgCGGetMountMsg(MountModule.GetOn);
        game.Pass(1);
        Assert.Equal((whiteHorseForAWeek, snowForAWeek), (User.mountId, Forms.CurrentSelectId));
        game.Skip(TimeSpan.FromDays(8));
        game.Pass(1);
        Assert.Equal((bayHorse, Closet.FirstForm, true), (User.mountId, Forms.CurrentSelectId, Forms.IsLockId(snowForAWeek)));
    }

    void Transform()
    {
        game.OnServer(me => me.Sheet[Stat.SP] = 100);
        TransformersModule.SendMsgCGTransformers(Forms.CurrentSelectId);
        game.Pass(1);
    }

    void OpenWardrobe()
    {
        SurfaceManager.OpenSurfaceUI();
        game.Pass(2);
    }

    void CutTheLine()
    {
        game.CutLine();
        game.Pass(2);
    }
}
