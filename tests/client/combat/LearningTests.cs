/*
 * Plays the skill window against a test server and checks what a player can learn, raise, move and
 * change there. Most tests open the window with Open, press controls on the shown page with Click,
 * and then read the client's skill manager and user or the server's bag and sheet. Tabs belong to
 * the window, not to a page, so they are clicked through the game itself. Clicks and trades take
 * effect over several frames, so the frame counts and Until waits are part of each sequence.
 */
using com.quarn.common.message;
using Server;
using static EnumAttributeType;

namespace Tests.ClientRoom.Combat;

public sealed class LearningTests
{
    /// <summary>
    /// The ids of successive levels follow each other. For whirl the constant is the first learnt
    /// level, while healingBreath stands for the state before learning, so one lesson gives
    /// healingBreath + 1.
    /// </summary>
    const int bash = 10101, whirl = 10201, tornPage = 11107, iceShard = 61101, healingBreath = 906000;

    /// <summary>
    /// Asks for the instance at each read, so a test that starts a second game does not hold on to
    /// an earlier one.
    /// </summary>
    static UserSkillManager Skills => UserSkillManager.Instance;

    /// <summary>
    /// Lets twenty frames pass after opening and again after the tab is clicked, so callers get a
    /// settled window. Without a tab it stays on the page it opens with.
    /// </summary>
    static SkillLearnUI Open(TestGame game, string? tab = null)
    {
        var window = game.Open<SkillLearnUI>(EnumUIType.Panel_SkillLearnUI);
        game.Frames(20);
        if (tab is not null) game.Click(window, tab);
        game.Frames(20);
        return window;
    }

    /// <summary>Clicks on the page that is shown.</summary>
    static void Click(TestGame game, SkillLearnUI window, string path)
    {
        // The path is resolved from the last component of the active page, so a name such as
        // Learn_Button can be used on several pages and means the one in view. With no active
        // page, First throws.
        game.Click(window.Node.GetBelow<TabPages>()!.Node.Children.First(page => page.Active).Components[^1], path);
        game.Frames(5);
    }

    [Fact]
    public void The_red_point_leads_to_a_skill_that_is_learnt_raised_and_moved_and_all_that_outlasts_the_game()
    {
        using var folder = new TempFolder();
        using (var game = TestGame.InWorld(serverFolder: folder.Path))
        {
            // The 80 SkillExp is the exact price of one raise. Learning whirl leaves it at 80,
            // raising it takes it to 0, and with nothing left to spend the red point goes out.
            game.OnServer(me => me.Trade(get: Goods.Exp(80 + 350) + Goods.Money(SkillExp, 80)));
            game.Until(() => EntityManager.User!.level == 3 && HasRedPoint(EnumSystemOpen.SkillButton));
            var window = Open(game);
            Click(game, window, "Cells/1");
            Assert.True(TestGame.Reads("2.2 times your attack to enemies within 3.5 m", window));
            Click(game, window, "Learn_Button");
            Assert.Equal((whirl, 80), (Skills.GetSkillIdByPosIndex(1), EntityManager.User!.SkillExp));
            long power = game.Me.Sheet[Fighting];
            Click(game, window, "Learn_Button");
            Assert.Equal((whirl + 1, 0), (Skills.GetSkillIdByPosIndex(1), EntityManager.User.SkillExp));
            Assert.True(game.Me.Sheet[Fighting] > power);
            Assert.False(HasRedPoint(EnumSystemOpen.SkillButton));

            game.Click(window, "settingTab");
            game.Frames(20);
            Click(game, window, "Main_Skill_Item_3");       // still locked
            Click(game, window, "1/confirmbtn");
            Assert.Equal(0, Skills.GetSkillIdByPosIndex(2));
            // Slot names count from 1 and positions from 0. Whirl stands at position 1, so putting
            // it into the first slot exchanges it with bash, which moves to position 1.
            Click(game, window, "Main_Skill_Item_1");
            Click(game, window, "1/confirmbtn");
            Assert.Equal([whirl + 1, bash], Skills.SkillPosDict.Values);
        }
        // The first game has been disposed by now, and this one starts on the same server folder,
        // so the order of the skills must have been saved.
        using (TestGame.BackInWorld(folder.Path)) Assert.Equal([whirl + 1, bash], Skills.SkillPosDict.Values);
    }

