using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public class ArenaQueueTests
{
    [Fact]
    public void Two_players_meet_only_the_one_left_waiting_looks_again_and_the_time_decides_their_fight()
    {
        using var server = new TestServer();
        RawClient lin = server.Join("Lin"), mei = server.Join("Mei");
        RawClient[] both = [lin, mei];
        foreach (var client in both) server.Do(client, player => player.Role.Level = 30);

        Meet();
        lin.Hear(new CGEnterArena());
        Assert.Equal(1, mei.Hear(new CGArenaCancelMatch()).OfType<GCArenaCancelMatchResult>().Single().Operate);
        Assert.Equal(2, lin.Expect<GCArenaCancelMatchResult>().Operate);

        Meet();
        foreach (var client in both) client.Hear(new CGEnterArena());
        foreach (var client in both) client.Hear(new CGEnterSceneOk { Flag = 1 });
        server.Pass(125);
        server.Do(lin, player => player.Sheet[EnumAttributeType.HP] /= 2);
        server.Pass(2);
        Assert.Equal([(1, 0), (1, 40)],
            both.Select(client => server[client].Kept<ArenaRecord>()).Select(record => (record.Used, record.Points)));

        void Meet()
        {
            foreach (var client in both) client.Hear(new CGArenaMatch());
            server.Pass(9);
            foreach (var client in both) client.Expect<GCArenaMatchSuccess>();
        }
    }
}
