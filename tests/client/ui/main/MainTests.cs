using com.quarn.common.message;
using Engine;
using Engine.UI;
using static EnumAttributeType;

namespace Tests.ClientRoom.UI.Main;

public sealed class MainTests : IDisposable
{
    const string functions = """
        <function id="1" ui="14" name="Corner" />
        <function id="2" ui="106" name="Bag" />
        <function id="3" ui="200" name="five" type="1" location="1" locationIndex="5" />
        <function id="4" ui="201" name="one" type="1" location="1" locationIndex="1" />
        <function id="5" ui="202" name="three" type="1" location="1" locationIndex="3" />
        <function id="6" ui="204" name="two" type="1" location="1" locationIndex="2" />
        <function id="7" ui="205" name="four" type="1" location="1" locationIndex="4" />
        <function id="8" ui="208" name="six" type="1" location="1" locationIndex="6" limitType="2" limitParam="9" />
        <function id="9" ui="2" name="Quests" />
        <function id="10" ui="107" name="Map" />
        <function id="12" ui="1" name="PK" limitType="2" limitParam="8" />
        <function id="13" ui="214" name="Peak" limitType="2" limitParam="999" />
        <function id="11" ui="104" name="Ranks" type="1" location="2" locationIndex="1" />
        <function id="14" ui="1089" name="Offer" type="1" location="3" locationIndex="1" limitType="3" showType="1" />
        <function id="15" ui="113" name="Bosses" type="1" location="3" locationIndex="2" />
        """;

    readonly TestGame game = TestGame.WithContent(TestGame.InChinese);
    readonly MainUI main;

    public MainTests()
    {
        TestGame.PutRows<SystemOpenLimitPrototype>(functions);
        game.Connect();
        Push((Level, 8), (MP, 50), (MaxMP, 200), (Profession, 1));
        SystemOpenLimitManager.Instance.InitOpenFunction();
        main = game.Open<MainUI>(EnumUIType.MainUI);
        game.Frames();
    }

    public void Dispose() => game.Dispose();

    static void Push(params (EnumAttributeType, int)[] attributes) => Push(1000, attributes);

    static void Push(long health, params (EnumAttributeType, int)[] attributes)
    {
        var record = new PBCharacterInfo { ObjId = 7, Bid = (int)EnumBID.Player, Sid = 0, CharName = "Yun" };
        foreach (var (key, value) in attributes) record.AddCharAttr(new() { Key = (int)key, Value = value });
        record.AddPbAttr(new() { Key = (int)HP, Value = health });
        record.AddPbAttr(new() { Key = (int)MaxHP, Value = 1000 });
        if (EntityManager.User is null) EntityManager.Instance.CreateUser(record);
        else EntityManager.Instance.RefreshPlayerAttribute(new() { CharInfo = record });
    }

    Node Child(string name) => ObjectCommon.GetChild(main.Node, name)!;

    string Text(string name) => Child(name).Get<Label>()!.Text;

    string Names(string grid) =>
        string.Join(' ', Child(grid).Children.Where(c => c.Active).OrderBy(c => c.Name).Select(c => c.Find("name")!.Get<Label>()!.Text));

    [Fact]
    public void No_word_on_a_plate_or_below_a_button_lets_a_click_through_to_the_ground()
    {
        game.Frames(60);
        var words = main.Node.GetAllBelow<Label>().Where(label => label.Text != "" && label.Node.GetAbove<MainExpItem>() is null);
        Assert.All(words, label => Assert.NotNull(Pointers.NodeAt(
            UIRoot.Current!.ToPixels(label.Node.ToWorld(new((label.Min + label.Max) / 2, 0))))));
    }

    [Fact]
    public void The_corner_shows_skills_or_functions()
    {
        Assert.True(main.IsShowSkill);
        game.Click(main, "rightCornerControl");
        Assert.Equal((false, 450, -90),
            (main.IsShowSkill, Child("Main_Skill_Item").LocalPosition.X, Child("Horizontal_Grid").LocalPosition.X));
        game.Click(main, "rightCornerControl");
        Assert.Equal((true, 0, 400),
            (main.IsShowSkill, Child("Main_Skill_Item").LocalPosition.X, Child("Horizontal_Grid").LocalPosition.X));
    }

