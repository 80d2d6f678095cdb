/*
 * Covers the evening fire of a group: the wine that raises its experience bonus, the end of its
 * warmth, and the residents whom it calls into the world. The first two tests share the server and
 * the group that the constructor sets up, and reach the fire through ComeToTheFire. The last
 * builds its own town with residents.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class BonfireTests : IDisposable
{
    const int fireSeconds = 600;

    /// <summary>
    /// Keeping its data is what lets the server come back after a crash with the group, the purse
    /// and the wine.
    /// </summary>
    readonly TestServer test = new(new() { Level = 40 }, keeps: true);
    /// <summary>
    /// Not readonly, because a crash ends the connection and the test joins again with a new
    /// client.
    /// </summary>
    RawClient lin;

    public BonfireTests()
    {
        lin = test.Join();
        test.Do(lin, me => test.Server.Features.Get<WarGroups>().Found(me, "Lamps", "One road."));
    }

    public void Dispose() => test.Dispose();

    long Jade => test[lin].Kept<Purse>()[Stat.YuanBao];

    /// <summary>Gives how much the fire adds.</summary>
    int ComeToTheFire()
    {
        // Two steps are needed: the wish to enter, then the report that the scene has loaded. Only
        // the second brings the bonus, and the last push holds the value in force.
        lin.Hear(new CGEnterManorMsg());
        return lin.Hear(new CGEnterSceneOk { Flag = 1 }).OfType<GCPushWarGroupExpMsg>().Last().AddOdds;
    }

    [Theory]
    [InlineData("the last one has left")]
    [InlineData("the server has died")]
    public void The_wine_that_he_has_paid_for_warms_him_at_the_next_fire_of_the_day_too(string after)
    {
        test.Do(lin, me => me.Trade(get: Goods.Money(Stat.YuanBao, 100)));
        int plain = ComeToTheFire();
        Assert.Equal(1, lin.Hear(new CGExpDrinkMsg()).OfType<GCExpDrinkResult>().Single().Result);
        // Either way the place of the fire is emptied, so the bonus can't survive just because the
        // place still stands.
        if (after == "the last one has left") lin.Hear(new CGExitManorMsg(), new CGEnterSceneOk { Flag = 1 });
        else
        {
            test.Crash();
            lin = test.Join();
        }
        // The wine adds 20 to the plain bonus. Comparing with the bonus measured before keeps the
        // test independent of what else the fire adds.
        Assert.Equal(plain + 20, ComeToTheFire());
    }

    [Fact]
    public void Whom_the_fire_warms_no_more_it_sells_no_wine()
    {
        test.Do(lin, me => me.Trade(get: Goods.Money(Stat.YuanBao, 100)));
        ComeToTheFire();
        test.Pass(fireSeconds);
        // He leaves and returns, so the refusal must hold for a new visit on the same day, not
        // only for the one that used up the warmth.
        lin.Hear(new CGExitManorMsg(), new CGEnterSceneOk { Flag = 1 });
        ComeToTheFire();
        long before = Jade;
        // A refusal is silent: no result comes, and the jade that he still has stays untouched.
        Assert.Empty(lin.Hear(new CGExpDrinkMsg()).OfType<GCExpDrinkResult>());
        Assert.Equal(before, Jade);
    }

    /// <summary>None of that group is in the world before the fire calls them.</summary>
    [Fact]
    public void Who_sits_at_the_fire_is_online_for_everybody_until_he_leaves()
    {
        const int crescentSpring = 3, wholeGroup = 1;
        using var town = new TestServer(new() { Level = 40, Residents = true });
        var mo = town.Join("Mo");
        town.Do(mo, me => town.Server.Features.Get<WarGroups>().Admit(
            town.Server.Features.Get<ResidentGroups>().OfRow(me.Realm, crescentSpring)!, me));
        Assert.Equal([mo.Id], Online());
        mo.Hear(new CGEnterManorMsg());
        mo.Hear(new CGEnterSceneOk { Flag = 1 });
        var guest = town[mo].Place!.Players.First(player => player.IsResident);
        // Both lists are sorted by id, as the place and the member list need not agree in their
        // order.
        Assert.Equal(town[mo].Place!.Players.Select(player => player.Id).Order(), Online().Order());

        Assert.Equal(1, mo.Hear(new CGAddFriend { PlayerID = guest.Id }).OfType<GCPushFriends>().Last().friendInfosList.Single().Online);
        var invitation = new CGInviteJoinTeam();
        invitation.AddBeInviterIds(guest.Id);
        // A guest counts as online, yet can't be drawn away into a team.
        Assert.Equal(Texts.Team_GuestBusy, mo.Hear(invitation).OfType<GCPushErrorMsg>().Single().ErrorCode);
        mo.Hear(new CGSendChatMsg { Channel = (int)ChatChannel.Private, TargetId = guest.Id, Content = """{"Content":"Good evening"}""" });
        // The reply to the private message takes a while, so the clock runs on before the test
        // listens.
        town.Pass(6);
        Assert.Contains(mo.Hear().OfType<GCPushChatMsg>(), heard => heard.Channel == (int)ChatChannel.Private);

        var left = mo.Hear(new CGExitManorMsg(), new CGEnterSceneOk { Flag = 1 });
        // Single holds because the guest is Mo's only friend. The 0 tells that he has gone
        // offline.
        Assert.Equal((guest.Id, 0), left.OfType<GCFriendOnlineStatus>().Select(told => (told.PlayerID, told.Online)).Single());
        Assert.Equal([mo.Id], Online());
        Assert.Null(guest.Place);

        // An exit time below 1 marks a member who is there now. The list is asked for anew at each
        // call, so it can be compared before, during and after the fire.
        IEnumerable<long> Online() => mo.Hear(new CGGetWarGroupInfoMsg { Type = wholeGroup }).OfType<GCGetWarGroupInfoResult>().Single()
            .WarGroup.membersList.Where(member => member.ExitTime < 1).Select(member => member.PlayerGuid);
    }
}
