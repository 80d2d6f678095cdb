/*
 * Passes on a team's lead in two ways: the captain hands it over, or a member claims it and the
 * captain answers. Both end in Appoint, which moves the new captain's id to the front of
 * Own.Members and tells the members. An open claim is kept only as Own.Claimant, so a later claim
 * replaces an earlier one, and 0 means none.
 */
namespace Server;

/// <summary>Who leads a team, and how that passes on.</summary>
public sealed partial class Teams
{
    /// <summary>The team that he leads; anybody else is refused.</summary>
    public Team LedBy(Player player)
    {
        var team = Need(Of(player), Texts.Team_None);
        Require(team.Captain == player, Texts.Team_OnlyCaptain);
        return team;
    }

    [On]
    void HandOver(Player player, CGSwapCaptain wish)
    {
        var mate = MateOf(player, wish.PlayerID);
        Require(!mate.IsAway, Texts.Team_Away, mate.Name);
        Appoint(LedBy(player), mate);
    }

    [On]
    void Claim(Player player, CGApplyCaptain wish)
    {
        var team = Need(Of(player), Texts.Team_None);
        Require(team.Captain != player, Refusal.Silent);
        if (!Get<Knocks>().Reaches(player, team.Captain)) return;
        team.Own.Claimant = player.Id;
        team.Captain.Send(new GCApplyCaptain { PlayerID = player.Id });
    }

    [On]
    void AnswerClaim(Player player, CGApplyCaptainResult answer)
    {
        if (Of(player) is not { } team || team.Captain != player) return;
        // A claimant who has left the team meanwhile isn't found, so the answer is dropped.
        if (team.Members.Find(mate => mate.Id == team.Own.Claimant) is not { } claimant) return;
        Get<Knocks>().Answered(player, claimant.Id, answer.Result == Yes);
        team.Own.Claimant = 0;
        if (answer.Result == Yes && !claimant.IsAway) Appoint(team, claimant);
        else claimant.Tip(Texts.Team_RefuseApply, player.Name);
    }

    /// <summary>A real player rather than a resident.</summary>
    internal static Player? Successor(Team team) => team.Members.FindAll(mate => !mate.IsAway).MinBy(mate => mate.IsResident);

    void Appoint(Team team, Player captain)
    {
        // Removed first, or the id would stand in the list twice. With members 5, 7, 9, appointing
        // 9 gives 9, 5, 7.
        team.Own.Members.Remove(captain.Id);
        team.Own.Members.Insert(0, captain.Id);
        team.Own.Followers.Remove(captain.Id);
        team.Own.Claimant = 0;
        team.Send(new GCSwapCaptain { Result = Yes, CaptainId = captain.Id, IsAutoMatch = team.Own.IsMatching ? 1 : 0 });
        Tell(team);
        TellApplicants(team);
        Get<TeamFollowing>().Gather(team);
    }

    /// <summary>
    /// LedBy refuses anyone who isn't captain, and a captain can't pick himself.
    /// </summary>
    Player MateOf(Player captain, long id) => Need(LedBy(captain).Members.Find(member => member.Id == id && member != captain),
        Refusal.Silent);
}
