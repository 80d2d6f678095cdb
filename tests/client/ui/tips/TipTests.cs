using com.quarn.common.message;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public sealed class TipTests : IDisposable
{
    const int notEnough = 1;        // a refusal

    readonly TestGame game = TestGame.WithContent();

    public void Dispose() => game.Dispose();

    /// <summary>What a layer shows, from top to bottom, without colours.</summary>
    static string[] Shown(string layer) => UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(
        EnumUIType.Panel_MessageTipsMiddleUI) is not { } screen ? [] :
        [.. screen.Node.GetAllBelow<HUDGameObject>()
            .Single(l => l.Name == layer).Widgets.OrderByDescending(w => w.tweenObject!.LocalPosition.Y)
            .Select(w => string.Concat(w.tweenObject!.GetAllBelow<Label>().Select(l => l.Block.Text)))];

    static void Tell(string text, EnumMessageTipsChannel channel = EnumMessageTipsChannel.Middle) =>
        MessageTipsManager.Instance.ShowMessageForType(channel, text);

    [Fact]
    public void Tips_of_one_moment_all_show_the_newest_lowest_and_the_oldest_gives_way()
    {
        foreach (string text in new[] { "a", "b", "c", "d" }) Tell(text);
        foreach (string text in new[] { "no", "never", "no" }) Tell(text, EnumMessageTipsChannel.Error);
        game.Frames(30);
        Assert.Equal(["b", "c", "d"], Shown("Middle"));
        Assert.Equal(["never", "no"], Shown("Error"));
        game.Frames(200);
        Assert.Empty(Shown("Middle"));
        Tell("e");
        Assert.Equal(["e"], Shown("Middle"));
    }

    [Fact]
    public void News_are_read_once_the_risen_power_has_gone_in_whose_place_they_stand()
    {
        game.Frames(20, 1);
        FightPowerChangeUI.Open(now: 120, before: 100);
        Tell("news");       // the first ones since he has come
        game.Until(() => !IsOpen(EnumUIType.FightPowerChangeUI));
        game.Frames(30);
        Assert.Equal(["news"], Shown("Middle"));
        game.Frames(5, 1);
        Assert.Empty(Shown("Middle"));
    }

    [Fact]
    public void News_are_read_once_the_question_that_covers_them_is_answered()
    {
        UIControlCenter.UIPanelManager.OpenMessageBox("Understood?");
        Tell("news");
        game.Frames(10, 1);
        game.Answer(ok: true);
        game.Frames(30);
        Assert.Equal(["news"], Shown("Middle"));
    }

    [Fact]
    public void A_refusal_is_read_below_the_question_that_comes_with_it()
    {
        var box = UIControlCenter.UIPanelManager.OpenDoubleMessageBox("Leave?", confireHandler: null, needSort: true)!;
        Tell("no", EnumMessageTipsChannel.Error);
        game.Frames(30);
        var tips = UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)!.Node;
        var refusal = tips.GetBelow<MessageTipsMiddleItem>()!;
        Assert.True(refusal.Node.Position.Y + refusal.GetSize().Y / 2 < box.Foot);
        Assert.True(Order(tips.Get<Panel>()!) > box.Node.GetAllBelow<Panel>().Max(Order));
        game.Answer(ok: true);
        game.Frames(30);
        Assert.True(refusal.Node.Position.Y > 0);

        static int Order(Panel panel) => (panel.UsesSortingOrder ? panel.SortingOrder : 0) * 10000 + panel.Depth;
    }

    [Fact]
    public void A_count_down_makes_way_for_a_window_and_for_the_risen_power_that_stays_where_its_sign_was()
    {
        UIControlCenter.UIPanelManager.OpenTopUI(10, 0, EnumUIType.DungeonTipsUI, 20, "Soon");
        game.Frames(3);
        Assert.True(TestGame.Reads("Soon"));
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.Panel_NewSurfaceUI, ["Cloak", "icon_brocade", "Warm", null]);
        game.Frames(3);
        Assert.False(TestGame.Reads("Soon"));
        FightPowerChangeUI.Open(now: 120, before: 100);
        game.Frames(3);
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Frames(3);
        Assert.False(TestGame.Reads("Soon"));
        game.Until(() => !IsOpen(EnumUIType.FightPowerChangeUI));
        game.Frames(3);
        Assert.True(TestGame.Reads("Soon"));
    }

    [Fact]
    public void A_text_that_no_place_shows_is_a_fault()
    {
        game.Expect(nameof(MessagePrototype.type));
        MessageTipsManager.ShowMessage(LangStringDefine.Offline);
    }

    [Fact]
    public void Below_a_pop_up_news_and_gains_stand_side_by_side_above_the_chat()
    {
        Tell("news");
        game.Frames(10);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.Panel_NewSurfaceUI, ["Cloak", "icon_brocade", "Warm", null]);
        Tell("gain", EnumMessageTipsChannel.AchieveReward);
        game.Frames(30);
        Assert.Empty(Shown("Middle"));
        Assert.Equal(["gain", "news"], Shown("Achieve").Order());
        var places = UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)!
            .Node.GetAllBelow<MessageTipsMiddleItem>().ConvertAll(row => row.Node.Position);
        Assert.Equal(places[0].Y, places[1].Y, .01f);
        Assert.True(XOf("news") < XOf("gain"));

        foreach (var channel in (EnumMessageTipsChannel[])[EnumMessageTipsChannel.AchieveReward, EnumMessageTipsChannel.Middle])
            for (int i = 0; i < 3; i++) Tell("The road is long and the lamps are few", channel);
        game.Frames(30);
        var row = UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)!
            .Node.GetAllBelow<MessageTipsMiddleItem>();
        Assert.InRange(row.Max(item => item.Node.LocalPosition.X + item.GetSize().X / 2), 300, 540);
    }

    [Fact]
    public void News_and_refusals_stay_above_the_window_of_a_defeat_until_another_covers_both()
    {
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ReviveUI);
        Tell("news");
        foreach (string text in new[] { "no", "no" }) Tell(text, EnumMessageTipsChannel.Error);
        game.Frames(10);
        Assert.Equal(["news", "no"], Shown("Middle"));
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.Panel_NewSurfaceUI, ["Cloak", "icon_brocade", "Warm", null]);
        game.Frames(10);
        Assert.Equal(["news", "no"], Shown("Achieve").Order());
    }

    [Fact]
    public void In_the_chat_gains_cover_neither_what_one_reads_nor_what_one_writes()
    {
        var chat = game.Open<ChatUI>(EnumUIType.ChatUI).Node;
        Tell("gain", EnumMessageTipsChannel.AchieveReward);
        game.Frames(30);
        var root = UIRoot.Current!.Node;
        var gain = Bounds.Of(root.GetAllBelow<MessageTipsMiddleItem>().Single().Node, space: root);
        Engine.Component[] inUse =
            [.. chat.GetAllBelow<ChatConversation>(), .. chat.GetAllBelow<ChatInputRow>(), .. chat.GetAllBelow<CloseButton>()];
        foreach (var used in inUse)
        {
            var place = Bounds.Of(used.Node, space: root);
            Assert.False(place.Min.X < gain.Max.X && place.Max.X > gain.Min.X && place.Min.Y < gain.Max.Y && place.Max.Y > gain.Min.Y, used.Name);
        }
    }

    [Fact]
    public void That_a_character_was_deleted_is_read_beside_the_buttons()
    {
        const string news = "The character was deleted";
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.SelectRoleUI);
        Tell(news);
        game.Frames(30);
        var (root, screen) = (UIRoot.Current!.Node, game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI).Node);
        foreach (string button in new[] { "delete", "enter" })
            Assert.False(Bounds.Of(screen.Find(button)!, space: root).Overlaps(Bounds.Of(RowOf(news).Node, space: root)), button);
    }

    [Fact]
    public void That_the_typed_word_doesnt_match_is_read_below_the_question_about_a_deletion()
    {
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.DeleteRoleUI, [new LoginRole()]);
        game.Click(game.Shown<DeleteRoleUI>(EnumUIType.DeleteRoleUI), "confirmBtn");
        game.Frames(30);
        var root = UIRoot.Current!.Node;
        var question = Bounds.Of(game.Shown<DeleteRoleUI>(EnumUIType.DeleteRoleUI).Node.Find("Window")!, space: root);
        Assert.True(Bounds.Of(root.GetAllBelow<MessageTipsMiddleItem>().Single().Node, space: root).Max.Y < question.Min.Y);
    }

    [Theory]
    [InlineData(EnumUIType.ChatUI, EnumUIType.ItemTipsUI)]
    [InlineData(EnumUIType.ReviveUI, EnumUIType.ItemTipsUI)]
    [InlineData(EnumUIType.ChatUI, EnumUIType.GreatWallCountDownUI, 10, EnumCountDownType.Fortress)]
    public void What_lies_over_a_window_leaves_its_news_where_they_are(EnumUIType window, EnumUIType above, params object[] parameters)
    {
        UIControlCenter.UIManager.OpenMutexUI(window);
        Tell("news");
        game.Frames(30);
        var place = RowOf("news").Node.Position;
        UIControlCenter.UIManager.OpenMutexUI(above, parameters);
        game.Frames(10);
        Assert.Equal(place, RowOf("news").Node.Position);
    }

    static float XOf(string text) => RowOf(text).Node.Position.X;

    static MessageTipsMiddleItem RowOf(string text) => UIRoot.Current!.Node.GetAllBelow<MessageTipsMiddleItem>()
        .Single(row => row.Node.GetAllBelow<Label>().Exists(label => label.Block.Text == text));

    [Fact]
    public void Long_news_stands_between_the_quests_and_the_offers()
    {
        const string news = "Your team has done its share. Go and help others", shorter = "Your team has done its share";
        var heads = game.Open<UIHeadPanel>(EnumUIType.HeadUI);
        Tell(news);
        var row = UIRoot.Current!.Node.GetBelow<MessageTipsMiddleItem>()!;
        var (middle, width) = (row.Node.Position, row.ContentWidth);
        float offers = middle.X + 72;
        Cover(from: offers, to: offers + 40);
        Cover(from: offers - width - 100, to: offers - width - 10);
        var list = Cover(from: offers - width, to: offers);
        game.Frames(300);
        list.Active = false;
        Tell(news);
        Tell(shorter);
        Tell("now");
        game.Frames(10);
        Assert.InRange(XOf(news) + width / 2, offers - 10, offers);
        Assert.InRange(XOf(shorter) + RowOf(shorter).GetSize().X / 2, offers - 10, offers);
        Assert.Equal(middle.X, XOf("now"));

        Engine.Node Cover(float from, float to)
        {
            var piece = new Engine.Node("piece", heads.Node) { Position = middle with { X = (from + to) / 2 } };
            piece.Add<Widget>().Size = new(to - from, 200);
            piece.Add<NameCover>();
            return piece;
        }
    }

    [Fact]
    public void The_older_of_two_refusals_keeps_clear_of_the_offers_above()
    {
        const string older = "It is worth about 7 gold", newer = "Wait here";
        var heads = game.Open<UIHeadPanel>(EnumUIType.HeadUI);
        Tell(older, EnumMessageTipsChannel.Error);
        var row = RowOf(older);
        var (middle, half) = (row.Node.Position, row.GetSize() / 2);
        var offer = new Engine.Node("offer", heads.Node) { Position = middle + new System.Numerics.Vector3(half.X, 60, 0) };
        offer.Add<Widget>().Size = new(40, 40);
        offer.Add<NameCover>();
        game.Frames(20);
        Assert.Equal(middle.X, XOf(older));
        Tell(newer, EnumMessageTipsChannel.Error);
        game.Frames(40);
        Assert.Equal(middle.X, XOf(newer));
        Assert.True(XOf(older) + half.X < offer.Position.X - 20);
    }

    [Fact]
    public void Gains_stand_side_by_side_where_a_sheet_lies_above_the_chat()
    {
        var heads = game.Open<UIHeadPanel>(EnumUIType.HeadUI);
        Gain();
        var above = UIRoot.Current!.Node.GetAllBelow<MessageTipsMiddleItem>().MaxBy(row => row.Node.Position.Y)!;
        Assert.True(Heights().Distinct().Count() > 1);
        var sheet = new Engine.Node("sheet", heads.Node) { Position = above.Node.Position + new System.Numerics.Vector3(0, 40, 0) };
        sheet.Add<Widget>().Size = new(200, 100);
        sheet.Add<NameCover>();
        game.Frames(200);
        Gain();
        Assert.Single(Heights().Distinct());

        void Gain()
        {
            foreach (string text in new[] { "a", "b", "c" }) Tell(text, EnumMessageTipsChannel.AchieveReward);
            game.Frames(30);
        }

        static IEnumerable<float> Heights() =>
            UIRoot.Current!.Node.GetAllBelow<MessageTipsMiddleItem>().Select(row => MathF.Round(row.Node.Position.Y));
    }

    [Theory]
    [InlineData(EnumMessageTipsChannel.AchieveReward)]
    [InlineData(EnumMessageTipsChannel.Middle)]
    public void Gains_and_news_that_come_while_a_story_is_told_show_right_after_it(EnumMessageTipsChannel channel)
    {
        var page = new MissionSubtitleUI.MissionSubititleParam("…", 20, null);
        UIControlCenter.UIManager.OpenUI(EnumUIType.Panel_MissionSubtitleUI, uiObjParams: page);
        Tell("gain", channel);
        game.Frames(60);
        Assert.Equal(0, Brightness());
        UIControlCenter.UIManager.CloseUI(EnumUIType.Panel_MissionSubtitleUI);
        game.Frames(20);
        Assert.True(Brightness() > .5f);

        static float Brightness() => UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)!
            .Node.GetAllBelow<MessageTipsMiddleItem>().Single().Node.Get<Widget>()!.Alpha;
    }

    /// <summary>It comes before the screens take their step.</summary>
    sealed class Message(Action heard) : IUpdate
    {
        public EnumUpdateOrder Order => EnumUpdateOrder.First;
        public void OnUpdate(float seconds) => heard();
    }

    [Fact]
    public void Gains_that_come_in_a_slow_frame_of_a_story_stand_apart_as_soon_as_they_show()
    {
        string[] gains = ["a", "b", "c"];
        var page = new MissionSubtitleUI.MissionSubititleParam("…", 20, null);
        UIControlCenter.UIManager.OpenUI(EnumUIType.Panel_MissionSubtitleUI, uiObjParams: page);
        Tell("before");
        game.Frames();
        var message = new Message(() => Array.ForEach(gains, static text => Tell(text, EnumMessageTipsChannel.AchieveReward)));
        Game.Instance.RegisterUpdateObject(message);
        game.Frames(1, seconds: 1);
        Game.Instance.UnRegisterUpdateObject(message);
        UIControlCenter.UIManager.CloseUI(EnumUIType.Panel_MissionSubtitleUI);
        game.Frames(5);
        float[] heights = [.. gains.Select(static text => RowOf(text).Node.Position.Y)];
        Assert.True(heights[0] > heights[1] + 20 && heights[1] > heights[2] + 20, string.Join(' ', heights));
    }

    [Fact]
    public void What_the_server_refuses_is_told_with_names_in_the_players_language()
    {
        string item = PrototypeManager.Instance.GetPrototype<ItemPrototype>(111001)!.Name;
        foreach (var (name, shown) in new[] { ("_ITEM_111001", item), ("_ITEM_ Fan", "_ITEM_ Fan") })   // a thing, and a player who calls himself so
        {
            var push = new GCPushErrorMsg { Type = 1, ErrorCode = notEnough };
            push.AddParams(name);
            MessageDataFactory.DispatcherMessageData((int)MessageID.GCPushErrorMsg, push);
            game.Frames(30);
            Assert.Equal([LangStringDefine.GetString(notEnough, shown)], Shown("Error"));
        }
    }

    [Fact]
    public void Tips_that_are_switched_off_stay_so_until_they_are_switched_on()
    {
        Tell("a");
        game.Frames(2);
        MessageTipsManager.Instance.SetStatus(EnumMessageTipsChannel.Middle, false);
        game.Frames(2);
        Tell("b", EnumMessageTipsChannel.Error);
        game.Frames(2);
        Assert.False(IsOpen(EnumUIType.Panel_MessageTipsMiddleUI));
        MessageTipsManager.Instance.SetStatus(EnumMessageTipsChannel.Middle, true);
        Tell("c");
        Assert.Equal(["c"], Shown("Middle"));
    }

    [Theory]
    [InlineData("got %p %p", "got |Item| |icon")]
    [InlineData("%p and %p or %p", "Item| and |icon| or ")]
    [InlineData("nothing", "nothing")]
    public void Names_and_icons_fill_the_gaps_of_a_text(string text, string expected)
    {
        List<MessageIconContent> pieces = [new(EnumChatData.String, "Item"), new(EnumChatData.Icon, "icon")];
        Assert.Equal(expected, string.Join('|',
            MessageTipsHelpr.RecomposeMessage(text, pieces).Select(c => c.Content.Replace("[FFF3DC]", "").Replace("[-]", ""))));
    }

    [Theory]
    [InlineData("see [msg:4:9:3:4000|101:x], friend", "see [{0}], friend")]
    [InlineData("a[msg:0:1]b[msg:soon]c[msg:2:5]", "abc")]
    public void Chat_tags_leave_the_names_of_things(string text, string expected)
    {
        string name = PrototypeManager.Instance.GetTableList<ItemPrototype>()[0].Name;
        text = text.Replace("101", $"{PrototypeManager.Instance.GetTableList<ItemPrototype>()[0].PrototypeId}");
        Assert.Equal(string.Format(expected, name),
            System.Text.RegularExpressions.Regex.Replace(MessageTipsHelpr.ChatCreateMessages(text), @"\[([0-9A-F]{6}|-)\]", ""));
    }
}
