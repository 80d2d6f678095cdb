using Engine;
using Engine.UI;
using Server;
using static EnumAttributeType;
using static HangUpManager;

namespace Tests.ClientRoom.Combat;

public sealed class AutoBattleTests
{
    const int smallSalve = 11001, mediumSalve = 11002;

    static HangUpManager Auto => HangUpManager.Instance;

    static void Switch(Arena arena) => arena.Game.Click(arena.Screen, "Auto_Button");

    /// <summary>Opens the settings, does something there, and closes them.</summary>
    static void Set(TestGame game, Action<SettingUI> change)
    {
        var settings = game.Open<SettingUI>(EnumUIType.theSettingUI, (int)EnumSettingTabType.HangUp);
        game.Frames(20);
        change(settings);
        game.Click(settings, "closeButton");
        game.Frames(20);
    }

    static void ChooseFirstPotion(TestGame game, EnumUIType list = EnumUIType.HangUpDrugListPanel)
    {
        game.Click(game.Shown<PotionListPanel>(list), "Cells/0");
        game.Frames(20);
    }

    static void KeepOnly(TestGame game, int potion, int count) => game.OnServer(me =>
    {
        const int unbound = 100000;
        int[] salves = [smallSalve, mediumSalve, mediumSalve + 1];
        foreach (int id in salves.Concat(salves.Select(id => id + unbound))) me.Trade(pay: Goods.Item(id, me.Kept<Bag>().Count(id)));
        me.Trade(get: Goods.Item(potion, count));
    });

    static bool NothingIsAtHand() => UseDrugManager.Instance.config is { Owned: 0 };

    [Fact]
    public void It_says_that_nobody_is_near_but_neither_on_the_way_nor_into_a_talk_nor_in_a_cleared_dungeon()
    {
        const int talk = 9003;
        using var arena = new Arena(level: 10);
        arena.Dummy(0, 30);
        MapTransferManager.TransferMapNone(arena.User.position with { X = 90 }, null, MapTransferManager.Near);
        Switch(arena);
        arena.Play(4);
        Assert.False(TestGame.Reads("No foe within"));
        DialogueManager.Instance.ShowDialogueUI(talk, null, waitTime: 0);
        arena.Play(12);
        Assert.False(TestGame.Reads("No foe within"));
        DialogueManager.Instance.SkipDialogueUI();
        SceneParamManager.Instance.DungeonIsOver = true;
        arena.Play(12);
        Assert.False(TestGame.Reads("No foe within") || TestGame.Reads("Auto-fighting"));
        SceneParamManager.Instance.DungeonIsOver = false;
        arena.Play(12);
        Assert.True(TestGame.Reads("No foe within"));
        arena.Play(10);
        Assert.True(TestGame.Reads("Waiting for foes") && !TestGame.Reads("Auto-fighting"), "he stands still without a word");
        arena.Dummy(0, 5);
        arena.Play(3);
        Assert.True(TestGame.Reads("Auto-fighting") && !TestGame.Reads("Waiting for foes"));
    }

    [Fact]
    public void He_clears_the_radius_with_the_ticked_skills_steering_moves_it_and_a_click_on_the_ground_ends_it()
    {
        using var arena = new Arena(level: 10);
        var game = arena.Game;
        Set(game, settings =>
        {
            game.Click(settings, "rangeGrid/0");
            game.Click(settings, "skillGrid/0");
        });
        Npc[] near = [arena.Spawn(Arena.Wolf, 3, 3), arena.Spawn(Arena.Wolf, -3, 4)];
        var far = arena.Dummy(0, 8.5f);
        Switch(arena);
        arena.Play(17);
        Assert.Equal((false, false), (near.Any(wolf => wolf.IsAlive), Arena.IsHurt(far)));
        Assert.Equal((false, true), (game.Me.Fighter.ReadyAt.ContainsKey(10100), game.Me.Fighter.ReadyAt.ContainsKey(10200)));
        Assert.True(TestGame.Reads("Waiting for foes"));

        game.PutAt(Arena.Middle.X, Arena.Middle.Y + 5);
        game.Hold(5, Key.W);
        game.Until(() => Arena.IsHurt(far));

        SystemSettingManager.Instance.IsTouchOperator = true;
        arena.User.MouseClickMove(arena.User.position + new System.Numerics.Vector3(2, 0, -2));
        arena.Play(1);
        Assert.True(!Auto.IsHangUp && TestGame.Reads("ended the auto-fight"));
    }

