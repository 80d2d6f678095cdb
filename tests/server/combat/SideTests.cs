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
        sides.Contests.Add(static (_, _) => true);
        Strike();
        sides.Contests.RemoveAt(sides.Contests.Count - 1);
        Assert.False(MayStrike());

        Strike();
        Assert.True(MayStrike());

        void Strike() => test.Do(lin, player => test.Server.Features.Get<Blows>().Hurt(player, 1, test[mo]));
        bool MayStrike() => test.Server.Ask(() => sides.MayStrike(test[lin], test[mo]));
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
        test.Skip(TimeSpan.FromMilliseconds(Math.Max(1, opens - test.Server.Clock.Now)));
        foreach (var (client, trade) in (ReadOnlySpan<(RawClient, int)>)[(lin, merchant), (mo, guard)])
        {
            client.Hear(new CGSelectidentity { Type = trade });
            client.Hear(new CGEnterShrine());
            client.Hear(new CGEnterSceneOk { Flag = 1 });
        }
        Assert.False(MayStrike());
        test.Do(mo, player => teams.Dismiss(player));
        Assert.True(MayStrike());

        bool MayStrike() => test.Server.Ask(() => sides.MayStrike(test[lin], test[mo]));
    }
}
