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
}
