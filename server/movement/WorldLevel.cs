namespace Server;

/// <summary>Tells the world's level, which rises with the days since a realm was first played on.</summary>
sealed class WorldLevel : Feature
{
    /// <param name="Day">Counted from 0.</param>
    /// <param name="ExpAdd">Percent.</param>
    [Table("WorldLevel")]
    sealed record StepRow(int Id, int MaxLevel, [Column("time")] int Day, float ExpAdd);

    sealed class Opening
    {
        public int Day;
    }

    [Tells(Arrival.WorldLevel)]
    void Tell(Player player)
    {
        var opening = Store.Get<Opening>(player.Realm.Id);
        if (opening.Day == 0) opening.Day = Clock.Today;
        int age = Math.Max(Clock.Today - opening.Day, 0);
        var steps = Tables.All<StepRow>();
        if (steps.LastOrDefault(step => step.Day <= age) is not { } now) return;
        long next = steps.FirstOrDefault(step => step.Day > age) is { } coming
            ? Clock.MomentOf(Clock.Wall.Date.AddDays(coming.Day - age)) : 0;
        player.Send(new GCPushServerLevelMsg { ServerLevel = now.MaxLevel, NextTime = next, ExpAdd = (int)now.ExpAdd });
    }

    [On] void NewDay(Player player, DayTurned deed) => Tell(player);
}
