/*
 * Matches teams and players in rounds two seconds apart. A search is only a mark: IsMatching in a
 * team's document, or a target in a player's Search note. Whatever sets such a mark calls Soon, or
 * no round might be booked to act on it. A round first runs Place for the seekers, which finds or
 * founds a team, then Fill, which adds residents to teams that are matching.
 */
namespace Server;

/// <summary>Sets a team's target, and brings together teams that look for members and players who look for a team.</summary>
sealed class TeamMatching : Feature
{
    const int secondsBetweenRounds = 2, yes = Teams.Yes;

    sealed class Search { public int Target; }

    /// <summary>
    /// While this lies ahead, a round is already booked.
    /// </summary>
    long nextRound;

    Teams Teams => Get<Teams>();

    List<Player> Seekers => [.. World.Players.Where(static player => SoughtBy(player) != 0)];

    /// <summary>The target for which he looks for a team; 0 while he doesn't.</summary>
    public static int SoughtBy(Player player) => player.Note<Search>().Target;

    /// <summary>
    /// Teams keep IsMatching in their stored document, so some may be looking before anybody sends
    /// a wish. If nobody is, the first round books no other.
    /// </summary>
    protected internal override void Start() => Soon();

    [On]
    void Aim(Player player, CGUpdateTeamTarget wish)
    {
        var (team, target) = (Teams.LedBy(player), Tables.Get<TeamTargetRow>(wish.TargetID));
        // For a target of levels 30 to 60, a wish for 35 to 50 passes, while 25 to 50 and 50 to 35
        // are refused.
        Require(target.LevelLimit <= wish.MinLv && wish.MinLv <= wish.MaxLv && wish.MaxLv <= target.MaxLimit, Refusal.NoClick);
        team.Target = target with { LevelLimit = wish.MinLv, MaxLimit = wish.MaxLv };
        // A full team or one without a target just stops matching here, where SeekMembers would
        // refuse.
        team.Own.IsMatching = wish.IsAutoMatch == yes && !team.IsFull && target.Id != Team.NoTarget;
        team.Send(new GCUpdateTeam { Result = yes, TargetID = target.Id, MinLv = wish.MinLv, MaxLv = wish.MaxLv });
        Teams.Tell(team);
        Soon();
    }

    /// <summary>What the team had set out for is over: it takes anybody again.</summary>
    public void ForgetTarget(Team team)
    {
        if (team.Own.IsMatching) team.Send(new GCCancelTeamAutoMatch { Result = yes });
        (team.Target, team.Own.IsMatching) = (Tables.Get<TeamTargetRow>(Team.NoTarget), false);
        Teams.Tell(team);
    }

    [On]
    void SeekMembers(Player player, CGTeamAutoMatch wish)
    {
        var team = Teams.LedBy(player);
        Require(!team.IsFull, Texts.Team_TeamFullCantMatch);
        Require(team.Target.Id != Team.NoTarget, Texts.Team_DontChoiceTargetCantMatch);
        team.Own.IsMatching = true;
        team.Send(new GCTeamAutoMatch { Result = yes });
        Soon();
    }

    [On]
    void StopSeekingMembers(Player player, CGCancelTeamAutoMatch wish)
    {
        var team = Teams.LedBy(player);
        team.Own.IsMatching = false;
        team.Send(new GCCancelTeamAutoMatch { Result = yes });
    }

    [On]
    void SeekTeam(Player player, CGPlayerAutoMatch wish)
    {
        var target = Tables.Get<TeamTargetRow>(wish.TargetId);
        Require(Teams.Of(player) is null, Texts.Team_InTeam);
        Require(target.Id != Team.NoTarget, Texts.Team_DontChoiceTargetCantMatch);
        // Tested against the target's own levels. The narrower range of a captain is tested in
        // Place, team by team.
        target.RequireSuits(player);
        player.Note<Search>().Target = target.Id;
        player.Send(new GCPlayerAutoMatch { Result = yes });
        Soon();
    }

    [On]
    void StopSeekingTeam(Player player, CGCancelPlayerAutoMatch wish)
    {
        Settle(player);
        player.Send(new GCCancelPlayerAutoMatch { Result = yes });
    }

    /// <summary>
    /// Joining ends the search however it came about, also for a player whom Place has made a
    /// founder.
    /// </summary>
    [On] static void Settle(Player player, JoinedTeam deed) => Settle(player);
    [On] static void Forget(Player player, LoggedOut deed) => Settle(player);

    static void Settle(Player player) => player.Note<Search>().Target = 0;

    /// <summary>Rounds run only while somebody looks.</summary>
    void Soon()
    {
        // A wish at second 10 books a round for 12, and one at 11 returns here. The round at 12
        // gets past this line and books 14 if somebody was looking.
        if (Clock.Now < nextRound) return;
        nextRound = Clock.In(secondsBetweenRounds);
        Clock.At(nextRound, () =>
        {
            // Both lists are taken before anybody is placed, so Place and Fill test the marks
            // again. A team founded in this round is first filled in the next.
            var (seekers, looking) = (Seekers, Teams.All.FindAll(static team => team.Own.IsMatching));
            foreach (var player in seekers) Call.Then(() => Place(player));
            foreach (var team in looking) Call.Then(() => Fill(team));
            if (seekers.Count + looking.Count > 0) Soon();
        });
    }

    void Place(Player player)
    {
        int target = SoughtBy(player);
        if (target == 0) return;
        // A team of residents alone takes a seeker even when it isn't matching. Suits goes by the
        // captain's chosen levels, and a block in either direction between the seeker and a mate
        // rules the team out.
        var team = Teams.All.Find(team => team.Own.Target == target && team.Captain.Realm == player.Realm
            && (team.Own.IsMatching || !team.HasRealPlayer) && !team.IsFull && team.Target.Suits(player)
            && team.Members.TrueForAll(mate => !IsBlocked(mate, player) && !IsBlocked(player, mate)));
        // If A and B seek the same target and no team fits, A's turn founds one with A as captain,
        // and B's turn can then find it. Without any founder the seeker stays marked for the next
        // round.
        if (team is null && Founder(player, target) is { } founder) team = Teams.Found(founder, target, isMatching: true);
        if (team is not null && team.Captain != player) Teams.Admit(team, player);
    }

    bool IsBlocked(Player player, Player by) => Get<Friends>().Blocks(by, player.Id);

    /// <summary>He himself when other players look for the same; else a resident.</summary>
    Player? Founder(Player player, int target)
    {
        bool hasCompany = Seekers.Exists(other => other != player && other.Realm == player.Realm && SoughtBy(other) == target);
        if (hasCompany && Teams.MayFound(player)) return player;
        // Also reached by a player who has company but may not found a team himself. The resident
        // becomes captain, and Place then admits the player.
        return Get<TeamResidents>().Willing(player).Where(Teams.MayFound).FirstOrDefault(Tables.Get<TeamTargetRow>(target).Suits);
    }

    /// <summary>One resident a round, so that real players have their chance.</summary>
    void Fill(Team team)
    {
        // Tested again because a team may have stopped matching, or lost its last real player,
        // since the round began.
        if (team is not { Own.IsMatching: true, HasRealPlayer: true }) return;
        if (Get<TeamResidents>().Willing(team.Captain).FirstOrDefault(team.Target.Suits) is { } resident) Teams.Admit(team, resident);
    }
}
