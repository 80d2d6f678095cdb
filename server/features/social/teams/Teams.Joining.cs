/*
 * Brings players into teams by two ways that both end in Admit. An applicant waits in the team's
 * Own.Applicants until the captain accepts or declines him; an invitation is noted with the guest,
 * under the inviter's id, until he answers. Knocks decides whether a request gets through to the
 * other side and hears the answers. Seating a player anywhere withdraws his applications to other
 * teams.
 */
namespace Server;

/// <summary>The ways into a team: applying, and being invited.</summary>
public sealed partial class Teams
{
    /// <summary>
    /// The key under which the limit is looked up, not the limit itself.
    /// </summary>
    const int mostApplicants = 2013;        // a setting
    const int mostInvited = 50;

    sealed class Invitations
    {
        public readonly Dictionary<long, Team> ByInviter = [];
    }

    /// <summary>Only those that would take him, other players first: the window has room for a few teams only.</summary>
    [On]
    void List(Player player, CGNearTeamList wish)
    {
        var list = new GCNearTeamList { Result = Yes };
        var open = All.Where(team =>
            team.Captain.Realm == player.Realm && !team.IsFull && !team.Captain.IsAway && team.Target.Suits(player));
        // False sorts before true, and the sort is stable, so within each group the older teams
        // stay first.
        foreach (var team in open.OrderBy(static team => team.Captain.IsResident))
        {
            if (wish.TargetID != Team.NoTarget && wish.TargetID != team.Target.Id) continue;
            var record = team.Record();
            record.IsAsk = team.Own.Applicants.Contains(player.Id) ? 1 : 0;
            list.AddNearTeamList(record);
        }
        player.Send(list);
    }

    [On]
    void Apply(Player player, CGJoinAskList wish)
    {
        // A TeamId of 0 asks for the team of TargetPlayerId instead.
        var team = wish.TeamId == 0 ? Of(wish.TargetPlayerId) : All.Find(team => team.Id == wish.TeamId);
        // Set up ahead of the checks, so that it covers a refusal by any of them.
        Call.IfRefused(new GCJoinAskList { Result = 0, TeamId = team?.Id ?? wish.TeamId });
        Require(Of(player) is null, Texts.Team_InTeam);
        Require(team is not null && team.Captain.Realm == player.Realm, Texts.Team_Gone);
        Require(!team.IsFull, Texts.Team_TeamFullCantMatch);
        team.Target.RequireSuits(player);
        // Sent before Knocks is asked, so the applicant sees the same success whether or not his
        // request reaches the captain.
        player.Send(new GCJoinAskList { Result = Yes, TeamId = team.Id });
        if (!Get<Knocks>().Reaches(player, team.Captain)) return;
        var waiting = team.Own.Applicants;
        if (!waiting.Contains(player.Id)) waiting.Add(player.Id);
        // The longest waiting drops out: with a limit of 3 and 1, 2, 3 waiting, adding 4 leaves 2,
        // 3, 4.
        if (waiting.Count > Tables.Setting<int>(mostApplicants)) waiting.RemoveAt(0);
        TellApplicants(team);
    }

    [On]
    void ShowApplicants(Player player, CGAskList wish) => TellWhoWaits(player);

    [On]
    void ClearApplicants(Player player, CGClearAskList wish)
    {
        var team = LedBy(player);
        foreach (var applicant in team.Applicants) Refuse(team, applicant);
        player.Send(new GCClearAskList { Result = Yes });
    }

    [On]
    void Accept(Player player, CGJoinTeam wish)
    {
        var team = LedBy(player);
        // Admit may still refuse, as when the team has filled up, and then Knocks hears of no yes.
        // It also takes the applicant off the list, by way of Seat and Withdraw.
        Admit(team, Need(team.Applicants.Find(applicant => applicant.Id == wish.PlayerId), Refusal.Silent));
        Get<Knocks>().Answered(player, wish.PlayerId, yes: true);
    }

    [On]
    void Decline(Player player, CGRefuseAskPlayer wish)
    {
        var team = LedBy(player);
        Refuse(team, Need(team.Applicants.Find(applicant => applicant.Id == wish.PlayerId), Refusal.Silent));
        TellApplicants(team);
    }

