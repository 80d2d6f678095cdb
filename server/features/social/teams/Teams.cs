namespace Server;

/// <summary>Keeps who is in which team and who leads it, and tells the members where the others are.</summary>
public sealed partial class Teams : Feature
{
    internal const int Yes = 1;

    const int left = 1, removed = 2;

    /// <summary>So long a place is kept for somebody who has gone offline.</summary>
    const int graceSeconds = 300;

    /// <summary>A captain who comes back so soon still is one: a caravan or a round that he leads would stand still without him.</summary>
    const int captainsGraceSeconds = 30;

    [Table("SceneMap")]
    internal sealed record SceneRules(bool CanFollow, bool CreateTeam);

    /// <summary>When a member hears next where the others are.</summary>
    sealed class Bearings
    {
        public long Due;
    }

    readonly List<Team> all = [];
    readonly Dictionary<long, Team> byMember = [];
    readonly Dictionary<long, Alarm> graces = [];
    long lastId;

    public IReadOnlyList<Team> All => all;

    public Team? Of(Player player) => byMember.GetValueOrDefault(player.Id);

    /// <summary>He and those of his team who are online, the captain first; only he when he has none.</summary>
    public Player[] Party(Player player) => Of(player) is { } team ? [.. team.Members.Where(Team.IsOnline)] : [player];

    /// <summary>The team that he leads; anybody else is refused.</summary>
    public Team LedBy(Player player)
    {
        var team = Need(Of(player), Texts.Team_None);
        Require(team.Captain == player, Texts.Team_OnlyCaptain);
        return team;
    }

    public bool MayFound(Player player) => player.Place is { } place && Tables.Get<SceneRules>(place.Scene.Id).CreateTeam;

    public Team Found(Player captain, int target, bool isMatching = false)
    {
        Require(Of(captain) is null, Texts.Team_InTeam);
        Require(MayFound(captain), Texts.Team_CantCreateTeamInScene);
        var team = new Team(++lastId, Tables.Get<TeamTargetRow>(target)) { IsMatching = isMatching };
        all.Add(team);
        Seat(team, captain);
        captain.Send(new GCCreateTeam { Result = Yes, TeamInfo = team.Record() });
        Tell(team);
        captain.Did(new JoinedTeam(team));
        return team;
    }

    public void Admit(Team team, Player player)
    {
        Require(Of(player) is null, Texts.Team_SomeOneHasJoinTeam, player.Name);
        Require(!team.IsFull, Texts.Team_TeamFullCantMatch);
        Seat(team, player);
        team.IsMatching &= !team.IsFull;
        team.Send(new GCJoinTeam { Result = Yes, NewMember = team.Record(player) });
        Tell(team);     // only now: the other way round, clients would list him twice
        player.Send(new GCAskJoinFollow());
        player.Did(new JoinedTeam(team));
    }

    /// <summary>Takes him out of his team, if he has one.</summary>
    public void Dismiss(Player player, int reason = left)
    {
        if (Of(player) is not { } team) return;
        bool led = team.Captain == player;
        team.Send(new GCLeaveTeam { Result = Yes, LeaveMemberId = player.Id, Reason = reason });
        team.Members.Remove(player);
        team.Followers.Remove(player);
        byMember.Remove(player.Id);
        if (team.Members is [])
        {
            all.Remove(team);
            Keep();
        }
        else if (led) Appoint(team, Successor(team) ?? team.Captain);
        else Tell(team);
        Tell(player);
        Get<Sides>().Retell(player);
        player.Did(new LeftTeam(team));
    }

    /// <summary>After every change of a team.</summary>
    internal void Tell(Team team)
    {
        Keep();
        team.Members.ForEach(Tell);
    }

    protected internal override void Start()
    {
        Get<Sides>().Truces.Add(AreMates);
        Get<Chat>().Members[ChatChannel.Team] = player => Of(player)?.Members ?? [];
        Recall();
        Clock.Every(secondsBetweenNotes, Keep);
    }

    protected internal override void Tick(Place place)
    {
        foreach (var player in place.Players)
        {
            if (player.IsResident || Of(player) is not { } team || Clock.Now < player.Note<Bearings>().Due) continue;
            player.Note<Bearings>().Due = Clock.In(1);
            var positions = new GCFreshMemberPos();
            foreach (var member in team.Members) positions.AddData(PositionOf(member));
            player.Send(positions);
        }
    }

    static PlayerPos PositionOf(Player member) => new()
    {
        PlayerID = member.Id, Pos = member.Position.ToWire(), SceneID = member.Place?.Scene.Id ?? 0,
        OnLine = Team.IsOnline(member) ? 1 : 0, Camp = (int)member.Sheet[Stat.PKMode],
    };

