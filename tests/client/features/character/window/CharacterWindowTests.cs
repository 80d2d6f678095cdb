/*
 * Drives the character window and its neighbours through a running game and checks what the player
 * reads there. Every test but the last starts its own TestGame, disposed at its end, so no state
 * passes from one test to the next. A test opens a window, clicks in it or changes the player
 * through OnServer, lets frames or time go by so that the client hears of it, and then compares
 * labels and nodes with the client's own numbers. The last test needs no game, since it only calls
 * a calculation.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using static EnumAttributeType;
using static Tests.ClientRoom.Features.Character.Journeys;

namespace Tests.ClientRoom.Features.Character;

public class CharacterWindowTests
{
    const int token = 30001, thirdRuby = 20103;

    [Fact]
    public void The_portrait_opens_his_numbers_and_his_figure_which_turns_when_dragged()
    {
        using var game = TestGame.InWorld(level: 30);
        var window = game.OpenOwnWindow();
        Assert.Equal(TestGame.Name, window.Says("labelName"));
        Assert.Equal($"{Number(MinPhysicalAttack)}~{Number(MaxPhysicalAttack)}", window.Says("Information/0/Value_Label"));

        var view = window.Node.GetBelow<ModelView>()!;
        // The direction is kept before the drag because the same figure is asked again afterwards;
        // only the difference counts, not the angle.
        var before = view.Figure!.Forward;
        game.DragMouse(UIRoot.Current!.ToPixels(view.Node.Position), new(100, 0));
        Assert.NotEqual(before, view.Figure.Forward);

        game.Use(window, "btnKillInfo");
        Assert.True(TestGame.Reads("Bloodlust 0: no effect"));
    }

    [Fact]
    public void His_figure_comes_into_view_with_the_window()
    {
        using var game = TestGame.InWorld();
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.CharacterUI);
        // Five frames must fall inside the fade, strictly between .01 and .99, and thirty more
        // must bring it to exactly 1. A much shorter or longer fade breaks one of the two checks.
        game.Frames(5);
        var body = Node.FindComponent<CharacterUI>()!.Node.GetBelow<ModelView>()!.Figure!.GetBelow<Renderer>()!;
        Assert.InRange(body.Fade, .01f, .99f);
        game.Frames(30);
        Assert.Equal(1, body.Fade);
    }

    [Fact]
    public void Another_window_may_cover_a_page_that_never_showed_his_figure()
    {
        using var game = TestGame.InWorld(level: 30);
        // The window opens on the RedPacket page, so the figure's page has not been shown when the
        // other window covers it. Only after that is the attribute page chosen, and it must still
        // get its figure.
        var window = game.Open<CharacterUI>(EnumUIType.CharacterUI, EnumCharacterUIType.RedPacket);
        game.Click(game.Open<EquipOperateUI>(EnumUIType.EquipOperateUI), "closeButton");
        game.Pass(1);
        game.Use(window, "Attribute_Toggle");
        Assert.NotNull(window.Node.GetBelow<ModelView>()!.Figure);
    }

    [Fact]
    public void The_money_page_shows_what_came_while_it_was_hidden()
    {
        using var game = TestGame.InWorld();
        var window = game.OpenOwnWindow();
        // The money page is shown once and left before the money comes, so the last visit meets a
        // page that already exists and has to refresh itself rather than be filled for the first
        // time.
        game.Use(window, "btnSubMoney");
        game.Use(window, "Base_Button");
        game.OnServer(me => me.Trade(get: Goods.Money(YuanBao, 77)));
        game.Use(window, "btnSubMoney");
        Assert.Equal("77", window.Says("grid/0/labCount"));
    }

    [Fact]
    public void The_page_of_all_numbers_follows_a_new_level()
    {
        using var game = TestGame.InWorld(level: 10);
        var window = game.OpenOwnWindow();
        game.Use(window, "Detail_Button");
        // The detail page is already open when the level changes. The expected text is built from
        // User.maxHp after the wait, so page and client must agree on the new value.
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 20));
        game.Pass(.5);
        Assert.True(TestGame.Reads($"{User.maxHp}", window));
    }

    [Fact]
    public void Another_weapon_changes_slot_figure_and_power_and_both_pop_ups_close_themselves()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me =>
        {
            me.Role.Level = 15;
            me.Trade(get: Goods.Piece(1102));
        });
        // The wait and the closing of all windows come before the power is read, so that the
        // effects of the new level and the gift are over and the later rise comes from wearing the
        // weapon.
        game.Pass(4);
        UIControlCenter.UIManager.CloseAllMutexUI();
        var window = game.Open<CharacterUI>(EnumUIType.CharacterUI, EnumCharacterUIType.Bag);
        int power = Number(Fighting);

        // Single demands exactly one stack of this piece. Its Slot and Pid are read from the
        // server's bag, as the request has to name the piece the way the server knows it.
        var stack = game.Me.Kept<Bag>().Stacks.Single(one => one.Id == 1102);
        NetManager.Instance.Send(new CGWearEquip { Gid = stack.Slot, Pid = stack.Pid });
        game.Pass(.5);
        Assert.True(IsOpen(EnumUIType.Panel_AttributeChangeUI) && Number(Fighting) > power);
        Assert.Equal($"{Number(Fighting)}", window.Says("PowerNode/power"));
        Assert.Contains(window.Node.GetBelow<ModelView>()!.Node.GetAllBelow<Renderer>(), part => part.Node.Path.Contains("wq_jian_2"));

        // The waits add up: the attribute pop-up is open at .5, the digits of the power pop-up
        // must spell the final number at 2.2, and both must be gone at 3.7. Changing the length of
        // either pop-up means changing these numbers.
        game.Pass(1.7);
        var digits = Node.FindComponent<FightPowerChangeUI>()!.Node.GetAllBelow<FightPowerChangeItem>();
        Assert.Equal($"{Number(Fighting)}", string.Concat(digits.Select(digit => digit.Digit)));
        game.Pass(1.5);
        Assert.False(IsOpen(EnumUIType.Panel_AttributeChangeUI) || IsOpen(EnumUIType.FightPowerChangeUI));
    }

    [Fact]
    public void A_buff_is_no_power_an_attribute_without_a_name_no_line_and_one_that_stays_is_written_once()
    {
        using var game = TestGame.InWorld();
        var (power, defence) = (Number(Fighting), Number(PhysicalDefense));
        game.OnServer(me => game.Server.Features.Get<Buffs>().Give(me, 2301));
        game.Pass(.5);
        Assert.True(Number(PhysicalDefense) > defence && Number(Fighting) == power);

        // Two changes go in and one line must come out: 4999 has no name and is dropped. Hit goes
        // from 259 to 259, so the previous value stays empty and only the current one is written.
        CharacterHelp.ShowAttrubuteChangeUI([new(4999, 1, 2), new((int)Hit, 259, 259)]);
        game.Pass(.5);
        var line = Assert.Single(Node.FindComponent<AttributeChangeUI>()!.Node.GetAllBelow<AttrubuteChangeItem>());
        Assert.Equal(("", "259"), (line.Says("labPreviousValue"), line.Says("labCurrentValue")));
        game.Pass(2);
        Assert.False(IsOpen(EnumUIType.Panel_AttributeChangeUI));
    }

    [Fact]
    public void Honour_takes_power_and_tokens_and_the_top_rank_has_its_own_page()
    {
        using var game = TestGame.InWorld(level: 60);
        var window = game.OpenOwnWindow();
        game.Use(window, "Title_Toggle");
        // Rank, tokens and health are read before the click, as the checks compare against them:
        // one rank more, eight tokens fewer and more health.
        var (rank, tokens, health) = (Number(HonorTitle), game.Owned(token), User.maxHp);
        game.Use(window, "levelupBtn");
        Assert.Equal((rank + 1, tokens - 8), (Number(HonorTitle), game.Owned(token)));
        Assert.True(User.maxHp > health);
        // The effect need not be there at once, so the test waits for its emitter instead of a
        // fixed time.
        game.Until(() => window.Part("listview/effect").GetBelow<Emitter>() is not null);

        UIControlCenter.UIManager.CloseOtherAllMutexUI(EnumUIType.CharacterUI);
        game.Use(window, "levelupBtn");
        Assert.True(TestGame.Reads("Your power is too low"));
        // This request goes past the button and asks for a rank further up. The rank must stay at
        // rank + 1, which shows that the refusal does not depend on the window alone.
        TitleModule.SendUpHonorTitle(rank + 3);
        game.Pass(.5);
        Assert.Equal(rank + 1, Number(HonorTitle));

        // Rank 9 is set directly on the server, without paying for the ranks between; the open
        // page must then swap upgradeNode for fullNode.
        game.OnServer(me => me.Kept<Honours.Honour>().Rank = 9);
        game.Pass(.5);
        Assert.True(window.Part("fullNode").Active && !window.Part("upgradeNode").Active);
    }

    [Fact]
    public void A_double_click_raises_him_by_one_rank()
    {
        using var game = TestGame.InWorld(level: 60);
        game.OnServer(me => me.Kept<Honours.Honour>().Rank = 1);
        var window = game.OpenOwnWindow();
        game.Use(window, "Title_Toggle");
        // Starting from rank 1, the two quick clicks must end at 2 and not at 3.
        game.DoubleClick(window, "levelupBtn");
        Assert.Equal(2, Number(HonorTitle));
    }

    [Fact]
    public void Experience_at_the_last_level_fills_the_peak_bar_and_brings_its_bonuses()
    {
        using var game = TestGame.InWorld(level: 100);
        var window = game.OpenOwnWindow();
        Assert.Equal(1, window.Part("EXP/Exp_Slider").Get<ProgressBar>()!.Value);
        game.Use(window, "PeakLevel");
        var peak = game.Shown<PeakLevelUI>(EnumUIType.PeakLevelUI);
        Assert.Equal(("0", "+200"), (peak.Says("gd/0/curAttr"), peak.Says("gd/0/nextAttr")));
        long health = User.maxHp;

        // The first peak level takes 400000: of 450000 there remain 50000, shown against the
        // 600000 of the next one. The +200 announced before as the next bonus is now the current
        // one and is found again in the health.
        game.OnServer(me => me.Trade(get: Goods.Exp(450_000)));
        game.Pass(.5);
        Assert.Equal(("Peak 1", "50000/600000", "+200"), (peak.Says("lv"), peak.Says("num"), peak.Says("gd/0/curAttr")));
        Assert.Equal(health + 200, User.maxHp);

        // A quarter of the largest long is far more than all peak levels need, yet leaves room to
        // be added to what he has without overflow. The level must stop at 20, with no next bonus
        // and a full bar.
        game.OnServer(me => me.Trade(get: Goods.Exp(long.MaxValue / 4)));
        game.Pass(.5);
        Assert.Equal(("Peak 20", "", 1), (peak.Says("lv"), peak.Says("gd/0/nextAttr"), peak.Part("pb").Get<ProgressBar>()!.Value));
        Assert.Equal("Full", peak.Says("num"));
        Assert.Contains(peak.Node.GetAllBelow<CharacterHonorTitleAttrItem>(), line => line.Node.Find("curAttr")!.Get<Label>()!.Text.EndsWith('%'));
    }

    [Fact]
    public void Another_traveller_is_shown_with_gear_gems_and_outfit()
    {
        using var game = TestGame.InWorld(residents: true);
        var other = game.SelectVeteran();
        game.Use(Node.FindComponent<MainOtherCharacter>()!, "profession_Texture");
        // The menu entry is found by its text, but the click goes to the label's parent.
        game.Click(Node.FindComponent<PopMenu>()!.Node.GetAllBelow<Engine.UI.Label>()
            .Single(label => label.Text == "Inspect").Node.Parent!);
        var window = game.Shown<CharacterOtherUI>(EnumUIType.Panel_CharacterOtherUI);
        Assert.Equal((other.Name, "100 (Peak 3)"), (window.Says("NameNode/name"), window.Says("Level_Label")));
        Assert.True(window.Node.GetBelow<ModelView>()!.Figure is not null && !window.Part("Pet_Toggle").Active);
        game.Use(window, "GridLeft/Character_Equip_Item6");
        Assert.True(TestGame.Reads(PrototypeManager.Instance.GetPrototype<ItemPrototype>(thirdRuby)!.Name));
        // The first tip is hidden before the second slot is used, so that the outfit's text is
        // read from a tip of its own.
        TipsManager.Instance.HideTips();
        game.Pass(.5);
        game.Use(window, "GridRight/Character_Equip_Item6");
        Assert.True(TestGame.Reads("plain outfit"));
    }

    [Fact]
    public void Opening_and_closing_leaves_nothing_behind()
    {
        using var game = TestGame.InWorld(level: 30);
        // Opens the window, closes it after the given number of frames and lists the paths of all
        // components left, inactive ones too. The list is filled before returning, so later cycles
        // cannot change it.
        List<string> Cycle(int frames)
        {
            UIControlCenter.UIManager.OpenMutexUI(EnumUIType.CharacterUI);
            game.Frames(frames);
            UIControlCenter.UIManager.CloseMutexUI(EnumUIType.CharacterUI);
            game.Pass(.5);
            var parts = UIRoot.Current!.Node.GetAllBelow<Component>(inactiveToo: true).Select(part => part.Node.Path);
            return [.. parts.Where(path => !path.Contains("HeadUI"))];      // name plates come as their figures load
        }

        game.Pass(8);
        // The first cycle is the measure, so whatever a first opening creates for good is not
        // counted as left behind.
        var first = Cycle(3);
        // Paths are compared together with their counts: a path found once at first and twice
        // later leaves the pair (path, 2) and fails. Closing after 0 to 3 frames also covers a
        // window that hardly had time to build itself.
        Assert.All([0, 1, 2, 3], frames => Assert.Empty(Cycle(frames).CountBy(path => path).Except(first.CountBy(path => path))));
        Assert.False(MessageController.Instance.HasNotificationHandler(NotificationNames.USER_CHANGE_EQUIP));
    }

    /// <summary>
    /// .2f lies slightly above .2, so its exact percentage is about 20.0000003, and a bare rounding
    /// up would give 121. The half in 12.5 is real and must become 113. 30 * .01f carries a float's
    /// error as well and must give 130.
    /// </summary>
    [Theory]
    [InlineData(.2f, 120)]
    [InlineData(.125f, 113)]
    [InlineData(30 * .01f, 130)]
    public void The_bonus_of_the_servers_level_is_rounded_up_but_not_by_a_floats_error(float bonus, int percent) =>
        Assert.Equal(percent, CharacterAttributeBase.ExpPercent(bonus));
}
