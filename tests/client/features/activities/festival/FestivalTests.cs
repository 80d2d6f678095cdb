/*
 * Follows gifts between friends during the festival, and the giver's prize after it. OpenGifts
 * makes a friend on the server, waits for the client to learn of it and walks through the friend
 * menu to the gift window. The tests then send from that window and compare the client's counts
 * with the bag, the contacts and the mailbox on the server.
 */
using com.quarn.common.message;
using Server;
using Tests.ClientRoom.Features.Welfare;

namespace Tests.ClientRoom.Features.Activities;

public class FestivalTests
{
    const int cake = 65603, giversMail = 66101;

    static PreferenceLogicEidActivitis? Festival => PreferenceLogicEidActivitis.GetInstance();

    static FriendSendGiftsUI OpenGifts(TestGame game, Func<Player, Player> choose)
    {
        long friend = game.OnServer(me =>
        {
            long id = choose(me).Id;
            // Written straight into the contacts, so the client hears of it through Tell. The
            // friendship starts at 0 and should reach 2 after a gift each way.
            me.Kept<Contacts>().Friends[id] = 0;
            me.Server.Features.Get<Friends>().Tell(me);
            return id;
        });
        game.Until(() => Festival is not null && FriendModule.Instance.IsFriend(EnumFriendType.Friend, friend));
        FriendManager.OpenFriendOperateTip(new FriendInfo { PlayerID = friend });
        game.ClickWhenShown(game.Shown<FriendOperateTipUI>(EnumUIType.Panel_FriendOperateTipUI), "SendGifts_Button");
        var window = game.Shown<FriendSendGiftsUI>(EnumUIType.Panel_FriendSendGiftsUI);
        game.Pass(.5);
        return window;
    }

    [Fact]
    public void He_sends_what_he_has_and_a_resident_sends_something_back()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var window = OpenGifts(game, me => me.Server.World.Players.First(player => player.IsResident));
        long cakes = game.Me.Kept<Bag>().Count(cake);
        game.Click(window, "Cells/1/ButtonSend");       // a box of ten, which he lacks
        // The double click must send a single cake, as the counts below confirm.
        game.DoubleClick(window, "Cells/0/ButtonSend");
        game.Pass(6);
        Assert.Equal((1, 1, cakes - 1), (Festival!.SendNum, Festival.RecvNum, game.Me.Kept<Bag>().Count(cake)));
        Assert.Contains(2, game.Me.Kept<Contacts>().Friends.Values);
    }

    [Fact]
    public void The_best_giver_is_ranked_and_gets_his_prize_once_when_the_festival_ends()
    {
        using var game = TestGame.InWorld(level: 30);
        // This world has no residents, so a second character is created to serve as the friend.
        var window = OpenGifts(game, me => me.Server.Players.Character(me.Realm, me.Server.Players.Create(me.Realm, "Gu Li", 102).Id)!);
        game.Click(window, "Cells/0/ButtonSend");
        game.Until(() => Festival!.SendNum == 1);
        game.Open<RankUI>(EnumUIType.RankUI, PreferenceLogicEidActivitis.SentList);
        game.Until(() => RankModule.Instance.GetRankList(PreferenceLogicEidActivitis.SentList).Any(place => place.Param1 == 1));

        game.Skip(TimeSpan.FromDays(10));
        game.Until(() => Festival is null);
        Assert.False(SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.SendGiftsRankUI));
        // Logging in again must not bring the prize a second time; Single fails on two mails as
        // well as on none.
        game.LeaveAndReturn();
        Assert.Single(game.Me.Kept<Mailbox>().Pieces, piece => piece.Row == giversMail);
    }
}
