/*
 * Drives chat from both ends: tests type and click in the windows, or let the server send
 * messages, and then check ChatModule's lists, the chat strip on the main screen and the bubbles
 * over heads. ChatScreens supplies sample windows and takes its lines from ChatTests.Line. Tests
 * that need a world start their own TestGame, and since module and managers are singletons, that
 * has to come before they are used. Server code runs inside OnServer, and its effects reach the
 * client only once frames or seconds have passed.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Character;
using Tests.ClientRoom.Features.Instances;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Social;

/// <summary>
/// Each sample opens one chat window, and just the first fills it beforehand. Messages are put
/// straight into the module, so no server reply is needed for the picture.
/// </summary>
public sealed class ChatScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.ChatUI, _ =>
        {
            var chat = ChatModule.Instance;
            string sword = CommonUtils.ToEquipString(ModuleHelper.packageModule!.GetAllEquip()[0]);
            chat.Common_Open_Channel = EnumChatChannel.World;
            chat.Add(ChatTests.Line("Anybody heading down the trade road tonight? [msg:2:1] I have salve [msg:3:19] for two", from: 77));
            chat.Add(ChatTests.Line($"Look: {sword}", EntityManager.UserId));
            chat.Add(ChatTests.Line("[msg:6:none|12]", from: 77));
            chat.CreateSystemMessage(EnumChatChannel.World, "A caravan has reached [FFC65C]Sunrise City[-].");
            chat.CreateNpcBubble(EntityManager.User, Lang.Chat_Call_Wind, time: 2);
            return [];
        }),
        new(EnumUIType.ChatOtherUI),
        new(EnumUIType.ChatSettingUI),
        new(EnumUIType.SpeakerUI),
        new(EnumUIType.ChatAudioUI),
    ];
}

public class ChatTests
{
    const int loudspeaker = 40100602;

    static List<ChatMessage> World => ChatModule.Instance.GetListByChannel(EnumChatChannel.World);

    /// <summary>
    /// Makes a line without sending it. As the name is the same for each sender, tests tell
    /// speakers apart by From.
    /// </summary>
    internal static ChatMessage Line(string text, long from) =>
        new(EnumChatBodyType.Text)
        {
            From = from, Name = "Ann", Level = 30, Job = EnumProfession.JianDun, Channel = EnumChatChannel.World, Content = text
        };

    [Theory]
    [InlineData("a[MSG:2:5]b", 7, "String Icon String")]
    [InlineData("[msg:0:5]x[msg:x]", 7, "String")]
    [InlineData("a[msg:14:Shop:1:1][msg:12:1:2:3]b", 7, "String")]
    [InlineData("a[msg:14:Shop:1:1][msg:12:1:2:3]b", -1, "String UI Translate String")]
    public void Only_the_system_writes_links_that_move_the_reader(string text, long from, string kinds)
    {
        // Traces who may write which link. In "a[msg:14:Shop:1:1][msg:12:1:2:3]b" sender 7 gets
        // one String for everything, while -1 gets String, UI, Translate, String. A tag that can't
        // be read, such as [msg:x], stays text and joins its neighbours.
        var line = Line(text, from);
        line.AnalyzeContent();
        Assert.Equal(kinds, string.Join(' ', line.ContentQueue!.Select(segment => segment.DataType)));
    }

    [Fact]
    public void A_line_with_emoji_and_link_comes_back_and_the_next_has_to_wait()
    {
        using var game = TestGame.InWorld(level: 30);
        var window = OpenWorld(game);
        var input = window.Node.GetBelow<TextInput>()!;
        input.Value = "[ff0000]Look ";
        // Each pair names the tab to click and the path of the list that it shows, from which the
        // first cell is taken.
        foreach (var (tab, list) in ((string, string)[])[("face", "parent/emoji"), ("equip", "parent/equip")])
        {
            game.Click(window, "text/face");
            var inserts = game.Shown<ChatOtherUI>(EnumUIType.ChatOtherUI);
            game.Click(inserts, $"btns/{tab}");
            // The cells are filled after the tab is clicked, so a few frames must pass before
            // CellAt finds one.
            game.Frames(3);
            game.Click(Children.Find(inserts.Node, list)!.Get<CellList>()!.CellAt(0)!);
        }
        game.Click(window, "text/send");
        game.Until(() => window.Node.GetBelow<ChatItem>() is not null);
        Assert.Equal([EnumChatData.String, EnumChatData.Icon, EnumChatData.Item], World[0].ContentQueue!.Select(piece => piece.DataType));

        // No time passes after the first line has come back, so this one falls into the waiting
        // time and must stay in the input.
        input.Value = "again";
        game.Click(window, "text/send");
        Assert.Equal("again", input.Value);

        game.Click(window, "content/Item");
        game.Until(() => IsOpen(EnumUIType.EquipTipsUI));
    }

    [Fact]
    public void An_emoji_that_moves_goes_through_all_its_frames()
    {
        using var game = TestGame.InWorld(level: 30);
        var window = OpenWorld(game);
        ChatModule.Instance.Add(Line("[msg:3:19]", from: 77));
        game.Until(() => window.Node.GetBelow<MovingEmoji>() is not null);
        var face = window.Node.GetBelow<MovingEmoji>()!.Node.Get<Sprite>()!;
        // Waits for frame 1, 2, then 1 and 2 again. The second round shows that the emoji starts
        // over instead of stopping at its last picture.
        foreach (int frame in (int[])[1, 2, 1, 2]) game.Until(() => face.SpriteName == $"emoji_laugh{frame}");
    }

    [Fact]
    public void The_server_names_the_sender_and_a_broken_body_drops_only_itself()
    {
        using var game = TestGame.InWorld(level: 30);
        var push = new GCPushChatMsg();
        // "[" breaks off, "x" is no number for From, and only the third body can be read. All
        // three travel in one push, so the test shows that a bad one doesn't take its neighbours
        // along.
        foreach (string body in (string[])["[", """{"From":"x"}""", """{"Content":"hi"}"""])
            push.AddChatInfos(new ChatInfo { Content = body });
        game.OnServer(me => me.Send(push));
        // Sent with sender 0 under the name Ann; the server's version with the player's id and
        // name is what must arrive. It stands at index 1, after "hi".
        ChatModule.Instance.SendChat(Line("4407,1", from: 0), isSystem: true);
        game.Until(() => World.Count == 2);
        Assert.Equal((EntityManager.UserId, TestGame.Name, "4407,1"), (World[1].From, World[1].Name, World[1].Content));
    }

    [Fact]
    public void A_shout_costs_a_loudspeaker_and_a_hidden_channel_stays_hidden()
    {
        using var game = TestGame.InWorld(level: 30);
        long before = game.Me.Kept<Bag>().Count(loudspeaker);
        var speaker = game.Open<SpeakerUI>(EnumUIType.SpeakerUI);
        speaker.Node.GetBelow<TextInput>()!.Value = "Hear me";
        game.Click(speaker, "send");
        game.Until(() => World is [{ IsSpeaker: true }]);
        Assert.Equal(before - 1, game.Me.Kept<Bag>().Count(loudspeaker));

        var settings = game.Open<ChatSettingUI>(EnumUIType.ChatSettingUI);
        game.Click(settings, "Grid1/cbWorld");
        game.Click(settings, "ok");
        game.Until(() => ChatModule.Instance.ShieldTextChannel is [EnumChatChannel.World]);
        settings.Close();
        // Leaves the world and comes back, so the hidden channel has to be known again without the
        // settings being touched.
        game.LeaveAndReturn();
        var strip = Node.FindComponent<ChatMainUI>()!;
        // The world line goes in first and the system line second. Once "On System" can be read,
        // the strip has had its chance to show both, which gives the missing "On World" its
        // meaning.
        foreach (var channel in (EnumChatChannel[])[EnumChatChannel.World, EnumChatChannel.System])
        {
            var line = Line($"On {channel}", from: 77);
            line.Channel = channel;
            ChatModule.Instance.Add(line);
        }
        game.Until(() => TestGame.Reads("On System", strip));
        Assert.False(TestGame.Reads("On World", strip));
    }

    [Fact]
    public void Refused_words_stay_at_the_loudspeaker_and_cost_no_turn()
    {
        using var game = TestGame.InWorld(level: 30);
        var speaker = game.Open<SpeakerUI>(EnumUIType.SpeakerUI);
        var field = speaker.Node.GetBelow<TextInput>()!;
        // These words are refused: the hint appears, the field keeps them and no line reaches the
        // world list.
        field.Value = "_MESSAGE_5008";
        game.Click(speaker, "send");
        game.Until(() => TestGame.Reads(Lang.Writing_IsToken));
        Assert.Equal("_MESSAGE_5008", field.Value);
        // Follows at once, without a pause. If the refused try had counted as a turn, this shout
        // would have to wait.
        field.Value = "Hear me";
        game.Click(speaker, "send");
        game.Until(() => World is [{ IsSpeaker: true }] && !IsOpen(EnumUIType.SpeakerUI));
    }

    [Fact]
    public void The_chat_goes_on_after_a_cut_line()
    {
        using var game = TestGame.InWorld();
        // Hides a channel other than the one used below, so that the world line can still arrive
        // after the cut.
        ChatModule.SendShieldChannel([EnumChatChannel.Team], [], isWifiPlay: false);
        game.Until(() => ChatModule.Instance.ShieldTextChannel is [_]);
        game.CutLine();
        // Sent right after the cut; its arrival shows that the connection was taken up again. The
        // hidden channel must have outlived that as well.
        ChatModule.Instance.SendChat(Line("Back again", from: 0));
        game.Until(() => World is [_]);
        Assert.Equal([EnumChatChannel.Team], ChatModule.Instance.ShieldTextChannel);
    }

    [Fact]
    public void Residents_chat_and_answer_a_private_line()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var chat = ChatModule.Instance;
        long resident = game.Server.World.Players.First(player => player.IsResident).Id;
        chat.SendChat(new(EnumChatBodyType.Text) { Channel = EnumChatChannel.Private, To = resident, Content = "Hello" });
        // The resident answers in his own time, and the others need time to say something in the
        // world or current channel.
        game.Pass(45);
        Assert.Equal([EntityManager.UserId, resident], chat.GetListByChannel(EnumChatChannel.Private, resident).Select(line => line.From));
        Assert.NotEmpty(World.Concat(chat.GetListByChannel(EnumChatChannel.Current)));
    }

    [Fact]
    public void A_team_mate_neither_finds_one_new_nor_asks_for_an_invitation()
    {
        const int roaming = 11;
        using var game = TestGame.InWorld(level: 30, residents: true);
        long mate = game.OnServer(me =>
        {
            var (teams, resident) = (me.Server.Features.Get<Teams>(), me.Server.World.Players.First(player => player.IsResident));
            // The resident may already belong to a team, so that one is dissolved before he joins
            // the player's.
            if (teams.Of(resident) is not null) teams.Dismiss(resident);
            teams.Admit(teams.Found(me, roaming), resident);
            return resident.Id;
        });
        // Eight greetings with 6 seconds between them, 48 seconds in all, give him many chances to
        // pick a wrong answer. A single greeting could pass by luck.
        for (int line = 0; line < 8; line++)
        {
            ChatModule.Instance.SendChat(new(EnumChatBodyType.Text) { Channel = EnumChatChannel.Private, To = mate, Content = "Hello" });
            game.Pass(6);
        }
        // The private list also holds the player's own greetings, so only the mate's lines are
        // kept. There must be some, or the check after it would prove nothing.
        var answers = ChatModule.Instance.GetListByChannel(EnumChatChannel.Private, mate).Where(line => line.From == mate).ToList();
        Assert.NotEmpty(answers);
        // Comparing with false lets a line without content count as a hit, so it fails the test
        // too.
        Assert.DoesNotContain(answers, line => line.Content?.Contains("Invite me") != false);
    }

    [Fact]
    public void Bubbles_take_turns_and_absent_speakers_are_skipped()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me =>
        {
            // Twenty thousand absent speakers stand between two present ones. Skipping them must
            // take no noticeable time, as the second bubble is expected on schedule: one at second
            // 1, the next at second 3, none at second 5.
            foreach (long speaker in (long[])[me.Id, .. Enumerable.Repeat(424242L, 20_000), me.Id])
                me.Send(new GCNpcSpeak { Guid = speaker, MsgID = LangStringDefine.Chat_Call_Road, Time = 2 });
        });
        foreach (var (seconds, bubbles) in ((int, int)[])[(1, 1), (2, 1), (2, 0)])
        {
            game.Pass(seconds);
            Assert.Equal(bubbles, Node.FindComponents<ChatBubble>().Count);
        }
        foreach (string words in (string[])["So far", "Farther"])       // the second before the first has gone
        {
            MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.TextBubble, words);
            game.Frames(2);
            // Single also demands that the new words replace the old bubble instead of standing
            // beside it.
            Assert.Equal(words, Node.FindComponents<ChatBubble>().Single().Node.GetBelow<Label>()!.Text);     // in the bubble's own colour
        }
    }

    [Fact]
    public void Whom_the_player_doesnt_see_calls_out_unheard()
    {
        const int riderOfAQuest = 1950, wuchen = 1005;
        using var game = TestGame.InWorld(level: 30);
        // The rider comes first and must leave no bubble, so the one counted after the second call
        // can only be wuchen's.
        foreach (int caller in (int[])[riderOfAQuest, wuchen])
        {
            game.OnServer(me => me.Send(new GCNpcSpeak
            {
                Guid = me.Place!.Npcs.First(npc => npc.Row.Id == caller).Id, MsgID = LangStringDefine.Chat_Call_Road, Time = 2,
            }));
            game.Pass(seconds: 1);
            Assert.Equal(caller == wuchen ? 1 : 0, Node.FindComponents<ChatBubble>().Count);
        }
    }

    [Fact]
    public void The_latest_words_lie_over_what_others_say()
    {
        using var game = TestGame.InWorld();
        var said = (string[])["Who comes along?", "I do", "So do I"];
        // ToList makes the bubbles once. Without it the loop below would run through the query
        // twice and compare bubbles from two different sets.
        var bubbles = said.Select(words => ChatBubble.Show(new Node(words), 0, words, ChatBubble.UsualSeconds, isNpcSpeak: false)!.Node).ToList();
        // Compares the background of each later bubble with the text of the one before. If even
        // the background lies higher, no earlier word shows through.
        foreach (var (earlier, later) in bubbles.Zip(bubbles.Skip(1)))
            Assert.True(later.GetBelow<Sprite>(inactiveToo: true)!.Depth > earlier.GetBelow<Label>(inactiveToo: true)!.Depth);
    }

    [Fact]
    public void Who_speaks_before_his_figure_has_loaded_has_the_words_over_his_head_all_the_same()
    {
        const int wuchen = 1005, newcomer = 424242;
        using var game = TestGame.InWorld();
        var record = new PBCharacterInfo { ObjId = newcomer, Bid = (int)EnumBID.NPC, Sid = wuchen, Pos = CommonUtils.ToPBVector3(EntityManager.User!.position) };
        record.AddPbAttr(new() { Key = (int)EnumAttributeType.HP, Value = 1 });
        // Creates the NPC at the player's own position from a handmade record. The entity exists
        // at once, but its model is loaded later.
        EntityManager.Instance.CreateCharactorEntitysInView([record]);
        var npc = EntityManager.Instance.GetEntity<NPCEntity>(newcomer)!;
        ChatModule.Running!.CreateNpcBubble(npc, "Well met", time: 5);
        // The words are held back as long as there is no model to hang them on.
        Assert.Empty(Node.FindComponents<ChatBubble>());
        game.Until(() => npc.characterInstance!.GetModelObj() != null);
        var place = Node.FindComponents<ChatBubble>().Single().Node.Get<UIFollowTarget>()!;
        // Adds the offset to the height of the followed target; the sum must be more than 2 above
        // the NPC's position, so a bubble at his feet would fail.
        Assert.True(place.target!.Position.Y + place.addPosition.Y > npc.position.Y + 2);
    }

    [Fact]
    public void Scrolled_up_the_list_holds_still_and_counts()
    {
        using var game = TestGame.InWorld(level: 30);
        for (int i = 0; i < 60; i++) ChatModule.Instance.Add(Line($"line {i}", from: 77));
        Assert.Equal(51, World.Count);
        var window = OpenWorld(game);
        var view = window.Node.GetBelow<ScrollView>()!;
        view.ResetPosition();
        // Reports the end of the scrolling by hand, which makes the list count as scrolled up. A
        // new line may then not move it, and clicking "unread" releases the lock.
        view.Stopped!();
        var place = view.Node.LocalPosition;
        ChatModule.Instance.Add(Line("new", from: 77));
        game.Frames(3);
        Assert.Equal(place, view.Node.LocalPosition);
        game.Click(window, "unread");
        Assert.False(window.Node.GetBelow<ChatConversation>()!.IsLock);
    }

    [Fact]
    public void No_text_of_a_stranger_breaks_a_line() => StrangeLines.Read(count: 3000);

    [Fact]
    public void A_switched_off_channel_and_a_blocked_player_leave_what_is_shown_already()
    {
        using var game = TestGame.InWorld(level: 30);
        // Created on the server, so that blocking him there finds a real player. The other sender,
        // 77, is just a number.
        long pest = game.OnServer(me => me.Server.Players.Create(me.Realm, "Pest", 102).Id);
        var strip = Node.FindComponent<ChatMainUI>()!;
        // The pest writes first, and it is his portrait that gets clicked below: after the
        // blocking only 77 is left.
        foreach (long sender in (long[])[pest, 77]) ChatModule.Instance.Add(Line("Buy my gold", sender));
        game.Frames(3);
        var window = OpenWorld(game);
        game.Click(window, "portrait");
        game.Use(game.Shown<FriendOperateTipUI>(EnumUIType.Panel_FriendOperateTipUI), "BlackList_Button");
        game.Until(() => Senders(window) is [77]);

        // Now the channel is switched off while a line of it is still on the strip; that line must
        // go too.
        ChatModule.SendShieldChannel([EnumChatChannel.World], [], isWifiPlay: false);
        game.Until(() => ChatModule.Instance.ShieldTextChannel is [_]);
        game.Click(window, "parent/close");
        game.Pass(1);
        Assert.Empty(Senders(strip));

        // Reads the senders from the rows on show, not from the module's list, as the test is
        // about what has been drawn already.
        static long[] Senders(Component view) => [.. view.Node.GetAllBelow<ChatItem>().Select(item => item.Message.From)];
    }

    [Fact]
    public void A_link_from_a_tip_and_an_emoji_leave_the_keys_to_the_input()
    {
        using var game = TestGame.InWorld(level: 30);
        var input = OpenWorld(game).Node.GetBelow<TextInput>()!;
        TipsManager.Instance.ShowEquipTips(ModuleHelper.packageModule!.GetAllEquip()[0], EnumItemViewType.Chat);
        game.Pass(1);
        // More than one tip panel can exist, so the send button is picked by being visible. Single
        // fails if none or several are.
        game.Click(Node.FindComponents<EquipTipsPanel>().Select(tip => Children.Find(tip.Node, "btnSend")!)
            .Single(send => send.ActiveInTree));
        game.Frames(3);
        // The input must hold nothing but the link in brackets, and keep the focus so that typing
        // can go on.
        Assert.Matches(@"^\[.+\]$", input.Value);
        Assert.True(input.Focused);
    }

    [Fact]
    public void A_name_in_a_line_of_the_system_is_no_link_and_a_broken_marquee_drops_only_itself()
    {
        using var game = TestGame.InWorld();
        var lamps = new GCPushLamp();
        // No text belongs to row 424242, which gives the expected error. The good row comes after
        // it, so it shows only if the loop goes on.
        foreach (int row in (int[])[424242, LangStringDefine.Chat_Lamp_Road]) lamps.AddLampDatas(new LampData { MsgID = row });
        game.Expect("Null Content");
        game.OnServer(me =>
        {
            // The name handed in is shaped like a UI link, and the line comes from the system,
            // whose links do count. It must still come out as one plain String, with 20 filled in
            // at the end.
            me.Server.Features.Get<Chat>().Tell([me], ChatChannel.World, LangStringDefine.Chat_Event_Level, "[msg:14:a,b:1:1]", 20);
            me.Send(lamps);
        });
        game.Until(() => TestGame.Reads(Lang.Chat_Lamp_Road));
        Assert.Equal(EnumChatData.String, World.Single().ContentQueue!.Single().DataType);
        Assert.EndsWith("level 20", World[0].Content);
    }

    /// <summary>
    /// Sets the channel first, because the window opens on it, then gives it half a second to fill
    /// its rows.
    /// </summary>
    internal static ChatUI OpenWorld(TestGame game)
    {
        ChatModule.Instance.Common_Open_Channel = EnumChatChannel.World;
        var window = game.Open<ChatUI>(EnumUIType.ChatUI);
        game.Pass(.5);
        return window;
    }
}
