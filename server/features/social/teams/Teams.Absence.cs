namespace Server;

/// <summary>Who goes offline keeps his place for a while.</summary>
public sealed partial class Teams
{
    /// <summary>So long a place is kept for somebody who has gone offline.</summary>
    const int graceSeconds = 300;

    /// <summary>A captain who comes back so soon still is one: a caravan or a round that he leads would stand still without him.</summary>
    const int captainsGraceSeconds = 30;

    readonly Dictionary<long, Alarm> graces = [];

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
}
