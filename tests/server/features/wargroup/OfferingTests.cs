/*
 * Makes an offering in a group of residents and looks at who gives after the player. It runs once
 * with a group whose residents are in the world and once with one whose residents are not. The
 * group's log names the givers, and the members' entries tell when each was last there.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class OfferingTests
{
    const int lamplighters = 1, crescentSpring = 3, lampOil = 2;

    [Theory]
    [InlineData(lamplighters, true)]
    [InlineData(crescentSpring, false)]     // none of them is ever in the world
    public void Who_follows_his_example_is_there_or_has_just_looked_in(int row, bool areThere)
    {
        using var test = new TestServer(new() { Level = 40, Residents = true });
        var lin = test.Join();
        var groups = test.Server.Features.Get<WarGroups>();
        test.Do(lin, me =>
        {
            groups.Admit(test.Server.Features.Get<ResidentGroups>().OfRow(me.Realm, row)!, me);
            me.Trade(get: Goods.Money(Stat.Coin, 100_000));
        });
        test.Pass(60);
        long before = test.Server.Clock.Now;
        lin.Hear(new CGWarGroupSacrificeMsg { TempId = lampOil });
        test.Pass(5);
        var group = groups.Of(test[lin])!;
        var givers = test.Server.Store.Get<GroupLogs>(group.Id).Offerings.Select(line => line.Words[0]).Where(name => name != "Lin").ToList();
        Assert.Equal(3, givers.Count);
        // The log holds only names, so the givers are found among the members by the names in
        // their stored roles. For an absent giver, a time of leaving that isn't before the
        // offering stands for a short visit.
        Assert.All(group.Members.Where(member => givers.Contains(test.Server.Store.Get<Role>(member.Id).Name)), member =>
        {
            Assert.Equal(areThere, test.Server.World.Find(member.Id) is not null);
            Assert.True(member.Left >= before);
        });
    }
}
