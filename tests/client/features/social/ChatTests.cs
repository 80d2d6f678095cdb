/*
 * Plays the chat feature against a running test game: lines are added straight to ChatModule or
 * sent through the server, and the tests then read the module's lists or the nodes of the open
 * windows. ChatScreens prepares sample windows for the chat screens and borrows ChatTests.Line to
 * fill one of them. The tests share the ChatModule.Instance singleton, so most start a TestGame of
 * their own before touching it. Because answers and drawing come later, a test has to let frames,
 * seconds or a condition pass before it asserts.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Social;

/// <summary>
/// Only the first sample needs preparation; the others open their windows as they are. Its lines
/// cover an emoji, an item link, a voice line, a system message and an NPC bubble in one view.
/// </summary>
public sealed class ChatScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.ChatUI, _ =>
        {
            var chat = ChatModule.Instance;
            // Takes the first piece of equipment of the sample character, so the sample fails if
            // the package holds none.
            string sword = CommonUtils.ToEquipString(ModuleHelper.packageModule!.GetAllEquip()[0]);
            chat.Common_Open_Channel = EnumChatChannel.World;
            chat.Add(ChatTests.Line("Anybody heading down the trade road tonight? [msg:2:1] I have salve [msg:3:19] for two", from: 77));
            chat.Add(ChatTests.Line($"Look: {sword}", EntityManager.UserId));
            chat.Add(ChatTests.Line("[msg:6:none|12]", from: 77));
            chat.CreateSystemMessage(EnumChatChannel.World, "A caravan has reached [FFC65C]Sunrise City[-].");
            chat.CreateNpcBubble(EntityManager.User, LangStringDefine.GetString(LangStringDefine.Chat_Call_Wind), time: 2);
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

    /// <summary>
    /// Asks the module anew at each access, so a condition polled in Until sees lines that arrived
    /// in the meantime.
    /// </summary>
    static List<ChatMessage> World => ChatModule.Instance.GetListByChannel(EnumChatChannel.World);

    /// <summary>
    /// Builds a line without sending it. Only text and sender vary; name, level and job are fixed,
    /// so a test that finds another name knows it was put in elsewhere.
    /// </summary>
    internal static ChatMessage Line(string text, long from) =>
        new(EnumChatBodyType.Text) { From = from, Name = "Ann", Level = 30, Job = EnumProfession.JianDun, Channel = EnumChatChannel.World, Content = text };

    [Theory]
    [InlineData("a[MSG:2:5]b", 7, "String Icon String")]
    [InlineData("[msg:0:5]x[msg:x]", 7, "String")]
    [InlineData("a[msg:14:Shop:1:1][msg:12:1:2:3]b", 7, "String")]
    [InlineData("a[msg:14:Shop:1:1][msg:12:1:2:3]b", -1, "String UI Translate String")]
    public void Only_the_system_writes_links_that_move_the_reader(string text, long from, string kinds)
    {
        // The same text is read for sender 7 and for sender -1. For 7 the two links stay words and
        // melt into one String with the letters around them; for -1 they become UI and Translate
        // pieces. The upper-case MSG in the first case shows that the tag is read whatever its
        // case.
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
        // The colour tag is typed by hand and must not add a piece of its own: the line is
        // expected as String, Icon, Item.
        input.Value = "[ff0000]Look ";
        foreach (var (tab, list) in ((string, string)[])[("face", "emoji"), ("equip", "things")])
        {
            // The window with the inserts is opened again for each turn, first to pick an emoji
            // and then a piece of equipment. Both picks are appended to the same input.
            game.Click(window, "text/face");
            var inserts = game.Shown<ChatOtherUI>(EnumUIType.ChatOtherUI);
            game.Click(inserts, $"btns/{tab}");
            game.Frames(3);
            game.Click(Children.Find(inserts.Node, list)!.Get<CellList>()!.CellAt(0)!);
        }
        game.Click(window, "text/send");
        game.Until(() => window.Node.GetBelow<ChatItem>() is not null);
        Assert.Equal([EnumChatData.String, EnumChatData.Icon, EnumChatData.Item], World[0].ContentQueue!.Select(piece => piece.DataType));

        // Sent right after the first line, so it is held back. The words staying in the input is
        // the sign that nothing was sent and nothing was lost.
        input.Value = "again";
        game.Click(window, "text/send");
        Assert.Equal("again", input.Value);

        game.Click(window, "content/Item");
        game.Until(() => UIControlCenter.UIManager.GetUIObject(EnumUIType.EquipTipsUI) is not null);
    }

    [Fact]
    public void The_server_names_the_sender_and_a_broken_body_drops_only_itself()
    {
        using var game = TestGame.InWorld(level: 30);
        var push = new GCPushChatMsg();
        // The first body is no complete JSON and the second has a word where From needs a number.
        // Only "hi" gets through, which with the player's own line below makes the 2 that are
        // waited for.
        foreach (string body in (string[])["[", """{"From":"x"}""", """{"Content":"hi"}"""]) push.AddChatInfos(new ChatInfo { Content = body });
        game.OnServer(me => me.Send(push));
        // Goes out with sender 0 and the name Ann, and must come back with the player's real id
        // and name.
        ChatModule.Instance.SendChat(Line("4407,1", from: 0), isSystem: true);
        game.Until(() => World.Count == 2);
        Assert.Equal((EntityManager.UserId, TestGame.Name, "4407,1"), (World[1].From, World[1].Name, World[1].Content));
    }

    [Fact]
    public void A_shout_costs_a_loudspeaker_and_a_hidden_channel_stays_hidden()
    {
        using var game = TestGame.InWorld(level: 30);
        // Counted before the shout, since the test compares against this number rather than a
        // fixed stock.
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
        // The list is checked once before and once after the return, so a setting that only lived
        // in the module until logout would fail here.
        game.LeaveAndReturn();
        game.Until(() => ChatModule.Instance.ShieldTextChannel is [EnumChatChannel.World]);
    }

    [Fact]
    public void Residents_chat_and_answer_a_private_line()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var chat = ChatModule.Instance;
        long resident = game.Server.World.Players.First(player => player.IsResident).Id;
        chat.SendChat(new(EnumChatBodyType.Text) { Channel = EnumChatChannel.Private, To = resident, Content = "Hello" });
        // Leaves the resident time to answer. The private list must then hold exactly two lines,
        // the question first and the answer second.
        game.Pass(45);
        Assert.Equal([EntityManager.UserId, resident], chat.GetListByChannel(EnumChatChannel.Private, resident).Select(line => line.From));
        Assert.NotEmpty(World.Concat(chat.GetListByChannel(EnumChatChannel.Current)));
    }

    [Fact]
    public void Bubbles_take_turns_and_absent_speakers_are_skipped()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me =>
        {
            // Nobody in view has the id 424242, so that bubble is passed over. The other two last
            // 2 seconds each, one after the other: at second 1 the first is up, at second 3 the
            // second, at second 5 none.
            foreach (long speaker in (long[])[me.Id, 424242, me.Id])
                me.Send(new GCNpcSpeak { Guid = speaker, MsgID = LangStringDefine.Chat_Call_Road, Time = 2 });
        });
        foreach (var (seconds, bubbles) in ((int, int)[])[(1, 1), (2, 1), (2, 0)])
        {
            game.Pass(seconds);
            Assert.Equal(bubbles, Node.FindComponents<ChatBubble>().Count);
        }
    }

    [Fact]
    public void Scrolled_up_the_list_holds_still_and_counts()
    {
        using var game = TestGame.InWorld(level: 30);
        // Sixty lines go in and 51 remain, so the list is capped.
        for (int i = 0; i < 60; i++) ChatModule.Instance.Add(Line($"line {i}", from: 77));
        Assert.Equal(51, World.Count);
        var window = OpenWorld(game);
        var view = window.Node.GetBelow<ScrollView>()!;
        // Moves the view off the newest line, then calls Stopped by hand as if a drag had ended.
        // Only after that does the list count as scrolled up and hold its place when a line
        // arrives.
        view.ResetPosition();
        view.Stopped!();
        var place = view.Node.LocalPosition;
        ChatModule.Instance.Add(Line("new", from: 77));
        game.Frames(3);
        Assert.Equal(place, view.Node.LocalPosition);
        game.Click(window, "unread");
        Assert.False(window.Node.GetBelow<ChatConversation>()!.IsLock);
    }

    [Fact]
    public void No_text_of_a_stranger_breaks_a_line()
    {
        string[] scraps = ["[msg:", "]", ":", "|", "4", "2", "3", "6", "8", "4000", "5000", "11001", "-1", "[ff0000]", "{0}", " ", "沙漠",
            "😀", "\n", "WWWWWWWWWWWWWWWW", "_ITEM_", "_MAKETEAM_", ",", "[msg:4:a:9:", "[msg:3:", "[msg:6:"];
        using var game = TestGame.InWorld();
        var lines = OpenWorld(game).Node.GetBelow<ChatConversation>()!;
        // The fixed seed gives the same lines in each run, so a failure can be repeated.
        var random = new Random(7);
        for (int i = 0; i < 3000; i++)
        {
            var line = Line(string.Concat(random.GetItems(scraps, random.Next(1, 16))), from: 77);
            line.AnalyzeContent();
            line.ToSpeakerString();
            lines.Add(line);
            // Lets the game draw now and then, so that layout and row handling meet these lines
            // too, without the cost of a frame for each.
            if (i % 100 == 0) game.Frames();
        }
    }

    [Fact]
    public void A_spoken_line_goes_through_the_service_and_plays_with_the_music_off()
    {
        using var game = TestGame.InWorld(level: 30);
        game.Game.languageType = EnumLanguageType.DROVIK;
        var chat = ChatModule.Instance;
        chat.InitVoice();
        ((ScriptedMicrophone)Runtime.Devices.Microphone).Heard = [.. Enumerable.Range(0, 24000).Select(i => (short)(8000 * Math.Sin(i / 9.0)))];
        var window = OpenWorld(game);
        // Pressing starts the recording and the second call with pressed false ends it, so the two
        // belong together. The 1.5 seconds between them end up as the 2 at the end of the content.
        chat.ShowChatAudioUI(EnumChatChannel.World, pressed: true, 0);
        game.Pass(1.5);
        chat.ShowChatAudioUI(EnumChatChannel.World, pressed: false, 0);
        game.Until(() => window.Node.GetBelow<ChatAudioItem>() is not null);
        Assert.EndsWith("|2]", World[0].Content);

        game.Click(window.Node.GetBelow<ChatAudioItem>()!, "bg");
        game.Until(() => chat.AlreadyReadList.Count == 1);
        // The background music must be off while the voice line plays.
        Assert.False(SystemSettingManager.Instance.IsOpenBackground);
    }

    static ChatUI OpenWorld(TestGame game)
    {
        // The channel is set before the window opens, so that the window comes up on the world
        // list.
        ChatModule.Instance.Common_Open_Channel = EnumChatChannel.World;
        var window = game.Open<ChatUI>(EnumUIType.ChatUI);
        game.Pass(.5);
        return window;
    }
}
