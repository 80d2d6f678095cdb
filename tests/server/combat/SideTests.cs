/*
 * Checks who may strike whom, by setting up a situation and asking Sides.MayStrike. The answer
 * depends on several things that the tests vary one by one: running contests, earlier blows, the
 * fighting mode of both, their trades and their team. The question has a direction, from the first
 * player to the second.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class SideTests
{
    [Fact]
    public void A_blow_in_a_contest_starts_no_feud_that_would_outlast_it_but_any_other_may_be_returned()
    {
        using var test = new TestServer(new() { Level = 45 });
        var (lin, mo) = (test.Join(), test.Join("Mo"));
        var sides = test.Server.Features.Get<Sides>();
        // This contest covers everybody. It is added last and taken out by its index, so whatever
        // contests the server has registered itself stay in place.
        sides.Contests.Add(static (_, _) => true);
        Strike();
        sides.Contests.RemoveAt(sides.Contests.Count - 1);
        Assert.False(MayStrike());

        Strike();
        Assert.True(MayStrike());

        // Mo strikes Lin, while the question below is whether Lin may strike Mo, so a yes means
        // that the blow may be returned.
        void Strike() => test.Do(lin, player => test.Server.Features.Get<Blows>().Hurt(player, 1, test[mo]));
        bool MayStrike() => test.Server.Ask(() => sides.MayStrike(test[lin], test[mo]));
    }

    [Theory]
    [InlineData(1, false), InlineData(11, false), InlineData(3, true)]
    public void A_resident_who_fights_everybody_strikes_only_who_does_so_too(int mode, bool mayStrike)
    {
        using var test = new TestServer(new() { Level = 45, Residents = true });
        var lin = test.Join();
        Assert.Equal(mayStrike, test.Server.Ask(() =>
        {
            // The resident is always in mode 3, and Lin's mode comes from the test data. Modes 1
            // and 11 protect her; 3 on both sides doesn't.
            var resident = test[lin].Place!.Players.First(player => player.IsResident);
            (resident.Sheet[Stat.PKMode], test[lin].Sheet[Stat.PKMode]) = (3, mode);
            return test.Server.Features.Get<Sides>().MayStrike(resident, test[lin]);
        }));
    }

    [Fact]
    public void At_the_shrine_other_trades_are_foes_but_nobody_strikes_his_own_team()
    {
        const int rite = 18, merchant = 11, guard = 12;
        using var test = new TestServer(new() { Level = 45 });
        var (lin, mo) = (test.Join(), test.Join("Mo"));
        var (sides, teams) = (test.Server.Features.Get<Sides>(), test.Server.Features.Get<Teams>());
        test.Do(lin, player => teams.Admit(teams.Found(player, Team.NoTarget), test[mo]));
        long opens = test.Server.Ask(() => test.Server.Features.Get<Timetable>().Coming(rite)!.Start);
        // Time moves to the opening of the rite, and by at least a millisecond should it have
        // begun already.
        test.Skip(TimeSpan.FromMilliseconds(Math.Max(1, opens - test.Server.Clock.Now)));
        foreach (var (client, trade) in (ReadOnlySpan<(RawClient, int)>)[(lin, merchant), (mo, guard)])
        {
            client.Hear(new CGSelectidentity { Type = trade });
            client.Hear(new CGEnterShrine());
            client.Hear(new CGEnterSceneOk { Flag = 1 });
        }
        Assert.False(MayStrike());
        // Nothing but the team changes between the two answers, so it alone held back the blow
        // between merchant and guard.
        test.Do(mo, player => teams.Dismiss(player));
        Assert.True(MayStrike());

        bool MayStrike() => test.Server.Ask(() => sides.MayStrike(test[lin], test[mo]));
    }
}
