/*
 * Holds the experience for recovering a missed activity against that for playing it, at each level
 * from which the activity is open. Recovery is reckoned at its highest, play at its lowest, so no
 * pairing of the two can make missing a run the better choice. Breaches are gathered as text and
 * reported together.
 */
using Server;

namespace Tests.ServerRoom;

public sealed class RecoveryTests
{
    [Table("RewardRecovery")]
    sealed record RecoveryRow(int Id, int ActivityId, int ExpRatio, int Exp, int ExpAll);

    [Table("MissionPoolLevelReward")]
    sealed record PoolRow(int Type, int LevelLower, int LevelMax, Goods Ordinary);

    [Table("Dungeon")]
    sealed record DungeonRow(int ActId, int Level, int LevelMax, Goods Reward);

    [Table("WorldLevel")]
    sealed record WorldRow(float ExpAdd);

    [Fact]
    public void At_no_level_does_a_recovered_run_bring_more_than_one_that_was_played()
    {
        using var server = new TestServer();
        var tables = server.Server.Tables;
        // The bonus is a percentage: a highest value of 10 gives the factor 1.1.
        float mostBonus = 1 + tables.All<WorldRow>().Max(step => step.ExpAdd) / 100;
        List<string> faults = [];
        foreach (var row in tables.All<RecoveryRow>())
        {
            var activity = tables.Get<ActivityRow>(row.ActivityId);
            foreach (var level in tables.All<LevelRow>().Where(level => level.Level >= activity.Level))
            {
                // Takes the dearer of the two ways to recover. A base of 1000, a ratio of 2 and 50
                // per cent give 1000, and a bonus of 1.1 makes it 1100.
                double recovered = level.BaseExp * row.ExpRatio * Math.Max(row.Exp, row.ExpAll) / 100d * mostBonus;
                // Where no run fits the level, play counts as 0, so any recovery there is a fault.
                long played = Runs(activity, level.Level).Select(ExpIn).DefaultIfEmpty(0).Min();
                if (recovered > played) faults.Add($"{row.Id} at level {level.Level}: {recovered} for {played}");
            }
        }
        // Five are enough to show the pattern, as one wrong row can fail at many levels.
        Assert.Equal([], faults.Take(5));

        IEnumerable<Goods> Runs(ActivityRow activity, int level) =>
        [
            .. tables.All<PoolRow>().Where(pool => pool.Type == activity.Round && pool.LevelLower <= level && level <= pool.LevelMax)
                .Select(pool => pool.Ordinary),
            .. tables.All<DungeonRow>().Where(run => run.ActId == activity.Id && run.Level <= level && level <= run.LevelMax)
                .Select(run => run.Reward),
        ];

        static long ExpIn(Goods reward) => reward.Where(good => good.Id == (int)Stat.Exp).Sum(good => good.Count);
    }
}