    /// <summary>
    /// Doesn't send the captain his new list; that is left to the caller.
    /// </summary>
    void Refuse(Team team, Player applicant)
    {
        Get<Knocks>().Answered(team.Captain, applicant.Id, yes: false);
        team.Own.Applicants.Remove(applicant.Id);
        applicant.Send(new GCRefuseAskPlayer { Result = Yes, PlayerName = team.Captain.Name });
    }

    [On]
    void Invite(Player player, CGInviteJoinTeam wish)
    {
        // The limit counts distinct ids before the player's own is taken out. Ids without a
        // character in his realm drop out.
        var meant = wish.beInviterIdsList.Distinct().Take(mostInvited).Where(id => id != player.Id)
            .Select(id => Server.Players.Character(player.Realm, id)).OfType<Player>().ToList();
        foreach (var other in meant) Call.IfRefused(StatusOf(other.Id));
        Require(meant is not [], Texts.Friend_Unknown);
        // From here each step narrows the list, and refuses only when nobody is left, naming the
        // first of the step before. If one of three is away and the other two have teams, the
        // refusal names the first of those two, and nobody is invited.
        var there = meant.FindAll(other => World.Find(other.Id) is { IsAway: false });
        Require(there is not [], Texts.Team_Away, meant[0].Name);
        var free = there.FindAll(other => Of(other) is null);
        Require(free is not [], Texts.Team_SomeOneHasJoinTeam, there[0].Name);
        var idle = free.FindAll(static other => !other.IsBusy);
        Require(idle is not [], Texts.Team_GuestBusy, free[0].Name);
        Require(Of(player) is not { IsFull: true }, Texts.Team_TeamFullCantMatch);
        // Without a team there is no target to suit yet, since the new one is founded with
        // NoTarget.
        var guests = Of(player) is { } own ? idle.FindAll(own.Target.Suits) : idle;
        Require(guests is not [], Texts.Team_GuestUnfit, idle[0].Name);
        var hearing = guests.FindAll(guest => Get<Knocks>().Reaches(player, guest, quietly: guests.Count > 1));
        var declining = hearing.FindAll(TeamWishes.Declines);
        foreach (var guest in declining) player.Send(new GCRefuseInvite { PlayerName = guest.Name });
        var invited = guests.Except(declining).ToList();       // who is blocked mustn't notice
        if (invited is [var only]) player.Tip(Texts.Team_YouHadInviteSomeOne, only.Name);
        else if (invited is not []) player.Tip(Texts.Team_HasInvited);
        // Founded only after the checks, so a refused invitation leaves no team of one behind.
        var team = Of(player) ?? Found(player, Team.NoTarget);
        foreach (var guest in hearing.Except(declining))
        {
            // A second invitation from the same player replaces the first, while those from others
            // stay open side by side.
            guest.Note<Invitations>().ByInviter[player.Id] = team;
            guest.Send(new GCInviteJoinTeam
            {
                InviterId = player.Id, InviterName = player.Name, TeamId = team.Id, TargetId = team.Target.Id,
            });
        }
    }

    [On]
    void AnswerInvitation(Player player, CGInviteResult answer)
    {
        // Taking the invitation out makes an answer count once; an answer to none is refused.
        Require(player.Note<Invitations>().ByInviter.Remove(answer.InviterId, out var team), Refusal.Silent);
        Get<Knocks>().Answered(player, answer.InviterId, answer.Result == Yes);
        if (answer.Result != Yes)
        {
            World.Find(answer.InviterId)?.Send(new GCRefuseInvite { PlayerName = player.Name });
            return;
        }
        Require(Of(player) is null, Texts.Team_InTeam);
        // The inviter may have left or changed teams since, and the team's target may have
        // changed, so both are checked again.
        Require(Of(answer.InviterId) == team, Texts.Team_Gone);
        team.Target.RequireSuits(player);
        Admit(team, player);
    }

    /// <summary>Takes back all his applications.</summary>
    void Withdraw(Player player)
    {
        foreach (var team in All)
            if (team.Own.Applicants.Remove(player.Id)) TellApplicants(team);
    }

    static void TellApplicants(Team team)
    {
        var list = new GCAskList { Result = Yes };
        foreach (var applicant in team.Applicants) list.AddAskPlayerList(team.Record(applicant));
        team.Captain.Send(list);
    }
}
