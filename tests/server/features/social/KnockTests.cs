/*
 * Checks how the server limits requests that one player sends another unasked, and what lifts the
 * limit: an answer, friendship or a talk. Lin usually sends and Mo listens. Prepare turns the name
 * of a request into an action that sends it and a test that recognises it at Mo's end, so one
 * theory can cover them all. The other tests take single rules, such as the wait after a refusal,
 * blocking, and lines kept for who is away.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>What Lin sends Mo unasked, and how much of it he hears.</summary>
public sealed class KnockTests : IDisposable
{
    const int handful = 10, times = 100;

    readonly TestServer test = new(new() { Level = 40 }, keeps: true);
    readonly RawClient lin, mo;

    /// <summary>
    /// xunit builds the class anew for each test case, so each has its own server with Lin and Mo
    /// freshly joined. The field initialiser has made the server before this runs.
    /// </summary>
    public KnockTests() => (lin, mo) = (test.Join(), test.Join("Mo"));

    static CGInviteJoinTeam Invitation(RawClient guest)
    {
        var invitation = new CGInviteJoinTeam();
        invitation.AddBeInviterIds(guest.Id);
        return invitation;
    }

    /// <summary>
    /// With two dollar signs only the doubled braces are filled in and single ones stay JSON, as in
    /// {"Content":"Hello"}. The words aren't escaped, so they must hold no quotation marks.
    /// </summary>
    static CGSendChatMsg Whisper(RawClient reader, string words = "Hello") =>
        new() { Channel = (int)ChatChannel.Private, TargetId = reader.Id, Content = $$"""{"Content":"{{words}}"}""" };

    static CGApplyJoinMsg Plea(WarGroup group)
    {
        var plea = new CGApplyJoinMsg { ApplyMessage = "Please" };
        plea.AddWarGroupId(group.Id);
        return plea;
    }

    T Get<T>() where T : Feature => test.Server.Features.Get<T>();

    /// <summary>
    /// One push can carry several lines, so they are flattened in the order in which they came.
    /// </summary>
    static List<string> Lines(IEnumerable<PacketDistributed> heard) =>
        [.. heard.OfType<GCPushChatMsg>().SelectMany(push => push.chatInfosList).Select(line => line.Content)];

    void TeamUp(RawClient captain, RawClient mate) =>
        test.Do(captain, me => Get<Teams>().Admit(Get<Teams>().Found(me, Team.NoTarget), test[mate]));

    /// <summary>Makes ready what a request needs, and gives it with what the other hears of it.</summary>
    (Action Ask, Func<PacketDistributed, bool> IsHeard) Prepare(string request)
    {
        switch (request)
        {
            case "whisper": return (() => lin.Hear(Whisper(mo)), heard => heard is GCPushChatMsg { Channel: (int)ChatChannel.Private });
            case "invitation": return (() => lin.Hear(Invitation(mo)), heard => heard is GCInviteJoinTeam);
            case "friend":
                // Adding is undone each time, so that the next round is a new request and not one
                // to somebody who is on the list already.
                PacketDistributed[] comeAndGo = [new CGAddFriend { PlayerID = mo.Id }, new CGDelFriend { Guid = mo.Id }];
                return (() => lin.Hear(comeAndGo), heard => heard is GCPushErrorMsg);
            case "application":
                mo.Hear(new CGCreateTeam { TargetID = Team.NoTarget });
                var application = new CGJoinAskList { TargetPlayerId = mo.Id };
                // Only a list with somebody on it counts as heard, as an empty one brings Mo no
                // request.
                return (() => lin.Hear(application), heard => heard is GCAskList { askPlayerListCount: > 0 });
            case "claim":
                // Lin claims the lead from Mo, so Mo must be the captain. For the summons and the
                // vote it is the other way round.
                TeamUp(mo, lin);
                return (() => lin.Hear(new CGApplyCaptain()), heard => heard is GCApplyCaptain);
            case "summons":
                TeamUp(lin, mo);
                return (() => lin.Hear(new CGCaptainCallFollow()), heard => heard is GCCaptainCallFollow);
            case "vote":
                TeamUp(lin, mo);
                var vote = new CGMakeTeamConfirm { Type = (int)VoteKind.TeamDungeon, Param = 21 };
                return (() => lin.Hear(vote), heard => heard is GCMakeTeamConfirm);
            case "proposal":
                // The proposal gets its ground laid directly: Mo is at 20 against Lin's 40, each
                // is on the other's list, and they share a team.
                test.Do(mo, me => (me.Role.Level, me.Kept<Contacts>().Friends[lin.Id]) = (20, 0));
                test.Do(lin, me => me.Kept<Contacts>().Friends[mo.Id] = 0);
                TeamUp(lin, mo);
                return (() => lin.Hear(new CGTakeAsMaster { Guid = mo.Id }), heard => heard is GCPushApplyMsg);
            case "plea":
                WarGroup group = null!;
                test.Do(mo, me => group = Get<WarGroups>().Found(me, "Lamps", "Light", 1));
                return (() =>
                {
                    lin.Hear(Plea(group));
                    // Without this the first plea would stay on the list, and the later ones would
                    // not be new.
                    test.Do(mo, _ => Get<WarGroups>().Find(group.Id)!.Applicants.Clear());
                }, heard => heard is GCPushApplyJoinMsg);
            default:
                // Takes each name that has no case of its own, "packet" among them.
                return (() => test.Do(lin, me =>
                {
                    var row = test.Server.Tables.Get<PacketRow>(RedPackets.GoldRow);
                    Get<RedPackets>().HandOut(me, Get<RedPackets>().Fill(me, row, 1, 1), PacketAudience.World);
                }), heard => heard is GCPushNewRedPackMsg);
        }
    }

    /// <summary>
    /// Nine requests, each with and without a block, make 18 cases. The vote is added to the theory
    /// separately and only without a block.
    /// </summary>
    public static readonly MatrixTheoryData<string, bool> Requests =
        new(["whisper", "invitation", "friend", "application", "claim", "summons", "proposal", "plea", "packet"], [false, true]);

    [Theory]
    [MemberData(nameof(Requests)), InlineData("vote", false)]
    public void A_request_that_is_sent_a_hundred_times_is_heard_a_few_times_and_never_by_one_who_blocks(string request, bool isBlocked)
    {
        var (ask, isHeard) = Prepare(request);
        if (isBlocked) mo.Hear(new CGAddBlack { PlayerID = lin.Id });
        // Empties what Mo has heard during the preparation, so that only the hundred requests are
        // counted.
        mo.Hear();
        for (int i = 0; i < times; i++)
        {
            ask();
            // A second passes after each request, so the hundred are spread over a hundred seconds
            // and don't all fall into one moment.
            test.Pass(1);
        }
        // Who blocks must hear exactly 0. Anybody else hears at least 1, so that a server which
        // drops everything fails too, and at most 10.
        Assert.InRange(mo.Hear().Count(isHeard), isBlocked ? 0 : 1, isBlocked ? 0 : handful);
    }

    [Fact]
    public void After_a_no_he_has_peace_for_a_while_unless_he_asks_himself()
    {
        int asked = 0;
        for (int i = 0; i < 16; i++)
        {
            lin.Hear(Invitation(mo));
            // Mo's Hear sends his no and returns what has reached him, the invitation included. He
            // answers in each of the 16 seconds, but only two invitations get through.
            asked += mo.Hear(new CGInviteResult { InviterId = lin.Id }).OfType<GCInviteJoinTeam>().Count();
            test.Pass(1);
        }
        Assert.Equal(2, asked);
        Assert.Equal(Texts.Knock_Wait, lin.Hear(Invitation(mo)).OfType<GCPushErrorMsg>().Single().ErrorCode);
        // By writing to Lin himself Mo ends the wait, and the invitation that was just refused now
        // arrives.
        mo.Hear(Whisper(lin));
        lin.Hear(Invitation(mo));
        Assert.Single(mo.Hear().OfType<GCInviteJoinTeam>());
    }

    [Fact]
    public void Whose_packets_he_takes_and_whom_he_adds_back_may_ask_him()
    {
        lin.Hear(new CGAddFriend { PlayerID = mo.Id });
        var (handOut, _) = Prepare("packet");
        for (int i = 0; i < handful; i++)
        {
            handOut();
            // Taking each packet is Mo's answer to it. After ten of them the invitation below
            // still reaches him.
            foreach (var packet in mo.Hear().OfType<GCPushNewRedPackMsg>()) mo.Hear(new CGTakeRedPackMsg { Uid = packet.Uid });
        }
        Invite();
        // The no would make Lin wait, but Mo then adds her back, which makes the friendship mutual
        // and lets the second invitation through.
        mo.Hear(new CGInviteResult { InviterId = lin.Id }, new CGAddFriend { PlayerID = lin.Id });
        Invite();

        void Invite()
        {
            lin.Hear(Invitation(mo));
            Assert.Single(mo.Hear().OfType<GCInviteJoinTeam>());
        }
    }

    /// <summary>Who adds somebody is no friend of hers until she adds him, too.</summary>
    [Fact]
    public void Two_who_talk_with_each_other_never_wait_though_only_one_has_added_the_other()
    {
        lin.Hear(new CGAddFriend { PlayerID = mo.Id });
        for (int i = 0; i < times; i++)
        {
            // Both directions are tried in each second. The index fails the test if nothing was
            // heard, and the number shows that it is this second's line.
            foreach (var (writer, reader) in ((RawClient, RawClient)[])[(lin, mo), (mo, lin)])
                Assert.Contains($"{i}", Lines(Heard(writer, reader, $"{i}"))[0]);
            test.Pass(1);
        }

        List<PacketDistributed> Heard(RawClient writer, RawClient reader, string words)
        {
            writer.Hear(Whisper(reader, words));
            return reader.Hear();
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_group_that_takes_everybody_is_closed_to_whom_its_leader_blocks(bool isBlocked)
    {
        WarGroup group = null!;
        test.Do(mo, me => (group = Get<WarGroups>().Found(me, "Lamps", "Light", 1)).AcceptsAll = true);
        if (isBlocked) mo.Hear(new CGAddBlack { PlayerID = lin.Id });
        lin.Hear(Plea(group));
        // Of gives null for a player without a group, so Lin must be outside exactly when she is
        // blocked.
        test.Do(lin, me => Assert.Equal(isBlocked, Get<WarGroups>().Of(me) is null));
    }

    [Fact]
    public void However_much_one_friend_writes_to_who_is_away_the_line_of_another_waits_for_him()
    {
        var gu = test.Join("Gu");
        foreach (var friend in (RawClient[])[lin, gu]) mo.Hear(new CGAddFriend { PlayerID = friend.Id });
        test.Cut(mo);
        gu.Hear(Whisper(mo, "Meet me at nine"));
        // With Gu's there are 61 lines for 50 places. If simply the oldest were dropped, Gu's
        // would be the first to go.
        for (int i = 0; i < 60; i++) lin.Hear(Whisper(mo, $"{i}"));
        using var back = test.Connect();
        back.Play("Mo");
        var lines = Lines(back.Hear(new CGEnterSceneOk { Flag = 1 }));
        Assert.Equal(50, lines.Count);
        // Gu wrote first, so the line must also come first: the order of writing is kept.
        Assert.Contains("Meet me at nine", lines[0]);
    }

    public void Dispose() => test.Dispose();
}
