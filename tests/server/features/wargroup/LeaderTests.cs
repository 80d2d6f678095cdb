using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class LeaderTests
{
    [Fact]
    public void Who_deletes_his_character_leaves_his_group_to_a_friend_rather_than_to_a_resident_of_higher_rank()
    {
        const int deputy = 200;
        using var test = new TestServer(new() { Level = 40, Residents = true });
        RawClient lin = test.Join(), mo = test.Join("Mo");
        var groups = test.Server.Features.Get<WarGroups>();
        test.Do(lin, me =>
        {
            var group = groups.Found(me, "Lamps");
            groups.Admit(group, test.Server.World.Players.First(other => other.IsResident && groups.Of(other) is null)).Seat = deputy;
            groups.Admit(group, test[mo]);
        });
        test.Cut(lin);
        using var desk = test.Connect();
        desk.LogIn("Lin");
        desk.Send(new CLDelRole { PlayerID = lin.Id });
        Assert.Equal(1, desk.Expect<LCDelRoleResult>().Result);
        test.Do(mo, me =>
        {
            var group = groups.Own(me);
            var news = test.Server.Store.Get<GroupLogs>(group.Id).History[^1];
            Assert.Equal((me.Id, Texts.GroupLogAppointed, "Mo"), (group.LeaderId(), news.Text, news.Words[0]));
        });
    }
}
