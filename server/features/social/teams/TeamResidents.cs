namespace Server;

/// <summary>Residents in teams: a few lead one, the others accept, apply and agree. They go home when no real player is left.</summary>
sealed partial class TeamResidents : Feature
{
    const int yes = Teams.Yes, refusedInvitation = 2, applicantsPerCall = 3;
    const int teamQuests = 21;      // a target
    const float thinkingSeconds = 1;

    /// <summary>However many come along, they strike monsters like so many: the fight lasts as long, and stays their player's.</summary>
    const double strikeLike = 2;

    /// <param name="Id">The resident's row.</param>
    /// <param name="Leads">The target of the team that it founds.</param>
    /// <param name="Joins">The row of the resident whose team it is in.</param>
    [Table("ResidentTeam")]
    sealed record HabitRow(int Id, int Leads, int Joins, bool Refuses);

    Teams Teams => Get<Teams>();

    /// <summary>Residents who are free to join him, those of about his level first.</summary>
    public IEnumerable<Player> Willing(Player player) => World.On(player.Realm)
        .Where(other => other is { IsResident: true, IsBusy: false, Place.IsCopy: false } && Teams.Of(other) is null && !Refuses(other))
        .OrderBy(other => Math.Abs(other.Level - player.Level));

    /// <summary>How much of its blow lands, or of its poison.</summary>
    public double ShareOf(Figure attacker, Figure target) =>
        target is Npc && attacker.Answerable is Player { IsResident: true } mate && Teams.Of(mate) is { } team
            ? Math.Min(1, strikeLike / team.Members.Count(static member => member.IsResident))
            : 1;

    /// <summary>A captain has called for members in the chat.</summary>
    public void AnswerCall(Player captain)
    {
        if (Teams.Of(captain) is not { } team || team.Captain != captain) return;
        foreach (var resident in Willing(captain).Except(team.Applicants).Where(team.Target.Suits).Take(applicantsPerCall))
            Reply(resident, new CGJoinAskList { TeamId = team.Id });
    }

    HabitRow? HabitOf(Player resident) => Residents.RowOf(resident) is { } row ? Tables.Find<HabitRow>(row.Id) : null;

    bool Refuses(Player resident) => HabitOf(resident) is { Refuses: true };

    void Reply(Player resident, PacketDistributed answer) => Clock.After(thinkingSeconds, () => resident.Ask(answer));

    [On] void Wake(Player player, LoggedIn deed) => Call.Then(() => TakeUsualSeat(player));

    void TakeUsualSeat(Player resident)
    {
        if (HabitOf(resident) is not { } habit || Teams.Of(resident) is not null) return;
        if (habit.Leads != 0) Teams.Found(resident, habit.Leads);
        else if (Teams.All.Find(IsUsual) is { HasRealPlayer: false } usual) Teams.Admit(usual, resident);

        bool IsUsual(Team team) => team.Captain.Realm == resident.Realm && Residents.RowOf(team.Captain)?.Id == habit.Joins;
    }

    [On]
    void Welcome(Player player, JoinedTeam deed)
    {
        if (!player.IsResident) LeaveTheLead(deed.Team);
    }

    /// <summary>Only a captain takes his team's quests, or leads it into its dungeon, and that is for a real player.</summary>
    void LeaveTheLead(Team? team)
    {
        const int dungeon = 104;
        if (team is not { Target.Id: teamQuests or dungeon, Captain: { IsResident: true } captain }) return;
        if (Teams.Successor(team) is not { IsResident: false } player) return;
        captain.Ask(new CGSwapCaptain { PlayerID = player.Id });
        player.Tip(team.Target.Id == dungeon ? Texts.Team_YoursToLeadIn : Texts.Team_YoursToLead, captain.Name);
    }

    [On]
    void Part(Player player, LeftTeam deed)
    {
        if (Residents.RowOf(player) is { } row)
        {
            GoHome(player, row);
            Call.Then(() => TakeUsualSeat(player));
        }
        else if (!deed.Team.HasRealPlayer) Call.Then(() => Disband(deed.Team));
    }

    /// <summary>Leaders first, so that their teams stand again when the others look for them.</summary>
    void Disband(Team team)
    {
        foreach (var resident in team.Members.OrderByDescending(member => HabitOf(member)?.Leads)) Teams.Dismiss(resident);
    }

    void GoHome(Player resident, ResidentRow row)
    {
        SetBusy(resident, false);
        var home = Places.Get(resident.Realm, row.Scene);
        if (resident.Place != home) resident.Enter(home, Get<Pastimes>().Goal(home, resident, row));
    }

    [Habit]
    void Invited(Player resident, GCInviteJoinTeam heard) => Reply(resident, new CGInviteResult
    {
        InviterId = heard.InviterId, Result = Refuses(resident) ? refusedInvitation : yes,
    });

    [Habit]
    void Asked(Player resident, GCAskList heard)
    {
        foreach (var applicant in heard.askPlayerListList) Reply(resident, new CGJoinTeam { PlayerId = applicant.PlayerID });
    }

    [Habit]
    void Succeeded(Player resident, GCSwapCaptain heard)
    {
        if (heard.CaptainId == resident.Id) LeaveTheLead(Teams.Of(resident));
    }

    [Habit]
    void Challenged(Player resident, GCApplyCaptain heard) => Reply(resident, new CGApplyCaptainResult { Result = yes });

    [Habit]
    void Polled(Player resident, GCMakeTeamConfirm heard) =>
        Reply(resident, new CGConfirmResult { Type = heard.Type, IsAgree = Refuses(resident) ? 0 : yes });
}
