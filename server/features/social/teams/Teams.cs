/*
 * Holds membership in Store: Seats maps each member's id to his team's id, and Team objects are
 * made anew from that at each lookup. Seat and Dismiss change the map and the team's Own.Members
 * together, and the two must stay in step. Found and Admit check, seat the player, tell the
 * clients and then raise JoinedTeam; Dismiss undoes this and raises LeftTeam. Start connects teams
 * with Sides and Chat and recalls the stored ones, while Tick sends members each other's
 * positions.
 */
namespace Server;

/// <summary>Keeps who is in which team, and tells the members where the others are.</summary>
public sealed partial class Teams : Feature
{
    internal const int Yes = 1;

    const int left = 1, removed = 2;

    /// <summary>Metres.</summary>
    const float sharesKillsWithin = 30;

    [Table("SceneMap")]
    internal sealed record SceneRules(bool CanFollow, bool CreateTeam);

    /// <summary>When a member hears next where the others are.</summary>
    sealed class Bearings
    {
        public long Due;
    }

    /// <summary>
    /// From a member's id to his team's id. A player without a team has no entry.
    /// </summary>
    sealed class Seats { public Dictionary<long, long> ByMember = []; }

    /// <summary>Each member's team.</summary>
    Dictionary<long, long> ByMember => Store.Get<Seats>().ByMember;

    /// <summary>In the order of their founding.</summary>
    public List<Team> All => [.. ByMember.Values.Distinct().Order().Select(id => new Team(Server, id))];

    public Team? Of(Player player) => Of(player.Id);

    /// <summary>
    /// Makes a new object at each call, so two results for the same team are not the same instance.
    /// </summary>
    Team? Of(long player) => ByMember.TryGetValue(player, out long id) ? new(Server, id) : null;

    /// <summary>He and those of his team who are online, the captain first; only he when he has none.</summary>
    public Player[] Party(Player player) => Of(player) is { } team ? [.. team.Members.Where(static mate => !mate.IsAway)] : [player];

    /// <summary>
    /// Two players who both lack a team aren't mates, as the first must have one.
    /// </summary>
    public bool AreMates(Figure one, Figure other) =>
        one is Player first && other is Player second && Of(first) is { } team && team == Of(second);

    /// <summary>For whose quests and hunts a kill of his counts: he, and the team mates near him.</summary>
    public IEnumerable<Player> Hunters(Player player) =>
        Party(player).Where(mate => mate == player || mate.DistanceTo(player) < sharesKillsWithin);

    /// <summary>
    /// A player who is in no place can't found a team.
    /// </summary>
    public bool MayFound(Player player) => player.Place is { } place && Tables.Get<SceneRules>(place.Scene.Id).CreateTeam;

    public Team Found(Player captain, int target, bool isMatching = false)
    {
        Require(Of(captain) is null, Texts.Team_InTeam);
        Require(MayFound(captain), Texts.Team_CantCreateTeamInScene);
        var team = new Team(Server, Store.NextId()) { Target = Tables.Get<TeamTargetRow>(target) };
        team.Own.IsMatching = isMatching;
        // Before the packets, as these describe the team with its captain in it.
        Seat(team, captain);
        captain.Send(new GCCreateTeam { Result = Yes, TeamInfo = team.Record() });
        Tell(team);
        captain.Did(new JoinedTeam(team));
        return team;
    }

    /// <summary>
    /// Doesn't check whether the player suits the team's target; Apply and AnswerInvitation do that
    /// beforehand.
    /// </summary>
    public void Admit(Team team, Player player)
    {
        Require(Of(player) is null, Texts.Team_SomeOneHasJoinTeam, player.Name);
        Require(!team.IsFull, Texts.Team_TeamFullCantMatch);
        Seat(team, player);
        // Matching ends when the last seat is taken, and is never switched on here.
        team.Own.IsMatching &= !team.IsFull;
        team.Send(new GCJoinTeam { Result = Yes, NewMember = team.Record(player) });
        Tell(team);     // only now: the other way round, clients would list him twice
        player.Send(new GCAskJoinFollow());
        player.Did(new JoinedTeam(team));
    }

