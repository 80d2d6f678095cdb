namespace Server;

/// <summary>Asks those at the bonfire a few questions. A right answer brings merit, for as many in a day as one quiz has.</summary>
sealed class Quizzes : Feature
{
    const int activity = 30, meritForAnswer = 94601;        // a row of the calendar, and a setting
    const int questions = 5, answers = 4, rightKey = 0;
    const int leadSeconds = 20, answerSeconds = 15, revealSeconds = 5, shownAfterSeconds = 2;

    [Table("Question")]
    sealed record QuestionRow(int Id);

    sealed class Quiz
    {
        public long Starts, Ends;
        public int Number, Question;

        /// <summary>The answers' keys as they are shown.</summary>
        public int[] Order = [];

        /// <summary>By player: the key that he chose first, and how often he was right.</summary>
        public Dictionary<long, int> Choices = [], Right = [];
    }

    [On]
    void Begin(Player player, OpenedTerritory deed)
    {
        int[] rows = [.. Shuffled(Tables.All<QuestionRow>().Select(row => row.Id)).Take(questions)];
        deed.Place.Note<Quiz>().Starts = Clock.In(leadSeconds);
        Clock.After(leadSeconds, () => Ask(deed.Place, rows));
    }

    [On]
    void Welcome(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host is not Territories || player.IsResident) return;
        var quiz = deed.Place.Note<Quiz>();
        player.Send(Record(quiz));
        player.Send(new GCWarGroupRightNumResult { RightNum = quiz.Right.GetValueOrDefault(player.Id) });
    }

    [On]
    void Answer(Player player, CGWarGroupAnswerMsg wish)
    {
        var quiz = Need(Get<Territories>().Of(player), Refusal.Silent).Note<Quiz>();
        Require(int.TryParse(ChatBody.Read(wish.AnswerContent)?.Content, out int position)
            && (uint)position < quiz.Order.Length, Refusal.Silent);
        bool counts = Clock.Now <= quiz.Ends - (revealSeconds - 1) * 1000 && quiz.Choices.TryAdd(player.Id, quiz.Order[position]);
        player.Send(new GCWarGroupAnswerResult { Result = counts ? 1 : 0, AnswerId = quiz.Number });
    }

    /// <summary>The next of these questions; after the last, none.</summary>
    void Ask(Place place, int[] rows)
    {
        if (place.IsClosed) return;
        var quiz = place.Note<Quiz>();
        quiz.Question = rows.ElementAtOrDefault(quiz.Number++);
        quiz.Choices.Clear();
        quiz.Order = quiz.Question == 0 ? [] : [.. Shuffled(Enumerable.Range(0, answers))];
        if (quiz.Question != 0)
        {
            quiz.Ends = Clock.In(answerSeconds + revealSeconds);
            Clock.After(answerSeconds + shownAfterSeconds, () => Judge(place));
            Clock.At(quiz.Ends, () => Ask(place, rows));
        }
        foreach (var player in place.Audience) player.Send(Record(quiz));
    }

    /// <summary>Not before clients reveal the answer, or the count would give it away.</summary>
    void Judge(Place place)
    {
        var quiz = place.Note<Quiz>();
        foreach (var player in place.Audience.Where(player => quiz.Choices.ContainsKey(player.Id)))
        {
            player.Did(new DidActivity(activity));
            if (quiz.Choices[player.Id] != rightKey) continue;
            quiz.Right[player.Id] = quiz.Right.GetValueOrDefault(player.Id) + 1;
            player.Send(new GCWarGroupRightNumResult { RightNum = quiz.Right[player.Id] });
            if (Get<Territories>().DayOf(player).Answers++ < questions)
                player.Trade(get: Goods.Money(Stat.BangGong, Tables.Setting<int>(meritForAnswer)));
        }
    }

    IEnumerable<int> Shuffled(IEnumerable<int> numbers) => numbers.OrderBy(_ => Dice.Between(0, 1));

    static GCPushWarGroupAnswerMsg Record(Quiz quiz)
    {
        var push = new GCPushWarGroupAnswerMsg
        {
            Id = quiz.Number, QuestionId = quiz.Question, ActStartTime = quiz.Starts, AnswerEndTime = quiz.Ends,
        };
        foreach (int key in quiz.Order) push.AddAnswers(key);
        return push;
    }
}
