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

    /// <summary>A real player rather than a resident.</summary>
    internal static Player? Successor(Team team) => team.Members.Where(Team.IsOnline).MinBy(member => member.IsResident);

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

    Player MateOf(Player captain, long id) => Need(LedBy(captain).Members.Find(member => member.Id == id && member != captain),
        Refusal.Silent);
}
