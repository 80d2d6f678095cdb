/*
 * Checks the list of friends, blocked players and enemies that each player keeps. Friendship is
 * one-sided: each side has to add the other, while a block removes both entries. Most tests act
 * through client messages and read the list back with FriendsOf, but kills and closeness are set
 * off on the server. The constructor joins Lin and Mei on a server of their own for each test
 * case.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class FriendRuleTests : IDisposable
{
    readonly TestServer test = new(keeps: true);
    readonly RawClient lin, mei;

    public FriendRuleTests() => (lin, mei) = (test.Join(), test.Join("Mei"));

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Asks for the list and takes the last push, as earlier ones about friends may still be
    /// waiting in the same Hear. Last throws if no push came at all.
    /// </summary>
    static List<FriendInfo> FriendsOf(RawClient client) =>
        [.. client.Hear(new GCFriendList()).OfType<GCPushFriends>().Last().friendInfosList];

    void Befriend()
    {
        lin.Hear(new CGAddFriend { PlayerID = mei.Id });
        mei.Hear(new CGAddFriend { PlayerID = lin.Id });
    }

    [Fact]
    public void A_stranger_who_adds_somebody_is_no_friend_of_hers_until_she_adds_him()
    {
        lin.Hear(new CGAddFriend { PlayerID = mei.Id });
        var heard = mei.Hear();
        Assert.Equal(["Lin"], heard.OfType<GCPushErrorMsg>().Single(tip => tip.ErrorCode == Texts.Friend_Other_Addition).paramsList);
        // Mei is told who Lin is, though her own list stays empty until she adds Lin.
        Assert.Equal(lin.Id, heard.OfType<GCUpdateLastChat>().Single().FriendInfo.PlayerID);
        Assert.Empty(FriendsOf(mei));
        // Lin now refuses requests, yet Mei can add her, because Lin has added Mei before.
        lin.Hear(new CGFriendConfig { Flag = 1 });
        mei.Hear(new CGAddFriend { PlayerID = lin.Id });
        Assert.Equal("Lin", Assert.Single(FriendsOf(mei)).Name);
    }

    [Fact]
    public void A_friend_sees_who_comes_and_goes_also_after_a_restart()
    {
        Befriend();
        // Closing the connection is how Lin goes offline here.
        lin.Dispose();
        Assert.Equal(("Lin", 0), mei.Expect<GCPushFriends>().friendInfosList.Select(info => (info.Name, info.Online)).Single());
        Assert.Equal(0, mei.Expect<GCFriendOnlineStatus>().Online);
        test.Restart();
        var back = test.Join("Mei");
        Assert.Equal(0, Assert.Single(FriendsOf(back)).Online);
        test.Join();
        // Mei is back before Lin, so she sees Lin first as offline from the kept list and then
        // hears of the arrival.
        Assert.Equal(1, back.Expect<GCPushFriends>().friendInfosList[0].Online);
    }

    [Theory]
    [InlineData("flag", Texts.Friend_Refuses), InlineData("blocked", Texts.Friend_Refuses)]
    [InlineData("self", Texts.Friend_Not_Addition_Self), InlineData("nobody", Texts.Friend_Unknown)]
    public void A_refused_request_says_why_and_is_answered_all_the_same(string obstacle, int tip)
    {
        if (obstacle == "flag") mei.Hear(new CGFriendConfig { Flag = 1 });
        if (obstacle == "blocked") mei.Hear(new CGAddBlack { PlayerID = lin.Id });
        // The first two obstacles lie with Mei, so the request goes to her. 7 is the id of nobody
        // here.
        var heard = lin.Hear(new CGAddFriend { PlayerID = obstacle switch { "self" => lin.Id, "nobody" => 7, _ => mei.Id } });
        Assert.Equal(tip, heard.OfType<GCPushErrorMsg>().Single().ErrorCode);
        // The client gets its result even for a refusal, besides the tip that says why.
        Assert.Single(heard.OfType<GCAddFriendResult>());
        Assert.Empty(FriendsOf(lin));
    }

    [Fact]
    public void Who_befriends_somebody_he_has_blocked_lifts_the_block()
    {
        lin.Hear(new CGAddBlack { PlayerID = mei.Id }, new CGAddFriend { PlayerID = mei.Id });
        Assert.Equal("Mei", Assert.Single(FriendsOf(lin)).Name);
        Assert.Empty(test[lin].Kept<Contacts>().Blocked);
    }

    [Fact]
    public void Blocking_ends_the_friendship_for_both_and_neither_is_recommended_to_the_other()
    {
        Befriend();
        lin.Hear(new CGAddBlack { PlayerID = mei.Id });
        Assert.All([lin, mei], client =>
        {
            // Only Lin has blocked, but both lists are empty and neither is recommended to the
            // other.
            Assert.Empty(FriendsOf(client));
            Assert.Empty(client.Hear(new CGRecomFriends()).OfType<GCRecomFriendsResult>().Single().friendInfosList);
        });
    }

    [Fact]
    public void Friends_who_part_and_make_up_are_as_close_as_before()
    {
        Befriend();
        test.Do(lin, her => her.Server.Features.Get<Friends>().BringCloser(her, test[mei], by: 70));
        lin.Hear(new CGDelFriend { Guid = mei.Id });
        Befriend();
        // Only Lin deletes, then both add each other again. The 70 is back on both sides, so
        // deleting a friend mustn't wipe the closeness.
        Assert.All([lin, mei], client => Assert.Equal(70, Assert.Single(FriendsOf(client)).Friendly));
    }

    [Fact]
    public void A_killer_becomes_an_enemy_and_is_hated_more_each_time()
    {
        for (int kills = 1; kills <= 2; kills++)
        {
            // Raises the kill as an event, without a fight. Hatred grows by one with each, so Lin
            // hears 1 and then 2.
            test.Do(mei, killer => killer.Did(new Killed(test[lin])));
            Assert.Equal((mei.Id, kills),
                lin.Expect<GCUpdateEnemy>().friendInfosList.Select(info => (info.PlayerID, info.Hatred)).Single());
        }
    }

    [Fact]
    public void Who_befriends_an_enemy_forgives_and_friends_who_duel_stay_friends()
    {
        // This first duel makes Mei an enemy, which shows that the same duel after Befriend would
        // do so too, if friendship didn't prevent it.
        Duel();
        Assert.Single(Enemies());
        Befriend();
        Assert.Empty(Enemies());
        Duel();
        Assert.Empty(Enemies());

        void Duel() => test.Do(mei, winner => winner.Did(new Killed(test[lin])));
        Dictionary<long, int> Enemies() => test[lin].Kept<Contacts>().Enemies;
    }
}
