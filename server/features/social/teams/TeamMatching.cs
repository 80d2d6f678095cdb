namespace Server;

/// <summary>Sets a team's target, and brings together teams that look for members and players who look for a team.</summary>
sealed class TeamMatching : Feature
{
    const int secondsBetweenRounds = 2, yes = Teams.Yes;

    /// <summary>The target of each player who looks for a team.</summary>
    readonly Dictionary<Player, int> seekers = [];

    long nextRound;

    Teams Teams => Get<Teams>();

    public int? SoughtBy(Player player) => seekers.TryGetValue(player, out int target) ? target : null;

    [On]
    void Aim(Player player, CGUpdateTeamTarget wish)
    {
        var (team, target) = (Teams.LedBy(player), Tables.Get<TeamTargetRow>(wish.TargetID));
        Require(target.LevelLimit <= wish.MinLv && wish.MinLv <= wish.MaxLv && wish.MaxLv <= target.MaxLimit, Refusal.NoClick);
        (team.Target, team.Levels) = (target, (wish.MinLv, wish.MaxLv));
        team.IsMatching = wish.IsAutoMatch == yes && !team.IsFull && target.Id != Team.NoTarget;
        team.Send(new GCUpdateTeam { Result = yes, TargetID = target.Id, MinLv = wish.MinLv, MaxLv = wish.MaxLv });
        Teams.Tell(team);
        Soon();
    }

    /// <summary>What the team had set out for is over: it takes anybody again.</summary>
    public void ForgetTarget(Team team)
    {
        var none = Tables.Get<TeamTargetRow>(Team.NoTarget);
        if (team.IsMatching) team.Send(new GCCancelTeamAutoMatch { Result = yes });
        (team.Target, team.Levels, team.IsMatching) = (none, (none.LevelLimit, none.MaxLimit), false);
        Teams.Tell(team);
    }

    [On]
    void SeekMembers(Player player, CGTeamAutoMatch wish)
    {
        var team = Teams.LedBy(player);
        Require(!team.IsFull, Texts.Team_TeamFullCantMatch);
        Require(team.Target.Id != Team.NoTarget, Texts.Team_DontChoiceTargetCantMatch);
        team.IsMatching = true;
        team.Send(new GCTeamAutoMatch { Result = yes });
        Soon();
    }

    [On]
    void StopSeekingMembers(Player player, CGCancelTeamAutoMatch wish)
    {
        var team = Teams.LedBy(player);
        team.IsMatching = false;
        team.Send(new GCCancelTeamAutoMatch { Result = yes });
    }

    [On]
    void SeekTeam(Player player, CGPlayerAutoMatch wish)
    {
        var target = Tables.Get<TeamTargetRow>(wish.TargetId);
        Require(Teams.Of(player) is null, Texts.Team_InTeam);
        Require(target.Id != Team.NoTarget, Texts.Team_DontChoiceTargetCantMatch);
        new Team(0, target).RequireSuits(player);
        seekers[player] = target.Id;
        player.Send(new GCPlayerAutoMatch { Result = yes });
        Soon();
    }

    [On]
    void StopSeekingTeam(Player player, CGCancelPlayerAutoMatch wish)
    {
        seekers.Remove(player);
        player.Send(new GCCancelPlayerAutoMatch { Result = yes });
    }

    [On]
    void Settle(Player player, JoinedTeam deed) => seekers.Remove(player);

    [On]
    void Forget(Player player, LoggedOut deed) => seekers.Remove(player);

    /// <summary>Rounds run only while somebody looks.</summary>
    void Soon()
    {
        if (Clock.Now < nextRound) return;
        nextRound = Clock.In(secondsBetweenRounds);
        Clock.At(nextRound, () =>
        {
            foreach (var (player, target) in seekers) Call.Then(() => Place(player, target));
            var looking = Teams.All.Where(team => team.IsMatching).ToList();
            foreach (var team in looking) Call.Then(() => Fill(team));
            if (seekers.Count + looking.Count > 0) Soon();
        });
    }

    void Place(Player player, int target)
    {
        if (Teams.Of(player) is not null) return;
        var team = Teams.All.FirstOrDefault(team => team.Target.Id == target && team.Captain.Realm == player.Realm
            && (team.IsMatching || !team.HasRealPlayer) && !team.IsFull && team.Suits(player)
            && team.Members.TrueForAll(mate => !IsBlocked(mate, player) && !IsBlocked(player, mate)));
        if (team is null && Founder(player, target) is { } founder) team = Teams.Found(founder, target, isMatching: true);
        if (team is not null && team.Captain != player) Teams.Admit(team, player);
    }

    bool IsBlocked(Player player, Player by) => Get<Friends>().Blocks(by, player.Id);

    /// <summary>He himself when other players look for the same; else a resident.</summary>
    Player? Founder(Player player, int target)
    {
        bool hasCompany = seekers.Any(other => other.Key != player && other.Key.Realm == player.Realm && other.Value == target);
        if (hasCompany && Teams.MayFound(player)) return player;
        var wanted = new Team(0, Tables.Get<TeamTargetRow>(target));
        return Get<TeamResidents>().Willing(player).Where(Teams.MayFound).FirstOrDefault(wanted.Suits);
    }

    /// <summary>One resident a round, so that real players have their chance.</summary>
    void Fill(Team team)
    {
        if (team is not { IsMatching: true, HasRealPlayer: true }) return;
        if (Get<TeamResidents>().Willing(team.Captain).FirstOrDefault(team.Suits) is { } resident) Teams.Admit(team, resident);
    }
}
