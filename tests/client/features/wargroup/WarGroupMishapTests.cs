using com.quarn.common.message;
using Server;
using Tests.ClientRoom.Features.Instances;

namespace Tests.ClientRoom.Features.WarGroups;

public class WarGroupMishapTests
{
    const int snowBastion = 2, outerGate = 15301, innerGate = 15302, heart = 15303;

    [Fact]
    public void A_name_neither_marks_up_the_news_of_a_siege_nor_passes_for_another_text()
    {
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(others: 0, name: "[s]Lamps");
        WarGroupModule.SendRenameWarGroupName("_MESSAGE_8547");
        game.Until(() => TestGame.Reads("cannot be written"));
        WarGroupModule.SendRenameWarGroupName("\u200b");         // it would show as nothing
        game.Until(() => TestGame.Reads("Enter a name"));
        Take(game);
        game.Until(() => TestGame.Reads("\"[s]Lamps\" has taken") || TestGame.Reads(Engine.UI.Markup.Literal("\"[s]Lamps\" has taken")));
    }

    [Fact]
    public void A_double_click_accepts_one_applicant_and_not_the_next_who_has_moved_up()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        game.OnServer(me => game.Groups().Of(me)!.Applicants = [.. "ABC".Select(name => new GroupApplicant(game.Stranger($"{name}").Id, 0, ""))]);
        var window = game.OpenGroupPage("memberTab");
        game.Click(window, "applyListBtn");
        game.Pass(1);
        game.Click(window, "applyListView/View/Cells/0/agreeBtn");
        game.ClickAt(Engine.UI.Pointers.Position);
        game.Pass(1);
        Assert.Equal(2, WarGroupManager.Instance.applyPlayerList.Count);

