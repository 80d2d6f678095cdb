using com.quarn.common.message;
using Engine.UI;
using Server;
using static Tests.ClientRoom.Features.Character.Journeys;

namespace Tests.ClientRoom.Features.Character;

public class ChangeTests
{
    const int nameCard = 30002;

    [Fact]
    public void A_taken_name_is_refused_for_free_and_a_new_one_costs_a_card()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me => game.Server.Players.Create(me.Realm, "Gu", 101, resident: true));
        var window = game.OpenOwnWindow();
        game.Use(window, "btnChangeName");
        var box = game.Shown<ChangeNameUI>(EnumUIType.Panel_ChangeNameUI);

        Rename("gu");
        Assert.True(TestGame.Reads("Somebody else has this name") && game.Owned(nameCard) == 2);
        Rename(" [ff0000]Lin ");
        Assert.Equal(("[ff0000]Lin", "[ff0000]Lin"), (User.entityName, window.Says("labelName")));
        Assert.Equal(1, ModuleHelper.packageModule!.GetItemNum((int)EnumBID.Item, nameCard));
        Assert.False(IsOpen(EnumUIType.Panel_ChangeNameUI));

        void Rename(string name)
        {
            box.Part("inputName").Get<TextInput>()!.Value = name;
            game.Use(box, "btnOK");
            game.Answer(ok: true);
            game.Pass(.5);
        }
    }

    [Fact]
    public void He_comes_back_as_another_profession_with_its_gear_and_skills_and_then_as_the_other_sex()
    {
        using var game = TestGame.InWorld(level: 30);
        var (jade, sex, skills) = (Number(EnumAttributeType.YuanBao), User.sex, game.Me.Kept<SkillBook>().Slots.Count);
        game.AskRegistrar("Change my profession");
        game.Use(game.Shown<SwitchProfessionPanel>(EnumUIType.SwitchProfessionPanel), "Grid/3/selectBtn");
        game.ReturnAfter(() => game.Answer(ok: true));
        Assert.Equal((5, sex, jade - 500, 600),
            (User.profession, User.sex, Number(EnumAttributeType.YuanBao), ModuleHelper.loginModule!.SwitchProfessionCost));
        Assert.StartsWith(sex == (int)EnumSex.Male ? "FaShi_M" : "FaShi_F", User.characterInstance!.GetModelObj()!.Name);
        Assert.All(game.Me.Kept<Worn>().Pieces.Values, piece => Assert.Equal(5, piece.Id / 1000));
        Assert.Equal(skills, game.Me.Kept<SkillBook>().Slots.Keys.Count(skill => skill / 10000 == 5));

        game.OnServer(me => me.Server.Features.Get<Wardrobe>().Grant(me, LookKind.Fashion, 1211));
        game.OnServer(me =>
        {
            me.Kept<Closet>().Fashions.Worn = 1211;
            me.Kept<Closet>().Fashions.Until[2211] = me.Server.Clock.Now;        // left over from an earlier change
        });
        game.AskRegistrar("Change my sex");
        game.ReturnAfter(() => game.Answer(ok: true));
        Assert.Equal((2211, false), (ExteriorModule.Instance.CurrentSelectId, ExteriorModule.Instance.IsLockId(2211)));
        Assert.StartsWith("Outfit_feast_F", User.characterInstance!.GetModelObj()!.Name);
        Assert.Equal((5, 1 - sex, 360), (User.profession, User.sex, ModuleHelper.loginModule!.SwitchSexCost));
    }

    [Fact]
    public void All_that_he_has_become_outlasts_a_restart()
    {
        using var folder = new TempFolder();
        string before;
        using (var game = TestGame.InWorld(level: 100, serverFolder: folder.Path))
        {
            string fresh = State();
            IdentityModule.SendSelectIdentity((int)EnumIdentityType.ArmedEscort);
            IdentityModule.SendIdentityEquipTrain((int)EnumAttributeType.MaxHP);
            game.OnServer(me =>
            {
                me.Kept<Honours.Honour>().Rank = 8;
                me.Trade(get: Goods.Exp(450_000));
            });
            game.Pass(.5);
            UIControlCenter.UIManager.CloseAllMutexUI();
            game.ReturnAfter(() => LoginModule.SendModifyRoleData(201, EnumModifyRoleType.SwitchSex));
            game.OnServer(me => game.Server.Features.Get<Identities>().Give(me, 50));
            CharacterModule.SendMsgCGPlayerRenameMsg(User.entityId, "Lin");
            game.Pass(.5);
            before = State();
            Assert.All(fresh.Split('|').Zip(before.Split('|')), pair => Assert.NotEqual(pair.First, pair.Second));
        }
        using var again = TestGame.BackInWorld(folder.Path);
        again.Pass(.5);
        Assert.Equal(before, State());

        static string State() => string.Join('|',
            User.entityName, User.sex, ModuleHelper.loginModule!.SwitchSexCost, User.peakLevel, User.curPeakExp,
            Number(EnumAttributeType.HonorTitle), Number(EnumAttributeType.Fighting), IdentityManager.Instance.identityId,
            IdentityManager.Instance.curExp, IdentityManager.Instance.GetEqiupAttr((int)EnumAttributeType.MaxHP));
    }

    [Fact]
    public void A_change_counts_though_the_line_breaks_before_he_hears_of_it()
    {
        const int otherSex = 201;
        using var game = TestGame.InWorld(level: 30);
        int sex = User.sex;
        LoseAnswerTo(new CGPlayerRenameMsg { PlayerID = User.entityId, NewName = "Lin" });
        game.Answer(ok: true);
        game.Until(() => User.entityName == "Lin");

        var choice = game.Open<GetIdentityPanel>(EnumUIType.GetIdentityPanel);
        LoseAnswerTo(new CGSelectidentity { Type = (int)EnumIdentityType.BusinessMan });
        game.Answer(ok: true);
        game.Until(() => choice.Part("Grid/0/current").Active && User.svrIdentityEquipId > 0);
        choice.Close();

        game.ReturnAfter(() =>
        {
            LoseAnswerTo(new CGStartTransfer { Operate = (int)EnumModifyRoleType.SwitchSex, TargetId = otherSex });
            game.Answer(ok: true);
            game.Answer(ok: true);      // he has to log in
        });
        Assert.Equal(1 - sex, User.sex);
        Assert.Contains("_F", User.characterInstance!.GetModelObj()!.Name);

        void LoseAnswerTo(PacketDistributed wish)
        {
            game.Server.Ask(() =>
            {
                var player = game.Server.World.Players.Single();
                game.Server.Answer(player, wish);
                player.Session!.Drop();
                return true;
            });
            game.Until(() => game.Box is not null);
        }
    }

    [Theory]
    [InlineData(1, 101)]
    [InlineData(1, 202)]
    [InlineData(2, 102)]
    [InlineData(3, 201)]
    public void A_change_must_be_just_the_one_that_is_paid_for(int kind, int career)
    {
        using var server = new Tests.ServerRoom.TestServer(new() { Level = 30 });
        var client = server.Join(career: 101);
        var heard = client.Hear(new CGStartTransfer { Operate = kind, TargetId = career });
        Assert.Equal(0, heard.OfType<GCStartTransferResult>().Single().Result);
    }

    [Fact]
    public void A_name_may_change_only_its_capitals_and_the_same_request_again_costs_nothing()
    {
        using var server = new Tests.ServerRoom.TestServer(new() { Level = 30 });
        var client = server.Join("lin");
        var wish = new CGPlayerRenameMsg { PlayerID = client.Id, NewName = "Lin" };
        client.Hear(wish, wish);
        Assert.Equal(("Lin", 1), (server[client].Name, server[client].Kept<Bag>().Count(nameCard)));
    }

    [Fact]
    public void Nobody_renames_another_or_sees_his_purse()
    {
        using var server = new Tests.ServerRoom.TestServer(new() { Level = 30 });
        var (lin, gu) = (server.Join("Lin"), server.Join("Gu"));
        var heard = lin.Hear(new CGPlayerRenameMsg { PlayerID = gu.Id, NewName = "Fool" }, new CGViewOtherPlayerMsg { PlayerID = gu.Id });
        var seen = heard.OfType<GCViewOtherPlayerResult>().Single().CharacterObjs;
        Assert.Equal(("Gu", "Lin"), (seen.CharName, server[lin].Name));
        Assert.DoesNotContain(seen.charAttrList, number => number.Key == (int)EnumAttributeType.YuanBao);
    }
}
