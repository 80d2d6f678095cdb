/*
 * Follows the deletion of a group leader's character from the login desk to a member, a bystander
 * and the group's log. Lin founds the group and admits a resident and Mo, while Gu stays outside
 * and only watches.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class LeaderTests
{
    [Fact]
    public void Who_deletes_his_character_leaves_his_group_to_a_friend_rather_than_to_a_resident_and_all_see_it_at_once()
    {
        const int deputy = 200;
        using var test = new TestServer(new() { Level = 40, Residents = true });
        RawClient lin = test.Join(), mo = test.Join("Mo"), gu = test.Join("Gu");
        var groups = test.Server.Features.Get<WarGroups>();
        test.Do(lin, me =>
        {
            var group = groups.Found(me, "Lamps");
            // The resident gets the seat of a deputy, so that Mo inherits only if a real player
            // goes before a seated resident.
            groups.Admit(group, test.Server.World.Players.First(other => other.IsResident && groups.Of(other) is null)).Seat = deputy;
            groups.Admit(group, test[mo]);
        });
        test.Cut(lin);
        using var desk = test.Connect();
        desk.LogIn("Lin");
        desk.Send(new CLDelRole { PlayerID = lin.Id });
        Assert.Equal(1, desk.Expect<LCDelRoleResult>().Result);
        var told = mo.Hear().OfType<GCChangePositionResult>().Single().positionDataList.Single();
        // Only news that carries a seat counts, and the last of it, as that is what Gu is left
        // with.
        var seen = gu.Hear().OfType<GCFreashPlayerAttr>().Last(news => news.CharInfo.HasWarGroupPos).CharInfo;
        Assert.Equal([(mo.Id, WarGroup.LeaderSeat), (mo.Id, WarGroup.LeaderSeat)],
            [(told.PlayerId, told.Position), (seen.ObjId, seen.WarGroupPos)]);
        test.Do(mo, me =>
        {
            var group = groups.Own(me);
            var news = test.Server.Store.Get<GroupLogs>(group.Id).History[^1];
            Assert.Equal((me.Id, Texts.GroupLogAppointed, "Mo"), (group.LeaderId(), news.Text, news.Words[0]));
        });
    }
}
