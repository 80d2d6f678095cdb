/*
 * Changes who sits where in a group and who belongs to it. Appoint works out the moves and leaves
 * them to Move, which other features can call too. Kick and Leave both end in Release. Outranks
 * and Subordinate hold the rule of rank, in which a lower number stands higher.
 */
namespace Server;

/// <summary>Moves members between seats and out of their group. Nobody reaches a seat or a member of his own rank or above.</summary>
sealed class GroupSeats : Feature
{
    const string seatToken = "_WARGROUPJOB_";

    WarGroups Groups => Get<WarGroups>();

    /// <summary>Player 0 empties the seat. The leader's own can only be handed over.</summary>
    [On]
    void Appoint(Player player, CGChangePositionMsg wish)
    {
        var group = Groups.Own(player, GroupRight.Appoint);
        var seat = Tables.Get<SeatRow>(wish.Position);
        // Nobody outranks his own seat, so the leader needs this exception to give his away.
        bool handsOver = seat.Id == WarGroup.LeaderSeat && group.LeaderId() == player.Id;
        Require(handsOver || Outranks(group, player, seat), Texts.WARGROUP_NO_POWER);
        var chosen = wish.PlayerId == 0 ? null : Subordinate(group, player, wish.PlayerId);
        var holder = seat.Id == WarGroup.PlainSeat ? null : group.Holder(seat.Id);
        // Somebody has to move. With player 0 that is the holder, so an empty seat, the plain seat
        // and the leader's own are refused.
        Require(chosen is not null || holder is not null && !handsOver, Texts.ChooseAMember);
        Require(chosen?.Seat != seat.Id, Texts.SeatIsHisAlready);

        List<(GroupMember, int)> moves = [];
        // The old holder goes first, so the seat never has two. When leader A hands over to B, A
        // gets the plain seat and then B the leader's.
        if (holder is not null) moves.Add((holder, WarGroup.PlainSeat));
        if (chosen is not null) moves.Add((chosen, seat.Id));
        Move(group, player, moves);
    }

    /// <summary>Tells all who see them, themselves, and who has moved them.</summary>
    internal void Move(WarGroup group, Player? by, params List<(GroupMember Member, int Seat)> moves)
    {
        var news = new GCChangePositionResult { Result = 1 };
        foreach (var (member, seat) in moves)
        {
            member.Seat = seat;
            Groups.Chronicle(group, Texts.GroupLogAppointed, Store.Get<Role>(member.Id).Name, seatToken + seat);
            if (World.Find(member.Id) is { } present) Groups.ShowTitle(present);
            news.AddPositionData(new() { PlayerId = member.Id, Position = seat });
        }
        foreach (var listener in Groups.Listeners(group))
        {
            // The one who gave the order gets the news alone; those moved are also told of the
            // group again, since what they may do can depend on the seat.
            bool isMoved = moves.Exists(move => move.Member.Id == listener.Id);
            if (isMoved || listener == by) listener.Send(news);
            if (!isMoved) continue;
            Groups.Tell(listener);      // whether he can sign up for a siege
            Groups.CallToApplicants(listener);
        }
    }

    [On]
    void Kick(Player player, CGKickMemberMsg wish)
    {
        var group = Groups.Own(player, GroupRight.Kick);
        var kicked = Need(Server.Players.Character(player.Realm, Subordinate(group, player, wish.PlayerGuid).Id), Texts.NotInThisWarGroup);
        Groups.Chronicle(group, Texts.GroupLogKicked, player.Name, kicked.Name);
        // Sent before Release, as in Leave, while he is still dealt with as a member.
        kicked.Send(new GCKickOutResult { Result = 1 });
        Groups.Release(group, kicked);
        player.Send(new GCKickMemberResult { Result = 1, PlayerGuid = kicked.Id });
    }

    [On]
    void Leave(Player player, CGExitWarGroupMsg wish)
    {
        var group = Groups.Own(player);
        // A leader with others in the group must first hand over his seat; alone, he may go.
        Require(group.LeaderId() != player.Id || group.Members.Count == 1, Texts.WARGROUP_LEADER_NOT_EXIT);
        Groups.Chronicle(group, Texts.GroupLogLeft, player.Name);
        player.Send(new GCExitWarGroupResult { Result = 1 });
        Groups.Release(group, player);
    }

    /// <summary>
    /// Strictly less: rank 2 reaches rank 3, but neither 2 nor 1.
    /// </summary>
    bool Outranks(WarGroup group, Player player, SeatRow seat) => Groups.SeatOf(group.Member(player.Id)!).Rank < seat.Rank;

    /// <summary>
    /// Refuses strangers and equals, and so also the player himself, whose rank is not below his
    /// own.
    /// </summary>
    GroupMember Subordinate(WarGroup group, Player player, long id)
    {
        var member = Need(group.Member(id), Texts.NotInThisWarGroup);
        Require(Outranks(group, player, Groups.SeatOf(member)), Texts.WARGROUP_NO_POWER);
        return member;
    }
}