    /// <summary>Takes him out of his team, if he has one.</summary>
    public void Dismiss(Player player, int reason = left)
    {
        if (Of(player) is not { } team) return;
        // Read before he is removed, since afterwards somebody else is captain.
        bool led = team.Captain.Id == player.Id;
        // Sent while he is still a member, so that it goes to him as well.
        team.Send(new GCLeaveTeam { Result = Yes, LeaveMemberId = player.Id, Reason = reason });
        team.Own.Members.Remove(player.Id);
        team.Own.Followers.Remove(player.Id);
        ByMember.Remove(player.Id);
        // With the last member the stored team goes, too. If the captain leaves, Appoint tells the
        // rest; when all of them are away, Successor finds nobody and the one now first in the
        // list leads.
        if (team.Members is []) Store.Delete(team.Id);
        else if (led) Appoint(team, Successor(team) ?? team.Captain);
        else Tell(team);
        // He is no longer among the members, so he has to be told separately.
        Tell(player);
        Get<Sides>().Retell(player);
        player.Did(new LeftTeam(team));
    }

    /// <summary>After every change of a team.</summary>
    internal void Tell(Team team) => team.Members.ForEach(Tell);

    protected internal override void Start()
    {
        Get<Sides>().Truces.Add(AreMates);
        Get<Chat>().Members[ChatChannel.Team] = player => Of(player)?.Members ?? [];
        // All is a fresh list, so Recall may take seats out of ByMember during the loop.
        All.ForEach(Recall);
    }

    protected internal override void Tick(Place place)
    {
        foreach (var player in place.Players)
        {
            if (player.IsResident || Of(player) is not { } team || Clock.Now < player.Note<Bearings>().Due) continue;
            // Each player has his own due time, so he gets positions at most once a second,
            // however often Tick runs.
            player.Note<Bearings>().Due = Clock.In(1);
            var positions = new GCFreshMemberPos();
            foreach (var member in team.Members) positions.AddData(PositionOf(member));
            player.Send(positions);
        }
    }

    static PlayerPos PositionOf(Player member) => new()
    {
        PlayerID = member.Id, Pos = member.Position.ToWire(), SceneID = member.Place?.Scene.Id ?? 0,
        OnLine = member.IsAway ? 0 : 1, Camp = (int)member.Sheet[Stat.PKMode],
    };

    /// <summary>
    /// Doesn't check for an earlier team or a free seat: Found and Admit do so first. Withdraw then
    /// clears his applications everywhere, and the captains concerned get new lists.
    /// </summary>
    void Seat(Team team, Player player)
    {
        team.Own.Members.Add(player.Id);
        ByMember[player.Id] = team.Id;
        Withdraw(player);
        Get<Sides>().Retell(player);
    }

    [Tells(Arrival.Team)]
    void Tell(Player player)
    {
        // 0 when he isn't looking for a team. Only a player without one is told what he seeks;
        // otherwise the team's own matching counts.
        int sought = TeamMatching.SoughtBy(player);
        player.Send(Of(player) is { } team
            ? new GCSelfTeamInfo { Result = Yes, TeamInfo = team.Record(), IsAutoMatch = team.Own.IsMatching ? 1 : 0 }
            : new GCSelfTeamInfo { Result = Yes, IsAutoMatch = sought == 0 ? 0 : 1, TargetID = sought == 0 ? Team.NoTarget : sought });
    }

    /// <summary>Some may have applied, or changed their minds, while their captain was away.</summary>
    [Tells(Arrival.Team)]
    void TellWhoWaits(Player player)
    {
        if (Of(player) is { } team && team.Captain == player) TellApplicants(team);
    }

    [On]
    void Show(Player player, CGSelfTeamInfo wish) => Tell(player);

    [On]
    void Create(Player player, CGCreateTeam wish) => Found(player, wish.TargetID);

    [On]
    void Status(Player player, CGGetPlayerTeamStatus wish) => player.Send(StatusOf(wish.PlayerID));

    GCGetPlayerTeamStatus StatusOf(long player) => new() { PlayerID = player, Result = ByMember.ContainsKey(player) ? 1 : 0 };

    [On]
    void Leave(Player player, CGLeaveTeam wish)
    {
        // Removing another goes through MateOf, so only the captain can do it, and not to himself.
        // With any other reason the sender himself leaves.
        if (wish.Reason == removed) Dismiss(MateOf(player, wish.BeLeaveMember), removed);
        else Dismiss(player);
    }

    [On]
    void Rise(Player player, Levelled deed) => TellMates(player);

    [On]
    void Rename(Player player, Renamed deed) => TellMates(player);

    [On]
    void ShowBadge(Player player, RoseInIdentity deed) => TellMates(player);

    /// <summary>
    /// Sends the whole team information again to each member, the player included, and does nothing
    /// if he has no team.
    /// </summary>
    void TellMates(Player player)
    {
        if (Of(player) is { } team) Tell(team);
    }
}