    [Fact]
    public void He_strikes_back_at_who_bites_him_beyond_the_radius()
    {
        using var arena = new Arena(level: 10);
        Switch(arena);
        Auto.startPos += new System.Numerics.Vector3(0, 0, 20);
        var wolf = arena.Spawn(Arena.Wolf, 0, -2);
        arena.Game.OnServer(me => me.Server.Features.Get<Minds>().Engage(wolf, me));
        arena.Play(10);
        Assert.False(wolf.IsAlive);
    }

    [Fact]
    public void Behind_a_window_he_strikes_back_at_who_bites_him_and_at_nobody_else()
    {
        using var arena = new Arena(level: 10);
        Npc wolf = arena.Spawn(Arena.Wolf, 0, 2), peaceful = arena.Dummy(-5, -3);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.BossHomeUI);
        arena.Play(3);
        Assert.False(Arena.IsHurt(wolf));
        arena.Game.OnServer(me => me.Server.Features.Get<Minds>().Engage(wolf, me));
        arena.Game.Until(static () => Auto.IsHangUp);
        arena.Play(1);
        Assert.False(TestGame.Reads("Auto-fighting"));
        arena.Play(12);
        Assert.Equal((false, false), (wolf.IsAlive, Arena.IsHurt(peaceful)));
        UIControlCenter.UIManager.CloseAllMutexUI();
        arena.Play(1);
        Assert.False(Auto.IsHangUp);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_falls_behind_a_window_neither_reads_of_an_auto_fight_nor_rises_into_one(bool rises)
    {
        using var arena = new Arena(level: 10);
        if (rises) Set(arena.Game, settings => arena.Game.Click(settings, "otherSettingGrid/1"));
        var wolf = arena.Spawn(Arena.Wolf, 0, 2);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.BossHomeUI);
        arena.Game.OnServer(me => me.Server.Features.Get<Minds>().Engage(wolf, me));
        arena.Game.Until(static () => Auto.IsHangUp);
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(me, me.Sheet[HP], wolf));
        arena.Play(1);
        Assert.Equal((false, !rises), (TestGame.Reads(Lang.HangUp_TooHard), arena.User.IsDeath));
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.BossHomeUI);
        arena.Play(1);
        Assert.False(Auto.IsHangUp);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void When_the_fight_is_his_again_he_strikes_on_also_if_he_came_there_by_the_keys(bool hasRead)
    {
        using var arena = new Arena(level: 10);
        arena.Game.Hold(3, Key.W);
        var wolf = arena.Spawn(Arena.Wolf, 0, 1);
        arena.Game.OnServer(me =>
        {
            wolf.Sheet[MaxHP] = 1_000_000;
            wolf.Sheet.Refill();
            me.Server.Features.Get<Minds>().Engage(wolf, me);
        });
        if (hasRead) UIControlCenter.UIManager.OpenMutexUI(EnumUIType.BossHomeUI);
        else Switch(arena);
        arena.Game.Until(() => Arena.IsHurt(wolf));
        if (hasRead) UIControlCenter.UIManager.CloseMutexUI(EnumUIType.BossHomeUI);
        else Switch(arena);
        arena.Play(2);
        long health = wolf.Sheet[HP];
        arena.Play(3);
        Assert.Equal((false, true), (Auto.IsHangUp, wolf.Sheet[HP] < health));
    }

    [Fact]
    public void Beside_what_has_come_unasked_the_fight_stays_in_his_hands()
    {
        using var arena = new Arena(level: 10);
        var wolf = arena.Spawn(Arena.Wolf, 0, 2);
        UIControlCenter.UIManager.OpenUnasked(static () => UIControlCenter.UIManager.OpenMutexUI(EnumUIType.NewTitle, [1]));
        arena.Game.OnServer(me => me.Server.Features.Get<Minds>().Engage(wolf, me));
        arena.Play(3);
        Assert.Equal((true, false), (arena.User.IsEnterFight, Auto.IsHangUp));
    }

    [Fact]
    public void A_click_that_comes_too_late_for_a_talk_that_has_passed_by_itself_doesnt_end_it()
    {
        const int talk = 9003;
        using var arena = new Arena(level: 10);
        Switch(arena);
        SystemSettingManager.Instance.IsTouchOperator = true;
        DialogueManager.Instance.ShowDialogueUI(talk, null, waitTime: 2);
        arena.Game.Until(() => !IsOpen(EnumUIType.Panel_MissionDialogueUI));
        ClickOnGround();
        Assert.True(Auto.IsHangUp);
        arena.Game.Pass(seconds: 1);
        ClickOnGround();
        Assert.False(Auto.IsHangUp);

        void ClickOnGround() => arena.Game.ClickAt(Arena.Middle.X + 2, Arena.Middle.Y - 2);
    }

    [Fact]
    public void A_boss_in_the_open_and_who_stands_beside_it_are_left_to_the_player()
    {
        using var arena = new Arena(level: 10);
        Npc boss = arena.Dummy(0, 14, Arena.ScorpionKing), beside = arena.Dummy(3, 12), far = arena.Dummy(-6, 0);
        Switch(arena);
        arena.Play(6);
        Assert.Equal([false, false, true], new[] { boss, beside, far }.Select(Arena.IsHurt));
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(far, far.Sheet[HP], me));
        arena.Game.PlayUntil(() => TestGame.Reads("A boss is near"));
        Assert.Equal([false, false], new[] { boss, beside }.Select(Arena.IsHurt));
        TargetManager.Instance.SelectTarget(boss.Id);
        arena.Game.PlayUntil(() => Arena.IsHurt(boss));
    }

    [Theory, InlineData(8), InlineData(7)]
    public void Whom_it_has_led_to_his_death_reads_why_unless_he_doesnt_know_it_yet(int level)
    {
        using var arena = new Arena(level: level);
        Auto.Hunt(null, static () => true);
        arena.Play(1);
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(me, me.Sheet[HP], me));
        arena.Play(1);
        Assert.Equal((level >= 8, false), (TestGame.Reads(Lang.HangUp_TooHard), Auto.IsHangUp));
    }

    [Theory]
    [InlineData(1 / 30f)]
    [InlineData(1 / 10f)]       // a slow machine: it searches for seconds before it knows that there is no way
    public void A_foe_to_whom_no_way_leads_doesnt_keep_him_from_the_others(float frame)
    {
        using var arena = new Arena(level: 10);
        var (walledIn, free) = (arena.Dummy(5, 0), arena.Dummy(0, 9));
        var cells = SimpleWorld.Instance.GetSolidList();
        var (x, z) = ((int)walledIn.Position.X, (int)walledIn.Position.Y);
        for (int i = x - 3; i <= x + 3; i++)
            for (int j = z - 3; j <= z + 3; j++)
                if (Math.Max(Math.Abs(i - x), Math.Abs(j - z)) == 3) cells[i, j] = 1;
        Switch(arena);
        arena.Game.Pass(seconds: 12, frame);
        Assert.Equal((false, true), (Arena.IsHurt(walledIn), Arena.IsHurt(free)));
        arena.Game.PutAt(walledIn.Position.X + 1, walledIn.Position.Y);
        arena.Play(3);
        Assert.True(Arena.IsHurt(walledIn));
    }

    [Fact]
    public void He_drinks_below_the_slider_once_for_each_cooldown_and_a_point_tells_when_the_potion_has_run_out()
    {
        using var arena = new Arena(level: 30);
        var game = arena.Game;
        KeepOnly(game, smallSalve, 2);
        Auto.drugSettingList[EnumDrugSetType.PlayerHp] = new() { Type = (int)EnumDrugSetType.PlayerHp };
        Set(game, settings =>
        {
            game.Click(settings, "0/push");     // without a potion it asks for one
            ChooseFirstPotion(game);
            game.Click(settings, "0/progress");
        });
        Assert.Equal(55, Auto.GetDrugSettingByType(EnumDrugSetType.PlayerHp)!.HpOdds);

        LeaveHealth(56);
        Assert.Equal(2, game.Me.Kept<Bag>().Count(smallSalve));
        LeaveHealth(54);
        LeaveHealth(20);
        Assert.Equal(1, game.Me.Kept<Bag>().Count(smallSalve));
        game.Pass(15);
        LeaveHealth(20);
        Assert.True(HasRedPoint(EnumSystemOpen.SettingButton));

        void LeaveHealth(int percent)
        {
            game.OnServer(me => me.Sheet[HP] = me.Sheet[MaxHP] * percent / 100);
            game.Frames(40);
        }
    }

    [Fact]
    public void Whom_a_blow_fells_before_his_potion_comes_reads_of_no_refusal()
    {
        using var arena = new Arena(level: 20);
        arena.Game.OnServer(me =>
        {
            me.Sheet[HP] = 1;
            me.Sheet.Push();
            arena.On<Blows>().Hurt(me, 1, me);
        });
        arena.Play(1);
        Assert.False(TestGame.Reads("can't use that now"));
    }

    [Fact]
    public void Until_he_chooses_a_potion_he_drinks_the_best_that_he_has()
    {
        const int unbound = 100000 + mediumSalve;
        using var game = TestGame.InWorld(level: 20);
        Assert.Equal((2, 1), Potion());
        KeepOnly(game, smallSalve, 1);
        game.OnServer(me => me.Trade(pay: Goods.Item(unbound, me.Kept<Bag>().Count(unbound)), get: Goods.Item(smallSalve)));
        Assert.Equal((1, 1), Potion());
        int range = Auto.range;
        Set(game, settings =>
        {
            game.Click(settings, "rangeGrid/1");
            Assert.NotEqual(range, range = Auto.range);
            game.OnServer(me => me.Trade(get: Goods.Item(mediumSalve)));
            game.OnServer(me => me.Trade(pay: Goods.Item(mediumSalve)));
        });
        Assert.Equal(range, Auto.range);            // a find doesn't undo what he has just changed
        game.OnServer(me => me.Trade(get: Goods.Item(mediumSalve + 1, 5)));     // he is too young for those
        Auto.SetState(true);
        Auto.startPos = default;
        game.OnServer(me => me.Trade(get: Goods.Item(mediumSalve)));
        Assert.Equal((2, 1), Potion());
        Assert.Equal(default, Auto.startPos);       // the fight goes on where it was
        Auto.Stop();
        game.OnServer(me => me.Sheet[HP] = 100);
        game.Until(() => Potion() == (1, 1));       // the only better one is drunk
        Set(game, settings => game.Click(settings, "0/push"));
        game.OnServer(me => me.Trade(get: Goods.Item(mediumSalve, 5)));
        game.LeaveAndReturn();
        game.Until(() => Auto.range > 0);
        Assert.Equal((1, 0), Potion());

        static (int, int) Potion() =>
            Auto.GetDrugSettingByType(EnumDrugSetType.PlayerHp) is { } own ? (own.HpMedicineId, own.AutoMedicine) : default;
    }

    [Fact]
    public void Every_percentage_comes_back_from_the_slider_as_it_went_in()
    {
        using var game = TestGame.WithContent();
        Assert.All(Enumerable.Range(10, 91),
            percent => Assert.Equal(percent, HangUpDrugSetTemplate.GetRealProgress(HangUpDrugSetTemplate.GetUIProgress(percent))));
    }

    [Theory]
    [InlineData(Arena.Oasis, true)]
    [InlineData(Arena.BuriedCity, false)]
    public void He_rises_by_himself_at_once_and_fights_on_or_after_the_wait_of_a_scene_that_has_one(int scene, bool atOnce)
    {
        using var arena = new Arena(level: 40);
        if (scene != Arena.Oasis) arena.Enter(scene);
        Set(arena.Game, settings => arena.Game.Click(settings, "otherSettingGrid/1"));
        Switch(arena);
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(me, me.Sheet[HP], me));
        arena.Play(1);
        Assert.Equal(atOnce, !IsOpen(EnumUIType.ReviveUI));
        if (!atOnce) arena.Play(PrototypeManager.Instance.GetPrototype<SceneMapPrototype>(scene)!.reviveLimitTime);
        Assert.Equal((false, atOnce), (arena.User.IsDeath, Auto.IsHangUp));
    }

    [Fact]
    public void The_settings_and_the_potion_at_hand_outlast_the_game()
    {
        const int largeSalve = 11003;
        using var folder = new TempFolder();
        using (var game = TestGame.InWorld(serverFolder: folder.Path, level: 40))
        {
            Assert.Equal(largeSalve, UseDrugManager.Instance.config!.bindItemId);
            KeepOnly(game, mediumSalve, 3);
            game.Until(NothingIsAtHand);
            game.Click(UIControlCenter.UIManager.GetUI<MainUI>(EnumUIType.MainUI)!, "UseDrug");
            game.Frames(20);
            game.Click(game.Shown<MainDrugListPanel>(EnumUIType.MainDrugListPanel), "Cells/1");
            Set(game, settings =>
            {
                foreach (string path in (string[])["rangeGrid/3", "pickGrid/0", "otherSettingGrid/1", "skillGrid/2", "0/itemUI"])
                    game.Click(settings, path);
                ChooseFirstPotion(game);
            });
        }
        using var again = TestGame.BackInWorld(folder.Path);
        again.Until(() => Auto.range > 0);
        Assert.Equal((30, false, mediumSalve), (Auto.range, Auto.IsSkillSetOpen(10201), UseDrugManager.Instance.config!.bindItemId));
        Assert.Equal([2, 3, 4, 5, 6], Auto.autoPickUpList);
        Assert.Equal([3, 4, 2], Auto.otherSetting);
        again.Until(() => UseDrugManager.Instance.config!.Owned > 0);
        var atHand = ObjectCommon.GetChild(UIControlCenter.UIManager.GetUI<MainUI>(EnumUIType.MainUI)!.Node, "UseDrug")!;
        Assert.Equal($"{UseDrugManager.Instance.config!.Owned}", atHand.Find("Num")!.Get<Engine.UI.Label>()!.Text);
        Assert.True(Auto.GetDrugSettingByType(EnumDrugSetType.PlayerHp) is { HpMedicineId: 2, AutoMedicine: 1 });
    }

    [Theory]
    [InlineData(mediumSalve)]
    [InlineData(smallSalve, true)]
    public void Who_has_put_his_best_potion_at_hand_goes_on_to_a_better_one(int later, bool hasBetter = false)
    {
        const int unboundSmall = 100_000 + smallSalve;      // clients name this one, whichever he owns
        using var game = TestGame.InWorld(level: 40);
        KeepOnly(game, smallSalve, 3);
        if (hasBetter) GiveMedium();
        HangUpModule.SendSetMainUseDrug(unboundSmall);
        game.Pass(seconds: 1);
        GiveMedium();
        game.Until(() => UseDrugManager.Instance.config?.Is(later) == true);

        void GiveMedium() => game.OnServer(me => me.Trade(get: Goods.Item(mediumSalve, 3)));
    }

    [Fact]
    public void A_stronger_potion_comes_to_hand_with_the_level_that_allows_it()
    {
        using var game = TestGame.InWorld(level: 14);
        KeepOnly(game, smallSalve, 3);
        HangUpModule.SendSetMainUseDrug(smallSalve);
        game.OnServer(me => me.Trade(get: Goods.Item(mediumSalve, 3)));
        game.Until(() => UseDrugManager.Instance.config?.Is(smallSalve) == true);
        game.OnServer(me => me.Server.Features.Get<Levels>().Raise(me, 20));
        game.Until(() => UseDrugManager.Instance.config?.Is(mediumSalve) == true);
    }

    [Fact]
    public void It_goes_on_after_a_login_but_not_into_another_scene()
    {
        using var game = TestGame.InWorld(level: 10);
        game.Until(() => Auto.range > 0);
        game.Click(UIControlCenter.UIManager.GetUI<MainUI>(EnumUIType.MainUI)!, "Auto_Button");
        var settings = game.Open<SettingUI>(EnumUIType.theSettingUI, (int)EnumSettingTabType.HangUp);
        game.Frames(20);
        game.Click(settings, "rangeGrid/0");
        game.Click(settings, "systemTab");      // from where he logs out, with the window still open
        game.Frames(2);
        game.LeaveAndReturn();
        game.Until(() => Auto.IsHangUp);
        Assert.Equal(6, Auto.range);
        game.GoTo(Arena.Oasis, Arena.Middle.X, Arena.Middle.Y);
        Assert.Equal((false, 0), (Auto.IsHangUp, Store.GetInt(GetPlayerPrefsKey())));
    }

    [Fact]
    public void A_potion_at_hand_heals_cools_down_and_asks_for_another_when_it_is_used_up()
    {
        using var arena = new Arena(level: 30);
        var game = arena.Game;
        KeepOnly(game, smallSalve, 2);
        game.Until(NothingIsAtHand);
        Auto.drugSettingList.Clear();
        Tap();
        ChooseFirstPotion(game, EnumUIType.MainDrugListPanel);
        game.OnServer(me => me.Sheet[HP] = 100);
        Tap();
        Tap();
        Assert.True(arena.User.curHp >= 600 && arena.Part("UseDrug/CD").Active);
        Assert.Equal("1", arena.Part("UseDrug/Num").Get<Label>()!.Text);
        game.Pass(15);
        game.OnServer(me => me.Sheet[HP] = 100);
        Tap();
        Tap();
        game.Shown<MainDrugListPanel>(EnumUIType.MainDrugListPanel);

        void Tap()
        {
            game.Click(arena.Screen, "UseDrug");
            game.Frames(5);
        }
    }
}
