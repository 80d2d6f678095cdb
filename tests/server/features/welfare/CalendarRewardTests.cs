/*
 * Compares what the activity calendar promises with what the game's tables pay, level by level.
 * Dungeon runs are grouped by their activity and set against its calendar row, and the money of
 * the caravans is checked against the setting that chooses it.
 */
using Server;

namespace Tests.ServerRoom;

public sealed class CalendarRewardTests
{
    const int caravan = 6, caravanMoney = 3056;

    /// <param name="Reward">The kind and the id of what the calendar shows.</param>
    /// <param name="RewardLevels">Of what only some levels get, the id, the first and the last level.</param>
    [Table("ActivityTable")]
    sealed record CalendarRow(int Id, int Level, int[][] Reward, int[][] RewardLevels)
    {
        /// <summary>
        /// An entry without a level range is shown at each level. With the range [7, 30, 50], id 7
        /// is hidden at 29, shown from 30 to 50 and hidden again at 51.
        /// </summary>
        public IEnumerable<int> ShownAt(int level) => Reward.Select(entry => entry[1])
            .Where(id => !RewardLevels.Any(levels => levels[0] == id && (level < levels[1] || level > levels[2])));
    }

    [Table("Dungeon")]
    sealed record DungeonRow(int ActId, int Level, int LevelMax, Goods Reward);

    [Fact]
    public void The_calendar_shows_at_each_level_what_its_dungeons_and_caravans_pay()
    {
        using var server = new TestServer();
        var tables = server.Server.Tables;
        foreach (var runs in tables.All<DungeonRow>().Where(run => run.ActId > 0).GroupBy(run => run.ActId))
        {
            var activity = tables.Get<CalendarRow>(runs.Key);
            for (int level = activity.Level; level <= 100; level++)
            {
                var paid = runs.Where(run => run.Level <= level && level <= run.LevelMax).SelectMany(run => run.Reward).Select(good => good.Id);
                // The check goes one way: what is shown must be paid, but a run may pay more than
                // the calendar shows.
                Assert.Empty(activity.ShownAt(level).Except(paid));
            }
        }
        foreach (int[] range in tables.Setting<int[][]>(caravanMoney))
            Assert.Equal([range[2]], tables.Get<CalendarRow>(caravan).ShownAt(Math.Max(range[0], 22)).Where(id => id is 2003 or 2004));
    }
}
