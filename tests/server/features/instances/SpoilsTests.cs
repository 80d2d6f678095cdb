/*
 * Checks that the experience and loot of dungeons and tower can't be gathered again and again by
 * leaving a run and starting another. Each test strings runs together by entering, felling some
 * foes, perhaps winning, and leaving, and then compares experience or drops. xUnit makes a new
 * instance for each case, so server and player are fresh and nothing carries over between cases,
 * while within a case the history of runs is what is being tested.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class SpoilsTests : IDisposable
{
    const int muster = 21, firstRanks = 2103, marshalAndGuards = 2113;

    readonly TestServer test = new(new() { Level = 60 });
    readonly RawClient lin;

    public SpoilsTests() => lin = test.Join();

    public void Dispose() => test.Dispose();

    T On<T>() where T : Feature => test.Server.Features.Get<T>();

    long Exp => test.Server.Ask(() => test[lin].Kept<Purse>()[Stat.Exp]);

    /// <summary>
    /// Any change of place goes through here, also the way out: the client has to confirm the new
    /// scene, and the pass lets the place start before a test acts in it.
    /// </summary>
    void Enter(Action<Player> enter)
    {
        test.Do(lin, enter);
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        test.Pass(1);
    }

    void EnterMuster(int atEvent) =>
        Enter(me => me.Enter(On<Dungeons>().Open(test.Server.Tables.Get<DungeonRow>(muster), me.Realm, atEvent)));

    void Leave() => Enter(static me => me.GoBack());

    void Fell(int foes) => test.Do(lin, me =>
    {
        // Bosses come first, so Fell(1) beside the marshal fells him and leaves his guards
        // standing. If fewer foes are alive than asked for, all of them fall.
        var alive = me.Place!.Npcs.Where(npc => npc is { IsMonster: true, IsAlive: true }).OrderByDescending(npc => npc.IsBoss);
        foreach (var foe in alive.Take(foes)) On<Blows>().Hurt(foe, foe.Sheet[Stat.HP], me);
    });

    List<Drop> Drops() => test.Server.Ask(() => test[lin].Place!.Near<Drop>(test[lin].Position, 100).ToList());

    /// <param name="runs">
    /// How many foes he fells in each, and how it ends: + is won, - is left, and in ~ he has only assisted. Between | the day turns.
    /// </param>
    /// <param name="paid">For how many foes, besides the reward of each run that counts.</param>
    [Theory]
    [InlineData("6+ 6+", 12)]
    [InlineData("2- 4- 6- 6-", 6)]
    [InlineData("4- 6+ 6+", 16)]        // the run after one that has failed pays as ever
    [InlineData("6~ 6+ 6+", 18)]
    [InlineData("6+ 6+ 6+ 6+", 18)]     // only two a day count
    [InlineData("6- | 6-", 12)]
    public void Each_foe_of_a_dungeon_pays_once_until_a_run_counts_or_the_day_turns(string runs, int paid)
    {
        const string assists = "1";
        const int expOfOne = 2100, expOfReward = 45_000, runsThatCount = 2;
        long before = Exp;
        foreach (string run in runs.Split(' '))
        {
            if (run == "|")
            {
                test.Skip(TimeSpan.FromDays(1));
                continue;
            }
            // The vote is reported before each run, with an empty text when he doesn't just
            // assist, so that an assisting run doesn't colour the next.
            test.Do(lin, me => me.Did(new Voted(run[1] == '~' ? assists : "")));
            EnterMuster(firstRanks);
            Fell(run[0] - '0');
            if (run[1] != '-') test.Do(lin, me => On<Dungeons>().Win(me.Place!));
            Leave();
        }
        // For 6+ 6+ 6+ 6+ four wins are capped at 2, so the expected gain is 18 * 2100 + 2 * 45000
        // = 127800. In 4- 6+ 6+ the foes add up to 4 + 6 + 6 = 16.
        int won = Math.Min(runs.Count(sign => sign == '+'), runsThatCount);
        Assert.Equal(paid * expOfOne, Exp - before - won * expOfReward);
    }

    [Fact]
    public void A_sweep_of_the_tower_settles_no_run_in_which_he_stands()
    {
        const int sweepOrder = 57002;
        test.Do(lin, me =>
        {
            me.Kept<TowerRecord>().Best = 1;
            me.Trade(get: Goods.Item(sweepOrder));
        });
        EnterMuster(firstRanks);
        Fell(6);
        Leave();
        // He now stands in a second run with all six foes felled, after leaving a first, so a
        // sweep that settled either of them would show in his experience.
        EnterMuster(firstRanks);
        Fell(6);
        long before = Exp;
        // The sweep must really have given something; otherwise a refusal would leave the
        // experience unchanged too.
        Assert.Contains(lin.Hear(new CGSweepMsg()).OfType<GCSweepResult>(), answer => answer.sweepAwardList.Count > 0);
        Assert.Equal(before, Exp);
    }

    [Fact]
    public void A_boss_that_falls_before_its_guards_leaves_its_loot_once_for_a_run_that_counts()
    {
        // The boss falls first in all three runs. It leaves loot in the first; the second and
        // third leave none, because he has had it. The third fells the guards as well and so
        // counts, after which the fourth run below has loot again.
        Assert.Equal([true, false, false], new[] { 1, 1, 3 }.Select(foes =>
        {
            EnterMuster(marshalAndGuards);
            Fell(foes);
            bool leavesLoot = Drops().Count > 0;
            // The drops are read before this pass, which gives a run whose foes have all fallen
            // time to be won.
            test.Pass(2);
            Leave();
            return leavesLoot;
        }));
        EnterMuster(marshalAndGuards);
        Fell(1);
        Assert.NotEmpty(Drops());
    }

    [Fact]
    public void The_loot_that_one_has_had_in_a_run_that_failed_goes_to_his_mate_in_the_next()
    {
        var mei = test.Join("Mei");
        test.Do(lin, me => On<Teams>().Admit(On<Teams>().Found(me, Team.NoTarget), test[mei]));
        EnterMuster(marshalAndGuards);
        Fell(1);
        Leave();
        EnterMuster(marshalAndGuards);
        test.Do(mei, mate => mate.Enter(test[lin].Place!));
        mei.Hear(new CGEnterSceneOk { Flag = 1 });
        // One point of damage gives Mei a share in the boss, though Lin strikes it down. All the
        // loot must then be hers, as he has had his in the failed run.
        test.Do(mei, mate => On<Blows>().Hurt(mate.Place!.Npcs.Single(npc => npc.IsBoss), 1, mate));
        Fell(1);
        Assert.Equal([mei.Id], Drops().Select(drop => drop.Owner).Distinct());
    }

    [Fact]
    public void A_floor_that_is_left_and_climbed_again_pays_no_foe_twice_before_it_is_passed()
    {
        const int exp = 400;
        // The results are in units of 400 experience. Two foes pay 2; felling the same number or
        // fewer again pays 0. The last climb fells a third foe and passes the floor, which brings
        // 1 for that foe and 2 more. The division drops any remainder below 400.
        Assert.Equal([2, 0, 0, 1 + 2], new[] { 2, 2, 1, 3 }.Select(foes =>
        {
            long before = Exp;
            Enter(me => On<Climbs>().Begin(On<SoloTower>(), test.Server.Tables.Get<SoloFloorRow>(4), [me]));
            Fell(foes);
            test.Pass(1);
            Leave();
            return (Exp - before) / exp;
        }));
    }
}
