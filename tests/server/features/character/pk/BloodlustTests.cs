/*
 * Checks who bears the guilt for a killing, with blows split so that one attacker does nearly all
 * the damage and another gives the last point.
 */
using Server;

namespace Tests.ServerRoom;

public sealed class BloodlustTests
{
    [Fact]
    public void Guilt_is_his_who_did_most_and_nobodys_when_the_guilty_fall()
    {
        using var test = new TestServer(new() { Level = 40 });
        RawClient lin = test.Join("Lin"), mo = test.Join("Mo"), mei = test.Join("Mei");
        Fell(mei, most: lin, last: mo);
        Assert.Equal((10, 0), (GuiltOf(lin), GuiltOf(mo)));
        // Lin carries a guilt of 10 by now, so Mo earns none for felling him, although he does all
        // the damage.
        Fell(lin, most: mo, last: mo);
        Assert.Equal(0, GuiltOf(mo));

        void Fell(RawClient victim, RawClient most, RawClient last) => test.Do(victim, her =>
        {
            var blows = test.Server.Features.Get<Blows>();
            blows.Hurt(her, her.Sheet[Stat.HP] - 1, test[most]);
            blows.Hurt(her, 1, test[last]);
        });

        long GuiltOf(RawClient client) => test.Server.Ask(() => test[client].Sheet[Stat.KillValue]);
    }
}