    [Fact]
    public void A_skill_moves_to_an_empty_slot_of_the_second_page_and_leaves_its_own_empty()
    {
        using var game = TestGame.InWorld(level: 30);
        game.Until(() => HasRedPoint(EnumSystemOpen.SkillButton));      // lit at login
        int first = Skills.GetSkillIdByPosIndex(0);
        var window = Open(game, "settingTab");
        Click(game, window, "Control_Button");
        // Numbering goes on after the four slots of the first page, so the fourth slot of the
        // second page is position 4 + 3 = 7.
        Click(game, window, "Main_Skill_Item_4");
        // Single also fails if two slots are marked, so a mark left behind on the first page would
        // be noticed.
        Assert.Equal("Main_Skill_Item_4", window.Node.GetBelow<SkillSettingPart>()!.Node.GetAllBelow<UIItemNormalScr>()
            .Single(slot => slot.GetMemberInfo(EItemInfoType.Select) is { m_mono.Node.Active: true }).Node.Name);
        Click(game, window, "0/confirmbtn");
        Assert.Equal((0, first), (Skills.GetSkillIdByPosIndex(0), Skills.GetSkillIdByPosIndex(7)));
        Assert.Equal(first, HangUpManager.Instance.GetEquipSkillIdList()[^1]);
    }

    [Fact]
    public void The_first_qigong_is_free_a_change_takes_items_and_the_skills_of_one_that_was_left_come_back_with_it()
    {
        using var arena = new Arena(level: 30);
        var game = arena.Game;
        // Takes away whatever torn pages he starts with. Only then does the first choice prove to
        // be free, and the first attempt at a change fail for want of items.
        game.OnServer(me => me.Trade(pay: Goods.Item(tornPage, me.Kept<Bag>().Count(tornPage))));
        var window = Open(game, "qigongTab");
        Choose(card: 0);
        Assert.Equal((int)EnumProfession.Ice, arena.User.qigongType);
        Click(game, window, "Learn_Button");
        Assert.True(Skills.IsEquipSkill(iceShard));

        Click(game, window, "btnChangeQigong");
        Choose(card: 2);
        Assert.Equal(EnumProfession.Ice, Skills.ProfessionType);
        // Six pages pay for exactly the two changes that follow, to Fire and back to Ice, which is
        // why the bag must hold none at the end.
        game.OnServer(me => me.Trade(get: Goods.Item(tornPage, 6)));
        Choose(card: 2);
        Assert.Equal((EnumProfession.Fire, null), (Skills.ProfessionType, Skills.GetSkillByID(iceShard)));
        Click(game, window, "btnChangeQigong");
        Choose(card: 0);
        Assert.Equal(0, game.Me.Kept<Bag>().Count(tornPage));

        UIControlCenter.UIManager.CloseMutexUI([EnumUIType.Panel_SkillLearnUI]);
        var wolf = arena.Dummy(0, 5);
        arena.Play(1);
        // Press takes a number one higher than the slot. SlotOf may give null, and Value then
        // throws, so this line also fails if the skill did not come back into a slot.
        arena.Press(Skills.SlotOf(iceShard)!.Value + 1);
        game.Until(() => Arena.IsHurt(wolf));

        void Choose(int card)
        {
            game.Frames(5);
            Click(game, window, $"Cards/{card}/learnBtn");
            game.Frames(20);
            game.Answer(ok: true);
            game.Frames(20);
        }
    }

    [Fact]
    public void A_qigong_that_was_chosen_as_the_line_broke_is_his()
    {
        using var game = TestGame.InWorld(level: 30);
        var window = Open(game, "qigongTab");
        // The choice is carried out on the server and the line dropped in the same step, so the
        // client has to learn the new qigong after it has connected again. The window stays open
        // throughout and must show the button for a change.
        game.OnServer(me =>
        {
            me.Server.Answer(me, new CGLearnQigong { Type = (int)EnumProfession.Ice });
            me.Session!.Drop();
        });
        game.Until(() => game.Box is not null);
        game.Answer(ok: true);
        game.Until(() => EntityManager.User is { qigongType: (int)EnumProfession.Ice });
        Assert.True(window.Shows("btnChangeQigong"));
    }

