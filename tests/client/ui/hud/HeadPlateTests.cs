using System.Numerics;
using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public sealed class HeadPlateTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();
    readonly UIHeadPanel panel;
    readonly Camera camera;

    public HeadPlateTests()
    {
        EntityManager.Instance.CreateUser(new PBCharacterInfo { ObjId = 1, CharName = "me" });
        camera = new Node("camera") { Position = new(0, 1, -10) }.Add<Camera>();
        panel = game.Open<UIHeadPanel>(EnumUIType.HeadUI);
    }

    public void Dispose() => game.Dispose();

    /// <summary>The texts that can be seen over heads, each plate from the top down.</summary>
    string[] Seen() => [.. panel.headInfoRootTran.GetAllBelow<UIHeadInfo>().Select(plate =>
        string.Join('/', plate.Node.GetAllBelow<Label>().OrderByDescending(l => l.Node.Position.Y).Select(l => l.Block.Text)))
            .Where(t => t != "").Order()];

    [Fact]
    public void Plates_show_who_is_near_and_in_view()
    {
        Passer.Enter(2, "near", new(0, 0, 5), warGroup: "Lamps");
        var walker = Passer.Enter(3, "walker", new(0, 50, 30.1f));      // height doesn't count
        Passer.Enter(4, "behind", new(0, 0, -20));
        game.Frames(3);
        Assert.Equal(["Lamps /near"], Seen());
        walker.ForceMoveTo(new(0, 0, 29.9f));
        game.Frames(40);
        Assert.Equal(["Lamps /near", "walker"], Seen());
        var plate = walker.uiHeadInfo;
        walker.ForceMoveTo(new(0, 0, 31));
        game.Frames(40);
        Assert.Equal(["Lamps /near"], Seen());
        walker.ForceMoveTo(new(0, 0, 10));
        game.Frames(40);
        Assert.Same(plate, walker.uiHeadInfo);
        camera.Node.LocalAngles = new(0, 180, 0);
        game.Frames(2);
        Assert.Equal(["behind"], Seen());
    }

    [Fact]
    public void The_names_of_foes_in_a_melee_dont_cover_each_other()
    {
        Passer[] wolves = [.. Enumerable.Range(2, 3).Select(id => Passer.Enter(id, "Grey wolf", new(.1f * id, 0, 5), EnumBID.Monster))];
        game.Frames(60);
        AssertAllRead(wolves);
    }

    [Fact]
    public void In_a_crowd_the_names_of_ones_own_group_stay_and_strangers_make_way()
    {
        EntityManager.User!.warGroupId = 7;
        Passer[] strangers = [.. Enumerable.Range(2, 8).Select(static id => Passer.Enter(id, "stranger", new(0, 0, 5)))];
        var fellow = Passer.Enter(20, "fellow", new(0, 0, 5));
        fellow.warGroupId = 7;
        game.Frames(90);
        Assert.Equal(1, fellow.uiHeadInfo!.Alpha);
        Assert.Contains(strangers, static stranger => stranger.uiHeadInfo!.Alpha == 0);
    }

    /// <summary>Clear of each other, of the main screen and of the window's edges.</summary>
    void AssertAllRead(Passer[] passers)
    {
        Assert.All(passers, static passer => Assert.Equal(1, passer.uiHeadInfo!.Alpha));
        List<Bounds> places = [.. passers.Select(static passer => passer.uiHeadInfo!)
            .Select(static plate => plate.NameRoom.Moved(plate.Offset))];
        Assert.All(places, place =>
        {
            Assert.False(panel.IsCovered(place), $"{place}");
            var reach = Vector2.Abs(place.Centre) + place.Extents;
            Assert.True(reach.X <= UIRoot.Current!.Width / 2 && reach.Y <= UIRoot.Current.Height / 2, $"{place}");
            Assert.Null(place.Across([.. places.Where(other => other != place)]));
        });
    }

    /// <summary>All on one spot.</summary>
    Passer[] EnterMates(params int[] ids)
    {
        game.Connect();
        var team = new TeamInfo();
        foreach (int id in ids) team.AddMemberInfo(new() { PlayerID = id });
        game.Server.Sessions[0].Send(new GCSelfTeamInfo { Result = 1, TeamInfo = team });
        game.Until(() => TeamModule.GetMember(ids[^1]) is not null);
        return [.. ids.Select(static id => Passer.Enter(id, "mate", new(0, 0, 5), warGroup: "Lamplighters Deputy"))];
    }

    [Fact]
    public void A_mates_name_glides_to_its_place_among_the_others()
    {
        var mates = EnterMates(2, 3, 4, 5, 6);
        var plate = mates[^1].uiHeadInfo!;
        for (int frame = 0; frame < 60; frame++)
        {
            var (before, isSeen) = (plate.Offset, plate.Alpha > 0);
            game.Frames(1);
            if (isSeen) Assert.InRange(Vector2.Distance(before, plate.Offset), 0, 25);
        }
        AssertAllRead(mates);
    }

    [Fact]
    public void A_mates_name_that_makes_a_little_room_is_read_in_front_of_a_crowd()
    {
        var mate = EnterMates(2)[0];
        var target = Passer.Enter(3, "target", new(0, -.25f, 5));
        TargetManager.Instance.SelectTarget(target);
        for (int id = 4; id < 14; id++) Passer.Enter(id, "stranger", new(.2f * (id - 9), .4f + .1f * (id % 3), 6));
        game.Frames(120);
        AssertAllRead([mate, target]);
    }

    [Fact]
    public void A_mates_name_rises_rather_than_stand_over_the_head_of_another_who_comes()
    {
        var mates = EnterMates(2, 3);
        mates[0].ForceMoveTo(new(0, 0, 4.9f));
        mates[1].ForceMoveTo(new(50, 0, 5));
        TargetManager.Instance.SelectTarget(Passer.Enter(4, "target", new(.2f, 0, 5)));
        game.Frames(70);
        mates[1].ForceMoveTo(new(-.7f, 0, 5));
        game.Frames(120);
        AssertAllRead(mates);
        var plate = mates[0].uiHeadInfo!;
        float name = plate.Node.LocalPosition.X + plate.Offset.X;
        Assert.True(Math.Abs(plate.Offset.X) < Math.Abs(name - mates[1].uiHeadInfo!.Node.LocalPosition.X), $"{plate.Offset}");
    }

    [Fact]
    public void Mates_names_dont_change_places_when_another_of_them_is_nearest()
    {
        var mates = EnterMates(2, 3);
        game.Frames(60);
        Vector2[] places = [.. mates.Select(static mate => mate.uiHeadInfo!.Offset)];
        mates[1].ForceMoveTo(new(0, 0, 4.9f));
        Passer.Enter(4, "passer-by", new(0, 0, 30));
        game.Frames(90);
        Assert.Equal(places, mates.Select(static mate => mate.uiHeadInfo!.Offset));
    }

    [Fact]
    public void Mates_who_stand_on_one_spot_all_keep_their_names()
    {
        var mates = EnterMates(2, 3, 4, 5, 6);
        game.Frames(60);
        AssertAllRead(mates);

        mates[^1].ForceMoveTo(new(50, 0, 5));
        mates = mates[..^1];
        camera.Node.LocalAngles = new(10, 0, 0);       // their heads are at the window's upper edge
        game.Frames(60);
        AssertAllRead(mates);

        camera.Node.LocalAngles = new(0, 30, 0);       // and at its left edge
        game.Frames(60);
        AssertAllRead(mates);

        var buttons = new Node("buttons", panel.Node) { Position = mates[0].uiHeadInfo!.Node.Position };
        buttons.Add<Widget>().Size = new(400, 400);
        buttons.Add<NameCover>();
        game.Frames(60);
        Assert.All(mates, static mate => Assert.Equal(0, mate.uiHeadInfo!.Alpha));      // rather than far from their heads
    }

    [Fact]
    public void A_pets_name_lies_over_nobody_and_goes_before_anybody_elses()
    {
        var (keeper, stranger) = (Passer.Enter(2, "keeper", new(0, 0, 5), EnumBID.NPC), Passer.Enter(3, "stranger", new(3, 0, 5)));
        var pet = Passer.Enter(4, "his pet", default, EnumBID.Pet);
        (Vector3 Place, float Alpha)[] walk =
        [
            (new(1.5f, 0, 5), 1), (new(0, 0, 4.9f), 0), (new(0, -.6f, 5), 0), (new(3, -.6f, 5), 0), (new(-2, 0, 5), 1),
        ];
        foreach (var (place, alpha) in walk)
        {
            pet.ForceMoveTo(place);
            game.Frames(90);
            Assert.Equal((alpha, Vector2.Zero), (pet.uiHeadInfo!.Alpha, pet.uiHeadInfo.Offset));
            Assert.Equal((Vector2.Zero, Vector2.Zero), (keeper.uiHeadInfo!.Offset, stranger.uiHeadInfo!.Offset));
            AssertAllRead([keeper, stranger]);
        }

        var button = new Node("button", panel.Node) { Position = pet.uiHeadInfo!.Node.Position };
        button.Add<Widget>().Size = new(40, 80);
        button.Add<NameCover>();
        TargetManager.Instance.SelectTarget(pet);
        game.Frames(90);
        AssertAllRead([pet]);       // unless it was chosen
        TargetManager.Instance.SelectTarget(stranger);
        game.Frames(300);
        Assert.Equal(0, pet.uiHeadInfo.Alpha);
        button.Active = false;
        game.Frames(90);
        Assert.Equal((1, Vector2.Zero), (pet.uiHeadInfo.Alpha, pet.uiHeadInfo.Offset));
    }

    [Fact]
    public void Of_a_crowd_of_strangers_the_nearest_keeps_his_name()
    {
        for (int id = 2; id < 10; id++) Passer.Enter(id, "stranger", new(0, 0, 7));
        var nearest = Passer.Enter(20, "nearest", new(0, 0, 5));
        game.Frames(90);
        Assert.Equal(1, nearest.uiHeadInfo!.Alpha);
    }

    [Fact]
    public void A_name_fades_behind_a_piece_of_the_main_screen_and_comes_back()
    {
        var passer = Passer.Enter(2, "near", new(0, 0, 5));
        game.Frames(3);
        var piece = new Node("piece", panel.Node) { Position = passer.uiHeadInfo!.Node.Position };
        piece.Add<Widget>().Size = new(300, 200);
        piece.Add<NameCover>();
        game.Frames(1);
        Assert.Equal(0, passer.uiHeadInfo.Alpha);
        piece.Active = false;
        game.Frames(60);
        Assert.Equal(1, passer.uiHeadInfo.Alpha);
    }

    [Fact]
    public void Names_step_aside_from_a_button_and_those_of_fellows_and_the_target_from_a_row_of_them()
    {
        var passer = Passer.Enter(2, "near", new(0, 0, 5));
        game.Frames(3);
        var name = passer.uiHeadInfo!.Node.GetBelow<Label>()!;
        float middle = name.Node.Position.X;
        var button = new Node("button", panel.Node) { Position = name.Node.Position + new Vector3(name.Size.X / 2 + 10, 0, 0) };
        button.Add<Widget>().Size = new(40, 80);
        button.Add<NameCover>();
        game.Frames(60);
        Assert.Equal(1, passer.uiHeadInfo.Alpha);
        Assert.InRange(name.Node.Position.X, middle - 40, middle - 5);
        button.Get<Widget>()!.Size = new(1000, 110);
        game.Frames(60);
        Assert.Equal(0, passer.uiHeadInfo.Alpha);
        EntityManager.User!.warGroupId = passer.warGroupId = 7;
        game.Frames(90);
        Assert.Equal(1, passer.uiHeadInfo.Alpha);       // a fellow's goes farther
        passer.warGroupId = 0;
        TargetManager.Instance.SelectTarget(passer);
        game.Frames(60);
        AssertAllRead([passer]);
    }

    [Fact]
    public void A_name_right_below_the_windows_top_is_read_whole_and_none_rises_beyond_it()
    {
        var (passer, neighbour) = (Passer.Enter(2, "near", new(0, 0, 5)), Passer.Enter(3, "his neighbour", new(0, 0, 5)));
        game.Frames(3);
        var plate = passer.uiHeadInfo!;
        float top = UIRoot.Current!.Height / 2;
        for (int i = 0; i < 200 && plate.Node.Position.Y < top - 15; i++)
        {
            camera.Node.Position -= new Vector3(0, .05f, 0);
            game.Frames(1);
        }
        game.Frames(90);
        var name = plate.Node.GetBelow<Label>()!;
        AssertAllRead([passer, neighbour]);
        Assert.InRange(name.Node.Position.Y + name.Size.Y / 2, top - 15, top);
    }

    [Fact]
    public void A_name_and_what_he_says_are_read_clear_of_a_refusal_that_would_cut_them_in_two()
    {
        const string refusal = "no";
        MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.Error, refusal);
        game.Frames(10);
        float tip = UIRoot.Current!.Node.GetBelow<MessageTipsMiddleItem>()!.Node.Position.Y;
        var passer = Passer.Enter(2, "near", new(0, 0, 5));
        game.Frames(3);
        var name = passer.uiHeadInfo!.Node.GetBelow<Label>()!;
        camera.Node.Position += new Vector3(0, (name.Node.Position.Y - tip) / 100, 0);
        game.Frames(60);
        var bubble = ChatBubble.Show(passer.GetHeadUIBone(), lift: 0, "Keep the lamp steady", seconds: 20, isNpcSpeak: false)!;
        game.Frames(60);
        List<Bounds> tips = [];
        UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)!.AddPlacesOfTips(tips);
        Assert.Null(passer.uiHeadInfo.NameRoom.Moved(passer.uiHeadInfo.Offset).Across(tips));
        Assert.Null(bubble.Place!.Value.Across(tips));
    }

    [Fact]
    public void Words_over_a_head_move_aside_from_a_button_and_go_only_where_there_is_no_room()
    {
        var speaker = Passer.Enter(2, "near", new(0, 0, 5));
        var bubble = ChatBubble.Show(speaker.GetHeadUIBone(), lift: 0, "Keep the lamp steady", seconds: 20, isNpcSpeak: false)!;
        game.Frames(3);
        var balloon = bubble.Node.GetBelow<Sprite>()!;
        float middle = bubble.Node.Position.X;
        var button = new Node("button", panel.Node) { Position = bubble.Node.Position + new Vector3(balloon.Width / 2, 20, 0) };
        var widget = button.Add<Widget>();
        widget.Size = new(40, 80);
        button.Add<NameCover>();
        game.Frames(60);
        Assert.InRange(balloon.Node.Position.X, middle - 90, middle - 20);
        Assert.Equal(1, bubble.Node.Get<Widget>()!.Alpha);
        widget.Size = new(1000, 80);
        game.Frames(60);
        Assert.False(panel.IsCovered(bubble.Place!.Value), "they don't rise above it");
        widget.Size = new(1000, 1500);
        game.Frames(60);
        Assert.Equal(0, bubble.Node.Get<Widget>()!.Alpha);
    }

    [Fact]
    public void Words_beside_a_face_leave_its_name_to_be_read()
    {
        var speaker = Passer.Enter(2, "Keeper of the eastern lamps", new(0, 0, 5));
        game.Frames(60);
        var plate = speaker.uiHeadInfo!;
        Cover(new(0, plate.NameRoom.Max.Y + 260, 0), new(1000, 500));
        Cover(new(plate.NameRoom.Max.X, plate.NameRoom.Centre.Y, 0), new(20, 80));
        game.Frames(60);
        Assert.True(plate.Offset.X < 0, "it has made way");
        var bubble = ChatBubble.Show(
            speaker.GetHeadUIBone(), lift: 0, "One\nTwo\nThree\nFour", seconds: 20, isNpcSpeak: false, plate)!;
        game.Frames(60);
        Assert.False(bubble.Place!.Value.Overlaps(plate.NameRoom.Moved(plate.Offset)));

        void Cover(Vector3 place, Vector2 size)
        {
            var button = new Node("button", panel.Node) { LocalPosition = place };
            button.Add<Widget>().Size = size;
            button.Add<NameCover>();
        }
    }

    [Fact]
    public void Words_over_a_head_at_the_windows_upper_edge_are_read_whole()
    {
        var speaker = Passer.Enter(2, "near", new(0, 0, 5));
        var bubble = ChatBubble.Show(speaker.GetHeadUIBone(), lift: 0, "Keep the lamp steady", seconds: 20, isNpcSpeak: false)!;
        float edge = UIRoot.Current!.Height / 2;
        for (; bubble.Node.LocalPosition.Y < edge - 20; game.Frames(1)) camera.Node.Position -= new Vector3(0, .05f, 0);
        game.Frames(60);
        Assert.InRange(bubble.Place!.Value.Max.Y, edge - 5, edge);

        var buttons = new Node("buttons", panel.Node) { Position = bubble.Node.Position with { Y = edge - 30 } };
        buttons.Add<Widget>().Size = new(1000, 20);
        buttons.Add<NameCover>();
        game.Frames(60);
        Assert.InRange(bubble.Place!.Value.Max.Y, edge - 90, edge - 40);
    }

    [Fact]
    public void Words_that_move_aside_from_a_button_dont_move_under_a_refusal()
    {
        MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.Error, "no");
        game.Frames(10);
        var tip = UIRoot.Current!.Node.GetBelow<MessageTipsMiddleItem>()!.Node.Position;
        var speaker = Passer.Enter(2, "near", new(0, 0, 5));
        var bubble = ChatBubble.Show(speaker.GetHeadUIBone(), lift: 0, "Keep the lamp steady", seconds: 20, isNpcSpeak: false)!;
        float half = bubble.Node.GetBelow<Sprite>()!.Width / 2;
        for (; bubble.Node.Position.Y > tip.Y - 20; game.Frames(1)) camera.Node.Position += new Vector3(0, .05f, 0);
        for (; bubble.Node.Position.X > tip.X - half - 50; game.Frames(1)) camera.Node.Position += new Vector3(.05f, 0, 0);
        var button = new Node("button", panel.Node) { Position = bubble.Node.Position - new Vector3(half, 0, 0) };
        button.Add<Widget>().Size = new(60, 80);
        button.Add<NameCover>();
        game.Frames(20);
        List<Bounds> tips = [];
        UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)!.AddPlacesOfTips(tips);
        Assert.Null(bubble.Place!.Value.Across(tips));
    }

    [Fact]
    public void Words_over_a_head_at_the_windows_side_are_read_whole()
    {
        var speaker = Passer.Enter(2, "near", new(0, 0, 5));
        var bubble = ChatBubble.Show(speaker.GetHeadUIBone(), lift: 0, "Keep the lamp steady", seconds: 20, isNpcSpeak: false)!;
        float edge = UIRoot.Current!.Width / 2, half = bubble.Node.GetBelow<Sprite>()!.Width / 2;
        for (; bubble.Node.LocalPosition.X < edge - half / 2; game.Frames(1)) camera.Node.Position -= new Vector3(.05f, 0, 0);
        game.Frames(60);
        Assert.InRange(bubble.Place!.Value.Max.X, edge - 5, edge);
    }

    [Theory]
    [InlineData(-.5f, .5f)]
    [InlineData(.5f, -.5f)]
    public void An_answer_leaves_the_words_of_who_stands_beside_him_where_they_are_and_covers_none(float first, float second)
    {
        var (asks, answers) = (Passer.Enter(2, "asks", new(first, 0, 5)), Passer.Enter(3, "answers", new(second, 0, 5)));
        game.Frames(3);
        var question = ChatBubble.Show(asks.GetHeadUIBone(), lift: 0, "Where does that smell\nof fresh bread come from?", seconds: 20, isNpcSpeak: false)!;
        game.Frames(20);
        var before = question.Place;
        var answer = ChatBubble.Show(answers.GetHeadUIBone(), lift: 0, "From the bakery,\njust behind the well", seconds: 20, isNpcSpeak: false)!;
        for (int frame = 0; frame < 60; frame++)
        {
            Assert.Equal(before, question.Place);
            Assert.False(answer.Place!.Value.Overlaps(before!.Value), $"{answer.Place} {before}");
            game.Frames(1);
        }
        Assert.Equal((1, 1), (question.Node.Get<Widget>()!.Alpha, answer.Node.Get<Widget>()!.Alpha));
    }

    [Fact]
    public void Words_without_room_above_stand_beside_the_speaker_and_clear_of_another_until_his_face_is_covered()
    {
        var (speaker, other) = (Passer.Enter(2, "near", new(0, 0, 5)), Passer.Enter(3, "other", new(1.5f, 0, 5)));
        game.Frames(3);
        var said = ChatBubble.Show(other.GetHeadUIBone(), lift: 0, "Yes", seconds: 20, isNpcSpeak: false)!;
        var bubble = ChatBubble.Show(speaker.GetHeadUIBone(), lift: 0, "Keep the lamp steady", seconds: 20, isNpcSpeak: false)!;
        var buttons = new Node("buttons", panel.Node) { LocalPosition = bubble.Node.LocalPosition + new Vector3(0, 170, 0) };
        buttons.Add<Widget>().Size = new(2000, 400);
        buttons.Add<NameCover>();
        game.Frames(60);
        var place = bubble.Place!.Value;
        float otherSide = Math.Sign(said.Node.LocalPosition.X - bubble.Node.LocalPosition.X);
        Assert.True((place.Centre.X - bubble.Node.LocalPosition.X) * otherSide < -place.Size.X / 2, $"{place} {bubble.Node.LocalPosition}");
        Assert.True(bubble.Node.Children[0].Children[1].Active, "their tip shows who speaks");

        buttons.LocalPosition -= new Vector3(0, 50, 0);
        game.Frames(60);
        Assert.Equal(0, bubble.Node.Get<Widget>()!.Alpha);
    }

    [Fact]
    public void Who_runs_behind_a_piece_of_the_main_screen_shines_through_it_in_no_frame()
    {
        var runner = Passer.Enter(2, "runner", new(0, 0, 5));
        var bubble = ChatBubble.Show(runner.GetHeadUIBone(), lift: 0, "Make way", seconds: 20, isNpcSpeak: false)!;
        var piece = new Node("piece", panel.Node) { LocalPosition = new(-325, 0, 0) };
        piece.Add<Widget>().Size = new(300, 750);
        piece.Add<NameCover>();
        game.Frames(60);
        Assert.Equal((1, 1), (runner.uiHeadInfo!.Alpha, bubble.Node.Get<Widget>()!.Alpha));
        runner.ForceMoveTo(new(-5, 0, 5));
        game.Frames(1);
        Assert.Equal((0, 0), (runner.uiHeadInfo.Alpha, bubble.Node.Get<Widget>()!.Alpha));
    }

    [Fact]
    public void A_title_alone_behind_a_piece_of_the_main_screen_shines_through_it_in_no_frame()
    {
        var plate = Passer.Enter(2, "fellow", new(0, 0, 5), warGroup: "Lamps").uiHeadInfo!;
        game.Frames(60);
        Assert.Equal((1, 1), (plate.Alpha, plate.TitleAlpha));
        foreach (float middle in new[] { plate.NameRoom.Max.Y + 252, plate.NameRoom.Min.Y - 252 })
        {
            var piece = new Node("piece", panel.Node) { LocalPosition = new(0, middle, 0) };
            piece.Add<Widget>().Size = new(2000, 500);
            piece.Add<NameCover>();
        }
        game.Frames(1);
        Assert.Equal((1, 0), (plate.Alpha, plate.TitleAlpha));
    }

    [Fact]
    public void A_plate_serves_the_next_one_and_keeps_nothing_of_the_last()
    {
        var first = Passer.Enter(2, "first", new(0, 0, 5), warGroup: "Lamps");
        game.Frames(3);
        var plate = first.uiHeadInfo;
        first.Leave();
        var second = Passer.Enter(3, "second", new(0, 0, 5));
        game.Frames(3);
        Assert.Same(plate, second.uiHeadInfo);
        Assert.Null(first.uiHeadInfo);
        Assert.Equal(["second"], Seen());
    }

    [Fact]
    public void Names_that_look_like_markup_show_as_they_were_written()
    {
        Passer.Enter(2, "[FF0000]a", new(0, 0, 5), warGroup: "[s]b[-]");
        game.Frames(3);
        Assert.Equal(["[s]b[-] /[FF0000]a"], Seen());
    }

    [Fact]
    public void Rows_close_up_and_wear_the_colour_of_the_fight()
    {
        var wolf = PrototypeManager.Instance.GetTableList<NPCPrototype>().First(row => row.ackType == 0 && row.TitleId > 0);
        var monster = Passer.Enter(2, "wolf", new(0, 0, 5), EnumBID.Monster, wolf.PrototypeId);
        game.Frames(3);
        var label = monster.uiHeadInfo!.Node.GetAllBelow<Label>().Single(l => l.Text.Contains("wolf"));
        Assert.Equal("[FFC65C]wolf", label.Text);
        monster.uiHeadInfo.InBattle();
        Assert.Equal("[FF8D78]wolf", label.Text);
        monster.uiHeadInfo.Refresh();       // it asks anew, and the player fights nobody
        Assert.Equal("[FFC65C]wolf", label.Text);
        var heights = monster.uiHeadInfo.Node.Find("table")!.Children.Select(row => row.LocalPosition.Y).Order();
        Assert.Equal([10, 10 + 18 / 2 + 16 / 2 + 5], heights);
    }

    [Fact]
    public void A_plate_doesnt_hang_over_its_last_owner_while_the_next_has_no_head()
    {
        var first = Passer.Enter(2, "first", new(0, 0, 5));
        game.Frames(3);
        var plate = first.uiHeadInfo;
        first.Leave();
        var second = Passer.Enter(Passer.Headless, "second", new(3, 0, 5));
        game.Frames(40);
        Assert.Same(plate, second.uiHeadInfo);
        Assert.Empty(Seen());
    }
}
