using com.quarn.common.message;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public sealed class PopUpTests : IDisposable
{
    const string titles = """
        <title id="1" name="Lamplighter" desc="#Name# lights #Param,2# lamps#x#." param="7,30" reward="4000,111101,5|2000,2003,100" />
        <title id="2" name="Road warden" desc="" />
        """;

    const int line = 1011;

    readonly TestGame game = TestGame.WithContent(TestGame.InChinese);

    public PopUpTests() => TestGame.PutRows<GloryPrototype>(titles);

    public void Dispose() => game.Dispose();

    T Open<T>(EnumUIType type, params object?[] parameters) where T : BaseUI
    {
        UIControlCenter.UIManager.OpenMutexUI(type, parameters);
        game.Frames(20);
        return UIControlCenter.UIManager.GetUI<T>(type)!;
    }

    [Fact]
    public void A_pop_up_closed_by_hand_leaves_the_next_one_its_time()
    {
        int used = 0;
        var first = Open<NewSurfaceUI>(EnumUIType.Panel_NewSurfaceUI, "Cloak", "icon_brocade", "Warm", (Action)(() => used++));
        game.Frames(10, 1);
        game.Click(first, "button");
        Assert.Equal(1, used);
        Assert.False(IsOpen(EnumUIType.Panel_NewSurfaceUI));
        Open<NewSurfaceUI>(EnumUIType.Panel_NewSurfaceUI, "Wings", "icon_wings", "Light", null);
        game.Frames(10, 1);
        Assert.True(IsOpen(EnumUIType.Panel_NewSurfaceUI));
        game.Frames(6, 1);
        Assert.True(IsOpen(EnumUIType.Panel_NewSurfaceUI), "it closes under the mouse, and a click would reach the world");
        game.Frames(15, 1);
        Assert.False(IsOpen(EnumUIType.Panel_NewSurfaceUI));
    }

    [Fact]
    public void Of_two_achievements_at_once_the_second_waits_for_its_turn_and_leaves_him_time_to_go_on()
    {
        string Shown() => UIControlCenter.UIManager.GetUI<NewAchievementUI>(EnumUIType.NewAchievementUI)?
            .Node.Find("desTitle")!.Get<Label>()!.Text ?? "";
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 2);
        game.Frames(80);
        Assert.Equal("Lamplighter", Shown());
        game.Until(() => Shown() == "");
        game.Pass(4);
        Assert.Equal("", Shown());
        game.Until(() => Shown() == "Road warden");
    }

    [Fact]
    public void Any_window_without_a_backdrop_can_be_one_and_isnt_in_its_own_way()
    {
        PopUps.Announce(EnumUIType.Panel_Helpnote, () => true, "Lamps", "There are several.", false);
        game.Until(() => IsOpen(EnumUIType.Panel_Helpnote));
        game.Pass(1);
        Assert.True(IsOpen(EnumUIType.Panel_Helpnote));
    }

    [Fact]
    public void One_that_has_waited_for_an_answer_leaves_him_time_to_go_on()
    {
        Question.Ask("Go there now?", () => { });
        game.Pass(1);
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        game.Answer(ok: false);
        game.Pass(4);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
    }

    /// <summary>Whether others may ask him then, whether the game may, and whether he sees what he has earned.</summary>
    [Theory]
    [InlineData("nothing", true, true, true)]
    [InlineData("a window", true, true, false)]
    [InlineData("a question", true, false, false)]
    [InlineData("a choice of his own", true, false, false)]
    [InlineData("a lesson", false, false, false)]
    [InlineData("a talk", false, false, false)]
    public void What_has_his_attention_keeps_the_less_pressing_back_until_it_is_over(string what, params bool[] comes)
    {
        if (what == "a window") UIControlCenter.UIManager.OpenMutexUI(EnumUIType.MainDrugListPanel, [UseDrugManager.Single]);
        if (what == "a question") Question.Ask("Sell?", () => { });
        var modes = new Engine.Node();
        if (what == "a choice of his own") OpenLists.Add(modes, () => OpenLists.Remove(modes));
        if (what == "a lesson") NoviceGuideManager.Instance.SetNoviceGuide(true);
        if (what == "a talk") DialogueManager.Instance.ShowDialogueUI(line, null, waitTime: 0);
        game.Pass(1);
        var come = new bool[3];
        Unasked[] kinds = [Unasked.FromOthers, Unasked.FromGame, Unasked.News];
        foreach (var (i, kind) in kinds.Index()) PopUps.Ask(kind, () =>
        {
            come[i] = true;
            return null;
        });
        game.Pass(8);
        Assert.Equal(comes, come);

        UIControlCenter.UIManager.CloseAllMutexUI();
        NoviceGuideManager.Instance.SetNoviceGuide(false);
        DialogueManager.Instance.SkipDialogueUI();
        if (what == "a question") game.Answer(ok: false);
        OpenLists.CloseBeside(null);
        game.Until(() => come.All(static has => has));
    }

    [Fact]
    public void One_that_a_talk_has_earned_doesnt_cover_the_window_that_comes_back_after_it()
    {
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.MainDrugListPanel, [UseDrugManager.Single]);
        DialogueManager.Instance.ShowDialogueUI(line, null, waitTime: 0);
        game.Pass(2);
        DialogueManager.Instance.SkipDialogueUI();
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        game.Pass(10);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
    }

    [Fact]
    public void None_opens_under_a_hand_that_clicks_on()
    {
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        for (int click = 0; click < 4; click++)
        {
            game.ClickAt(System.Numerics.Vector3.Zero);
            game.Pass(1.8f);
            Assert.False(IsOpen(EnumUIType.NewAchievementUI));
        }
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
    }

    [Fact]
    public void None_opens_while_he_walks_however_few_frames_there_are()
    {
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        game.Mouse.Next.Keys.Add(Engine.Key.W);
        game.Pass(9, frame: .5f);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));
        game.Mouse.Next.Keys.Clear();
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
    }

    [Fact]
    public void One_waits_until_the_risen_power_beneath_it_has_been_read()
    {
        FightPowerChangeUI.Open(now: 120, before: 100);
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
        Assert.False(IsOpen(EnumUIType.FightPowerChangeUI));
    }

    [Fact]
    public void Power_that_rises_while_one_is_open_is_read_above_its_sign()
    {
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
        var popUp = UIControlCenter.UIManager.GetUI<NewAchievementUI>(EnumUIType.NewAchievementUI)!;
        FightPowerChangeUI.Open(now: 120, before: 100);
        game.Frames(3);
        var banner = UIControlCenter.UIManager.GetUI<FightPowerChangeUI>(EnumUIType.FightPowerChangeUI)!.Node.GetBelow<NameCover>()!;
        var sign = popUp.Node.GetAllBelow<Sprite>().Single(static sprite => sprite.SpriteName == "title_sign");
        Assert.Null(Bounds.Of(banner.Node, space: popUp.Node).Across([Bounds.Of(sign.Node, space: popUp.Node)]));
    }

    [Fact]
    public void One_that_the_player_has_seen_to_elsewhere_closes_and_the_next_comes()
    {
        bool isThere = true;
        PopUps.Announce(EnumUIType.Panel_NewSurfaceUI, () => isThere, "Cloak", "icon_brocade", "Warm", null);
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        game.Frames(80);
        Assert.True(IsOpen(EnumUIType.Panel_NewSurfaceUI));
        isThere = false;        // he has put it on from his bag
        game.Until(() => !IsOpen(EnumUIType.Panel_NewSurfaceUI) && IsOpen(EnumUIType.NewAchievementUI));
    }

    [Fact]
    public void An_achievement_makes_way_for_a_lesson_and_comes_again_when_the_window_that_it_opened_is_closed()
    {
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        game.Frames(20);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));      // what has earned it may begin a lesson, too
        game.Frames(60);
        Assert.True(IsOpen(EnumUIType.NewAchievementUI));
        NoviceGuideManager.Instance.SetNoviceGuide(true);
        game.Frames(2);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));
        Open<NewSurfaceUI>(EnumUIType.Panel_NewSurfaceUI, "Cloak", "icon_brocade", "Warm", null);
        NoviceGuideManager.Instance.SetNoviceGuide(false);
        game.Frames(90);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Frames(20);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));      // he may open the next
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
    }

    [Fact]
    public void One_from_which_he_has_opened_the_list_of_all_is_seen_to()
    {
        game.Connect();
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
        game.Click(UIControlCenter.UIManager.GetUIObject(EnumUIType.NewAchievementUI)!);
        game.Pass(1);
        Assert.True(IsOpen(EnumUIType.TitleUI));
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));
    }

    [Fact]
    public void One_that_a_talk_has_put_away_comes_back_after_it()
    {
        PopUps.Announce(EnumUIType.NewTitle, () => true, 1);
        game.Until(() => IsOpen(EnumUIType.NewTitle));
        DialogueManager.Instance.ShowDialogueUI(line, null, waitTime: 0);
        game.Pass(2);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        DialogueManager.Instance.SkipDialogueUI();
        game.Until(() => IsOpen(EnumUIType.NewTitle));
    }

    [Fact]
    public void One_over_which_a_question_comes_is_seen_after_the_answer()
    {
        PopUps.Announce(EnumUIType.NewAchievementUI, () => true, 1);
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
        Question.Ask("Go there now?", () => { });
        game.Pass(1);
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));
        game.Answer(ok: false);
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
    }

    [Fact]
    public void A_new_title_is_worn_and_an_achievement_claimed_at_the_server()
    {
        game.Connect();
        game.Click(Open<NewTitleUI>(EnumUIType.NewTitle, 1), "button");
        var achievement = Open<NewAchievementUI>(EnumUIType.NewAchievementUI, 1);
        Assert.Equal("Lamplighter lights 30 lamps.", achievement.Node.Find("desLabel")!.Get<Label>()!.Text);
        Assert.Equal(2, achievement.Node.GetAllBelow<CommonIcon>().Count);
        game.Click(achievement, "button");
        game.Until(() => game.Server.Received<CGUserGloryMsg>() is { GloryId: 1 }
            && game.Server.Received<CGAchieveReward>() is { TemplateId: 1 });
    }
}