    [Fact]
    public void A_sage_has_no_qigong_even_when_a_link_asks_for_it()
    {
        using var game = TestGame.InWorld(level: 30, profession: EnumProfession.FaShi);
        // The argument "1" asks for the qigong tab. The window must fall back to index 0 instead
        // of showing a page whose tab is hidden.
        var window = game.Open<SkillLearnUI>(EnumUIType.Panel_SkillLearnUI, "1");
        Assert.Equal((0, false), (window.CurIndex, ObjectCommon.GetChild(window.Node, "qigongTab")!.Active));
    }

    [Fact]
    public void A_method_adds_what_it_says_and_the_healing_one_glows_and_heals_in_a_fight()
    {
        using var arena = new Arena(level: 30);
        var game = arena.Game;
        long health = arena.User.maxHp;
        var window = Open(game, "xinfaTab");
        // The text gives the total of the next level, not the gain: it says 180, but learning adds
        // 90, because the present level already gives the other 90.
        Assert.True(TestGame.Reads("Next: Health +180", window));
        Click(game, window, "Learn_Button");
        Assert.Equal(health + 90, arena.User.maxHp);
        Click(game, window, "Cells/5");
        Click(game, window, "Learn_Button");
        Assert.Equal(healingBreath + 1, Skills.GetXinFaDict()[6].PrototypeId);

        // With the potion settings emptied, no automatic potion can disturb the exact health
        // expected below.
        HangUpManager.Instance.drugSettingList.Clear();
        var wolf = arena.Dummy(0, 5);
        // Damage of his whole HP less 100 leaves him at 100. In the next 3.5 seconds the method
        // heals three times by 30, which makes 190, and its glow has an attach id other than 0
        // until the fight is over.
        game.OnServer(me => arena.On<Blows>().Hurt(me, me.Sheet[HP] - 100, wolf));
        game.Pass(3.5);
        Assert.Equal(100 + 3 * 30, arena.User.curHp);
        Assert.NotEqual(0, ParticelAttachManager.Instance.QiLiaoShuAttachId);
        game.Pass(7);
        Assert.Equal(0, ParticelAttachManager.Instance.QiLiaoShuAttachId);
    }

    [Fact]
    public void Descriptions_show_their_rows_own_numbers()
    {
        using var game = TestGame.WithContent();
        // One made-up row serves all cases. 1500 is shown as 1.5, a factor of 150 over 3 hits as
        // 1.5 * 3 = 4.5, a factor of 1.1 as the 10% above one, and 2.2 is rounded up to 3.
        // Attribute 3002 keeps its 250, while 3017 is divided by 100. Placeholders that can't be
        // resolved vanish, but a lone # stays.
        TestGame.PutRows<SkillLogicPrototype>("""
            <skill id="1" cdTime="1500" damageFactor="150" damageNum="3" extraDamageFactor="1.1" statevalue="2.2"
                   extendAttr="3002,250|3017,1250" triggerBuff="2001,1,1,100|999,1,1,100" />
            """);
        var skill = PrototypeManager.Instance.GetPrototype<SkillLogicPrototype>(1)!;
        (string Text, string Shown)[] cases =
        [
            ("a #cdTime# b #damageFactor#", "a 1.5 b 4.5"),
            ("#extraDamageFactor#% #statevalue#", "10% 3"),
            ("#extendAttr,3002# #extendAttr,3017#", "250 12.5"),
            ("#extendAttr##extendAttr,x##nextExtendAttr,3002##unknown# #", " #"),
            ("#triggerBuff,effectTypeParam# #triggerBuff,effectTypeParam,1#", "400 400"),
        ];
        Assert.All(cases, one => Assert.Equal(one.Shown, skill.Describe(one.Text)));
    }
}
