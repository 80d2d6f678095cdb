namespace Server;

/// <summary>The guide has gone on to its next lesson, whether he has done the last one or skipped it.</summary>
public sealed record PassedLesson : Deed;

/// <summary>Remembers each player's step of the guide, and names the next one.</summary>
public sealed class Guides : Feature
{
    [Table("Guide")]
    sealed record StepRow(int Id, [Column("guideFragment")] int Fragment, int SkipId, int NextId, int TaskId);

    public sealed class GuideProgress
    {
        /// <summary>0 while there is none to do.</summary>
        public int Step;

        /// <summary>Steps ascend; none up to this one begins again.</summary>
        public int Furthest;
    }

    public void Begin(Player player, int step)
    {
        if (step > player.Kept<GuideProgress>().Furthest) GoTo(player, step);
    }

    public bool HasPassed(Player player, int fragment) =>
        player.Kept<GuideProgress>().Furthest > Tables.All<StepRow>().Last(row => row.Fragment == fragment).Id;

    [On]
    void Follow(Player player, ReachedEvent deed) => Begin(player, deed.Event.GuideId);

    /// <summary>A step that waits for something he never did must not hold up those that come with later quests.</summary>
    [On]
    void CatchUp(Player player, FinishedQuest deed)
    {
        if (player.Kept<GuideProgress>().Step == 0) return;
        if (Tables.All<StepRow>().FirstOrDefault(row => row.TaskId == deed.Quest.Id) is { } step) Begin(player, step.Id);
    }

    /// <summary>A client may be further on in the fragment than the step that it was sent back to.</summary>
    [On]
    void Finish(Player player, CGNoviceGuideFinish report)
    {
        if (Tables.Find<StepRow>(player.Kept<GuideProgress>().Step) is not { } due || Tables.Find<StepRow>(report.SkipId) is not { } done)
            return;
        if (done.Id == due.SkipId || done.Fragment == due.Fragment && done.Id >= due.Id) GoTo(player, done.NextId);
    }

    /// <summary>After a login the screens that later steps rely on are closed; a mended line has left them open.</summary>
    [Tells(Arrival.Guides)]
    void Resume(Player player)
    {
        if (player.IsResident || Tables.Find<StepRow>(player.Kept<GuideProgress>().Step) is not { } due) return;
        GoTo(player, player.IsArriving ? Tables.All<StepRow>().First(row => row.Fragment == due.Fragment).Id : due.Id);
    }

    [On] void Join(Player player, JoinedWarGroup deed) => PassOver(player);

    [On] void CallOut(Player player, CalledOutPet deed) => PassOver(player);

    [On] void Choose(Player player, ChosePotion deed) => PassOver(player);

    [On] void Transform(Player player, Transformed deed) => PassOver(player);

    /// <summary>The lesson to come may teach what he has just found by himself.</summary>
    void PassOver(Player player)
    {
        if (Tables.Find<StepRow>(player.Kept<GuideProgress>().Step) is { } due && Knows(player, due)) GoTo(player, due.Id);
    }

    bool Knows(Player player, StepRow step)
    {
        const int potions = 6, warGroup = 13, companion = 20, transformation = 22;
        return step.Fragment switch
        {
            potions => step.TaskId > 0 && Get<AutoBattles>().HasChosenPotion(player),      // the lesson goes on after the choice
            warGroup => Get<WarGroups>().Of(player) is not null,
            transformation => Transformations.HasTransformed(player),
            companion => player.Kept<KeptPet>().State != PetState.Rest,
            _ => false,
        };
    }

    void GoTo(Player player, int step)
    {
        while (Tables.Find<StepRow>(step) is { } row && Knows(player, row))
            step = Tables.All<StepRow>().Last(other => other.Fragment == row.Fragment).NextId;
        var progress = player.Kept<GuideProgress>();
        int? last = Tables.Find<StepRow>(progress.Step)?.Fragment;
        (progress.Step, progress.Furthest) = (step, Math.Max(step, progress.Furthest));
        player.Send(new GCNoviceGuideBack { NextSkipId = step });
        if (last is not null && last != Tables.Find<StepRow>(step)?.Fragment) player.Did(new PassedLesson());
    }
}
