/*
 * Lets team members follow their captain from scene to scene. Summon sends the captain's call to
 * the mates, Follow enters a player in the follower list of the team's document, and Stop takes
 * him off it. Moves go through Fetch, which Gather starts when somebody joins or enters a scene,
 * and CatchUp after a revival. Gather also releases real players who can't reach the captain.
 */
namespace Server;

/// <summary>Keeps who follows his captain, and takes followers along when the captain changes scene.</summary>
sealed class TeamFollowing : Feature
{
    const int yes = Teams.Yes;

    Teams Teams => Get<Teams>();

    [On]
    void Summon(Player player, CGCaptainCallFollow wish)
    {
        var team = Teams.LedBy(player);
        Require(Allows(player.Place), Texts.Team_CantFollow);
        var mates = team.Members.Skip(1).ToList();
        // A mate is in reach if he is here already or could enter: with OpenLv 40, a player of
        // level 30 elsewhere is left out, but a resident of level 30 isn't.
        var inReach = mates.FindAll(mate => CanReach(mate, player.Place));
        Require(inReach.Count > 0, Texts.Team_MatesOutOfReach);
        foreach (var member in inReach.Where(member => Get<Knocks>().Reaches(player, member, quietly: inReach.Count > 1)))
            member.Send(new GCCaptainCallFollow { Result = yes, CaptainId = player.Id });
        if (inReach.Count == mates.Count) player.Tip(Texts.Team_SendedTeamFollow);
        else player.Tip(Texts.Team_SomeOutOfReach, string.Join(" · ", mates.Except(inReach).Select(mate => mate.Name)));
    }

    [On]
    void Follow(Player player, CGJoinFollow wish)
    {
        if (Teams.Of(player) is not { } team || team.Captain == player) return;
        Require(Allows(player.Place), Texts.Team_CantFollow);
        // A captain without a place passes this check. The follower is listed now, and Gather
        // fetches him once the captain has entered a scene.
        Require(CanReach(player, team.Captain.Place), Texts.Team_CaptainOutOfReach);
        Get<Knocks>().Answered(player, team.Captain.Id, yes: true);
        // Stop removes a single entry, so a duplicate would leave him following.
        if (!team.Own.Followers.Contains(player.Id)) team.Own.Followers.Add(player.Id);
        team.Send(new GCJoinFollow { Result = yes, TeamInfo = team.Record() });
        Fetch(team, player);
    }

    [On]
    void Stop(Player player, CGCancelFollow wish) => Stop(player);

    void Stop(Player player)
    {
        if (Teams.Of(player) is not { } team) return;
        team.Own.Followers.Remove(player.Id);
        team.Send(new GCCancelFollow { Result = yes, TeamInfo = team.Record(only: [player]) });
    }

    [On]
    void ShareAutoBattle(Player player, CGCaptainHangup wish)
    {
        if (Teams.Of(player) is not { } team || team.Captain != player) return;
        foreach (var follower in team.Followers) follower.Send(new GCCaptainHangup { State = wish.State, Pos = player.Position.ToWire() });
    }

    [On] void Gather(Player player, JoinedTeam deed) => Gather(deed.Team);

    [On]
    void Gather(Player player, Entered deed)
    {
        // Runs for mates as well as the captain: a follower who enters a scene away from him is
        // fetched or released too.
        if (Teams.Of(player) is { } team) Gather(team);
    }

    /// <summary>A follower doesn't steer: whom his captain leaves behind, or who leaves his captain, would stand there helpless.</summary>
    public void Gather(Team team)
    {
        // Followers is a fresh list, so Stop may change the document's own list inside the loop.
        foreach (var follower in team.Followers)
        {
            // A resident follows by having a real player in the team, not by the list, so Stop
            // couldn't end it. Fetch tests his reach again and leaves him where he is if he has
            // none.
            if (follower.IsResident || CanReach(follower, team.Captain.Place))
            {
                Fetch(team, follower);
                continue;
            }
            Stop(follower);
            follower.Tip(Texts.Team_CaptainOutOfReach);
        }
    }

    /// <summary>The captain may have gone on while he lay dead.</summary>
    [On]
    void CatchUp(Player player, Revived deed)
    {
        if (Teams.Of(player) is { } team) Fetch(team, player);
    }

    bool Allows(Place? place) => place is not null && Tables.Get<Teams.SceneRules>(place.Scene.Id).CanFollow;

    /// <summary>Copies have their own ways in and out.</summary>
    /// <param name="there">None while the captain is away for a moment.</param>
    bool CanReach(Player follower, Place? there) => there is null || there == follower.Place
        || !there.IsCopy && follower.Place is { IsCopy: false } && Allows(there)
            && (follower.IsResident || follower.Level >= there.Scene.OpenLv);

    void Fetch(Team team, Player follower) => Call.Then(() =>
    {
        // Judged when the callback runs, since he may have stopped, died or begun loading by then.
        // IsFollower comes first: it is false for a team that has ended, where Captain would index
        // an empty list.
        if (!team.IsFollower(follower) || follower is not { IsAlive: true, IsLoading: false, Place.IsCopy: false }) return;
        if (team.Captain is not { IsLoading: false, Place: { } place } || place == follower.Place) return;
        if (CanReach(follower, place)) follower.Enter(place, team.Captain.Position);
    });
}
