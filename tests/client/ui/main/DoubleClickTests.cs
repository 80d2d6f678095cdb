using Engine.UI;

namespace Tests.ClientRoom.UI.Main;

public sealed class DoubleClickTests
{
    [Fact]
    public void The_main_screens_switches_are_not_switched_back_by_the_second_half()
    {
        using var game = TestGame.InWorld(level: 30);
        var main = UIControlCenter.UIManager.GetUI<MainUI>(EnumUIType.MainUI)!;
        foreach (string button in (string[])["MountButton", "Auto_Button", "rightCornerControl", "PkMode"])
        {
            game.DoubleClick(main, button);
            game.Pass(.5);
        }
        Assert.True(EntityManager.User!.isMount && HangUpManager.Instance.IsHangUp);
        Assert.True(!main.IsShowSkill && main.Shows("PkMode/Container"));
    }

    [Fact]
    public void A_second_click_reaches_nothing_beneath_the_window_that_the_first_has_closed()
    {
        using var game = TestGame.InWorld(level: 30);
        var close = game.Open<MainMissionUI>(EnumUIType.Panel_MissionMainUI).Node.GetBelow<CloseButton>()!.Node;
        var overSmallMap = close.Position;
        game.Click(close);
        foreach (bool opens in (bool[])[false, true])
        {
            game.Pass(.5);
            game.ClickAt(overSmallMap);
            Assert.Equal(opens, IsOpen(EnumUIType.Panel_MapUI));
        }
    }

    [Fact]
    public void Who_has_closed_a_window_with_Escape_opens_it_again_with_the_next_click()
    {
        using var game = TestGame.InWorld(level: 30);
        var bag = game.Shown<MainUI>(EnumUIType.MainUI).GetBagButton().Node.Position;
        game.ClickAt(bag);
        game.Pass(2);
        game.Hold(1, Engine.Key.Escape);
        game.Pass(.3);
        Assert.False(IsOpen(EnumUIType.CharacterUI));
        game.ClickAt(bag);
        game.Pass(.3);
        Assert.True(IsOpen(EnumUIType.CharacterUI));
    }

    [Fact]
    public void A_click_on_a_function_that_a_fight_has_just_folded_sends_him_nowhere()
    {
        using var game = TestGame.InWorld(level: 30);
        SystemSettingManager.Instance.IsTouchOperator = true;
        var main = game.Shown<MainUI>(EnumUIType.MainUI);
        main.PlayTweenFalse();
        game.Pass(1);
        var functions = ObjectCommon.GetChild(main.Node, "Horizontal_Grid")!.GetAllBelow<MainUIButtonTemplate>()
            .Select(static function => function.Node.Position).ToList();
        UserActionListener.ShowSkillUIForCastSkill();
        game.Frames(5);
        var place = functions.Find(static point => Pointers.NodeAt(UIRoot.Current!.ToPixels(point)) is null);
        foreach (bool goes in (bool[])[false, true])
        {
            var stood = EntityManager.User!.position;
            game.ClickAt(place);
            game.Pass(1);
            Assert.Equal(goes, EntityManager.User.position != stood);
        }
    }
}
