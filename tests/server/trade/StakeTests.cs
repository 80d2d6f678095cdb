/*
 * Breaks fights and boss runs off by ending the server, then checks what the player has got back.
 * The server keeps its data, so Crash and Restart both lead to a new start on the saved state, the
 * one without an orderly end. Both cut Lin's line, so a test calls Return to log in again, and its
 * messages show the tries left. Boss loot is followed into the mailbox instead.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>What a player has put into something that the server's death breaks off.</summary>
public sealed class StakeTests : IDisposable
{
    const int contest = 38, redtail = 1001;

    readonly TestServer test = new(new() { Level = 40 }, keeps: true);
    /// <summary>
    /// Not readonly, because Return replaces it with a new line.
    /// </summary>
    RawClient lin;

    public StakeTests() => lin = test.Join();

    public void Dispose() => test.Dispose();

    T Get<T>() where T : Feature => test.Server.Features.Get<T>();

    /// <summary>Logs in again, and gives what he is told in his first scene.</summary>
    List<PacketDistributed> Return()
    {
        lin = test.Connect();
        lin.Play("Lin");
        return lin.Hear(new CGEnterSceneOk { Flag = 1 });
    }

    [Theory]
    [InlineData("arena", 5, true)]
    [InlineData("arena", 5, false)]     // another window has run the server, and closes
    [InlineData("trial", 3, true)]
    [InlineData("contest", 3, true)]
    [InlineData("contest", 3, false)]
    public void A_fight_that_the_servers_end_breaks_off_costs_no_try_and_one_that_he_leaves_does(string fight, int aDay, bool crashes)
    {
        if (fight == "contest")
        {
            test.Do(lin, me => Get<WarGroups>().Found(me, "Lamps", "One road."));
            // Zero means that the contest is already running; otherwise the clock is moved to one
            // millisecond after its next start, as it can't be entered before.
            long opens = test.Server.Ask(() => Get<Timetable>().Running(contest) is null ? Get<Timetable>().Coming(contest)!.Start : 0);
            if (opens > 0) test.Skip(TimeSpan.FromMilliseconds(opens - test.Server.Clock.Now + 1));
        }
        Begin("Mei");
        if (crashes) test.Crash();
        else test.Restart();
        // The first fight is broken off and must leave all tries, such as 5 in the arena. The
        // second is left by GoBack and must leave 4, read after a crash so that the cost has to be
        // saved at once.
        int free = Tries(Return());
        Begin("Mo");
        test.Do(lin, me => me.GoBack());
        test.Crash();
        Assert.Equal((aDay, aDay - 1), (free, Tries(Return())));
        // He went in twice, but it counts as one time.
        if (fight == "contest") Assert.Equal(1, test.Server.Ask(() => Liveness.Joins(test[lin], contest)));

        void Begin(string foe)
        {
            if (fight == "arena")
            {
                var other = test.Join(foe);
                test.Do(lin, me => Get<ArenaFights>().Begin(me, test[other]));
            }
            else lin.Hear(fight == "trial" ? new CGActDungeonEnter() : new CGEnterGroupFight());
            lin.Hear(new CGEnterSceneOk { Flag = 1 });
            // Had the fight not begun, the full number of tries would prove nothing.
            Assert.True(test[lin].Place!.IsCopy);
        }

        // The arena tells the tries left and the trial those used, while the contest is asked of
        // the server directly.
        int Tries(List<PacketDistributed> news) => fight switch
        {
            "arena" => news.OfType<GCPushArenaData>().Last().Count,
            "trial" => aDay - news.OfType<GCActDungeonData>().Last().SingleNum,
            _ => aDay - test.Server.Ask(() => Get<GroupFightRanks>().EntryOf(test[lin], null).Fights),
        };
    }

    [Theory]
    [InlineData(false, -3600, 5)]
    [InlineData(true, -3600, 6)]        // what he has bought outlasts the day
    [InlineData(false, -10, 5)]         // he still fights at midnight
    public void An_arena_fight_that_a_crash_breaks_off_is_one_of_the_day_on_which_it_began(bool isBought, int begins, int left)
    {
        var now = test.Server.Clock.Wall;
        // Moves to the coming midnight plus a negative number of seconds: -3600 is 23:00 and -10
        // is 23:59:50.
        test.Skip(now.Date.AddDays(1).AddSeconds(begins) - now);
        var mei = test.Join("Mei");
        if (isBought)
        {
            test.Do(lin, me =>
            {
                me.Trade(get: Get<ArenaRecords>().RankOf(me).Ticket);
                // With the day's free fights used up, the next one takes the bought try. When that
                // is given back, the new day has 5 and 1, which makes 6.
                me.Kept<ArenaRecord>().Used = Get<ArenaRecords>().RankOf(me).Fights;
            });
            lin.Hear(new CGArenaAddNum());
        }
        test.Do(lin, me => Get<ArenaFights>().Begin(me, test[mei]));
        // Only the start at -10 gets this: 20 seconds later it is ten past midnight by the second
        // hand, and a try returned to the new day would wrongly show as 6.
        if (begins > -60) test.Pass(20);
        test.Crash();
        test.Skip(TimeSpan.FromHours(2));
        Assert.Equal(left, Return().OfType<GCPushArenaData>().Last().Count);
    }

    [Theory]
    [InlineData("he leaves it lying")]
    [InlineData("he closes the game")]
    [InlineData("the server dies")]
    public void What_a_boss_has_left_for_an_attempt_comes_by_mail_unless_he_picks_it_up(string how)
    {
        lin.Hear(new CGEnterBossHome { TemplateId = redtail });
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        // The nearest creature is taken for the boss and killed with one blow.
        test.Do(lin, me => Get<Blows>().Hurt(me.Place!.Npcs.MinBy(me.DistanceTo)!, int.MaxValue, me));
        var loot = test[lin].Place!.Things.OfType<Drop>().ToList();
        Assert.InRange(loot.Count, 3, 4);
        var pick = new CGPickDevice();
        pick.AddObjIds(loot[0].Id);
        lin.Hear(pick);

        if (how == "he leaves it lying") test.Pass(61);
        else if (how == "the server dies") test.Crash();
        else test.Restart();
        // If the server has ended, Lin must log in before her mailbox can be looked at.
        if (how != "he leaves it lying") Return();
        // One letter brings all but the piece picked up; the second restart below must not send it
        // again.
        Assert.Equal(loot.Skip(1).Select(drop => drop.Good), Letters().Single());
        test.Restart();
        Return();
        Assert.Single(Letters());

        // Finds the letter by the last drop, which is never the one picked up since there are at
        // least three.
        IEnumerable<Good[]> Letters() =>
            test[lin].Kept<Mailbox>().Pieces.Select(letter => letter.Attachments).Where(goods => goods.Contains(loot[^1].Good));
    }
}