        game.OnServer(me => game.Groups().Of(me)!.Applicants.Clear());      // they have found other groups
        game.Click(window, "applyListView/View/Cells/0/agreeBtn");
        game.Until(() => TestGame.Reads("no longer open"));
    }

    [Fact]
    public void A_double_click_appoints_a_member_and_does_not_empty_his_seat_again()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        game.Click(game.OpenGroupPage("memberTab"), "jobBtn");
        game.Pass(1);
        var seats = game.Shown<WarGroupPosSettingPanel>(EnumUIType.WarGroupPosSettingPanel);
        game.Click(seats, "memberListView/View/Cells/0");
        game.Pass(.5);
        game.DoubleClick(seats, "confirmBtn");
        game.Pass(1);
        Assert.NotNull(WarGroupManager.Instance.GetMemberByPosId(200));
    }

    [Fact]
    public void Who_is_put_out_while_his_line_is_cut_finds_the_window_closed()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup(WarGroup.PlainSeat);
        game.OpenWarGroup();
        game.CutLine();
        game.OnServer(me => game.Groups().Release(game.Groups().Of(me)!, me));
        game.PlayUntil(() => WarGroupManager.Instance.uid == 0);
        game.Pass(1);
        Assert.False(IsOpen(EnumUIType.WarGroupPanel));
    }

    [Fact]
    public void Who_asks_a_group_that_takes_everybody_is_in_and_is_not_told_to_wait()
    {
        using var game = TestGame.InWorld(level: 40);
        game.OnServer(me => game.Groups().Found(game.Stranger("Host"), "Open Door").AcceptsAll = true);
        WarGroupFinder.Instance.ShowWarGroupUI();
        var finder = game.Shown<WarGroupApplyPanel>(EnumUIType.WarGroupApplyPanel);
        game.Pass(.5);
        game.Click(finder, "applyBtn");
        game.Click(game.Shown<WarGroupSendApplyUI>(EnumUIType.WarGroupSendApplyUI), "okBtn");
        game.Shown<WarGroupPanel>(EnumUIType.WarGroupPanel);
        Assert.True(TestGame.Reads("You are now a member") && !TestGame.Reads("Wait for"));
        Assert.False(IsOpen(EnumUIType.WarGroupSendApplyUI) || IsOpen(EnumUIType.WarGroupApplyPanel));
    }

    [Fact]
    public void A_group_founded_as_the_line_broke_is_his_and_takes_the_place_of_the_finder()
    {
        using var game = TestGame.InWorld(level: 40);
        WarGroupFinder.Instance.ShowWarGroupUI();
        game.Shown<WarGroupApplyPanel>(EnumUIType.WarGroupApplyPanel);
        game.CutLine(unheard: me => game.Server.Answer(me, new CGCreatWarGroupMsg { Name = "Lamps", Notice = "One road.", Flag = 1 }));
        game.Shown<WarGroupPanel>(EnumUIType.WarGroupPanel);
        Assert.Equal("Lamps Leader", EntityManager.User!.GetWargroupTitle());
    }

    [Fact]
    public void Open_pages_show_after_a_broken_line_who_is_gone_and_what_he_has_learnt()
    {
        const int beaconSlot = 3;
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(others: 1);
        var window = game.OpenGroupPage("memberTab");
        Assert.Equal("1/2", window.Says("onlineNum"));
        game.CutLine(unheard: me => game.Server.Answer(me, new CGKickMemberMsg { PlayerGuid = game.Groups().Of(me)!.Members[1].Id }));
        game.Until(() => window.Says("onlineNum") == "1/1");

        UIControlCenter.UIManager.CloseAllMutexUI();
        var skills = game.Open<SkillLearnUI>(EnumUIType.Panel_SkillLearnUI);
        game.Click(skills, "wargroupTab");
        game.Pass(1);
        game.Click(skills, "skillScrollView/View/Cells/2");
        string chosen = skills.Says("levelnode/name");
        WarGroupModule.SendAllocationSkillPointRequest(new() { [beaconSlot] = 1 });     // it moves up in the list
        game.Pass(1);
        int beacon = WarGroupManager.Instance.GetShowSkillList()[0].PrototypeId;
        var lessons = new CGLevelUpSkillMsg { SkillId = beacon, CostType = (int)WarGroupModule.ELearnSkillType.MoneyTen };
        game.CutLine(unheard: me => game.Server.Answer(me, lessons));
        game.Until(() => skills.Says("levelnode/level") == "Level 1");
        Assert.Equal(chosen, skills.Says("levelnode/name"));
    }

    [Fact]
    public void What_a_leader_does_shows_in_the_open_window_of_another_member_who_may_become_the_next()
    {
        using var game = TestGame.InWorld(level: 40);
        using var other = new OtherPlayer(game);
        game.JoinWarGroup(others: 1);
        long heir = other.Do(_ => EntityManager.UserId);
        long late = game.OnServer(me =>
        {
            var group = game.Groups().Of(me)!;
            game.Groups().Admit(group, game.Server.Players.Character(me.Realm, heir)!);
            group.Applicants = [new(game.Stranger("Late", 50).Id, 0, ""), new(game.Stranger("Later").Id, 0, "")];
            return group.Applicants[0].Id;
        });
        other.Do(his => his.Click(his.OpenGroupPage("memberTab"), "members/title/level"));
        WarGroupModule.SendWarGroupDealApplyRequest([late], agree: true);
        other.Do(his => his.Until(() => his.Shown<WarGroupPanel>(EnumUIType.WarGroupPanel).Says("onlineNum") == "2/4"));
        Assert.Equal(late, other.Do(_ => WarGroupManager.Instance.memberList[^1].PlayerGuid));      // his own order stays
        other.Do(his => his.Click(his.Shown<WarGroupPanel>(EnumUIType.WarGroupPanel), "members/title/level"));
        Assert.Equal(late, other.Do(_ => WarGroupManager.Instance.memberList[0].PlayerGuid));       // and the next click turns it

        other.Do(his => his.Click(his.Shown<WarGroupPanel>(EnumUIType.WarGroupPanel), "infoTab"));
        WarGroupModule.SendWarGroupChangePosRequest(heir, WarGroup.LeaderSeat);
        other.Do(his => his.Until(() => WarGroupManager.Instance.fortWarSign == 0 && HasRedPoint(EnumSystemOpen.WargroupMember)));
        other.Do(his => his.Until(() => his.Shown<WarGroupPanel>(EnumUIType.WarGroupPanel).Shows("changeNameBtn")));
        Assert.Equal(-1, WarGroupManager.Instance.fortWarSign);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_defence_is_fought_to_its_end(bool holds)
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.JoinWarGroup();
        Take(game);
        game.Pass(10);
        game.ArriveIn(SiegeHelp.City);
        game.EnterSiege();
        var place = game.Me.Place!;
        if (holds) game.Skip(TimeSpan.FromSeconds(475));
        else foreach (var goal in place.Note<Siege>().Goals)
        {
            var rival = place.Players.First(other => !place.Note<Siege>().Defends(other));
            game.OnServer(_ => game.Server.Features.Get<Blows>().Hurt(goal, goal.Sheet[Stat.HP], rival));
        }
        while (game.Me.Place == place) game.Pass(5, frame: .1f);
        game.ArriveIn(SiegeHelp.City);
        Assert.Equal(holds ? 1 : 0, FortressModule.Instance.GetAlreadyTakeFortNum());
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_falls_in_the_contest_fights_on_or_comes_home_alive(bool goesOn)
    {
        using var game = TestGame.InWorld(level: 40, edition: EnumLanguageType.DEV);
        game.JoinWarGroup();
        NetManager.Instance.Send(new CGEnterGroupFight());
        game.ArriveIn(SiegeHelp.ProvingGround);
        game.Pass(85, frame: .1f);
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.MaxHP] * 2, me.Place!.Npcs[0]));
        game.PlayUntil(() => IsOpen(EnumUIType.WargroupBattleEndUI));
        var end = game.Shown<WargroupBattleEndUI>(EnumUIType.WargroupBattleEndUI);
        if (goesOn) game.Click(end, "btnContinue");
        game.Pass(12);
        if (!goesOn) game.ArriveIn(SiegeHelp.City);
        Assert.Equal((goesOn ? SiegeHelp.ProvingGround : SiegeHelp.City, true, false),
            (game.Me.Place!.Scene.Id, game.Me.IsAlive, EntityManager.User!.IsDeath));
        Assert.Equal(goesOn, global::Server.Instances.Of(game.Me.Place)?.Damage.GetValueOrDefault(game.Me.Id) > 0);
    }

    [Fact]
    public void The_territory_outlasts_its_fire_and_puts_out_who_leaves_the_group()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup(WarGroup.PlainSeat);
        game.EnterTerritory();
        game.Shown<FirePanelUI>(EnumUIType.FirePanel);
        game.Skip(TimeSpan.FromMinutes(21));
        game.Pass(12);
        Assert.False(IsOpen(EnumUIType.FirePanel));
        Assert.False(game.Shown<WarGroupExitLand>(EnumUIType.WarGroupExitLand).Shows("bossInfo"));
        WarGroupModule.SendLeaveWarGroupRequest();
        game.ArriveIn(SiegeHelp.City);
    }

    [Fact]
    public void Defenders_show_as_foes_and_can_be_fought_where_they_rise()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.JoinWarGroup();
        game.EnterSiege(snowBastion);
        foreach (int gate in (int[])[outerGate, innerGate]) game.Smash(gate);
        game.PutAt(41, 71);
        game.Pass(1);
        var (defender, ally) = game.OnServer(me =>
        {
            var siege = me.Place!.Note<Siege>();
            var others = me.Place.Players.Where(other => other != me).ToList();
            foreach (var other in others) game.Server.Features.Get<Blows>().Hurt(other, other.Sheet[Stat.MaxHP] * 2, siege.Heart);
            var risen = others.First(siege.Defends);
            game.Server.Features.Get<Revivals>().Rise(risen, here: false);
            others.Last().JumpTo(me.Position);
            return (risen, others.Last());
        });
        game.Pass(.5);
        var (targets, foe) = (TargetManager.Instance, EntityManager.Instance.GetEntity(defender.Id));
        Assert.Equal((EnumCamp.UnFriendly, EnumCamp.Friendly),
            (targets.GetTargetCamp(foe), targets.GetTargetCamp(EntityManager.Instance.GetEntity(ally.Id))));

        targets.SelectTarget(defender.Id);
        HangUpManager.Instance.SetState(true);
        game.Pass(8);
        Assert.True(defender.Sheet[Stat.HP] < defender.Sheet[Stat.MaxHP], $"{game.Me.Position} doesn't reach {defender.Position}");

        FortressModule.SendExitWar();
        game.ArriveIn(SiegeHelp.City);
        game.Pass(1);
        Assert.All([game.Me, .. game.Server.World.Players.Where(other => other == ally || other == defender)],
            player => Assert.Equal(1, player.Sheet[Stat.Camp]));
    }

    static void Take(TestGame game)
    {
        game.EnterSiege(snowBastion);
        foreach (int goal in (int[])[outerGate, innerGate, heart]) game.Smash(goal);
    }
}