    bool AreMates(Figure one, Figure other) =>
        one is Player first && other is Player second && Of(first) is { } team && team == Of(second);

    void Seat(Team team, Player player)
    {
        team.Members.Add(player);
        byMember[player.Id] = team;
        Withdraw(player);
        Get<Sides>().Retell(player);
    }

    /// <summary>A real player rather than a resident.</summary>
    static Player? Successor(Team team) => team.Members.Where(Team.IsOnline).MinBy(member => member.IsResident);

    void Appoint(Team team, Player captain)
    {
        team.Members.Remove(captain);
        team.Members.Insert(0, captain);
        team.Followers.Remove(captain);
        team.Claimant = null;
        team.Send(new GCSwapCaptain { Result = Yes, CaptainId = captain.Id, IsAutoMatch = team.IsMatching ? 1 : 0 });
        Tell(team);
        TellApplicants(team);
    }

    [Tells(Arrival.Team)]
    void Tell(Player player)
    {
        int? sought = Get<TeamMatching>().SoughtBy(player);
        player.Send(Of(player) is { } team
            ? new GCSelfTeamInfo { Result = Yes, TeamInfo = team.Record(), IsAutoMatch = team.IsMatching ? 1 : 0 }
            : new GCSelfTeamInfo { Result = Yes, IsAutoMatch = sought is null ? 0 : 1, TargetID = sought ?? Team.NoTarget });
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

    GCGetPlayerTeamStatus StatusOf(long player) => new() { PlayerID = player, Result = byMember.ContainsKey(player) ? 1 : 0 };

    [On]
    void Leave(Player player, CGLeaveTeam wish)
    {
        if (wish.Reason == removed) Dismiss(MateOf(player, wish.BeLeaveMember), removed);
        else Dismiss(player);
    }

    [On]
    void HandOver(Player player, CGSwapCaptain wish)
    {
        var mate = MateOf(player, wish.PlayerID);
        Require(Team.IsOnline(mate), Texts.Team_Away, mate.Name);
        Appoint(LedBy(player), mate);
    }

    [On]
    void Claim(Player player, CGApplyCaptain wish)
    {
        var team = Need(Of(player), Texts.Team_None);
        Require(team.Captain != player, Refusal.Silent);
        if (!Get<Knocks>().Reaches(player, team.Captain)) return;
        team.Claimant = player;
        team.Captain.Send(new GCApplyCaptain { PlayerID = player.Id });
    }

    [On]
    void AnswerClaim(Player player, CGApplyCaptainResult answer)
    {
        if (Of(player) is not { Claimant: { } claimant } team || team.Captain != player || Of(claimant) != team) return;
        Get<Knocks>().Answered(player, claimant.Id, answer.Result == Yes);
        team.Claimant = null;
        if (answer.Result == Yes && Team.IsOnline(claimant)) Appoint(team, claimant);
        else claimant.Tip(Texts.Team_RefuseApply, player.Name);
    }

    [On]
    void Rise(Player player, Levelled deed) => TellMates(player);

    [On]
    void Rename(Player player, Renamed deed) => TellMates(player);

    [On]
    void ShowBadge(Player player, RoseInIdentity deed) => TellMates(player);

    void TellMates(Player player)
    {
        if (Of(player) is { } team) Tell(team);
    }

    [On]
    void Pause(Player player, LoggedOut deed)
    {
        Withdraw(player);
        if (Of(player) is not { } team) return;
        team.Followers.Remove(player);
        Await(player, team);
        Tell(team);
    }

    void Await(Player player, Team team)
    {
        var grace = graces[player.Id] = Clock.After(graceSeconds, () => Dismiss(player));
        if (team.Captain != player) return;
        Clock.After(captainsGraceSeconds, () =>
        {
            bool isStillAway = graces.GetValueOrDefault(player.Id) == grace;
            if (isStillAway && Of(player) == team && team.Captain == player && Successor(team) is { IsResident: false } next)
                Appoint(team, next);
        });
    }

    [On]
    void Resume(Player player, LoggedIn deed)
    {
        if (graces.Remove(player.Id, out var grace)) grace.Cancel();
        if (Of(player) is { } team) team.Members[team.Members.FindIndex(member => member.Id == player.Id)] = player;
    }

    [On]
    void Forget(Player player, Deleting deed)
    {
        if (graces.Remove(player.Id, out var grace)) grace.Cancel();
        if (Of(player)?.Members.Find(member => member.Id == player.Id) is { } absent) Dismiss(absent);
    }

    Player MateOf(Player captain, long id) => Need(LedBy(captain).Members.Find(member => member.Id == id && member != captain),
        Refusal.Silent);
}
