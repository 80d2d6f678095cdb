/*
 * Checks the battle on the wall from enrolment to reward. A player enrols while the activity is
 * open, is offered a room some time later, agrees to it and confirms that he has entered the
 * scene; the tests go through these steps in that order, since each packet answers the one before.
 * Time is skipped to the opening that the timetable names, and then passed in small steps so that
 * the queue can do its work.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public class BattleQueueTests
{
    [Fact]
    public void Two_players_share_a_room_in_opposite_camps_and_the_battle_goes_on_for_the_one_who_stays()
    {
        using var server = new TestServer();
        RawClient lin = server.Join("Lin"), mei = server.Join("Mei");
        RawClient[] both = [lin, mei];
        foreach (var client in both) server.Do(client, player => player.Role.Level = 30);
        long opens = server.Server.Ask(() => server.Server.Features.Get<Timetable>().Coming(Battlefields.Activity)!.Start);
        // Enrolling counts only once the battles are open. The skip is at least a millisecond,
        // even when the opening is already reached.
        server.Skip(TimeSpan.FromMilliseconds(Math.Max(1, opens - server.Server.Clock.Now)));

        foreach (var client in both) client.Hear(new CGGreatWallEntry());
        server.Pass(7);
        int[] rooms = [.. both.Select(client => client.Expect<GCEnterGreatWallRequest>().RoomId)];
        foreach (var (client, room) in both.Zip(rooms))
        {
            // Each client agrees to the room that it was offered itself, so the test doesn't
            // assume that the numbers match; that they become foes afterwards shows that they met.
            client.Hear(new CGEnterGreatWallResponse { RoomId = room, Agree = 1 });
            client.Hear(new CGEnterSceneOk { Flag = 1 });
        }
        // They are in the room already but can't strike yet; the fight starts during the next
        // pass.
        Assert.False(AreFoes());
        server.Pass(20);
        Assert.True(AreFoes());

        server.Do(lin, player => server.Server.Features.Get<Blows>().Hurt(server[mei], server[mei].Sheet[EnumAttributeType.HP], player));
        // Mei leaves for good after her fall, and the battle must still run to its end for Lin and
        // reward him.
        mei.Hear(new CGQuitGreatWall());
        server.Pass(303);
        var result = lin.Expect<GCGreatWallReward>();
        Assert.Equal((1, "Lin"), (result.Victory, result.Mvp));
        // The honour follows the order of the clients: 300 for Lin, who stayed, and nothing for
        // Mei.
        Assert.Equal([300, 0], both.Select(client => server[client].Kept<Purse>()[EnumAttributeType.Honor]));

        bool AreFoes() => server.Server.Ask(() => server.Server.Features.Get<Sides>().MayStrike(server[lin], server[mei]));
    }

    [Fact]
    public void Who_is_in_a_team_stands_on_the_wall_beside_his_mates()
    {
        using var server = new TestServer(new() { Level = 45 });
        RawClient lin = server.Join("Lin"), mei = server.Join("Mei");
        server.Do(lin, player =>
        {
            var (teams, fields) = (player.Server.Features.Get<Teams>(), player.Server.Features.Get<Battlefields>());
            teams.Admit(teams.Found(player, Team.NoTarget), server[mei]);
            // The members are admitted to room 1 one after the other, without the queue, so the
            // camps depend on the room's own choice.
            foreach (var member in teams.Party(player)) fields.Admit(member, room: 1);
            Assert.Equal(Armies.PostOf(player)!.Camp, Armies.PostOf(server[mei])!.Camp);
        });
    }

    /// <summary>
    /// An absence of .01 hours is 36 seconds, after which one offer still comes. After 24 hours the
    /// old enrolment must bring none.
    /// </summary>
    [Theory]
    [InlineData(.01, 1)]
    [InlineData(24, 0)]
    public void An_enrolment_outlives_a_short_absence_but_not_the_battles_of_its_time(double hours, int offers)
    {
        using var server = new TestServer();
        var lin = server.Join("Lin");
        server.Do(lin, player => player.Role.Level = 30);
        long opens = server.Server.Ask(() => server.Server.Features.Get<Timetable>().Coming(Battlefields.Activity)!.Start);
        server.Skip(TimeSpan.FromMilliseconds(Math.Max(1, opens - server.Server.Clock.Now)));
        lin.Hear(new CGGreatWallEntry());
        server.Cut(lin);
        server.Skip(TimeSpan.FromHours(hours));
        var back = server.Connect();
        back.Play("Lin");
        back.Hear(new CGEnterSceneOk { Flag = 1 });
        server.Pass(7);
        // Counting the offers also catches an enrolment that is served twice.
        Assert.Equal(offers, back.Hear().OfType<GCEnterGreatWallRequest>().Count());
    }

    [Theory]
    [InlineData("13:05:00", Texts.Activity_OpensToday, "13:10")]
    [InlineData("23:59:30", Texts.Activity_OpensTomorrow, "00:10")]
    public void Who_comes_between_two_battles_reads_when_the_next_one_opens(string time, int text, string hour)
    {
        using var server = new TestServer();
        var lin = server.Join("Lin");
        server.Do(lin, player => player.Role.Level = 30);
        // Goes to the given time on the next day, so the skip is positive whatever time the server
        // starts at.
        server.Skip(server.Server.Clock.Wall.Date.AddDays(1) + TimeSpan.Parse(time) - server.Server.Clock.Wall);
        var refusal = lin.Hear(new CGGreatWallEntry()).OfType<GCPushErrorMsg>().Single();
        // At 13:05 the next battle is at 13:10 today; at 23:59:30 it is at 00:10, and the text
        // must say tomorrow.
        Assert.Equal((text, hour), (refusal.ErrorCode, refusal.paramsList.Single()));
    }
}
