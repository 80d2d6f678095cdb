using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public class ShrineCampTests
{
    [Theory]
    [InlineData(12, 12)]
    [InlineData(12, 13)]
    public void A_friend_who_joins_the_rite_later_takes_residents_places_and_who_comes_back_takes_none(int mine, int friends)
    {
        const int contest = 18, worth = 3;
        using var server = new TestServer(new() { Level = 40, Residents = true });
        RawClient lin = server.Join("Lin"), mei = server.Join("Mei");
        long opens = server.Server.Ask(() => server.Server.Features.Get<Timetable>().Coming(contest)!.Start);
        server.Skip(TimeSpan.FromMilliseconds(Math.Max(1, opens - server.Server.Clock.Now)));
        Enter(lin, mine);
        Enter(mei, friends);
        int[] sizes = Sizes();
        Assert.InRange(sizes.Max() - sizes.Min(), 0, 1);

        server.Do(mei, player => player.GoBack());
        mei.Hear(new CGEnterSceneOk { Flag = 1 });
        Enter(mei, friends);
        Assert.Equal(sizes, Sizes());

        void Enter(RawClient client, int identity)
        {
            server.Do(client, player => player.Kept<Identity>().Camp = identity);
            client.Hear(new CGEnterShrine());
            client.Hear(new CGEnterSceneOk { Flag = 1 });
        }

        int[] Sizes() => server.Server.Ask(() => server[lin].Place!.Players.GroupBy(one => Armies.PostOf(one)!.Camp)
            .OrderBy(camp => camp.Key).Select(camp => camp.Sum(one => one.IsResident ? 1 : worth)).ToArray());
    }
}
