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

    /// <summary>A team's last vote.</summary>
    sealed class Vote
    {
        /// <summary>None when it has failed, or has been made use of.</summary>
        public VoteAsked? Question;

        public long Ends;

        /// <summary>Whether each member has agreed.</summary>
        public Dictionary<long, bool> Answers = [];

        /// <summary>One who hasn't; 0 when it is carried.</summary>
        public long Silent() => Answers.FirstOrDefault(static answer => !answer.Value).Key;
    }

    /// <summary>Refuses unless his whole team has just agreed to this; an agreement counts once.</summary>
    public void Redeem(Player captain, VoteKind kind, int subject)
    {
        var vote = Of(Get<Teams>().LedBy(captain));
        bool isThis = vote.Question is { } question && question.Kind == kind && question.Subject == subject;
        Require(isThis && vote.Silent() == 0 && Clock.Now < vote.Ends, Texts.Team_NotAgreed);
        vote.Question = null;
    }

    Vote Of(Team team) => Store.Get<Vote>(team.Id);

    /// <summary>One open question at a time is limit enough: mates have said yes to each other.</summary>
    [On]
    void Open(Player player, CGMakeTeamConfirm wish)
    {
        var (team, question) = (Get<Teams>().LedBy(player), new VoteAsked((VoteKind)wish.Type, wish.Param));
        var vote = Of(team);
        Require(vote.Question is null || vote.Silent() == 0 || vote.Ends <= Clock.Now, Texts.Team_NotAgreed);
        Require(Enum.IsDefined(question.Kind), Refusal.NoClick);
        player.Did(question);
        foreach (var mate in question.IsSettled ? [] : team.Members) Require(!mate.IsAway, Texts.Team_Away, mate.Name);
        long ends = Clock.In(openSeconds);
        (vote.Question, vote.Ends, vote.Answers) = (question, ends, team.Members.ToDictionary(static mate => mate.Id, static _ => false));
        team.Send(new GCMakeTeamConfirm { Result = yes, Type = wish.Type, Param = question.Text });
        foreach (var voter in question.IsSettled ? team.Members : [player]) Count(team, voter.Id, agrees: true);
        Clock.At(ends, () =>
        {
            if (Of(team).Ends == ends) Drop(team, Of(team).Silent());
        });
    }

    [On]
    void Answer(Player player, CGConfirmResult answer)
    {
        if (Get<Teams>().Of(player) is not { } team || (int?)Of(team).Question?.Kind != answer.Type || Of(team).Silent() == 0) return;
        player.Did(new Voted(answer.Param));
        Count(team, player.Id, answer.IsAgree == yes);
    }

    [On] void Join(Player player, JoinedTeam deed) => Drop(deed.Team, deed.Team.Captain.Id);
    [On] void Leave(Player player, LeftTeam deed) => Drop(deed.Team, player.Id);

    /// <summary>Who travels on, or leaves the game, gives no answer any more.</summary>
    [On]
    void Depart(Player player, Left deed)
    {
        if (player.IsResident || Get<Teams>().Of(player) is not { } team) return;
        if (!Of(team).Answers.GetValueOrDefault(player.Id)) Drop(team, player.Id);
    }

    /// <param name="because">0 if all have agreed, and their captain hasn't set out.</param>
    void Drop(Team team, long because)
    {
        if (Of(team).Question is not null && because != 0) Count(team, because, agrees: false);
        Of(team).Question = null;
    }

    /// <summary>Lists only those who have answered: to clients, one who still waits has refused.</summary>
    void Count(Team team, long voter, bool agrees)
    {
        var (vote, answers) = (Of(team), new GCConfirmResult { Result = yes });
        vote.Answers[voter] = agrees;
        foreach (var (id, hasAgreed) in vote.Answers)
            if (hasAgreed || id == voter) answers.AddConfirmInfo(new() { PlayerID = id, IsAgree = hasAgreed ? yes : no });
        foreach (long id in vote.Answers.Keys) World.Find(id)?.Send(answers);       // one who has just left must close his screen, too
        if (!agrees) vote.Question = null;
        else if (vote.Silent() == 0) team.Send(new GCAllComplete { Type = (int)vote.Question!.Kind, Param = vote.Question.Text });
    }
}
