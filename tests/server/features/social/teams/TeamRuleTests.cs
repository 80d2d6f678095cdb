/*
 * Checks the rules of teams through raw clients: founding, joining, captaincy, votes, matching,
 * following, and what survives lost lines and restarts. The constructor joins Lin and Mo at level
 * 30 on a server of their own for each test; Join then makes Lin invite a guest who accepts, which
 * leaves Lin as captain. Tests that need residents or a restart start another server beside it.
 * Results are read either by asking, as TeamOf does, or from what the server pushed unasked, which
 * Hear without a message returns.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>Teams of real players, each on a line of his own.</summary>
public sealed class TeamRuleTests : IDisposable
{
    /// <summary>
    /// The first is the id of a scene, the next two are targets of teams, and the last is how long
    /// a place in the team is kept for a member whose line is lost.
    /// </summary>
    const int oasis = 1002, oasisHunt = 12, raid = 151, graceSeconds = 300;

    readonly TestServer server = new(new() { Level = 30 });
    readonly RawClient lin, mo;

    /// <summary>
    /// Lin joins first; the loot test lists her id before Mo's in ascending order and so counts on
    /// this.
    /// </summary>
    public TeamRuleTests() => (lin, mo) = (server.Join("Lin"), server.Join("Mo"));

    static CGInviteJoinTeam Invitation(RawClient guest)
    {
        var invitation = new CGInviteJoinTeam();
        invitation.AddBeInviterIds(guest.Id);
        return invitation;
    }

    /// <summary>
    /// Earlier pushes of the same type may be heard along with the answer, so the last one is taken
    /// as the newest state.
    /// </summary>
    static TeamInfo TeamOf(RawClient member) => member.Hear(new CGSelfTeamInfo()).OfType<GCSelfTeamInfo>().Last().TeamInfo;

    static IReadOnlyList<TeamInfo> TeamsFor(RawClient player, int target = Team.NoTarget) =>
        player.Hear(new CGNearTeamList { TargetID = target }).OfType<GCNearTeamList>().Single().nearTeamListList;

    /// <summary>
    /// The invitation has to be sent first, because an acceptance without one has no effect. What
    /// the guest hears on accepting is returned; what Lin hears is dropped.
    /// </summary>
    List<PacketDistributed> Join(RawClient guest)
    {
        lin.Hear(Invitation(guest));
        return guest.Hear(new CGInviteResult { Result = 1, InviterId = lin.Id });
    }

    [Fact]
    public void Two_players_meet_by_invitation_and_only_the_captain_commands()
    {
        // Mo accepts an invitation that nobody has sent, and must not get into a team by it.
        Assert.Empty(mo.Hear(new CGInviteResult { Result = 1, InviterId = lin.Id }).OfType<GCJoinTeam>());
        var heard = Join(mo);
        // FindIndex gives -1 for a message that is missing, so the range fails if either is absent
        // as well as when the team's details come before the news of joining.
        Assert.InRange(heard.FindIndex(one => one is GCJoinTeam), 0, heard.FindIndex(one => one is GCSelfTeamInfo));
        // Mo, who is no captain, tries to send Lin away and to take the lead; the team must look
        // the same afterwards.
        mo.Hear(new CGLeaveTeam { Reason = 2, BeLeaveMember = lin.Id }, new CGSwapCaptain { PlayerID = mo.Id });
        Assert.Equal((lin.Id, 2), (TeamOf(lin).CaptionID, TeamOf(lin).MemberNum));
    }

    [Fact]
    public void A_team_calls_for_members_until_it_is_full()
    {
        const int seconds = 60;
        var call = new CGSendChatMsg { Channel = (int)ChatChannel.MakeTeam, Content = $$"""{"Content":"{{Team.CallToken}}"}""" };
        var others = new[] { "Gu", "Bai", "An" }.Select(name => server.Join(name)).ToList();
        // Mo, Gu and Bai join here, which makes four with Lin. An is held back to fill the fifth
        // and last place later.
        foreach (var guest in others.Prepend(mo).SkipLast(1)) Join(guest);
        server.Pass(seconds);
        Assert.Contains(lin.Hear(call).OfType<GCPushChatMsg>(), heard => heard.chatInfosList.Count > 0);
        Join(others[^1]);
        // The second call comes after the same wait as the first, so the filled place is what
        // makes the difference.
        server.Pass(seconds);
        Assert.DoesNotContain(lin.Hear(call).OfType<GCPushChatMsg>(), heard => heard.chatInfosList.Count > 0);
        others.ForEach(guest => guest.Dispose());
    }

    [Fact]
    public void A_players_team_stands_before_those_of_residents()
    {
        using var town = new TestServer(new() { Level = 30, Residents = true });
        RawClient captain = town.Join("Lin"), friend = town.Join("Mo");
        captain.Hear(new CGCreateTeam { TargetID = oasisHunt });
        var teams = TeamsFor(friend);
        // At least two teams must be listed, or being first would prove nothing.
        Assert.NotEmpty(teams.Skip(1));
        Assert.Equal(captain.Id, teams[0].CaptionID);
    }

    [Theory]
    [InlineData(21, Texts.Team_YoursToLead)]
    [InlineData(104, Texts.Team_YoursToLeadIn)]
    public void A_resident_leaves_the_lead_of_a_team_for_its_quests_or_dungeon_to_who_joins_and_doesnt_take_it_back(int target, int told)
    {
        using var town = new TestServer(new() { Level = 30, Residents = true });
        var player = town.Join("Lin");
        var team = TeamsFor(player, target).Single();
        player.Hear(new CGJoinAskList { TeamId = team.TeamID });
        town.Pass(2);
        Assert.Contains(player.Hear().OfType<GCPushErrorMsg>(), tip => tip.ErrorCode == told);
        Assert.Equal(player.Id, TeamOf(player).CaptionID);
        // The team was read before the player joined, so its CaptionID still names the resident.
        // Handing the lead back to him has to leave the player as captain.
        player.Hear(new CGSwapCaptain { PlayerID = team.CaptionID });
        Assert.Equal((player.Id, team.TeamID), (TeamOf(player).CaptionID, TeamOf(player).TeamID));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(4, 2)]
    public void Two_residents_or_more_strike_a_monster_like_two(int mates, double strikeLike)
    {
        using var town = new TestServer(new() { Level = 30, Residents = true });
        var (teams, residents) = (town.Server.Features.Get<Teams>(), town.Server.Features.Get<TeamResidents>());
        town.Do(town.Join(), me =>
        {
            var team = teams.Found(me, Team.NoTarget);
            // The list is completed before anybody is admitted, so that admitting cannot disturb
            // the enumeration it comes from.
            foreach (var mate in residents.Willing(me).Take(mates).ToList()) teams.Admit(team, mate);
            var foe = new Npc(town.Server, town.Server.Tables.Get<NpcRow>(2001));
            // The player's own share is the 1 that is added. With four residents the sum is 3, so
            // the four together count as 2, just as two residents do.
            Assert.Equal(strikeLike + 1, team.Members.Sum(member => residents.ShareOf(member, foe)));
        });
    }

    [Fact]
    public void The_poison_of_four_residents_harms_a_monster_like_that_of_two()
    {
        const int poison = 1001, marshal = 18133;
        using var town = new TestServer(new() { Level = 30, Residents = true });
        var (features, lin) = (town.Server.Features, town.Join());
        long mostAttack = 0;
        town.Do(lin, me =>
        {
            var team = features.Get<Teams>().Found(me, Team.NoTarget);
            foreach (var resident in features.Get<TeamResidents>().Willing(me).Take(4).ToList()) features.Get<Teams>().Admit(team, resident);
            var mate = team.Members[1];
            // The greater of the two attacks plus the general one is the most that the poison can
            // be reckoned from, whichever kind the mate uses.
            mostAttack = Math.Max(mate.Sheet[Stat.MaxPhysicalAttack], mate.Sheet[Stat.MaxMagicAttack]) + mate.Sheet[Stat.AllAttack];
            // The monster is spawned where the player stands, so that his client is told of the
            // damage.
            features.Get<Buffs>().Give(me.Place!.Spawn(marshal, me.Position), poison, mate);
        });
        town.Pass(1.5);
        int harm = -lin.Hear().OfType<GCPushBuffDamage>().First().Damage;
        // Damage arrives as a negative number and was turned round above. The last division by 2
        // is the rule under test: four residents count as two, so each does at most half of his
        // full harm.
        Assert.InRange(harm, 1, mostAttack * town.Server.Tables.Get<BuffRow>(poison).Hurts / 100 / 2);
    }

    [Fact]
    public void Residents_in_the_team_of_two_friends_dont_answer_what_these_say_to_each_other()
    {
        using var town = new TestServer(new() { Level = 30, Residents = true });
        RawClient lin = town.Join("Lin"), mo = town.Join("Mo");
        var team = TeamsFor(lin, oasisHunt).Single();
        lin.Hear(new CGJoinAskList { TeamId = team.TeamID });
        mo.Hear(new CGJoinAskList { TeamId = team.TeamID });
        town.Pass(2);
        for (int line = 0; line < 8; line++)
        {
            lin.Hear(new CGSendChatMsg { Channel = (int)ChatChannel.Team, Content = """{"Content":"Hello"}""" });
            // Eight lines with 6 seconds after each give the residents 48 seconds in which they
            // might answer.
            town.Pass(6);
        }
        var speakers = mo.Hear().OfType<GCPushChatMsg>().SelectMany(push => push.chatInfosList).Select(line => ChatBody.Read(line.Content)!)
            .Where(line => line.Channel == ChatChannel.Team).Select(line => line.From);
        // Comparing with a list of one also fails if Mo has heard nothing, so silence in the
        // channel does not pass for good behaviour.
        Assert.Equal([lin.Id], speakers.Distinct());
    }

    [Fact]
    public void A_captain_who_is_soon_back_still_is_one()
    {
        Join(mo);
        server.Cut(lin);
        // 20 seconds is still too short for the lead to pass on; after 31 it has passed, as
        // another test shows.
        server.Pass(20);
        using RawClient late = server.Join("Gu"), again = server.Connect();
        // Gu names Mo, yet the request belongs to the team and waits for its captain, who finds it
        // in the list sent on his return.
        late.Hear(new CGJoinAskList { TargetPlayerId = mo.Id });
        again.Play("Lin");
        Assert.Single(again.Hear(new CGEnterSceneOk { Flag = 1 }).OfType<GCAskList>().Single().askPlayerListList);
        // The whole grace period runs out after the return, so a deadline left over from the lost
        // line would show here.
        server.Pass(graceSeconds);
        Assert.Equal((lin.Id, lin.Id), (again.Id, TeamOf(again).CaptionID));
    }

    [Fact]
    public void Who_joins_another_team_while_the_captains_line_is_broken_no_longer_waits_for_him()
    {
        Join(mo);
        using RawClient gu = server.Join("Gu"), again = server.Connect();
        gu.Hear(new CGJoinAskList { TargetPlayerId = lin.Id });
        server.Cut(lin);
        // Founding a team of his own must withdraw Gu's request. The list still has to be sent to
        // Lin on his return, but empty.
        gu.Hear(new CGCreateTeam { TargetID = oasisHunt });
        again.Play("Lin");
        Assert.Empty(again.Hear(new CGEnterSceneOk { Flag = 1 }).OfType<GCAskList>().Single().askPlayerListList);
    }

    [Fact]
    public void A_mates_late_report_moves_their_dungeon_on_no_further()
    {
        const int muster = 21, firstOfClients = 2101;
        var place = server.Server.Ask(() =>
        {
            server.Server.Features.Get<Dungeons>().Enter(server.Server.Tables.Get<DungeonRow>(muster), [server[lin], server[mo]]);
            return server[lin].Place!;
        });
        foreach (var mate in (RawClient[])[lin, mo]) mate.Hear(new CGEnterSceneOk { Flag = 1 });
        server.Pass(1);
        // Both clients report the same step. The first report moves the dungeon from 2101 to 2102,
        // and the second, now out of date, must leave it there.
        foreach (var mate in (RawClient[])[lin, mo]) mate.Hear(new CGChangeSchedule { Schedule = firstOfClients });
        Assert.Equal(firstOfClients + 1, Scripts.EventAt(place));
    }

    [Fact]
    public void A_mates_new_level_and_identity_are_known_at_once()
    {
        const int merchant = 11;
        Join(mo);
        // Clears what came with the joining, so that Told can find just the news of the later
        // changes.
        lin.Hear();
        server.Do(mo, me => server.Server.Features.Get<Levels>().Raise(me, 31));
        Assert.Equal(31, Told().Level);
        mo.Hear(new CGSelectidentity { Type = merchant });
        Assert.Equal(merchant, Told().IdentityId);

        // Sends no request: the news counts as known at once only if the server has pushed it.
        TeamMember Told() => lin.Hear().OfType<GCSelfTeamInfo>().Last().TeamInfo.memberInfoList.Single(mate => mate.PlayerID == mo.Id);
    }

    [Fact]
    public void A_new_name_is_known_to_friends_and_mates_at_once()
    {
        Join(mo);
        lin.Hear(new CGAddFriend { PlayerID = mo.Id });
        // Lin asks for nothing after the renaming, so both lists with the new name must have been
        // pushed to her.
        mo.Hear(new CGPlayerRenameMsg { PlayerID = mo.Id, NewName = "Momo" });
        var heard = lin.Hear();
        Assert.Equal("Momo", heard.OfType<GCPushFriends>().Last().friendInfosList.Single().Name);
        Assert.Contains(heard.OfType<GCSelfTeamInfo>().Last().TeamInfo.memberInfoList, mate => mate.NickName == "Momo");
    }

    [Fact]
    public void Loot_goes_round_among_mates_who_have_both_struck()
    {
        const int wolf = 2001;
        Join(mo);
        var owners = server.Server.Ask(() =>
        {
            var (strong, weak, blows) = (server[lin], server[mo], server.Server.Features.Get<Blows>());
            for (int i = 0; i < 4; i++)
            {
                var monster = strong.Place!.Spawn(wolf, strong.Position, System.Numerics.Vector2.UnitY);
                // Mo's scratch has to come before the deadly blow, since the loot goes round among
                // those who have struck. Four monsters give the turn a chance to reach both.
                blows.Hurt(monster, 1, weak);
                blows.Hurt(monster, monster.Sheet[Stat.HP], strong);
            }
            return strong.Place!;
        }).Near<Drop>(server[lin].Position, 20).Select(drop => drop.Owner).ToHashSet();
        // The owners are sorted by id, so the expected list relies on Lin having the lower one.
        Assert.Equal([lin.Id, mo.Id], owners.Order());
    }

    [Fact]
    public void Who_has_switched_invitations_off_refuses_at_once()
    {
        mo.Hear(new CGAutoRecvTeamInvite { Type = 0 });
        Assert.Equal("Mo", lin.Hear(Invitation(mo)).OfType<GCRefuseInvite>().Single().PlayerName);
    }

    [Theory]
    [InlineData(oasisHunt, 31, Texts.Team_CantInvitedLevel)]
    [InlineData(raid, 1, Texts.Team_YouIdentityNotMatchTeam)]
    public void Whom_a_team_isnt_for_doesnt_find_it_and_reads_one_reason_when_asking_and_invited(int target, int leastLevel, int reason)
    {
        long team = lin.Hear(new CGCreateTeam { TargetID = oasisHunt }).OfType<GCCreateTeam>().Single().TeamInfo.TeamID;
        // Mo is invited while he still fits. That invitation stays open, so that he can accept it
        // below after the target has changed.
        Assert.Equal((Texts.Team_YouHadInviteSomeOne, "Mo"), Answer(lin, Invitation(mo)));
        Assert.Single(TeamsFor(mo));
        // Both are of level 30. A least level of 31 shuts Mo out in the first case; in the second
        // the level would do, and his identity is what fails.
        lin.Hear(new CGUpdateTeamTarget { TargetID = target, MinLv = leastLevel, MaxLv = 100 });
        Assert.Empty(TeamsFor(mo));
        Assert.Equal(reason, Answer(mo, new CGInviteResult { Result = 1, InviterId = lin.Id }).Text);
        Assert.Equal(reason, Answer(mo, new CGJoinAskList { TeamId = team }).Text);
        Assert.Equal((Texts.Team_GuestUnfit, "Mo"), Answer(lin, Invitation(mo)));
    }

    [Fact]
    public void A_full_team_takes_nobody_not_even_whom_it_had_kept_waiting()
    {
        using RawClient gu = server.Join("Gu"), an = server.Join("An"), bo = server.Join("Bo"), di = server.Join("Di");
        lin.Hear(new CGCreateTeam { TargetID = Team.NoTarget });
        // Gu asks while there is room, so his request is already waiting when the next four fill
        // the team to five.
        gu.Hear(new CGJoinAskList { TargetPlayerId = lin.Id });
        foreach (var mate in (RawClient[])[mo, an, bo, di]) Join(mate);
        // Three ways in are tried: the captain takes in the one who waits, he asks again, and the
        // captain invites him. Each must meet the same refusal.
        foreach (var (asker, request) in ((RawClient, PacketDistributed)[])
            [(lin, new CGJoinTeam { PlayerId = gu.Id }), (gu, new CGJoinAskList { TargetPlayerId = lin.Id }), (lin, Invitation(gu))])
            Assert.Equal(Texts.Team_TeamFullCantMatch, Answer(asker, request).Text);
    }

    [Fact]
    public void Who_invites_somebody_offline_reads_his_name_and_nothing_else()
    {
        server.Cut(mo);
        Assert.Equal((Texts.Team_Away, "Mo"), Answer(lin, Invitation(mo)));
    }

    /// <summary>
    /// Fails unless the request brings exactly one tip. The word is the tip's first parameter, or
    /// empty if it has none.
    /// </summary>
    static (int Text, string Word) Answer(RawClient asker, PacketDistributed request)
    {
        var tip = asker.Hear(request).OfType<GCPushErrorMsg>().Single();
        return (tip.ErrorCode, tip.paramsList.FirstOrDefault() ?? "");
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void A_captain_who_loses_his_line_hands_over_and_keeps_his_place_for_a_while(bool returns, int members)
    {
        Join(mo);
        server.Cut(lin);
        server.Pass(31);
        // After 31 seconds Mo leads, while Lin is still listed behind him as offline.
        Assert.Equal((mo.Id, 0), (TeamOf(mo).CaptionID, TeamOf(mo).memberInfoList[1].OnLine));
        using var back = returns ? server.Join("Lin") : null;
        // Lin has now been away for more than the 300 seconds unless she came back before the
        // skip. Her place is then gone and Mo is alone; otherwise both are still there.
        server.Skip(TimeSpan.FromSeconds(graceSeconds + 1));
        Assert.Equal(members, TeamOf(mo).MemberNum);
    }

    [Fact]
    public void A_character_who_is_deleted_leaves_no_nameless_mate_behind()
    {
        Join(mo);
        server.Cut(mo);
        using var desk = server.Connect();
        // Logs in without entering the game, as the character is deleted from outside it while his
        // place in the team is still being kept.
        desk.LogIn("Mo");
        desk.Send(new CLDelRole { PlayerID = mo.Id });
        Assert.Equal(1, desk.Expect<LCDelRoleResult>().Result);
        server.Pass(2);
        Assert.Equal("Lin", Assert.Single(TeamOf(lin).memberInfoList).NickName);
    }

    [Fact]
    public void A_change_of_the_team_ends_the_vote_for_those_who_were_asked()
    {
        using var gu = server.Join("Gu");
        var vote = new CGMakeTeamConfirm { Type = (int)VoteKind.TeamDungeon, Param = 21 };
        Join(mo);
        Assert.Single(lin.Hear(vote).OfType<GCMakeTeamConfirm>());
        Assert.Equal("Lin", mo.Expect<GCSendEnterDungeonAsk>().PlayerName);
        // Gu's joining ends the open vote, but he was not asked in it and so must hear no result.
        Assert.Empty(Join(gu).OfType<GCConfirmResult>());

        lin.Hear(vote);
        // In the second vote Gu is among those asked, so his leaving ends it with a result for him
        // too, and with at least one answer counted as a refusal.
        var last = gu.Hear(new CGLeaveTeam { Reason = 1 }).OfType<GCConfirmResult>().Last();
        Assert.Contains(last.confirmInfoList, answer => answer.IsAgree == 0);
    }

    [Fact]
    public void A_silent_mate_to_whom_his_captain_has_written_is_asked_all_the_same_and_once_at_a_time()
    {
        const int lines = 6, openSeconds = 60;
        var vote = new CGMakeTeamConfirm { Type = (int)VoteKind.TeamDungeon, Param = 21 };
        var line = new CGSendChatMsg { Channel = (int)ChatChannel.Private, TargetId = mo.Id, Content = """{"Content":"Hello"}""" };
        Join(mo);
        for (int i = 0; i < lines; i++) lin.Hear(line);
        Assert.Single(lin.Hear(vote).OfType<GCMakeTeamConfirm>());
        server.Pass(1);
        // One second on, the first vote is still open and a second is turned down. After a further
        // 60 seconds it has lapsed and the captain may ask again.
        Assert.Equal(Texts.Team_NotAgreed, Answer(lin, vote).Text);
        server.Pass(openSeconds);
        Assert.Single(lin.Hear(vote).OfType<GCMakeTeamConfirm>());
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(10, 0)]
    public void A_team_outlasts_a_change_of_the_server_but_not_the_night(int minutes, int members)
    {
        // The clock is made outside the server so that it can be moved on during the restart, as
        // if the server had been down for that long.
        var time = new TestTime();
        using var first = new TestServer(new() { Level = 30, Residents = true }, keeps: true, time);
        var (captain, mate) = (first.Join("Lin"), first.Join("Mo"));
        captain.Hear(new CGCreateTeam { TargetID = oasisHunt }, Invitation(mate));
        mate.Hear(new CGInviteResult { Result = 1, InviterId = captain.Id });
        first.Restart(() => time.Advance(TimeSpan.FromMinutes(minutes)));
        var back = first.Join("Mo");
        Assert.Equal((members, members == 0 ? 0 : oasisHunt), (TeamOf(back).MemberNum, TeamOf(back).TargetID));
        first.Pass(31);
        // Lin does not return, so after 31 seconds the lead falls to Mo if the team has survived.
        // Without a team all the values read as 0.
        Assert.Equal(members == 0 ? 0 : mate.Id, TeamOf(back).CaptionID);
    }

    [Fact]
    public void A_crash_in_the_servers_first_minute_ends_no_team()
    {
        using var first = new TestServer(new() { Level = 30 }, keeps: true);
        var (captain, mate) = (first.Join("Lin"), first.Join("Mo"));
        captain.Hear(Invitation(mate));
        mate.Hear(new CGInviteResult { Result = 1, InviterId = captain.Id });
        // No time is let pass between the joining and the crash, so the team has to come back from
        // what was kept by then.
        first.Crash();
        Assert.Equal(2, TeamOf(first.Join("Mo")).MemberNum);
    }

    [Fact]
    public void Whom_a_failed_call_had_taken_in_still_looks_for_a_team()
    {
        Join(mo);
        using var gu = server.Join("Gu");
        gu.Hear(new CGPlayerAutoMatch { TargetId = oasisHunt });
        var teams = server.Server.Features.Get<Teams>();
        Assert.Throws<Refusal>(() => server.Do(gu, me =>
        {
            // Gu is admitted before the call fails. The failure must undo that wholly: Lin's team
            // is back at two, Gu has none, and his search, which joining would have ended, still
            // runs.
            teams.Admit(teams.Of(server[lin])!, me);
            throw new Refusal(Refusal.Silent);
        }));
        Assert.Equal((2, 0, 1), (TeamOf(lin).MemberNum, TeamOf(gu).MemberNum,
            gu.Hear(new CGSelfTeamInfo()).OfType<GCSelfTeamInfo>().Last().IsAutoMatch));
    }

    [Fact]
    public void Who_travels_on_instead_of_answering_has_refused()
    {
        Join(mo);
        lin.Hear(new CGMakeTeamConfirm { Type = (int)VoteKind.TeamDungeon, Param = 21 });
        // Mo leaves for another scene with the question still open, and this has to count as his
        // refusal.
        server.Do(mo, me => me.Enter(oasis));
        mo.Hear(new CGEnterSceneOk { Flag = 1 });
        Assert.Contains(lin.Hear().OfType<GCConfirmResult>().Last().confirmInfoList, answer => (answer.PlayerID, answer.IsAgree) == (mo.Id, 0));
    }

    [Fact]
    public void Who_comes_back_on_a_new_line_hears_nothing_of_the_vote_that_he_has_missed()
    {
        Join(mo);
        lin.Hear(new CGMakeTeamConfirm { Type = (int)VoteKind.TeamDungeon, Param = 21 });
        server.Cut(mo);
        using var back = server.Connect();
        back.Play("Mo");
        // The scene is reported here by hand, so that all the server says on his entry can be
        // checked. Lin, on the other hand, must have heard that Mo counts as refusing.
        Assert.Empty(back.Hear(new CGEnterSceneOk { Flag = 1 }).OfType<GCConfirmResult>());
        Assert.Contains(lin.Hear().OfType<GCConfirmResult>().Last().confirmInfoList, answer => (answer.PlayerID, answer.IsAgree) == (mo.Id, 0));
    }

    [Fact]
    public void Nobody_is_asked_into_a_dungeon_out_of_another()
    {
        Join(mo);
        // Puts Mo into a copy of the scene, which stands for a dungeon; the captain's vote must
        // then pass him over.
        server.Do(mo, me => me.Enter(me.Server.Places.OpenCopy(me.Realm, oasis, seconds: 600)));
        mo.Hear(new CGEnterSceneOk { Flag = 1 });
        lin.Hear(new CGMakeTeamConfirm { Type = (int)VoteKind.TeamDungeon, Param = 21 });
        Assert.Empty(mo.Hear().OfType<GCSendEnterDungeonAsk>());
    }

    [Fact]
    public void Two_who_look_for_the_same_find_each_other_and_know_that_their_team_looks_on()
    {
        foreach (var seeker in (RawClient[])[lin, mo]) seeker.Hear(new CGPlayerAutoMatch { TargetId = oasisHunt });
        server.Pass(3);
        Assert.All(lin.Hear().OfType<GCSelfTeamInfo>(), told => Assert.Equal(1, told.IsAutoMatch));
        Assert.Equal(2, TeamOf(mo).MemberNum);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Nobody_is_matched_with_one_whom_he_blocks(bool waits)
    {
        mo.Hear(new CGAddBlack { PlayerID = lin.Id });
        // Both orders are tried, so that the block counts whether the one who blocks is already
        // waiting or comes second. The pause after each search makes the first one really wait.
        foreach (var seeker in waits ? (RawClient[])[mo, lin] : [lin, mo])
        {
            seeker.Hear(new CGPlayerAutoMatch { TargetId = oasisHunt });
            server.Pass(3);
        }
        Assert.DoesNotContain(TeamOf(lin).memberInfoList, mate => mate.PlayerID == mo.Id);
    }

    [Fact]
    public void A_follower_who_lay_dead_while_the_captain_went_on_catches_up_when_he_rises_and_stands_beside_him()
    {
        Join(mo);
        mo.Hear(new CGJoinFollow());
        // Mo deals himself damage equal to his full health, so he is dead when the captain
        // travels.
        server.Do(mo, me => me.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.HP], me));
        server.Do(lin, me => me.Enter(oasis));
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        Assert.NotEqual(oasis, server[mo].Place!.Scene.Id);
        server.Do(mo, me => me.Server.Features.Get<Revivals>().Rise(me, here: true));
        Assert.Equal(oasis, mo.Hear().OfType<GCEnterScene>().Single().SceneId);
        // At least 1 and at most 2 away: beside the captain, not on the very same spot.
        Assert.InRange(server[mo].DistanceTo(server[lin]), 1, 2);
    }

    [Fact]
    public void Whom_the_captain_leaves_outside_his_dungeon_steers_again_and_is_neither_called_nor_let_in()
    {
        Join(mo);
        mo.Hear(new CGJoinFollow());
        server.Do(lin, me => me.Enter(me.Server.Places.OpenCopy(me.Realm, oasis, seconds: 600)));
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        // The news that Mo steers himself again carries one member, the one whose following has
        // ended.
        Assert.Equal(0, mo.Hear().OfType<GCCancelFollow>().Single().TeamInfo.memberInfoList.Single().IsFollow);
        lin.Hear(new CGCaptainCallFollow());
        // While Lin is inside, her call must not reach Mo, and his own wish to follow must not be
        // granted either. Once she is back outside, the same wish is.
        Assert.DoesNotContain(mo.Hear(new CGJoinFollow()), heard => heard is GCCaptainCallFollow or GCJoinFollow);

        server.Do(lin, static me => me.GoBack());
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        Assert.Single(mo.Hear(new CGJoinFollow()).OfType<GCJoinFollow>());
    }

    [Fact]
    public void A_captain_who_calls_his_team_reads_who_cant_come()
    {
        using RawClient gu = server.Join("Gu"), an = server.Join("An");
        foreach (var mate in (RawClient[])[mo, gu, an]) Join(mate);
        Assert.Equal((Texts.Team_SendedTeamFollow, ""), Answer(lin, new CGCaptainCallFollow()));
        server.Do(gu, me => me.Enter(me.Server.Places.OpenCopy(me.Realm, oasis, seconds: 600)));
        server.Cut(an);
        // Clears the first call, so that the single one expected below can be no other than the
        // second.
        mo.Hear();
        // Gu is in a copy of his own and An is offline. Both are named in one parameter, while Mo,
        // who can come, is still called.
        Assert.Equal((Texts.Team_SomeOutOfReach, "Gu · An"), Answer(lin, new CGCaptainCallFollow()));
        Assert.Single(mo.Hear().OfType<GCCaptainCallFollow>());
    }

    [Fact]
    public void A_mate_in_the_same_place_is_paid_for_the_captains_quest_five_times_a_day()
    {
        Join(mo);
        var quest = server.Server.Tables.Get<QuestRow>(351);
        long before = Silver();
        for (int round = 0; round < 6; round++) server.Do(lin, me => me.Did(new FinishedQuest(quest)));
        // Six rounds bring 4 * 600 + 1800 = 4200 in all: four payments of 600 and one of 1800, and
        // nothing for the round beyond the five of a day.
        Assert.Equal(4 * 600 + 1800, Silver() - before);

        long Silver() => server[mo].Kept<Purse>().Amounts[Stat.Coin];
    }

    public void Dispose() => server.Dispose();
}
