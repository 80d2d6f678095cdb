/*
 * Tests friends and recent partners: recommendations, the menus of rows, blocking, whispering, the
 * refusal of requests, and renames. Where a game is running, a test acts through the controls of a
 * window and compares labels with what the client or the server keeps; OpenContacts and Choose
 * hold the steps that several of them share. The test of new names has only a server with three
 * players, and the one of list order needs neither.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Character;
using Tests.ServerRoom;

namespace Tests.ClientRoom.Features.Social;

public sealed class FriendTests
{
    /// <summary>
    /// The path of the first row in the first group. It names a place, not a person: once that
    /// friend is removed, the next one stands there.
    /// </summary>
    const string firstFriend = "groups/0/TweenNode/Items_Grid/0";

    static List<FriendInfo> Friends => FriendModule.Instance.GetFriendInfos(EnumFriendType.Friend)!;

    static SocialUI OpenContacts(TestGame game)
    {
        game.Pass(1);
        var window = game.Open<SocialUI>(EnumUIType.Panel_SocialUI);
        game.Pass(.5);
        game.Use(window, "togContacts");
        return window;
    }

    /// <summary>
    /// Opens the menu of one row and clicks an entry in it. The menu is a window of its own, so the
    /// deed is looked up there and not in the contacts.
    /// </summary>
    static void Choose(TestGame game, SocialUI window, string row, string deed)
    {
        game.Use(window, $"{row}/Menu_Button");
        game.Use(game.Shown<FriendOperateTipUI>(EnumUIType.Panel_FriendOperateTipUI), deed);
    }

    [Fact]
    public void Recommendations_are_paged_with_a_pause_added_at_once_and_searched_by_name()
    {
        using var game = TestGame.InWorld(residents: true);
        var window = OpenContacts(game);
        game.Use(window, "btnAddition");
        var list = game.Shown<FriendRecommendUI>(EnumUIType.Panel_FriendRecommendUI);
        string first = list.Says("gridItems/0/Name_Label");
        game.Use(list, "btnReset");
        string second = list.Says("gridItems/0/Name_Label");
        // This turn comes straight after the last one and falls into the pause, so the page stays
        // as it is.
        game.Use(list, "btnReset");
        Assert.NotEqual(first, second);
        Assert.Equal(second, list.Says("gridItems/0/Name_Label"));

        game.Click(list, "tableButton/btnAdd");
        // This name was read from the page that has been turned away, so his id is looked up on
        // the server and he is asked directly.
        FriendModule.Instance.SendMsgAdditionFriend(game.Server.World.Players.Single(player => player.Name == first).Id);
        game.Pass(4);
        Assert.Equal("Friends 5/5", window.Says("groups/0/Number_Label"));

        // A name that nobody has brings up the notice instead of a row. The capitals show that
        // case doesn't matter.
        foreach (var (name, isFound) in new[] { ("nobody", false), (first.ToUpperInvariant(), true) })
        {
            list.Part("inputContent").Get<TextInput>()!.Value = name;
            game.Use(list, "btnSelect");
            Assert.Equal((isFound, !isFound), (list.Part("gridItems/0").Active, list.Part("labNotFind").Active));
        }
    }

    /// <summary>
    /// Each deed on the first row takes one off both numbers: 3/5 becomes 2/4 with the deletion and
    /// 1/3 with the block. Unblocking doesn't make him a friend again, so three are left when the
    /// player returns.
    /// </summary>
    [Fact]
    public void A_rows_menu_removes_blocks_and_unblocks()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var window = OpenContacts(game);
        Assert.Equal("Friends 3/5", window.Says("groups/0/Number_Label"));
        game.Use(window, $"{firstFriend}/Select_Toggle");
        Assert.Equal(320, FriendManager.Instance.CurChatFriend!.Friendly);
        Choose(game, window, firstFriend, "Delete_Button");
        // The deleted friend was the chosen partner, so the choice must go with him.
        Assert.Null(FriendManager.Instance.CurChatFriend);

        game.Use(window, $"{firstFriend}/Select_Toggle");
        Choose(game, window, firstFriend, "BlackList_Button");
        Assert.Equal(("Friends 1/3", "Blocked 1/1"), (window.Says("groups/0/Number_Label"), window.Says("groups/1/Number_Label")));
        game.Use(window, "Right/DelBlackList_Button");
        Assert.Equal("Blocked 0/0", window.Says("groups/1/Number_Label"));
        game.LeaveAndReturn();
        game.Until(() => Friends.Count == 3);
    }

    [Fact]
    public void Whisper_in_a_rows_menu_opens_the_talk_with_him()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var window = OpenContacts(game);
        foreach (string row in (string[])[firstFriend, firstFriend.Replace("Grid/0", "Grid/1")])
        {
            Choose(game, window, row, "SendMsg_Button");
            Assert.Equal(window.Says($"{row}/Name_Label"), window.Says("Partner_Label"));
        }
        // The name changes on the server while the talk is open, and the window must take it over
        // without a new choice.
        game.OnServer(me =>
        {
            var partner = me.Server.Players.Character(me.Realm, FriendManager.Instance.CurChatFriend!.PlayerID)!;
            partner.Role.Name = "Lin";
            partner.Did(new Renamed("Gu"));
        });
        Assert.Equal("Lin", window.Says("Partner_Label"));
    }

    [Fact]
    public void The_menu_of_a_selected_player_befriends_him_once_and_opens_the_private_chat()
    {
        using var game = TestGame.InWorld(residents: true);
        var other = game.SelectVeteran();
        game.Click(Deed("Add as friend")!);
        game.Until(() => Friends.Count == 1);
        Assert.Null(Deed("Add as friend"));
        game.Click(Deed("Whisper")!);
        var window = game.Shown<SocialUI>(EnumUIType.Panel_SocialUI);
        Assert.Equal((other.Name, true), (window.Says("Partner_Label"), window.Part("Input_Toggle/text/bg").Get<TextInput>()!.Focused));

        Node? Deed(string words)
        {
            // A menu that is still open would have its old entries, so it is hidden and opened
            // again. The click goes to the parent of the label; null means that no entry has these
            // words.
            PopMenu.Hide();
            game.Use(Node.FindComponent<MainOtherCharacter>()!, "btnMenu");
            return Node.FindComponent<PopMenu>()!.Node.GetAllBelow<Label>().FirstOrDefault(label => label.Text == words)?.Node.Parent;
        }
    }

    [Fact]
    public void The_switch_against_requests_shows_what_the_server_keeps()
    {
        using var game = TestGame.InWorld();
        var settings = game.Open<SettingUI>(EnumUIType.theSettingUI);
        game.Pass(.5);
        game.Use(settings, "Toggle_ForbiddenFriendApply");
        // The server's state is checked besides the switch, which alone could show a click that
        // never arrived.
        Assert.True(game.Me.Kept<Contacts>().RefusesFriends);
        Assert.True(settings.Part("Toggle_ForbiddenFriendApply").Get<Toggle>()!.Value);
    }

    [Fact]
    public void Friends_and_recent_partners_see_his_new_name_and_identity()
    {
        using var server = new TestServer(new() { Level = 30 });
        var (friend, stranger, him) = (server.Join("Lin"), server.Join("Gu"), server.Join("Mo"));
        friend.Send(new CGAddFriend { PlayerID = him.Id });
        server.Do(stranger, reader => server.Server.Features.Get<Friends>().Talked(reader, server[him]));
        him.Hear(new CGPlayerRenameMsg { PlayerID = him.Id, NewName = "Mai" }, new CGSelectidentity { Type = 12 });
        // Two changes can bring more than one push, so only the last of each kind is sure to hold
        // both the name and the identity.
        FriendInfo[] shown =
        [
            friend.Hear().OfType<GCPushFriends>().Last().friendInfosList.Single(),
            stranger.Hear().OfType<GCLoginPushLastChat>().Last().friendInfosList.Single(),
        ];
        Assert.All(shown, info => Assert.Equal(("Mai", 12), (info.Name, info.Identity)));
    }

    /// <summary>
    /// From 1, 2, 3, adding 3 at place 0 moves him to the front: 3, 1, 2. The update gives 1 his
    /// level where he stands, and 4, who isn't in the list, is left out.
    /// </summary>
    [Fact]
    public void A_list_holds_nobody_twice_and_an_update_keeps_his_place()
    {
        var group = new FriendGroupInfo(EnumFriendType.CallHistory);
        group.Initial([new() { PlayerID = 1 }, new() { PlayerID = 2 }, new() { PlayerID = 3 }]);
        group.AddFriendInfo([new() { PlayerID = 3 }], 0);
        group.UpdateInfo([new() { PlayerID = 1, Level = 9 }, new() { PlayerID = 4 }]);
        Assert.Equal([(3, 0), (1, 9), (2, 0)], group.ListFriend.Select(info => (info.PlayerID, info.Level)));
    }
}
