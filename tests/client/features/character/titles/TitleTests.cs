using com.quarn.common.message;
using Server;
using static Tests.ClientRoom.Features.Character.Journeys;

namespace Tests.ClientRoom.Features.Character;

public class TitleTests
{
    const int firstBlood = 1, forADay = 4, pestControl = 105, token = 30001;

    static TitleUI OpenTitles(TestGame game)
    {
        UIControlCenter.UIManager.CloseAllMutexUI();
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.TitleUI, [EnumCharacterUIType.Glory]);
        game.Pass(1.5);
        return game.Shown<TitleUI>(EnumUIType.TitleUI);
    }

    [Fact]
    public void A_new_title_waits_for_the_end_of_a_fight_for_an_answer_and_for_the_end_of_auto_fight_and_of_a_hunt()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => EntityManager.User!.IsEnterFight);
        PopUps.Announce(EnumUIType.NewTitle, () => true, 1);
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        UIControlCenter.UIPanelManager.OpenDoubleMessageBox("?", null);
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        HangUpManager.Instance.SetState(true);
        game.Answer(ok: true);
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.NewTitle));      // the next fight would begin beneath it
        game.OnServer(me => me.Ask(new CGReciveTask { Type = (int)QuestKind.Ghost }));
        game.Until(() => MissionManager.Instance.IsUnderWay);
        HangUpManager.Instance.SetState(false);
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        MissionManager.Instance.StopAllMissionLogic(isPause: false);
        game.Until(() => IsOpen(EnumUIType.NewTitle), seconds: .1f);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => !IsOpen(EnumUIType.NewTitle));
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.Until(() => IsOpen(EnumUIType.NewTitle), seconds: .1f);
    }

    [Fact]
    public void A_title_is_earned_marked_worn_swapped_and_runs_out()
    {
        using var game = TestGame.InWorld();
        game.Slay(15);
        game.Until(() => IsOpen(EnumUIType.NewTitle));
        Assert.True(HasRedPoint(EnumSystemOpen.RenownButton));
        var window = OpenTitles(game);
        Assert.All(["Glory_Toggle", "Table/0", "Cells/0"], step => Assert.True(window.Part($"{step}/redPoint").Active));
        Assert.Equal("15/200", window.Says("Cells/1/progress"));

        game.Use(window, "Cells/0/wearBtn");
        Assert.Equal(firstBlood, User.GloryId);
        Assert.All(["Glory_Toggle", "Table/0", "Cells/0"], step => Assert.False(window.Part($"{step}/redPoint").Active));
        game.Use(window, "Cells/0/getoffBtn");
        Assert.Equal(0, User.GloryId);
        game.Use(window, "Cells/0/wearBtn");

        game.Slay(35);
        window = OpenTitles(game);
        game.Use(window, "Cells/2/wearBtn");
        Assert.True(User.GloryId == forADay && window.Part("Cells/0/wearBtn").Active);
        Assert.StartsWith("23:59:5", window.Says("Cells/2/time"));

        game.Skip(TimeSpan.FromDays(1));
        game.Slay(1);
        Assert.Equal((0, 0), (User.GloryId, TitleManager.Instance.WearId));
        Assert.True(window.Part("Cells/2/mismatch").Active);
    }

    [Fact]
    public void He_walks_on_beside_a_new_title_which_makes_room_for_his_bag_and_comes_again()
    {
        using var game = TestGame.InWorld();
        game.Slay(15);
        game.Until(() => IsOpen(EnumUIType.NewTitle));
        var before = User.position;
        game.Hold(30, Engine.Key.D);
        Assert.True(IsOpen(EnumUIType.NewTitle) && User.position != before);
        UIControlCenter.UIManager.OpenMutexUI(isCloseOthers: true, EnumUIType.CharacterUI);
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Until(() => IsOpen(EnumUIType.NewTitle));
    }

    [Fact]
    public void A_click_beside_a_new_title_puts_it_away_and_leads_him_there_and_turning_the_view_does_neither()
    {
        using var game = TestGame.InWorld();
        SystemSettingManager.Instance.IsTouchOperator = true;
        game.Slay(15);
        game.Until(() => IsOpen(EnumUIType.NewTitle));
        game.Pass(1);
        var (before, beside) = (User.position, TestGame.PixelOf(User.position + new System.Numerics.Vector3(2, 0, -3)));
        game.DragMouse(beside, new(60, 0));
        Assert.Equal((true, before), (IsOpen(EnumUIType.NewTitle), User.position));
        game.DragMouse(beside, default, frames: 0);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        game.Pass(8);
        Assert.False(User.position == before || IsOpen(EnumUIType.NewTitle));
    }

    [Fact]
    public void A_new_title_waits_for_the_end_of_a_fight_and_until_he_has_risen()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me => me.Sheet[EnumAttributeType.FightState] = 1);
        game.Slay(15);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me, me.Sheet[EnumAttributeType.HP], me));
        game.Frames(20);
        Assert.Equal((true, false), (User.IsDeath, IsOpen(EnumUIType.NewTitle)));
        game.OnServer(me => game.Server.Features.Get<Revivals>().Rise(me, here: true));
        game.Until(() => IsOpen(EnumUIType.NewTitle));
    }

    [Fact]
    public void An_achievement_that_he_has_claimed_during_the_fight_isnt_offered_after_it()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me => me.Sheet[EnumAttributeType.FightState] = 1);
        game.Slay(25);
        TitleModule.SendReceiveAchieveReward(pestControl);
        game.Pass(.5);
        game.OnServer(me => me.Sheet[EnumAttributeType.FightState] = 0);
        game.Shown<NewTitleUI>(EnumUIType.NewTitle).Close();
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));
    }

    [Fact]
    public void A_new_title_waits_until_he_has_left_the_foes_beside_him()
    {
        const int oasis = 1002;
        using var game = TestGame.InWorld(level: 30);
        MapTransferManager.Instance.ChangeScene(oasis, null);
        game.Until(() => SceneParamManager.Instance.SceneId == oasis && !TestGame.IsLoading);
        var arrival = game.Me.Position;
        game.OnServer(me => me.JumpTo(me.Place!.Npcs.First(npc => npc.IsMonster).Position + new System.Numerics.Vector2(6, 0)));
        game.Slay(15);
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        game.OnServer(me => me.JumpTo(arrival));
        game.Until(() => IsOpen(EnumUIType.NewTitle));
    }

    [Fact]
    public void A_new_title_that_a_journey_has_closed_comes_back_where_it_ends()
    {
        const int oasis = 1002;
        using var game = TestGame.InWorld(level: 30);
        game.Slay(15);
        game.Until(() => IsOpen(EnumUIType.NewTitle));
        MapTransferManager.Instance.ChangeScene(oasis, null);
        game.Frames(10);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        game.ArriveIn(oasis);
        game.Until(() => IsOpen(EnumUIType.NewTitle));
    }

    [Fact]
    public void A_title_that_runs_out_while_the_line_is_cut_is_gone_when_he_is_back()
    {
        using var game = TestGame.InWorld();
        game.Slay(50);
        TitleModule.SendWearGlory(forADay);
        game.Until(() => User.GloryId == forADay);
        game.Skip(TimeSpan.FromDays(1) - TimeSpan.FromSeconds(10));

        game.Server.DropAll();
        game.Until(() => game.Box is not null);
        game.Frames(15, 1);
        game.Answer(ok: true);
        game.Until(() => User.GloryId == 0 && game.Box is null);
        game.Frames(10, .1f);
        Assert.Equal([firstBlood], TitleManager.Instance.GloryIdList);
    }

    [Fact]
    public void A_cut_line_leaves_the_reader_on_his_page()
    {
        using var game = TestGame.InWorld(level: 30);
        var window = game.Open<TitleUI>(EnumUIType.TitleUI);
        game.Pass(seconds: 1);
        game.Click(window, "Grid/Glory_Toggle");
        game.CutLine();
        game.Pass(seconds: 1);
        Assert.Equal((int)EnumCharacterUIType.Glory, window.Node.GetAllBelow<TabPages>()[0].Current);
    }

    [Fact]
    public void An_achievement_pays_once_and_all_of_it_outlasts_a_restart()
    {
        using var folder = new TempFolder();
        using (var game = TestGame.InWorld(serverFolder: folder.Path))
        {
            game.Slay(15);
            game.Use(game.Shown<NewTitleUI>(EnumUIType.NewTitle), "button");
            game.Slay(10);
            game.Use(game.Shown<NewAchievementUI>(EnumUIType.NewAchievementUI), "button");
            Assert.Equal(2, game.Owned(token));
        }
        Assert.Equal(0, TitleManager.Instance.WearId);

        using var again = TestGame.BackInWorld(folder.Path);
        TitleModule.SendReceiveAchieveReward(pestControl);
        TitleModule.SendWearGlory(forADay);
        again.Pass(.5);
        Assert.Equal((2, firstBlood, firstBlood), (again.Owned(token), User.GloryId, TitleManager.Instance.WearId));
        Assert.False(HasRedPoint(EnumSystemOpen.Achievement));
    }

    [Fact]
    public void A_line_shows_its_best_title_and_the_next_and_hides_what_is_secret_or_past()
    {
        using var game = TestGame.InWorld();
        TestGame.PutRows<GloryPrototype>("""
            <title id="1" series="1" type="1" groupId="1" />
            <title id="2" series="1" type="1" groupId="1" />
            <title id="3" series="1" type="1" groupId="1" />
            <title id="4" series="1" type="1" groupId="2" />
            <title id="5" series="1" type="1" groupId="3" show="1" identityLimit="12" />
            <title id="6" series="1" type="1" groupId="4" show="1" timeoutDate="2001-01-01" />
            <title id="7" series="1" type="1" groupId="5" show="1" professionLimit="5" />
            """);
        TitleManager.Instance.On_Init();
        TitleManager.Instance.InitObtainGloryInfo([new() { GloryId = 1 }, new() { GloryId = 2 }, new() { GloryId = 99 }]);
        Assert.Equal([2, 3, 5], TitleManager.Instance.GetShowGloryDataList(1)!.Select(data => data.config.PrototypeId));
    }
}
