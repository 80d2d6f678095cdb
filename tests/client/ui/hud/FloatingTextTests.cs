using System.Numerics;
using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public sealed class FloatingTextTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();
    readonly HudUI panel;

    public FloatingTextTests()
    {
        new Node("camera") { Position = new(0, 1, -10) }.Add<Camera>();
        game.Open<UIHeadPanel>(EnumUIType.HeadUI);
        panel = UIRoot.Current!.Node.AddChild((Node)AssetBundleManager.Instance.LoadUIControl("HudPanel")!).Get<HudUI>()!;
        game.Frames();
    }

    public void Dispose() => game.Dispose();

    void Hit(Passer who, object text, EnumHUDType kind = EnumHUDType.Normal)
    {
        MessageController.Instance.SendNotification(NotificationNames.SHOW_HUD_NUM, who,
            new HUDTextStringData(kind, $"{text}", EnumHUDTarget.Other));
        game.Frames(1);
    }

    /// <summary>What stands over somebody, from the top down.</summary>
    static string[] Over(HUDText texts) =>
        [.. texts.Entries.OrderByDescending(e => e.label.Node.LocalPosition.Y).Select(e => e.label.Text)];

    HUDText[] Texts => [.. panel.Node.GetAllBelow<HUDText>()];

    [Fact]
    public void Numbers_stack_over_the_head_drift_away_and_leave_their_labels_to_the_next()
    {
        var who = Passer.Enter(2, "wolf", new(0, 0, 5));
        foreach (int number in new[] { 10, 20, 30 })
        {
            Hit(who, number);
            game.Frames(8);
        }
        var texts = Assert.Single(Texts);
        Assert.Equal(["10", "20", "30"], Over(texts));
        var heights = texts.Entries.Select(e => e.label.Node.LocalPosition.Y).ToArray();
        Assert.True(heights[0] - heights[1] > 29 && heights[1] - heights[2] > 29, string.Join(' ', heights));
        game.Frames(80);
        Assert.False(texts.isVisible);
        var labels = texts.Node.Children.ToArray();
        Hit(who, 40);
        Assert.Equal(["40"], Over(texts));
        Assert.Equal(labels, texts.Node.Children);
    }

    [Fact]
    public void Texts_of_all_kinds_keep_clear_of_each_other_over_one_head()
    {
        var texts = panel.Node.AddChild("texts").Add<HUDText>();
        foreach (var kind in new[] { EnumHUDType.Normal, EnumHUDType.Crit, EnumHUDType.Evade }) texts.CreateText(kind, 250, EnumHUDTarget.Other);
        game.Frames(1);
        float[] heights = [.. texts.Entries.Select(e => e.label.Node.LocalPosition.Y).OrderDescending()];
        Assert.All(heights.Zip(heights[1..]), pair => Assert.True(pair.First - pair.Second > 11, string.Join(' ', heights)));
        game.Frames(20);
        Label[] labels = [.. texts.Entries.Select(static e => e.label)];
        Assert.All(labels.Zip(labels[1..]), pair =>
            Assert.True(pair.First.Node.LocalPosition.Y - pair.Second.Node.LocalPosition.Y > (pair.First.FontSize + pair.Second.FontSize) / 2,
                $"{pair.First.Text} above {pair.Second.Text}"));
    }

    [Fact]
    public void Numbers_over_heads_that_are_close_together_stand_side_by_side()
    {
        Passer[] wolves = [.. Enumerable.Range(2, 3).Select(id => Passer.Enter(id, "wolf", new(.1f * id, 0, 5)))];
        foreach (var wolf in wolves) Hit(wolf, 3825, EnumHUDType.Crit);
        game.Frames(10);
        float[] places = [.. Texts.Select(texts => texts.Entries.First().label.Node.Position.X).Order()];
        Assert.All(places.Zip(places[1..]), pair => Assert.True(pair.Second - pair.First > 88, string.Join(' ', places)));
    }

    [Fact]
    public void A_number_stays_where_it_is_read_when_another_comes_beside_it()
    {
        Passer[] wolves = [.. Enumerable.Range(2, 2).Select(id => Passer.Enter(id, "wolf", new(.1f * id, 0, 5)))];
        Hit(wolves[0], 10);
        game.Frames(90);
        Hit(wolves[1], 20);
        var number = Texts.Single(static texts => texts.isVisible).Entries[0].label;
        float place = number.Node.Position.X;
        Hit(wolves[0], 30);
        game.Frames(10);
        Assert.Equal(place, number.Node.Position.X, tolerance: 1f);
    }

    [Fact]
    public void A_number_is_read_whole_beside_what_lies_there_and_left_out_where_the_main_screen_leaves_no_room()
    {
        var heads = game.Open<UIHeadPanel>(EnumUIType.HeadUI);
        var (covered, seen, cut) = (Passer.Enter(2, "a", new(-3, 0, 5)), Passer.Enter(3, "b", new(0, 0, 5)), Passer.Enter(4, "c", new(10.1f, 0, 5)));
        var health = new Node("health", heads.Node);
        health.Add<Widget>().Size = new(500, 750);
        health.Add<NameCover>();
        health.Position = new(-300, 0, 0);
        var speaker = Passer.Enter(5, "d", new(4, 0, 5));
        var words = ChatBubble.Show(speaker.GetHeadUIBone(), lift: 0, "One\nTwo\nThree", seconds: 20, isNpcSpeak: false)!;
        game.Frames(40);
        foreach (var who in new[] { covered, seen, cut, speaker }) Hit(who, 12345);
        game.Frames(10);
        Label[] numbers = [.. Texts.Select(static texts => Assert.Single(texts.Entries).label)];
        Assert.Equal([0, 1, 1, 1], numbers.Select(static number => number.Alpha));
        Assert.All(numbers[1..], number =>
        {
            var place = Bounds.Of(number.Node, space: heads.Node);
            Assert.True(place.Max.X < UIRoot.Current!.Width / 2 && !place.Overlaps(words.Place!.Value), $"{place}");
        });
    }

    [Fact]
    public void What_a_pile_of_numbers_lifts_into_a_name_fades()
    {
        EntityManager.Instance.CreateUser(new PBCharacterInfo { ObjId = 1, CharName = "me" });
        Passer[] foes = [.. Enumerable.Range(0, 3).Select(static i => Passer.Enter(i + 2, "Clay guard", new(i - 1, 0, 5 + .6f * (i % 2))))];
        int read = 0, covering = 0;
        for (int frame = 0; frame < 300; frame++)
        {
            if (frame % 9 == 0) Hit(foes[frame / 9 % 3], 3825, EnumHUDType.Crit);
            else game.Frames(1);
            foreach (var number in Texts.SelectMany(static texts => texts.Entries, static (_, entry) => entry.label))
            {
                if (number.Alpha < .5f) continue;
                read++;
                var (middle, half) = (number.Node.Position.AsVector2(), new Vector2(number.Width, number.FontSize) / 3);
                var digits = new Bounds(middle - half, middle + half);
                if (foes.Any(foe => foe.uiHeadInfo is { Alpha: 1 } name && digits.Overlaps(name.NameRoom.Moved(name.Offset)))) covering++;
            }
        }
        Assert.True(read > 2500 && covering < .05f * read, $"{covering} of {read}");
    }

    [Fact]
    public void A_giant_whose_head_is_at_the_windows_edge_still_shows_what_he_is_dealt()
    {
        Hit(Passer.Enter(2, "giant", new(0, .8f, -5)), 100);
        game.Frames(20);
        var number = Assert.Single(Assert.Single(Texts).Entries).label;
        Assert.Equal(1, number.Alpha);
        Assert.True(number.Node.Position.Y < UIRoot.Current!.Height / 2 - 50, $"{number.Node.Position}");
    }

    [Fact]
    public void Whose_head_is_behind_the_main_screen_shows_what_he_is_dealt_below_it()
    {
        var heads = game.Open<UIHeadPanel>(EnumUIType.HeadUI);
        var giant = Passer.Enter(2, "giant", new(0, 0, 3));
        game.Frames(3);
        var icons = new Node("icons", heads.Node);
        icons.Add<Widget>().Size = new(1000, 100);
        icons.Add<NameCover>();
        icons.Position = giant.GetHeadUIBone() is { } head ? heads.Node.ToWorld(new(0, Height(head.Position) + 60, 0)) : default;
        game.Frames(3);
        Hit(giant, 100);
        game.Frames(20);
        Assert.Equal(1, Assert.Single(Assert.Single(Texts).Entries).label.Alpha);

        static float Height(System.Numerics.Vector3 place) => UIRoot.Current!.FromView(new(0, Camera.Main!.WorldToViewport(place).Y)).Y;
    }

    [Theory]
    [InlineData(EnumHUDType.Normal, "250", "250")]
    [InlineData(EnumHUDType.Crit, "250", "{Crit} 250")]
    [InlineData(EnumHUDType.Evade, "250", "{Evade}")]
    [InlineData(EnumHUDType.Immune, "", "{Immune}")]
    [InlineData(EnumHUDType.HP, 12.5f, "+12")]
    [InlineData(EnumHUDType.HP, -3, "-3")]
    [InlineData(EnumHUDType.HP, 0, "+0")]
    public void Each_kind_has_its_words_and_gains_their_sign(EnumHUDType type, object content, string expected)
    {
        var texts = panel.Node.AddChild("texts").Add<HUDText>();
        texts.CreateText(type, content, EnumHUDTarget.Other);
        game.Frames(10);
        foreach (var (word, id) in new[] { ("{Crit}", LangStringDefine.HUD_Crit), ("{Evade}", LangStringDefine.HUD_Evade),
            ("{Immune}", LangStringDefine.HUD_Immune) })
            expected = expected.Replace(word, LangStringDefine.GetString(id));
        Assert.Equal(expected, string.Join(' ', Over(texts)));
    }

    [Fact]
    public void Whoever_leaves_hands_his_place_on_without_his_numbers()
    {
        var (first, second) = (Passer.Enter(2, "a", new(0, 0, 5)), Passer.Enter(3, "b", new(1, 0, 5)));
        Hit(first, 1);
        Hit(second, 2);
        Assert.Equal(2, Texts.Length);
        MessageController.Instance.SendNotification(NotificationNames.DEL_HUD_NUM, null, first.entityId);
        Hit(Passer.Enter(4, "c", new(2, 0, 5)), 3);
        Assert.Equal(["2", "3"], Texts.Select(t => Assert.Single(t.Entries).label.Text).Order());
    }

    [Fact]
    public void Numbers_of_one_without_a_head_dont_rise_over_the_last_owner_of_their_place()
    {
        var first = Passer.Enter(2, "a", new(0, 0, 5));
        Hit(first, 1);
        MessageController.Instance.SendNotification(NotificationNames.DEL_HUD_NUM, null, first.entityId);
        Hit(Passer.Enter(Passer.Headless, "b", new(2, 0, 5)), 2);
        Assert.Empty(panel.Node.GetAllBelow<Label>());
    }
}
