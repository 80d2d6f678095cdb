/*
 * Tests the hunt that clears the road at the oasis: how it is announced and whom a beaten foe
 * counts for. Two tests count the announcement, once for a player already standing there when it
 * begins and once for one who comes just after. The third reports a kill by one member of a team
 * and compares him with his mate and a stranger.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom.Features.Welfare;

public class LivenessTests
{
    [Fact]
    public void Who_stands_on_the_road_that_is_to_be_cleared_reads_so_once_whatever_else_begins_then()
    {
        const int oasis = 1002;
        using var test = new TestServer(new() { Level = 20, Announces = true });
        var lin = test.Join();
        test.Do(lin, me => me.Enter(oasis));
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        test.Skip(TimeSpan.FromMinutes(30));
        // Throws away what the first half hour brought, so that only the second is counted.
        lin.Hear();
        test.Skip(TimeSpan.FromMinutes(30));
        Assert.Single(lin.Hear().OfType<GCPushErrorMsg>(), tip => tip.ErrorCode == Texts.Hunt_Begun);
    }

    [Fact]
    public void Who_travels_on_at_once_reads_only_once_what_to_do_where_he_has_come_to()
    {
        const int oasis = 1002;
        using var test = new TestServer(new() { Level = 20, Announces = true });
        // Goes to the next full hour: 43 minutes from a quarter past and two, and a whole hour if
        // it is just striking.
        test.Skip(TimeSpan.FromMinutes(60 - test.Server.Clock.Wall.Minute));
        var lin = test.Join();
        test.Do(lin, me => me.Enter(oasis));
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        test.Skip(TimeSpan.FromSeconds(10));
        Assert.Single(lin.Hear().OfType<GCPushErrorMsg>(), tip => tip.ErrorCode == Texts.Hunt_Begun);
    }

    [Fact]
    public void A_foe_on_the_road_counts_for_the_mates_beside_whoever_beats_it()
    {
        const int oasis = 1002, clearTheRoad = 3;
        using var test = new TestServer(new() { Level = 20 });
        RawClient lin = test.Join(), mei = test.Join("Mei"), stranger = test.Join("Mo");
        var invitation = new CGInviteJoinTeam();
        invitation.AddBeInviterIds(mei.Id);
        lin.Hear(invitation);
        // Mei accepts and so becomes Lin's mate. Mo is never invited, but will stand in the same
        // place.
        mei.Hear(new CGInviteResult { Result = 1, InviterId = lin.Id });
        test.Skip(TimeSpan.FromMinutes(60 - test.Server.Clock.Wall.Minute));
        foreach (var client in (RawClient[])[lin, mei, stranger])
        {
            test.Do(client, me => me.Enter(oasis));
            client.Hear(new CGEnterSceneOk { Flag = 1 });
        }
        // The kill is reported for Lin alone, so Mei's count can only come from the team.
        test.Do(lin, me => me.Did(new Killed(me.Place!.Npcs.First())));
        Assert.Equal([1, 1, 0], new[] { lin, mei, stranger }.Select(client => Liveness.Joins(test[client], clearTheRoad)));
    }
}