    [Fact]
    public void Open_functions_have_their_buttons_in_order_and_light_the_corner()
    {
        Assert.Equal(("one two three four", "five"), (Names("Vertical_Grid"), Names("Horizontal_Grid")));
        Push((Level, 9));
        Assert.Equal("five six", Names("Horizontal_Grid"));
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.GodWeapon, true);
        Assert.True(Child("rightCornerControl").Find("redPoint")!.Active);
        game.Click(main, "topControl");
        game.Frames(30);
        Assert.True(Child("MarkPanel").Find("Node")!.LocalPosition.X > Child("MarkPanel").Need<Panel>().Width);
    }

    [Fact]
    public void A_button_that_counts_down_stands_in_its_place_of_the_row_and_goes_when_its_time_is_over()
    {
        SystemOpenLimitManager.Instance.Open((int)EnumSystemOpen.LevelPowerPurchase, TimeManager.GetTimeStamp() + 90_000_000);
        game.Frames(2);
        var (offer, bosses) = (Child("Bottom_Grid").Find("0000000001")!, Child("Bottom_Grid").Find("0000000002")!);
        Assert.Matches("^Offer\n1天 0", offer.Find("name")!.Get<Label>()!.Text);
        Assert.True(offer.LocalPosition.X > bosses.LocalPosition.X);
        SystemOpenLimitManager.Instance.SetEndTime((int)EnumSystemOpen.LevelPowerPurchase, TimeManager.GetTimeStamp() + 500);
        game.Until(() => !SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.LevelPowerPurchase));
        Assert.Equal("Bosses", Names("Bottom_Grid"));
    }

    [Theory]
    [InlineData(Button_SystemType.Button_MainUI, true, 10, 16)]
    [InlineData(Button_SystemType.Button_MainUIRight, false, 1, 2)]
    [InlineData(Button_SystemType.Button_MainTopRightType, true, 10, 16)]
    [InlineData(Button_SystemType.Button_MainSkill, true, 1, 2)]
    public void The_guide_hears_of_a_group_when_it_stands_in_view(Button_SystemType group, bool showsSkills, int tooEarly, int byThen)
    {
        var guide = NoviceGuideManager.Instance;
        if (group == Button_SystemType.Button_MainSkill) main.PlayTweenFalse();
        game.Click(main, "topControl");
        game.Frames(30);

        // Every report takes all of the main screen's groups off the list, so a listed one shows whether there was any.
        bool HasHeard() => !guide.IsButtonEffectComplete(Button_SystemType.Button_MainUI);
        guide.AddEffectComplete(Button_SystemType.Button_MainUI);
        for (int twice = 0; twice < 2; twice++)
            MessageController.Instance.SendNotification(NotificationNames.MAINUI_SHOWBUTTONGROUP, null, (int)group);
        game.Frames(tooEarly);
        Assert.False(HasHeard());
        game.Frames(byThen - tooEarly);
        Assert.Equal((true, showsSkills), (HasHeard(), main.IsShowSkill));
        Assert.Equal(group != Button_SystemType.Button_MainTopRightType, Child("topControl").Get<Toggle>()!.Value);

        guide.AddEffectComplete(Button_SystemType.Button_MainUI);
        game.Frames(30);
        Assert.False(HasHeard());
    }

    [Fact]
    public void Another_players_pet_shows_its_head_and_level_when_selected()
    {
        var breed = PrototypeManager.Instance.GetTableList<PetBasisPrototype>()[0];
        var record = new PBCharacterInfo { ObjId = 8, Bid = (int)EnumBID.Pet, Sid = breed.PrototypeId, CharName = "Dou" };
        record.AddCharAttr(new() { Key = (int)Level, Value = 12 });
        EntityManager.Instance.CreateCharacter<OtherPetEntity>(record, record.ObjId);
        MessageController.Instance.SendNotification(NotificationNames.SELECT_PLAYER, null, record.ObjId);
        var plate = Node.FindComponent<MainOtherCharacter>()!.Node;
        Assert.Equal("12", Children.Find(plate, "Lv_Label")!.Get<Label>()!.Text);
        Assert.Equal(breed.headIcon, Children.Find(plate, "profession_Texture")!.Get<Picture>()!.Texture?.Name);
    }

    [Fact]
    public void The_panels_follow_what_the_server_says_of_the_player()
    {
        Assert.Equal(("Yun", "8", "1000/1000", "50", false),
            (Text("Name_Label"), Text("LV_Label"), Text("HP_Label"), Text("MP_Label"), Child("objectHit").Active));
        Push(150);
        game.Frames(30);
        Assert.Equal(("150/1000", true), (Text("HP_Label"), Child("objectHit").Active));
        Assert.Equal(.15f, Child("HP_Slider").Find("Front")!.Get<Sprite>()!.FillAmount, .001f);
        MessageController.Instance.SendNotification(NotificationNames.PLAYER_SHIELD_HP_CHANGE, null, null, 5, 0, true, 7L);
        Assert.True(Child("Shield_Slider").Active);
    }

    [Fact]
    public void At_the_top_level_the_bar_counts_peak_experience_and_the_peak_button_appears()
    {
        string Bar() => Child("Main_Exp_Item").Find("Foreground")!.Get<Sprite>()!.SpriteName;
        int top = EntityManager.User!.GetMaxLevel();
        Push((Level, top - 1));
        Assert.Equal(("main-exp", false), (Bar(), Child("PeakButton").Active));
        Push((Level, top));
        Assert.Equal("main-peak-exp", Bar());
        Assert.DoesNotContain("/0 ", Text("Process_Label"));
        Push((PeakLevel, 3));
        Assert.Equal((true, "巅峰 3"), (Child("PeakButton").Active, Child("PeakButton").Find("lv")!.Get<Label>()!.Text));
    }

    [Fact]
    public void The_player_chooses_whom_he_may_attack()
    {
        game.Click(main, "PkMode");
        game.ClickAt(System.Numerics.Vector3.Zero);
        Assert.False(Child("Container").Active);        // he has turned to something else
        game.Click(main, "PkMode");
        game.Click(main, "pkModeGrid/1");
        game.Until(() => game.Server.Received<CGChangeAttackState>() is { State: 2 });
        Assert.False(Child("Container").Active);
        foreach (int mode in new[] { 2, 1 })
        {
            Push((PKMode, mode));
            game.Click(main, "PkMode");
            Assert.Equal([mode == 1, mode == 2], Enumerable.Range(0, 2).Select(row => Child("pkModeGrid").Find($"{row}")!.Get<Toggle>()!.Value));
            game.Click(main, "PkMode");
        }
    }

    [Theory]
    [InlineData(80, 90, 10, 10)]
    [InlineData(80, 30, 12, 250)]       // 20 to finish level 10, all 200 of level 11, and 30
    [InlineData(80, 30, 9, 0)]
    public void Experience_counts_across_levels(long before, long now, int level, long gain) =>
        Assert.Equal(gain, MainUI.ExpGain(new((int)Exp, before, now), 10, level, passed => (passed - 9) * 100));

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    [InlineData(900, 1000)]
    public void Everything_stays_in_the_window_when_that_changes_its_shape(int width, int height)
    {
        game.Screen.SetSize(width, height);
        game.Frames(3);
        var root = UIRoot.Current!;
        var outside = main.Node.GetAllBelow<Widget>().Where(w => w.Node.GetAbove<FunctionGrid>() is null && w.Node.GetAbove<Grid>() is null)
            .Where(w => w.WorldCorners.Any(c => MathF.Abs(c.X) > root.Width / 2 + 1 || MathF.Abs(c.Y) > root.Height / 2 + 1));
        Assert.Empty(outside.Select(w => w.Node.Path));
        float margin = width > 2 * height ? 100 * root.UnitsPerPixel : 0;
        Assert.Equal(margin, Child("LeftAnchor").LocalPosition.X, 1f);
        Assert.True(Child("btnNewMail").Position.X < Child("bagButton").Position.X, "The letter keeps its place beside the bag.");
    }
}
