using com.quarn.common.message;
using Server;
using Tests.ServerRoom;

namespace Tests.ClientRoom.Features.WarGroups;

public class WarGroupRightsTests
{
    const int deputy = 200, otherDeputy = 201, marshal = 300;

    [Theory]
    [InlineData(WarGroup.PlainSeat), InlineData(marshal), InlineData(deputy)]
    public void No_request_gives_a_member_what_his_seat_lacks(int seat)
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup(seat);
        var (leader, peer, plain, applicant) = game.OnServer(me =>
        {
            var group = game.Groups().Of(me)!;
            group.Members[1].Seat = otherDeputy;
            group.Applicants.Add(new(game.Stranger("Mi").Id, 0, "hello"));
            return (group.LeaderId(), group.Members[1].Id, group.Members[2].Id, group.Applicants[0].Id);
        });
        var (deal, teach) = (new CGDealApplyMsg { Type = 1 }, new CGAllocationSkillPointMsg());
        deal.AddPlayerGuid(applicant);
        teach.AddSkillData(new() { SkillPos = 1, LevelUpCount = 1 });
        List<PacketDistributed> forbidden =
        [
            new CGModifyNameMsg { Name = "Mine" }, new CGKickMemberMsg { PlayerGuid = leader }, new CGKickMemberMsg { PlayerGuid = peer },
            Appoint(game.Me.Id, WarGroup.LeaderSeat), Appoint(plain, WarGroup.LeaderSeat), Appoint(plain, otherDeputy),
            Appoint(0, otherDeputy), Appoint(peer, WarGroup.PlainSeat), Appoint(leader, 400),
        ];
        if (seat != deputy)
            forbidden.AddRange(teach, Appoint(plain, 400), new CGModifyNoticeMsg { Notice = "x" }, new CGLevelUpBuildMsg { Type = 1 });
        if (seat == WarGroup.PlainSeat)
            forbidden.AddRange(deal, new CGKickMemberMsg { PlayerGuid = plain }, new CGSetApplyAutoMsg { IsAutoCome = 1 });

        string before = State(game);
        forbidden.ForEach(request => NetManager.Instance.Send(request));
        game.Pass(1);
        Assert.Equal(before, State(game));
    }

    [Fact]
    public void The_leader_can_neither_empty_his_seat_nor_walk_out_but_the_last_member_ends_the_group()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup(others: 1);
        string before = State(game);
        NetManager.Instance.Send(Appoint(0, WarGroup.LeaderSeat));
        WarGroupModule.SendLeaveWarGroupRequest();
        game.Pass(1);
        Assert.Equal(before, State(game));

        game.OnServer(me => game.Server.Store.Delete(game.Groups().Of(me)!.Members[1].Id));     // his character is deleted
        WarGroupModule.SendLeaveWarGroupRequest();
        game.Pass(1);
        Assert.Empty(game.OnServer(me => game.Groups().All(me.Realm).ToList()));
    }

    [Fact]
    public void A_new_deputy_is_named_also_where_another_makes_room_and_who_hands_over_reads_what_he_is_now()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        var (peer, plain) = game.OnServer(me =>
        {
            var members = game.Groups().Of(me)!.Members;
            members[1].Seat = deputy;
            return (members[1].Id, members[2].Id);
        });
        game.OpenWarGroup();
        NetManager.Instance.Send(Appoint(plain, deputy));
        game.Until(() => TestGame.Reads("Shen C2's new position: Deputy"));
        NetManager.Instance.Send(Appoint(peer, WarGroup.LeaderSeat));
        game.Until(() => TestGame.Reads($"{game.Me.Name}'s new position: Member"));
    }

    [Fact]
    public void Each_day_takes_its_upkeep_and_only_members_get_errands_which_bring_merit_and_funds()
    {
        using var game = TestGame.InWorld(level: 30);
        MapTransferManager.Instance.ChangeScene(SiegeHelp.Territory, null);     // as a link in the chat does
        game.Until(() => TestGame.Reads("aren't in a war group"));
        game.Pass(5);
        var take = new CGReciveTask { Type = (int)QuestKind.WarGroup };
        NetManager.Instance.Send(take);
        game.Until(() => TestGame.Reads("aren't in a war group"));

        game.JoinWarGroup();
        NetManager.Instance.Send(take);
        game.Until(() => WarGroupManager.Instance.money == 8000);
        game.Pass(1);
        var errand =
            game.OnServer(me => game.Server.Features.Get<global::Server.Quests>().Of(me)
                .Single(quest => quest.Row.Kind == QuestKind.WarGroup).Row);
        game.OnServer(me => me.Did(new FinishedQuest(errand)));
        game.Until(() => WarGroupManager.Instance.money == 8500);
        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => WarGroupManager.Instance.money == 8400);
    }

    [Fact]
    public void The_groups_attack_mode_spares_a_fellow_only_while_he_is_one_and_tells_it_at_once()
    {
        using var server = new TestServer(new() { Level = 40 });
        RawClient one = server.Join("Lin"), other = server.Join("Gu");
        var (groups, sides) = (server.Server.Features.Get<global::Server.WarGroups>(), server.Server.Features.Get<Sides>());
        foreach (var client in new[] { one, other }) client.Hear(new CGChangeAttackState { State = 2 });
        server.Do(one, me => groups.Admit(groups.Found(me, "Lamps"), server[other]));
        AssertSpared(true);
        server.Do(other, me => groups.Release(groups.Of(me)!, me));
        AssertSpared(false);

        void AssertSpared(bool spared)
        {
            server.Do(one, me => Assert.NotEqual(spared, sides.MayStrike(me, server[other])));
            var told = one.Hear().OfType<GCFreashPlayerAttr>().Last(told => told.CharInfo.ObjId == other.Id).CharInfo.charAttrList;
            Assert.Equal(spared ? 1 : 0, told.Single(attribute => attribute.Key == (int)Stat.AttackRelation).Value);
        }
    }

    static CGChangePositionMsg Appoint(long id, int seat) => new() { PlayerId = id, Position = seat };

    static string State(TestGame game) =>
        game.OnServer(me => Convert.ToHexString(game.Groups().Record(game.Groups().Of(me)!).ToSparseByteArray()));
}
