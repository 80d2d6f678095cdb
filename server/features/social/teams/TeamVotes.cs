namespace Server;

/// <summary>What a team votes on, as clients number it.</summary>
public enum VoteKind { RunBusiness = 1, TeamDungeon = 2 }

/// <summary>A captain wants a vote. A feature may refuse it, and may set the <see cref="Text"/> that the members' screens read.</summary>
public sealed record VoteAsked(VoteKind Kind, int Subject) : Deed
{
    public string Text { get; set; } = $"{Subject}";

    /// <summary>Nobody has to be asked, so some may be away.</summary>
    public bool IsSettled { get; set; }
}

/// <summary>A member has answered, with what his screen sent along.</summary>
public sealed record Voted(string Param) : Deed;

/// <summary>Asks all of a team whether to set out. One refusal ends it, and so does a change of the team.</summary>
public sealed class TeamVotes : Feature
{
    const int yes = Teams.Yes, no = 0, openSeconds = 60;

    sealed record Vote(VoteAsked Question, Player[] Asked, List<Player> Agreed);

    readonly Dictionary<Team, Vote> votes = [];

    /// <summary>Refuses unless his whole team has just agreed to this; an agreement counts once.</summary>
    public void Redeem(Player captain, VoteKind kind, int subject)
    {
        var team = Get<Teams>().LedBy(captain);
        Require(votes.TryGetValue(team, out var vote) && IsCarried(team, vote), Texts.Team_NotAgreed);
        Require(vote.Question.Kind == kind && vote.Question.Subject == subject, Texts.Team_NotAgreed);
        votes.Remove(team);
        Call.Undo(() => votes[team] = vote);
    }

    [On]
    void Open(Player player, CGMakeTeamConfirm wish)
    {
        var (team, question) = (Get<Teams>().LedBy(player), new VoteAsked((VoteKind)wish.Type, wish.Param));
        Require(Enum.IsDefined(question.Kind), Refusal.NoClick);
        player.Did(question);
        foreach (var mate in question.IsSettled ? [] : team.Members) Require(Team.IsOnline(mate), Texts.Team_Away, mate.Name);
        // Whoever blocks his captain is asked all the same, or the team would wait for him in vain.
        foreach (var mate in question.IsSettled ? [] : team.Members.Skip(1)) Get<Knocks>().Reaches(player, mate);
        var vote = votes[team] = new(question, [.. team.Members], []);
        team.Send(new GCMakeTeamConfirm { Result = yes, Type = wish.Type, Param = question.Text });
        foreach (var voter in question.IsSettled ? vote.Asked : [player]) Count(team, vote, voter, agrees: true);
        Clock.After(openSeconds, () =>
        {
            if (ReferenceEquals(votes.GetValueOrDefault(team), vote)) Drop(team, team.Members.Except(vote.Agreed).FirstOrDefault());
        });
    }

    [On]
    void Answer(Player player, CGConfirmResult answer)
    {
        if (Get<Teams>().Of(player) is not { } team || !votes.TryGetValue(team, out var vote)) return;
        if ((int)vote.Question.Kind != answer.Type || IsCarried(team, vote)) return;
        // After a single no the captain may ask again at once: his mate may only have had to get ready.
        if (answer.IsAgree == yes) Get<Knocks>().Answered(player, team.Captain.Id, yes: true);
        player.Did(new Voted(answer.Param));
        Count(team, vote, player, answer.IsAgree == yes);
    }

    [On]
    void Join(Player player, JoinedTeam deed) => Drop(deed.Team, deed.Team.Captain);

    [On]
    void Leave(Player player, LeftTeam deed) => Drop(deed.Team, player);

    /// <summary>His journey has closed the question.</summary>
    [On]
    void Arrive(Player player, Entered deed)
    {
        if (!player.IsResident && Get<Teams>().Of(player) is { } team && votes.TryGetValue(team, out var vote)
            && !vote.Agreed.Contains(player)) Drop(team, player);
    }

    static bool IsCarried(Team team, Vote vote) => team.Members.TrueForAll(vote.Agreed.Contains);

    void Drop(Team team, Player? because)
    {
        if (votes.Remove(team, out var vote) && because is not null) Count(team, vote, because, agrees: false);
    }

    /// <summary>Lists only those who have answered: to clients, one who still waits has refused.</summary>
    void Count(Team team, Vote vote, Player voter, bool agrees)
    {
        vote.Agreed.Remove(voter);
        var answers = new GCConfirmResult { Result = yes };
        foreach (var member in vote.Agreed) answers.AddConfirmInfo(new() { PlayerID = member.Id, IsAgree = yes });
        answers.AddConfirmInfo(new() { PlayerID = voter.Id, IsAgree = agrees ? yes : no });
        foreach (var member in vote.Asked) member.Send(answers);      // one who has just left must close his screen, too
        if (!agrees)
        {
            votes.Remove(team);
            return;
        }
        vote.Agreed.Add(voter);
        if (IsCarried(team, vote)) team.Send(new GCAllComplete { Type = (int)vote.Question.Kind, Param = vote.Question.Text });
    }
}
