namespace Server;

/// <summary>Tells the world's level, which rises with the days since a realm was first played on.</summary>
sealed class WorldLevel : Feature
{
    /// <param name="Day">Counted from 0.</param>
    /// <param name="ExpAdd">Percent.</param>
    [Table("WorldLevel")]
    sealed record StepRow(int MaxLevel, [Column("time")] int Day, float ExpAdd);

    sealed class Opening
    {
        public int Day;
    }

    /// <summary>The experience of a fight, with what is added for those below the world's level.</summary>
    public long Raise(Player player, long exp) =>
        StepOf(player.Realm) is { } now && player.Level < now.MaxLevel ? exp + (long)(exp * now.ExpAdd / 100) : exp;

    /// <summary>The realm's bonus as clients are told it: .5 for half as much again.</summary>
    public float BonusOf(Realm realm) => (int)(StepOf(realm)?.ExpAdd ?? 0) * .01f;

    [Tells(Arrival.WorldLevel)]
    void Tell(Player player)
    {
        if (StepOf(player.Realm) is not { } now) return;
        int age = AgeOf(player.Realm);
        long next = Tables.All<StepRow>().FirstOrDefault(step => step.Day > age) is { } coming
            ? Clock.MomentOf(Clock.Wall.Date.AddDays(coming.Day - age)) : 0;
        player.Send(new GCPushServerLevelMsg { ServerLevel = now.MaxLevel, NextTime = next, ExpAdd = (int)now.ExpAdd });
    }

    [On] void NewDay(Player player, DayTurned deed) => Tell(player);

    StepRow? StepOf(Realm realm)
    {
        int age = AgeOf(realm);
        return Tables.All<StepRow>().LastOrDefault(step => step.Day <= age);
    }

    int AgeOf(Realm realm)
    {
        var opening = Store.Get<Opening>(realm.Id);
        if (opening.Day == 0) opening.Day = Clock.Today;
        return Math.Max(Clock.Today - opening.Day, 0);
    }
}
