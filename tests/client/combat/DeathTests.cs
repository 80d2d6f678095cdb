using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Combat;

public sealed class DeathTests
{
    const int lampOil = 13001, freeTimes = 5, stun = 101;

    [Fact]
    public void He_rises_on_the_spot_free_at_first_and_then_for_lamp_oil()
    {
        using var arena = new Arena();
        var wolf = arena.Dummy(0, 3);
        for (int i = 0; i < freeTimes; i++)
        {
            var asking = Die(arena, wolf);
            Assert.Contains(Arena.Seen(wolf)!.entityName, asking.Says("deathInfo"));
            Assert.Contains($"{freeTimes - i}", asking.Says("reviveCost"));
            Rise(arena, asking, "localReviveBtn");
        }

        var screen = Die(arena, wolf);
        arena.Game.Click(screen, "localReviveBtn");
        arena.Play(.3);
        Assert.True(arena.User.IsDeath);

        arena.Game.Click(screen, "costIcon");
        var sources = arena.Game.Shown<BaseUI>(EnumUIType.ItemTipsWithApproachPanel);
        Assert.True(sources.Node.Get<Panel>()!.Depth > screen.Node.Get<Panel>()!.Depth);
        UIControlCenter.UIManager.CloseUI(EnumUIType.ItemTipsWithApproachPanel);

        arena.Game.OnServer(me => me.Trade(get: Goods.Item(lampOil, 3)));
        Assert.Equal("3/1", screen.Says("reviveCost"));
        PlayerModule.SendReborn(ReviveManager.EnumReviveType.LocalRevive);
        PlayerModule.SendReborn(ReviveManager.EnumReviveType.LocalRevive);      // a double click pays once
        arena.Play(.5);
        Assert.Equal((false, 2), (arena.User.IsDeath, arena.Game.Me.Kept<Bag>().Count(lampOil)));
        Assert.Equal(Arena.Middle.Y, arena.User.position.Z, .1);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void He_comes_to_the_safe_point_by_its_button_or_when_the_time_is_up(bool clicks)
    {
        using var arena = new Arena();
        var screen = Die(arena, arena.Dummy(0, 3));

        if (clicks) Rise(arena, screen, "safeReviveBtn");
        else arena.Game.Pass(SystemPrototype.GetFloatParam(SystemPrototype.ReviveWaitTime));

        var start = arena.Game.Me.Place!.Scene.Start;
        Assert.Equal((start.X, start.Y, arena.User.maxHp), (arena.User.position.X, arena.User.position.Z, arena.User.curHp));
        Assert.Null(UIControlCenter.UIManager.GetUI<ReviveUI>(EnumUIType.ReviveUI));
    }

    [Fact]
    public void In_the_buried_city_both_ways_wait_for_a_countdown()
    {
        using var arena = new Arena(level: 40);
        arena.Enter(Arena.BuriedCity);
        var screen = Die(arena, arena.Dummy(0, 3));
        Assert.All(Buttons(), button => Assert.False(button.Interactive));

        PlayerModule.SendReborn(ReviveManager.EnumReviveType.SafeRevive);
        arena.Game.Pass(6);
        Assert.True(arena.User.IsDeath);

        arena.Game.Pass(2);
        Assert.All(Buttons(), button => Assert.True(button.Interactive));
        Rise(arena, screen, "localReviveBtn");

        Button[] Buttons() =>
            [.. ((string[])["localReviveBtn", "safeReviveBtn"]).Select(name => ObjectCommon.GetChild(screen.Node, name)!.Get<Button>()!)];
    }

    [Fact]
    public void The_Back_key_asks_nothing_over_the_choice_where_to_rise()
    {
        using var arena = new Arena();
        var screen = Die(arena, arena.Dummy(0, 3));
        arena.Play(1);
        arena.Game.Hold(1, Key.Escape);
        arena.Play(.5);
        Assert.Null(arena.Game.Box);
        Rise(arena, screen, "localReviveBtn");
    }

    [Fact]
    public void A_shortcut_opens_what_makes_him_stronger()
    {
        using var arena = new Arena();
        var screen = Die(arena, arena.Dummy(0, 3));

        arena.Game.Click(screen.Node.GetAllBelow<MainUIButtonTemplate>().Single(one =>
            one.systemOpen == EnumSystemOpen.CharacterButton).Node);

        Assert.True(arena.Game.Shown<BaseUI>(EnumUIType.CharacterUI).Node.Get<Panel>()!.Depth > screen.Node.Get<Panel>()!.Depth);
    }

    [Fact]
    public void Whoever_looks_at_an_achievement_meanwhile_is_asked_again_how_to_rise()
    {
        const int onTheWay = 101;
        using var arena = new Arena();
        Die(arena, arena.Dummy(0, 3));
        arena.Game.Click(arena.Game.Open<NewAchievementUI>(EnumUIType.NewAchievementUI, onTheWay).Node);
        arena.Game.Shown<BaseUI>(EnumUIType.TitleUI).Close();
        Rise(arena, arena.Game.Shown<ReviveUI>(EnumUIType.ReviveUI), "localReviveBtn");
        arena.Play(1);
        Assert.False(IsOpen(EnumUIType.ReviveUI));
    }

    [Fact]
    public void The_buy_button_leads_to_lamp_oil_and_back_and_what_is_bought_there_raises_him()
    {
        const int freeOil = 113001;
        using var arena = new Arena(level: 30);
        arena.Game.OnServer(me =>
        {
            me.Trade(pay: Goods.Item(lampOil, me.Kept<Bag>().Count(lampOil)));
            me.Kept<Revivals.Counts>().Free = freeTimes;
            me.Send(new GCPushPlayerCountMsg { FreeCount = freeTimes });
        });
        var screen = Die(arena, arena.Dummy(0, 3));

        arena.Game.Click(screen, "buyItemBtn");
        arena.Play(1);
        arena.Game.OnServer(me => me.Trade(get: Goods.Item(freeOil, 1)));
        arena.Game.Click(Node.FindComponents<CloseButton>().Single(button => button.Running).Node);
        arena.Play(1);

        Rise(arena, screen, "localReviveBtn");
    }

    [Fact]
    public void Who_lies_dead_when_a_new_day_begins_is_offered_its_free_revivals()
    {
        using var arena = new Arena();
        arena.Game.OnServer(me =>
        {
            me.Kept<Revivals.Counts>().Free = freeTimes;
            me.Send(new GCPushPlayerCountMsg { FreeCount = freeTimes });
        });
        var screen = Die(arena, arena.Dummy(0, 3));

        arena.Game.OnServer(me => me.Did(new DayTurned(1)));

        Assert.Contains($"{freeTimes}", screen.Says("reviveCost"));
        Assert.False(screen.Part("buyItemBtn").Active);
    }

    [Fact]
    public void A_killer_cannot_colour_the_screen_by_his_name()
    {
        using var game = TestGame.InWorld();
        ReviveManager.Instance.SetKillName("[ff0000]Dugu");

        var line = ObjectCommon.GetChild(game.Open<ReviveUI>(EnumUIType.ReviveUI).Node, "deathInfo")!.Get<Label>()!;

        Assert.True(line.Plain && line.Text.Contains("[ff0000]Dugu"));
    }

    [Fact]
    public void The_end_of_a_stun_does_not_raise_the_dead()
    {
        using var arena = new Arena();
        arena.Game.OnServer(me => arena.On<Buffs>().Give(me, stun));
        Die(arena, arena.Dummy(0, 3));
        arena.Game.Pass(3);

        Assert.Equal(EntityLogicStateType.Dead, arena.State);
        Assert.False(arena.Part("BuffButton").Active);
    }

    static ReviveUI Die(Arena arena, Figure killer)
    {
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(me, me.Sheet[EnumAttributeType.HP], killer));
        return arena.Game.Shown<ReviveUI>(EnumUIType.ReviveUI);
    }

    static void Rise(Arena arena, ReviveUI screen, string button)
    {
        arena.Game.Click(screen, button);
        arena.Play(.5);
        Assert.Equal((false, EntityLogicStateType.Idle), (arena.User.IsDeath, arena.State));
    }
}
