/*
 * Follows a player through life in a war group: finding or founding one, leading it, raising
 * buildings, learning its skills and losing his place. Click and Type work the windows, and
 * results are read from the screen, from the client's WarGroupManager, here called Group, and in
 * places from the server. JoinWarGroup shortens the way for tests that start inside a group; it
 * returns once the client knows the group and the seat. The final test needs no world and works on
 * the manager alone.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.WarGroups;

public class WarGroupJourneyTests
{
    static WarGroupManager Group => WarGroupManager.Instance;

    [Fact]
    public void He_leafs_searches_and_applies_and_the_residents_take_him_in()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var finder = OpenFinder(game);
        // There is nothing before page one, so the button must answer with a message and leave
        // Lamplighters on show.
        Click(game, finder, "prePageBtn");
        Assert.True(TestGame.Reads("first page") && TestGame.Reads("Lamplighters"));
        Click(game, finder, "nextPageBtn");
        Assert.True(TestGame.Reads("2/2") && TestGame.Reads("Wild Geese"));

        // Eleven digits go beyond a 32-bit number, and the answer expected is the one for text
        // that isn't a number. "7" is well formed and merely matches no group.
        Search("99999999999");
        Assert.True(TestGame.Reads("digits only"));
        Search("7");
        Assert.True(TestGame.Reads("No war group has that number"));
        Assert.All(["nextPageBtn", "applyBtn", "batchApplyBtn"], button => Assert.False(finder.Part(button).Active));
        // Emptying the field is enough to end the search, without a button. He must be back on
        // page two, where Wild Geese stood, and not on the first.
        Type(finder, "searchInput", "");
        Assert.True(finder.Part("nextPageBtn").Active && TestGame.Reads("Wild Geese"));
        Search("1007");
        Click(game, finder, "applyBtn");
        Assert.True(TestGame.Reads("is full"));
        Click(game, finder, "clearSearchBtn");

        // The leading zero has to be ignored, so that the text finds group 1002.
        Search("01002");        // on the other page
        Click(game, finder, "applyBtn");
        Click(game, game.Shown<WarGroupSendApplyUI>(EnumUIType.WarGroupSendApplyUI), "okBtn");
        Assert.True(TestGame.Reads("Asked"));
        game.Pass(5);
        game.Shown<WarGroupPanel>(EnumUIType.WarGroupPanel);
        Assert.Equal("Camel Bells Member", EntityManager.User!.GetWargroupTitle());
        // The announced number of members and the length of the list are kept apart, so both are
        // checked: 13 with him.
        Assert.Equal((13, 13), (Group.memberNum, Group.memberList.Count));
        // Joining must also put him among those whom the gang channel reaches, which the client's
        // windows wouldn't show.
        Assert.Contains(game.Me, game.OnServer(me => game.Server.Features.Get<Chat>().Members[ChatChannel.Gang](me).ToList()));

        void Search(string number)
        {
            Type(finder, "searchInput", number);
            Click(game, finder, "searchBtn");
        }
    }

    [Fact]
    public void He_founds_renames_and_declares_and_the_history_outlasts_a_restart()
    {
        using var folder = new TempFolder();
        // This block ends the first game before the second one opens the same folder. What is seen
        // after that must have been saved.
        using (var game = TestGame.InWorld(level: 30, serverFolder: folder.Path))
        {
            var finder = OpenFinder(game);
            Click(game, finder, "serverEmptyUI/createBtn");
            var page = finder.Node.GetBelow<WarGroupCreateUI>()!;
            // The name contains something that looks like a text tag. It must be kept exactly as
            // typed.
            Type(page, "nameInput", "[s]Lamps");
            Click(game, page, "IconGrid/View/Cells/2");
            // Read before the founding, as the price is checked as a difference: 20,000 less
            // afterwards.
            long silver = game.Me.Kept<Purse>()[Stat.Coin];
            Click(game, page, "createBtn");
            var window = game.Shown<WarGroupPanel>(EnumUIType.WarGroupPanel);
            Assert.Equal(silver - 20_000, game.Me.Kept<Purse>()[Stat.Coin]);
            // Cells count from 0 and images from 1, so the icon in cell 2 is image 3.
            Assert.Equal((3, "[s]Lamps", true), (Group.imageId, Group.warGroupname, Group.IsChairman()));

            Click(game, window, "changeNameBtn");
            var rename = game.Shown<WarGroupRenamePanel>(EnumUIType.WarGroupRenamePanel);
            Type(rename, "input", "Embers");
            Click(game, rename, "okBtn");
            game.Answer(ok: true);
            game.Until(() => Group.warGroupname == "Embers");
            Assert.Equal(1, game.Me.Kept<Bag>().Count(45001));

            game.Pass(1);
            Click(game, window, "changeDeclarationBtn");
            var creed = game.Shown<WarGroupModifyDecalaraPanel>(EnumUIType.WarGroupModifyDecalaraPanel);
            // The 79 letters go in and the last character doesn't, although the counter still
            // shows 1 left. The saved creed must therefore be the letters alone.
            creed.Node.GetBelow<CountedInput>()!.Value = new string('a', 79) + "灯";
            Assert.True(TestGame.Reads("1 characters left"));
            Click(game, creed, "okBtn");
            Assert.Equal(new string('a', 79), Group.declaration);
        }
        using var again = TestGame.BackInWorld(folder.Path);
        // The title is built from the new name, so it proves that the renaming was saved as well
        // as the founding.
        Assert.Equal("Embers Leader", EntityManager.User!.GetWargroupTitle());
        Click(again, again.OpenWarGroup(), "historyBtn");
        Assert.True(TestGame.Reads("founded") && TestGame.Reads("renamed the group \"Embers\"") && TestGame.Reads("rewrote the creed"));
    }

    [Fact]
    public void He_deals_with_applicants_appoints_expels_hands_over_and_leaves()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        game.JoinWarGroup(others: 2);
        game.Pass(10);
        Assert.True(HasRedPoint(EnumSystemOpen.WargroupMember));
        var window = game.OpenWarGroup();
        // He and two others make 3 members. Accepting one of three applicants gives 4 members and
        // leaves 2 applicants.
        Click(game, window, "memberTab", "applyListBtn", "applyListView/View/Cells/1/agreeBtn");
        Assert.Equal((4, 2), (Group.memberNum, Group.applyPlayerList.Count));
        // Goes back and opens the list again after clearing it, so that applicants who came back
        // would be noticed.
        Click(game, window, "clearBtn", "backBtn", "applyListBtn", "memberTab", "autoApply");
        Assert.True(Group is { applyPlayerList: [], autojoin: true, ShowApplyListRedPoint: false });

        Click(game, window, "members/title/level");
        // Copied into an array, because the next click sorts memberList anew. Which direction
        // comes first is left open; the second click must give the exact reverse.
        int[] levels = [.. Group.memberList.Select(member => member.Level)];
        Click(game, window, "members/title/level");
        Assert.True(levels.SequenceEqual(levels.Order()) || levels.SequenceEqual(levels.OrderDescending()));
        Assert.Equal(levels.Reverse(), Group.memberList.Select(member => member.Level));

        Click(game, window, "jobBtn");
        var seats = game.Shown<WarGroupPosSettingPanel>(EnumUIType.WarGroupPosSettingPanel);
        // The seat's id is looked up by position: index 2 in the table is the same seat as cell 2
        // in the window.
        int third = WarGroupPowerPrototype.GetPowerPrototypeList()[2].PrototypeId;
        Click(game, seats, "seats/Cells/2", "memberListView/View/Cells/0", "confirmBtn");
        Assert.NotNull(Group.GetMemberByPosId(third));
        Click(game, seats, "seats/Cells/1", "memberListView/View/Cells/1", "confirmBtn");
        var deputy = Group.GetMemberByPosId(200)!;
        Click(game, seats, "confirmBtn");
        Assert.Same(deputy, Group.GetMemberByPosId(200));       // to confirm again doesn't undo it
        // The cancelling touches the seat that is selected. The third seat ends up empty while the
        // deputy keeps seat 200.
        Click(game, seats, "seats/Cells/2", "confirmBtn", "cancleBtn");
        Assert.Equal((null, deputy.PlayerGuid), (Group.GetMemberByPosId(third), Group.GetMemberByPosId(200)?.PlayerGuid));

        // Picks someone without an office, so the deputy stays for the handover. Client and server
        // must both come down from 4 to 3.
        Choose(Group.memberList.First(member => Group.IsMember(member.PlayerGuid)), "Expel");
        Assert.Equal((3, 3), (Group.memberNum, game.OnServer(me => game.Groups().Of(me)!.Members.Count)));
        // Tells him of an application while he still leads. Without it the red-point check after
        // the handover would have nothing to clear.
        game.OnServer(me => me.Send(new GCPushApplyJoinMsg()));
        Choose(deputy, "Make leader");
        game.Answer(ok: true);
        game.Until(() => Group.chairmanId == deputy.PlayerGuid);
        Assert.False(TestGame.Reads("Appoint", window));
        Assert.False(HasRedPoint(EnumSystemOpen.WargroupMember), "it calls him to what he can't open");
        Click(game, window, "infoTab");
        // The owner changes with the handover; the creater stays the one who founded the group.
        Assert.Equal((deputy.Name, TestGame.Name), (window.Says("owner"), window.Says("creater")));

        game.Pass(1);
        Click(game, window, "memberTab", "leaveBtn");
        game.Answer(ok: true);
        game.Shown<WarGroupApplyPanel>(EnumUIType.WarGroupApplyPanel);
        Assert.Equal(("", 0L, 0), (EntityManager.User!.GetWargroupTitle(), Group.uid, Group.contributeNow));
        Assert.True(Group.contributeFreeze > 0);

        // Looks the member up by id at the moment of the click, since sorting and expelling move
        // the rows. The menu entry is found by its text, and First throws if that deed isn't
        // offered.
        void Choose(MemberData member, string deed)
        {
            Click(game, window, $"memberListView/View/Cells/{Group.memberList.FindIndex(one => one.PlayerGuid == member.PlayerGuid)}");
            game.Click(Node.FindComponent<PopMenu>()!.Node.GetAllBelow<Label>().First(label => label.Text == deed).Node.Parent!);
            game.Pass(1);
        }
    }

    [Fact]
    public void The_founder_is_called_by_his_new_name()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me =>
        {
            var group = game.Groups().Found(me, "Lamps");
            string before = me.Name;
            me.Role.Name = "Lin";
            // The role's name is changed first, then the event announces it with the old name. The
            // group must take up the new one from that, within the same call of the server.
            me.Did(new Renamed(before));
            Assert.Equal("Lin", group.Founder);
        });
    }

    [Fact]
    public void A_member_sees_his_leader_build_on_the_open_page()
    {
        using var game = TestGame.InWorld(level: 30);
        // On a plain seat he is put last in the list of people, so the first of the others founds
        // and leads the group.
        game.JoinWarGroup(WarGroup.PlainSeat);
        game.Skip(TimeSpan.FromHours(2));       // the hall is raised first
        var window = game.OpenWarGroup();
        Click(game, window, "buildTab");
        game.Pass(5);
        const string school = "buidlListView/View/Cells/3/time";
        Assert.False(window.Shows(school) || window.Shows("levelupBtn"));
        // Money was what the leader lacked. Once the server adds it, he starts on the school by
        // himself, and the page already open must show the time left.
        game.OnServer(me => game.Groups().AddFunds(game.Groups().Of(me)!, 10_000));
        game.Pass(5);
        Assert.True(window.Shows(school));
    }

    [Fact]
    public void He_raises_the_hall_spends_points_and_learns_until_his_health_rises()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        var window = game.OpenWarGroup();
        Click(game, window, "buildTab", "levelupBtn");
        game.Answer(ok: true);
        game.Until(Group.IsSomeBuildLevelUping);
        // The work takes an hour: after 59 minutes it is still going on, and two minutes more see
        // it finished.
        game.Skip(TimeSpan.FromMinutes(59));
        Assert.True(Group.IsSomeBuildLevelUping());
        game.Pass(1);
        // Less than a minute is left, fifty-odd seconds. The pattern accepts the time with or
        // without the hours in front.
        Assert.Matches("^(00:)?00:5", window.Says("buidlListView/View/Cells/0/time"));
        game.Skip(TimeSpan.FromMinutes(2));
        game.Until(() => !Group.IsSomeBuildLevelUping());
        Assert.Equal((2, 2, false), (Group.GetBuildLevel(EWarGroupBuildType.Lobby), Group.level, Group.IsSomeBuildLevelUping()));

        Click(game, window, "buidlListView/View/Cells/3", "skillSettingBtn");
        var plan = game.Shown<WarGroupBuildSetSkillPanel>(EnumUIType.WarGroupBuildSetSkillPanel);
        // The point given to cell 1 is taken back by the reset, then cell 0 gets two. The sets are
        // numbered from 1, so cell 0 is skillSetList[1] with 2 and cell 1 is skillSetList[2] with
        // 0.
        Click(game, plan, "Cells/1/addBtn", "resetBtn", "Cells/0/addBtn", "Cells/0/addBtn", "confirmBtn");
        Assert.Equal((4, 2, 0), (Group.skillPoint, Group.skillSetList[1].skillLevel, Group.skillSetList[2].skillLevel));

        UIControlCenter.UIManager.CloseAllMutexUI();
        // Both are noted before the first lesson, because the checks below measure what the
        // lessons changed.
        long health = game.Me.Sheet[EnumAttributeType.MaxHP], merit = Group.contributeNow;
        var skills = game.Open<SkillLearnUI>(EnumUIType.Panel_SkillLearnUI);
        Click(game, skills, "wargroupTab", "userItemBtn", "learnBtn");
        Assert.Equal(40, Group.GetSkillDataById(100)!.NowExp);
        Click(game, skills, "learnTenBtn", "learnTenBtn");      // the second stops at the group's level, after one lesson
        // One lesson, then ten, then one more make 12, at 20 points each: 240 spent. The skill's
        // id has moved from 100 to 102, with no experience towards the next level.
        Assert.Equal((0, merit - 12 * 20), (Group.GetSkillDataById(102)!.NowExp, Group.contributeNow));
        Assert.Equal(health + 240, game.Me.Sheet[EnumAttributeType.MaxHP]);
    }

    [Fact]
    public void A_red_point_calls_him_to_a_skill_only_when_he_may_learn_it()
    {
        using var game = TestGame.InWorld(level: 20);
        game.JoinWarGroup();
        // The group's points decide how far a skill may be learnt, so giving two to set 1 is what
        // first brings up the red point.
        WarGroupModule.SendAllocationSkillPointRequest(new() { [1] = 2 });
        game.Until(() => HasRedPoint(EnumSystemOpen.Skill_wargroup));
        WarGroupModule.SendLearnSkillRequest(100, WarGroupModule.ELearnSkillType.MoneyTen);
        game.Until(() => !HasRedPoint(EnumSystemOpen.Skill_wargroup));
        // The lessons had used up what he could pay with. Experience alone brings the red point
        // back, so it depends on his means as well as on the group's points.
        game.OnServer(me => me.Trade(get: Goods.Exp(10_000_000)));
        game.Until(() => HasRedPoint(EnumSystemOpen.Skill_wargroup));
    }

    [Fact]
    public void Who_is_expelled_loses_title_and_windows()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup(WarGroup.PlainSeat);
        // Opens a second window over the first, so that the expulsion has two to close.
        Click(game, game.OpenWarGroup(), "posBtn");
        // The leader is one of the others and has no client here, so the server is made to answer
        // the request in his name.
        game.OnServer(me => game.Server.Answer(
            game.Server.Players.Character(me.Realm, game.Groups().Of(me)!.LeaderId())!, new CGKickMemberMsg { PlayerGuid = me.Id }));
        game.Pass(1);
        Assert.Equal(("", 0L, 0), (EntityManager.User!.GetWargroupTitle(), Group.uid, Group.memberList.Count));
        Assert.False(TestGame.Reads("Vacant") || TestGame.Reads("Overview"));
        Assert.True(HasRedPoint(EnumSystemOpen.WarGroupButton));
    }

    [Fact]
    public void A_window_that_something_else_has_closed_stays_closed()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        game.OpenWarGroup();
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Pass(1);
        // Drives the manager's update by hand with a large step. Whatever it refreshes by time
        // must not bring the closed window back.
        Group.On_Update(301);
        game.Pass(1);
        Assert.False(IsOpen(EnumUIType.WarGroupPanel));
    }

    [Fact]
    public void The_model_skips_only_a_duplicate_sorts_names_and_keeps_a_first_lesson()
    {
        using var game = TestGame.WithContent();
        // The second entry with id 1 is dropped, and the two after it must still be taken in.
        Group.AddMember([Member(1, "Mi"), Member(1, "Mi"), Member(2, "an"), Member(3, "Bai")]);
        // Case must not count: a plain comparison of character codes would put "an" last, after
        // "Mi".
        Assert.Equal(["an", "Bai", "Mi"], Group.GetMemberListBySortType(EWarGroupSortType.Name).Select(member => member.Name));
        // He has no record of skill 100 yet, and old and new ids are the same. The result must
        // create the record and not merely update one.
        Group.LearnSkillResult(new() { OldSkillId = 100, NewSkillId = 100, NowExp = 10 });
        Assert.Equal(10, Group.GetSkillDataById(100)?.NowExp);

        static MemberData Member(long id, string name) => new() { PlayerGuid = id, Name = name };
    }

    /// <summary>
    /// He must be without a group: for a member the same call opens WarGroupPanel instead, as
    /// OpenWarGroup expects.
    /// </summary>
    static WarGroupApplyPanel OpenFinder(TestGame game)
    {
        WarGroupFinder.Instance.ShowWarGroupUI();
        var finder = game.Shown<WarGroupApplyPanel>(EnumUIType.WarGroupApplyPanel);
        game.Pass(.5);
        return finder;
    }

    /// <summary>
    /// Sets the field's whole text at once, replacing what was there. The field has to exist, or
    /// this throws.
    /// </summary>
    static void Type(Component screen, string field, string text) => Children.Find(screen.Node, field)!.Get<TextInput>()!.Value = text;

    /// <summary>
    /// Clicks the paths in the order given, with a pause after each so that the window can change
    /// before the next path is looked up. The paths are found from the same screen throughout.
    /// </summary>
    static void Click(TestGame game, Component screen, params string[] paths)
    {
        foreach (string path in paths)
        {
            game.Click(screen, path);
            game.Pass(.5);
        }
    }
}
