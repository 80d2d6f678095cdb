/*
 * Follows private talks through the social window, the red points for unread lines and the text
 * file that keeps talks between logins. Lines are built by Line and usually arrive by way of
 * Whisper, which lets another player on the server send them; Open then reaches the window through
 * the main screen's button. The file tests call FriendLocalRecord directly and compare what
 * LoadLocalRecord gives back. The managers are singletons tied to the current game, so a TestGame
 * must be running first, and each step that crosses the server needs time to pass.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Tests.ClientRoom.Features.Character;

namespace Tests.ClientRoom.Features.Social;

public sealed class PrivateChatTests
{
    /// <summary>
    /// The first row of the talk list. Tests with one partner find his talk here.
    /// </summary>
    const string firstRow = "table/View/Cells/0";

    /// <summary>
    /// SendTime is fixed so that the file test can expect 77 after loading.
    /// </summary>
    static ChatMessage Line(long from, long to, string words) =>
        new(EnumChatBodyType.Text)
        {
            From = from, To = to, Content = words, Name = "Mei", Channel = EnumChatChannel.Private, SendTime = 77
        };

    /// <summary>
    /// Makes the player with this id send a private line to the tester. He must be in the world, or
    /// Find gives null. The body is written before the server is entered, and a second passes for
    /// the line to arrive.
    /// </summary>
    static void Whisper(TestGame game, long from, string words)
    {
        string body = Line(from, EntityManager.UserId, words).ToBody();
        game.OnServer(me => me.Server.World.Find(from)!.Ask(
            new CGSendChatMsg { Channel = (int)EnumChatChannel.Private, TargetId = me.Id, Content = body }));
        game.Pass(1);
    }

    static SocialUI Open(TestGame game)
    {
        game.Use(Node.FindComponent<ChatMainUI>()!, "Friend_Button");
        return game.Shown<SocialUI>(EnumUIType.Panel_SocialUI);
    }

    /// <summary>
    /// Rows that are being removed can still hang in the tree, so those are left out of the count.
    /// </summary>
    static int Count<T>(SocialUI window) where T : Component => window.Node.GetAllBelow<T>().Count(part => !part.Node.Ending);

    [Fact]
    public void A_line_from_elsewhere_leaves_red_points_is_answered_and_is_there_at_the_next_login()
    {
        using var game = TestGame.InWorld(residents: true);
        game.Pass(1);
        long resident = game.Server.World.Players.First(player => player.IsResident).Id;
        Whisper(game, resident, "Are you there?");
        var window = Open(game);
        // One unread line lights the tab, the history tab and the row. Choosing the row puts out
        // all three.
        Assert.All(["Friend_Toggle/redPoint", "togHistory/redPoint", $"{firstRow}/sprRed"], path => Assert.True(window.Part(path).Active));
        game.Use(window, $"{firstRow}/Select_Toggle");
        Assert.All(["Friend_Toggle/redPoint", "togHistory/redPoint", $"{firstRow}/sprRed"], path => Assert.False(window.Part(path).Active));
        window.Node.GetBelow<TextInput>()!.Value = "On my way";
        game.Use(window, "text/send");
        game.Pass(6);
        // The whisper, the reply and the resident's answer to it, for which the 6 seconds are
        // left.
        Assert.Equal(3, Count<ChatItem>(window));

        // Turns to another tab so that "Hurry" comes while the talk is out of sight. Back on the
        // talk it must be there once, as the fourth line.
        game.Use(window, "Email_Toggle");
        Whisper(game, resident, "Hurry");
        game.Use(window, "Friend_Toggle");
        game.Use(window, $"{firstRow}/Select_Toggle");
        Assert.Equal((4, 0), (Count<ChatItem>(window), Count<FriendAddItem>(window)));

        game.Skip(TimeSpan.FromMinutes(11));
        game.LeaveAndReturn();
        game.Pass(1);
        window = Open(game);
        game.Use(window, $"{firstRow}/Select_Toggle");
        // After the new login the same four lines are read back, and one FriendAddItem stands with
        // them that was absent before.
        Assert.Equal((4, 1), (Count<ChatItem>(window), Count<FriendAddItem>(window)));
    }

    [Fact]
    public void The_red_point_of_an_unread_line_goes_with_its_sender_to_the_blacklist()
    {
        using var game = TestGame.InWorld(residents: true);
        game.Pass(1);
        long resident = game.Server.World.Players.First(player => player.IsResident).Id;
        Whisper(game, resident, "Cheap jade!");
        Assert.True(HasRedPoint(EnumSystemOpen.Social_Friend));
        FriendModule.SendMsgAdditionBlackList(resident);
        game.Pass(1);
        Assert.False(HasRedPoint(EnumSystemOpen.Social_Friend));
    }

    [Fact]
    public void A_stranger_who_has_written_turns_grey_when_he_goes()
    {
        using var game = TestGame.InWorld();
        using var mo = new Tests.ServerRoom.RawClient(game.Server);
        mo.Play("Mo");
        // Enters the scene before he writes. His body names 0 as sender, yet the entry is looked
        // up under mo.Id, so the server has to put the sender in.
        mo.Hear(new CGEnterSceneOk { Flag = 1 }, new CGSendChatMsg
        {
            Channel = (int)EnumChatChannel.Private, TargetId = game.Me.Id, Content = Line(0, 0, "Hello?").ToBody(),
        });
        game.Pass(.5);
        Assert.Equal(FriendGroupInfo.Online, Presence());
        // Leaves now rather than at the end of the test. The using calls Dispose once more later,
        // so a second call has to be harmless.
        mo.Dispose();
        game.Until(() => Presence() != FriendGroupInfo.Online);

        // Asks for the entry afresh each time, so Until sees the change. The entry must exist,
        // which Mo's line takes care of.
        int Presence() => FriendModule.Instance.GetFriendInfo(EnumFriendType.CallHistory, mo.Id)!.Online;
    }

    [Fact]
    public void Quitting_saves_the_talk_and_a_run_that_ends_before_the_world_leaves_it_alone()
    {
        const long partner = 5;
        using var folder = new TempFolder();
        // The game ends with this statement, and that quitting is what saves the talk.
        using (TestGame.InWorld(serverFolder: folder.Path)) ChatModule.Instance.Add(Line(partner, EntityManager.UserId, "Until tomorrow"));
        // Starts on the same folder and ends at the login screen. No talks were loaded there, so
        // saving an empty set would wipe the file.
        TestGame.AtLogin(folder.Path).Dispose();
        using var game = TestGame.BackInWorld(folder.Path);
        Assert.Equal("Until tomorrow", ChatModule.Instance.GetListByChannel(EnumChatChannel.Private, partner).Single().Content);
    }

    [Fact]
    public void A_line_that_came_while_he_was_away_is_marked_and_saved_at_once()
    {
        using var game = TestGame.InWorld(residents: true);
        game.Pass(1);
        var (resident, me) = (game.Server.World.Players.First(player => player.IsResident), EntityManager.UserId);
        var line = new CGSendChatMsg
        {
            Channel = (int)EnumChatChannel.Private, TargetId = me, Content = Line(resident.Id, me, "Where are you?").ToBody(),
        };
        // The line is sent while the player is away: the client logs out, the server is seen to
        // have dropped him, and only then does the resident write. Sent earlier, it would be an
        // ordinary line.
        game.ReturnAfter(() =>
        {
            GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState);
            game.Until(() => game.Server.World.Find(me) is null);
            game.Server.Ask(() =>
            {
                resident.Ask(line);
                return true;
            });
        });
        game.Until(() => FriendManager.Unread?.Contain(resident.Id) == true);
        game.Pass(1);
        Assert.True(Children.Find(Node.FindComponent<ChatMainUI>()!.Node, "Reds/redPoint")!.Active);
        // Read from the file while the game is still running, so the line must have been saved on
        // arrival and not just at the end.
        Assert.Equal("Where are you?", FriendLocalRecord.Instance.LoadLocalRecord()![resident.Id].Single().Content);

        game.LeaveAndReturn();      // the next character might be another
        // An Unread that is null passes as well; what counts is that the resident's mark is gone.
        Assert.False(FriendManager.Unread?.Contain(resident.Id) == true);
    }

    [Fact]
    public void An_emoji_for_a_private_talk_stays_out_of_the_chat_window_beneath()
    {
        using var game = TestGame.InWorld();
        var world = ChatTests.OpenWorld(game).Node.GetBelow<TextInput>()!;
        FriendManager.Instance.OpenFriendChat(77, "Ann", level: 30, profession: 1);
        var talk = game.Shown<SocialUI>(EnumUIType.Panel_SocialUI);
        game.Pass(1);
        // The notification goes to whoever listens, and both windows are open. Only the talk on
        // top may take the emoji.
        MessageController.Instance.SendNotification(NotificationNames.CHAT_EMOJI, null, "[msg:2:1]");
        Assert.Equal(("", "[msg:2:1]"), (world.Value, talk.Node.GetBelow<TextInput>()!.Value));
    }

    [Fact]
    public void Words_for_one_friend_never_stand_in_the_talk_with_another()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        game.Pass(1);
        var window = Open(game);
        var friends = FriendModule.Instance.GetFriendInfos(EnumFriendType.Friend)!;
        // No talk is open yet, so the field may be inactive and has to be looked for among
        // inactive nodes too.
        var field = window.Node.GetBelow<TextInput>(inactiveToo: true)!;
        FriendManager.Instance.OpenFriendChat(friends[0]);
        field.Value = "Only for you";
        FriendManager.Instance.OpenFriendChat(friends[1]);
        // The half-written words must vanish with the change of friend and return with him, so
        // they are kept for each talk.
        Assert.Equal("", field.Value);
        FriendManager.Instance.OpenFriendChat(friends[0]);
        Assert.Equal("Only for you", field.Value);
    }

    [Fact]
    public void Words_that_the_server_refuses_are_back_in_the_field()
    {
        using var game = TestGame.InWorld();
        using var mo = new Tests.ServerRoom.RawClient(game.Server);
        mo.Play("Mo");
        var window = Open(game);
        var field = window.Node.GetBelow<TextInput>(inactiveToo: true)!;
        FriendManager.Instance.OpenFriendChat(mo.Id, "Mo", level: 1, profession: 1);
        game.Pass(1);
        Send("Hello");
        Assert.Equal("", field.Value);
        // Records on the server that Mo has turned the player down. The first line went through
        // before this, so only the refusal can bring the second one back.
        game.OnServer(me => me.Server.Features.Get<Server.Knocks>().Answered(me.Server.World.Find(mo.Id)!, me.Id, yes: false));
        Send("Are you there?");
        Assert.Equal("Are you there?", field.Value);

        // Waits 6 seconds, so that the server's verdict is in before the field is read.
        void Send(string words)
        {
            field.Value = words;
            game.Use(window, "text/send");
            game.Pass(6);
        }
    }

    [Fact]
    public void The_talks_of_a_deleted_character_go_with_it()
    {
        using var game = TestGame.InWorld();
        var (record, me) = (FriendLocalRecord.Instance, EntityManager.UserId);
        game.Pass(1);
        string file = $"{FriendLocalRecord.GetFriendFolder()}{me}.txt";
        record.SaveChatRecord(new() { [5] = new([Line(5, me, "a")]) });
        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);
        var selection = game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI);
        // Going back to the selection must not remove the file; otherwise its absence at the end
        // would say nothing about the deletion.
        Assert.True(File.Exists(file));
        game.Click(selection, "delete");
        var deletion = game.Shown<DeleteRoleUI>(EnumUIType.DeleteRoleUI);
        // The deletion is confirmed only with the key word typed in.
        deletion.Node.Find("input")!.Get<TextInput>()!.Value = Lang.DeleteRoleKeyWord;
        game.Click(deletion, "confirmBtn");
        game.Until(() => !File.Exists(file) && !TestGame.Reads(TestGame.Name, selection));
    }

    [Theory]
    [InlineData("\n"), InlineData("\r\n"), InlineData("\r")]
    public void The_file_keeps_the_last_lines_with_their_senders_and_passes_over_damaged_ones(string lineEnd)
    {
        using var game = TestGame.InWorld();
        var (record, me) = (FriendLocalRecord.Instance, EntityManager.UserId);
        // Allows 3 lines in all, not per talk. Of a1, a2, b1 and b2 the first is dropped, so talk
        // 5 keeps one line and talk 6 keeps two.
        record.Initial("1", 3);
        record.SaveChatRecord(new()
        {
            [5] = new([Line(5, me, "a1"), Line(me, 5, "a2")]), [6] = new([Line(6, me, "b1"), Line(6, me, "b2")])
        });
        // Adds a talk 1 with two lines that can't be read: one breaks off and one has a word as
        // SendTime. Neither may appear, nor disturb the talks before them.
        string file = FriendLocalRecord.GetFriendFolder() + "1.txt", damaged = "\n[1]\n{\"From\":\n{\"SendTime\":\"x\"}\n";
        // Rewrites the file with the line end under test, as it may have been edited on another
        // system.
        File.WriteAllText(file, (File.ReadAllText(file) + damaged).Replace("\n", lineEnd));
        var read = record.LoadLocalRecord()!.SelectMany(talk =>
            talk.Value.Select(line => (talk.Key, line.From, line.Content, line.SendTime)));
        Assert.Equal([(5, me, "a2", 77), (6, 6, "b1", 77), (6, 6, "b2", 77)], read);
    }

    [Fact]
    public void Talks_that_another_program_holds_at_the_login_are_there_when_it_lets_go()
    {
        using var game = TestGame.InWorld();
        var record = FriendLocalRecord.Instance;
        string file = $"{FriendLocalRecord.GetFriendFolder()}{record.FileName}.txt";
        record.SaveChatRecord(new() { [5] = new([Line(5, EntityManager.UserId, "before")]) });
        record.Initial(record.FileName, record.MaxCount);
        game.Expect("can't be read now");
        // FileShare.None keeps others from opening the file. Loading then gives null, which is
        // different from an empty set of talks.
        using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.Null(record.LoadLocalRecord());
            // Saving nothing after a failed load must not empty the file, neither now nor when the
            // modules are shut down after the file is free again.
            record.SaveChatRecord([]);
        }
        ModuleManager.Instance.UnRegisterAllModule();       // as at the game's end
        Assert.Equal("before", record.LoadLocalRecord()![5].Single().Content);
    }
}
