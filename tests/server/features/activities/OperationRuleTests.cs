/*
 * Checks activities that run by the calendar, by skipping whole days on the test server. The days
 * are counted from the moment at which a new test server begins, so the numbers here belong to
 * that date and to the dates of the activities. What the server announces is read from the client,
 * and what it gives from the ground or the mailbox.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public class OperationRuleTests
{
    const int store = 1100;

    [Fact]
    public void Who_plays_through_midnight_hears_an_activity_end_and_its_next_run_open()
    {
        using var server = new TestServer();
        using var lin = server.Join();
        server.Skip(TimeSpan.FromDays(6));
        Assert.Single(lin.Hear().OfType<GCOperateEnd>(), end => end.Sid == store);
        server.Skip(TimeSpan.FromDays(1));
        Assert.Single(lin.Hear().OfType<GCOperateOpen>(), open => open.Sid == store);
    }

    [Theory]
    [InlineData(11, 0), InlineData(12, 1)]
    public void Foes_leave_a_keepsake_now_and_then_for_who_is_old_enough(int level, int found)
    {
        const int paper = 65601, every = 7, wolf = 2001;
        using var server = new TestServer(new() { Level = level });
        var lin = server.Join();
        server.Do(lin, me =>
        {
            // The kill is reported without a blow, so the rule for the keepsake is tried by
            // itself. Seven reports leave one paper at level 12 and none at level 11.
            for (int kills = 0; kills < every; kills++) me.Did(new Killed(me.Place!.Spawn(wolf, me.Position, System.Numerics.Vector2.UnitY)));
            Assert.Equal(found, me.Place!.Near<Drop>(me.Position, 5).Count(drop => drop.Good.Id == paper));
        });
    }

    [Fact]
    public void Who_is_away_for_the_whole_festival_still_gets_the_prize_for_most_gifts_once()
    {
        const int cake = 65603, receiversMail = 66102;
        using var server = new TestServer();
        RawClient lin = server.Join("Lin"), mei = server.Join("Mei");
        server.Do(lin, me => me.Kept<Contacts>().Friends[mei.Id] = 0);
        // Mei is cut off before the festival's gifts begin and returns after its end, so her prize
        // can't depend on her being there.
        server.Cut(mei);
        server.Skip(TimeSpan.FromDays(14));
        server.Do(lin, me => me.Trade(get: Goods.Item(cake)));
        Assert.Equal(1, lin.Hear(new CGCandySendItem { SendGuid = mei.Id, SendNum = 1 }).OfType<GCCandySendItemResult>().Single().Result);
        server.Skip(TimeSpan.FromDays(11));
        // The second visit must find the same single letter; a prize handed out at each arrival
        // would make two.
        for (int visit = 0; visit < 2; visit++)
        {
            mei = server.Join("Mei");
            Assert.Single(server[mei].Kept<Mailbox>().Pieces, letter => letter.Row == receiversMail);
            server.Cut(mei);
        }
    }
}
