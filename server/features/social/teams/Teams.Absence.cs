namespace Server;

/// <summary>Who goes offline keeps his place for a while.</summary>
public sealed partial class Teams
{
    /// <summary>So long a place is kept for somebody who has gone offline.</summary>
    const int graceSeconds = 300;

    /// <summary>A captain who comes back so soon still is one: a caravan or a round that he leads would stand still without him.</summary>
    const int captainsGraceSeconds = 30;

    [On]
    void Pause(Player player, LoggedOut deed)
    {
        Withdraw(player);
        if (Of(player) is not { } team) return;
        Await(player, team);
        Tell(team);
    }

    void Await(Player player, Team team)
    {
        long lastLogin = player.Role.Played;
        team.Own.Followers.Remove(player.Id);
        After(graceSeconds, () => Dismiss(player));
        After(captainsGraceSeconds, () =>
        {
            if (Of(player) == team && team.Captain.Id == player.Id && Successor(team) is { IsResident: false } next) Appoint(team, next);
        });

        void After(int seconds, Action work) => Clock.After(seconds, () =>
        {
            if (player.Role.Played == lastLogin) work();
        });
    }

    /// <summary>Players have as long to come back to a new server as from a broken line; residents find together anew.</summary>
    void Recall(Team team)
    {
        team.Own.Applicants.Clear();
        if (team.HasRealPlayer && Clock.Now - Clock.LastEnd < graceSeconds * TimeSpan.MillisecondsPerSecond)
        {
            foreach (var member in team.Members.Where(member => !member.IsResident)) Await(member, team);
            return;
        }
        foreach (long id in ByMember.Where(seat => seat.Value == team.Id).Select(static seat => seat.Key).ToList()) ByMember.Remove(id);
        Store.Delete(team.Id);
    }

    [On]
    void Forget(Player player, Deleting deed) => Dismiss(player);
}
