/*
 * Lists the sample screens of friends, mail and recommendations, with the steps that fill them.
 * Acquaint puts contacts on the server and waits until the client has them; Partner builds on it
 * and adds a short private talk. The function given to a sample returns what the window is opened
 * with, so Partner's empty list means that the state it has set is enough.
 */
using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Social;

/// <summary>The screens of friends and mail.</summary>
public sealed class FriendScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.Panel_SocialUI, game => Partner(game, "Friends")) { Name = "SocialUI-Friends", Allows = ["/level) runs"] },
        new(EnumUIType.Panel_SocialUI, (int)EnumSystemOpen.Social_Mail) { Name = "SocialUI-Mail" },
        new(EnumUIType.Panel_FriendOperateTipUI, game => [Acquaint(game, "Menu")[0]]),
        new(EnumUIType.Panel_FriendSendGiftsUI, game => [Acquaint(game, "Gift")[0]]),
        Sample.Of(EnumUIType.Panel_FriendRecommendUI, game =>
        {
            var strangers = Enumerable.Range(1, 6).Select(id => FriendManager.CreateFriendInfo(id, $"Wang Mo {id}", 20 * id, 1 + id % 3));
            FriendRecommendManager.Instance.RequestRecommend(EnumRecommendType.Friend, opens: true, clearsWait: true);
            game.Shown<FriendRecommendUI>(EnumUIType.Panel_FriendRecommendUI);
            // The strangers are handed over only now that the window is shown. Select is lazy, so
            // they aren't made before this call either.
            FriendRecommendManager.Instance.ProcessDatasFriend(EnumRecommendType.Friend, strangers);
        }),
    ];

    static object?[] Partner(TestGame game, string family)
    {
        var friend = Acquaint(game, family)[0];
        (long From, long To, string Name, string Words)[] talk =
        [
            (friend.PlayerID, EntityManager.UserId, friend.Name, "The caravan leaves at dusk. Bring salves, the wolves are hungry."),
            (EntityManager.UserId, friend.PlayerID, TestGame.Name, "I'll be at the gate."),
        ];
        foreach (var (from, to, name, words) in talk)
        {
            var line = new ChatMessage(EnumChatBodyType.Text)
            {
                Channel = EnumChatChannel.Private, From = from, To = to, Name = name, Content = words,
                Level = 60, Job = EnumProfession.JianDun,
            };
            ChatModule.Instance.Add(line);
            // Add gets the line with its time unchanged; only then is it moved into the past.
            line.SendTime -= 3600;
        }
        FriendManager.Instance.SetCurrentChatFriend(friend, notify: false);
        return [];
    }

    /// <summary>Two friends and an enemy, all away.</summary>
    static List<FriendInfo> Acquaint(TestGame game, string family)
    {
        long first = game.OnServer(me =>
        {
            var contacts = me.Kept<Contacts>();
            // The family keeps these names apart from those of the other samples, as in "Gift Li",
            // "Gift Gu" and "Gift An". The first two become friends, the third an enemy, and all
            // three are recent partners.
            long[] ids = [.. ((string[])["Li", "Gu", "An"]).Select(name => me.Server.Players.Create(me.Realm, $"{family} {name}", 102).Id)];
            (contacts.Friends[ids[0]], contacts.Friends[ids[1]], contacts.Enemies[ids[2]]) = (1200, 5, 3);
            contacts.Recent.AddRange(ids);
            me.Server.Features.Get<Friends>().Tell(me);
            return ids[0];
        });
        // The client learns of the contacts some time after Tell, so without this wait the lookup
        // below could find nobody.
        game.Until(() => FriendManager.IsFriend(EnumFriendType.CallHistory, first));
        return FriendModule.Instance.GetFriendInfos(EnumFriendType.Friend, info => info.PlayerID == first)!;
    }
}
