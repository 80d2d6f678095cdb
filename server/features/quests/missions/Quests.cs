namespace Server;

/// <summary>Gives the story and the side quests, takes quests back and pays for them.</summary>
public sealed class Quests : Feature
{
    internal const int Changed = 1, New = 2, Finished = 3, Followed = 4, Counters = 6;       // kinds of updates

    [Table("QiGong")]
    sealed record QigongRow(int[] Learners);

    /// <summary>The held quests with their rows.</summary>
    public (HeldQuest Held, QuestRow Row)[] Of(Player player) =>
    [
        .. from held in player.Kept<QuestBook>().Held
           let row = Tables.Find<QuestRow>(held.Id)
           where row is not null
           select (held, row),
    ];

    /// <summary>Gives a quest, and tells the player.</summary>
    public void Give(Player player, int questId, int stage = 0, int total = 0)
    {
        var held = Begin(player, Tables.Get<QuestRow>(questId), stage, total);
        player.Kept<QuestBook>().Held.Add(held);
        Tell(player, held, New);
    }

    internal void Tell(Player player, HeldQuest held, int update, int oldId = 0) =>
        player.Send(new GCTaskInforBack { Type = update, TaskInfors = held.Record(Tables.Get<QuestRow>(held.Id)), OldTaskID = oldId });

    internal static HeldQuest Begin(Player player, QuestRow row, int stage = 0, int total = 0) =>
        new() { Id = row.Id, Count = row.Goal == Goal.Level ? player.Level : 0, Stage = stage, Total = total };

    [Tells(Arrival.Quests)]
    void TellAll(Player player)
    {
        var book = player.Kept<QuestBook>();
        foreach (var row in Due(player)) book.Held.Add(Begin(player, row));
        var (done, list) = (new GCSendMainTasks(), new GCTaskListBack());
        foreach (int id in book.Done) done.AddTaskIds(id);
        foreach (var (held, row) in Of(player)) list.AddTaskInfors(held.Record(row));
        player.Send(done);
        Get<Rounds>().TellCounts(player);
        player.Send(list);
    }

    /// <summary>Clients ask twice; the second time there is nothing to hand in.</summary>
    [On]
    void HandIn(Player player, CGDeliverTask wish)
    {
        var book = player.Kept<QuestBook>();
        if (book.Find(wish.TaskID) is not { IsComplete: true } held) return;
        var row = Tables.Get<QuestRow>(held.Id);
        Require(!row.IsHandedInAtNpc || row.HandIn.IsNear(player), Texts.QuestTooFar);
        var ofRound = row.IsOfRound ? Get<Rounds>().RewardFor(player, row, held) : Goods.None;
        Pay(player, ofRound + row.RewardFor(player.Role.Profession));
        player.Sheet.Push();        // if it has raised him, his client must know before the next quest leads it to another map
        if (!row.IsOfRound) MarkDone(player, row);

        var next = row.IsOfRound ? Get<Rounds>().Next(player, row, held)
            : After(player, row) is { } following ? Begin(player, following) : null;
        if (next is null) book.Held.Remove(held);
        else book.Held[book.Held.IndexOf(held)] = next;
        Tell(player, next ?? held, next is null ? Finished : Followed, oldId: held.Id);
        player.Did(new FinishedQuest(row));
    }

    /// <summary>In a call of its own: a hand-in that has raised him is still under way.</summary>
    [On]
    void Offer(Player player, Levelled deed) => Call.Then(() =>
    {
        if (player.IsArriving || player.Place is null) return;      // he gets them with the list
        foreach (var row in Due(player)) Give(player, row.Id);
    });

    /// <summary>He is past the story, and past the side quests of his level.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        var book = player.Kept<QuestBook>();
        book.Held.Clear();
        book.Done.UnionWith(Tables.All<QuestRow>()
            .Where(row => row.Kind == QuestKind.Main || row.Kind == QuestKind.Side && row.LevelLimit <= deed.Level).Select(row => row.Id));
    }

    /// <summary>A full bag doesn't hold the story up: its things come by mail then.</summary>
    internal void Pay(Player player, Goods reward)
    {
        if (player.CanCarry(reward))
        {
            player.Trade(get: reward);
            return;
        }
        player.Trade(get: [.. reward.Where(good => !good.FillsBag)]);
        Get<Mail>().GiveOrSend(player, [.. reward.Where(good => good.FillsBag)]);
    }

    QuestRow? After(Player player, QuestRow row) =>
        Tables.Find<QuestRow>(row.NextId) is not { } next ? null : Suits(player, next) ? next : After(player, next);

    /// <summary>Not every profession can take up a qigong.</summary>
    bool Suits(Player player, QuestRow row) =>
        row.Goal != Goal.QiGong || Tables.All<QigongRow>().Any(qigong => qigong.Learners.Contains(player.Role.Profession));

    static void MarkDone(Player player, QuestRow row)
    {
        player.Kept<QuestBook>().Done.Add(row.Id);
        var done = new GCSendMainTasks();
        done.AddTaskIds(row.Id);
        player.Send(done);
    }

    /// <summary>The story's first open quest unless he holds one, so it can be lengthened; and the side quests of his level.</summary>
    QuestRow[] Due(Player player)
    {
        if (player.IsResident) return [];
        var book = player.Kept<QuestBook>();
        var open = Tables.All<QuestRow>()
            .Where(row => !book.Done.Contains(row.Id) && book.Find(row.Id) is null && Suits(player, row)).ToList();
        int stories = Of(player).Any(quest => quest.Row.Kind == QuestKind.Main) ? 0 : 1;
        return
        [
            .. open.Where(row => row.Kind == QuestKind.Main).Take(stories),
            .. open.Where(row => row.Kind == QuestKind.Side && row.LevelLimit > 0 && row.LevelLimit <= player.Level),
        ];
    }
}
