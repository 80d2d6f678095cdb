/*
 * Plays the welfare window's pages from the client against a test server: sign-in, login and
 * online gifts, money tree, cards, packs, recovery, welcome and gift codes. WelfareSteps opens a
 * tab and hands back its page; a test then clicks, moves the clock and waits with Until for the
 * server's answer to show. Direct messages and OnServer calls reach past the buttons, either to
 * try what the page would prevent or to prepare a state quickly. Most checks pair the page's
 * labels and red points with what the server says he owns.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Activities;
using static EnumSystemOpen;

namespace Tests.ClientRoom.Features.Welfare;

public class WelfareTests
{
    const int sand = 70001;
    static readonly TimeSpan day = TimeSpan.FromDays(1);

    /// <summary>
    /// Reads the purse on the server, so that sums do not depend on how far the client has caught
    /// up.
    /// </summary>
    static long Owned(TestGame game, Stat currency) => game.OnServer(me => me.Kept<Purse>()[currency]);

    [Fact]
    public void He_signs_in_makes_up_from_the_latest_day_back_and_claims_the_prize()
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 30);       // on his third day
        var page = game.Page(Welfare_Register);
        Assert.True(page.Part("gird/0/objectNotGet").Active);
        GiftModule.SendMsgCGGetRetroactiveMsg(1);           // out of turn
        // The rows count from 0 and the messages from 1. Today's row 2 is signed first, then day 2
        // and day 1 are made up. Each button is waited for, as it may appear only when the step
        // before it is answered.
        foreach (string button in (string[])["gird/2/btnGetReward", "gird/1/btnMakeUp", "gird/0/btnMakeUp"])
            game.ClickWhenShown(page, button);
        game.Until(() => page.Says("labSumCount") == "3/28");
        // Two make-ups are used and 1 is shown, which agrees with the three that the next round
        // grants below.
        Assert.Equal("1", page.Says("labCount"));
        Assert.True(HasRedPoint(Welfare_Register));
        // The second click of the pair must not open the item's tips once the prize is taken.
        game.DoubleClick(page, "girdCumulative/1/item");
        Assert.False(HasRedPoint(Welfare_Register) || IsOpen(EnumUIType.ItemTipsUI));

        game.ReturnAfter(() =>
        {
            // Even with no time to pass, Away waits until the server holds no player, so the
            // restart comes after he has left.
            game.Away(TimeSpan.Zero);
            game.RestartServer();
        });
        game.Until(() => GiftManager.Instance.IsGetRegisterCumu(1));
        Assert.True(GiftModule.Instance.IsRegister);
        game.ReturnAfter(() => game.Away(TimeSpan.FromDays(31)));
        // Day 3 and 31 days more make day 34, which is day 6 of the next round of 28.
        game.Until(() => GiftManager.Instance.CanRegister(6));
        // Four missed days are asked for from the latest back, but only three are counted, since
        // the make-ups run out.
        foreach (int missed in (int[])[5, 4, 3, 2]) GiftModule.SendMsgCGGetRetroactiveMsg(missed);
        game.Pass(1);
        Assert.Equal(3, GiftModule.Instance.GetRegisterDays());
    }

    [Fact]
    public void A_claimed_login_prize_gives_way_to_the_next()
    {
        using var game = TestGame.InWorld(level: 30);
        var page = game.Page(Welfare_CumulativeLogin);
        Assert.False(page.Part("gird/1/btnGetReward").Active);
        List<string> prizes = [];
        // Takes one prize a day. Its name is read before the claim, because the stage then moves
        // on to what comes next; the ids start at 1 and the rows at 0.
        foreach (int id in GiftManager.GetMapCumulateLogin().Keys)
        {
            Assert.NotEmpty(page.Part("objectModelNode").GetAllBelow<Renderer>());
            prizes.Add(page.Says("stage/labName"));
            game.ClickWhenShown(page, $"gird/{id - 1}/btnGetReward");
            game.Until(() => GiftManager.IsGetCumulativeLogin(id));
            game.Skip(day);
            game.Pass(1);
            UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_NewSurfaceUI);      // offers the look that he has just won
            game.Frames(2);
        }
        Assert.Equal(5, prizes.Distinct().Count());
        Assert.Equal("Jade rabbit", prizes[0]);
        // With the last prize taken, the tab itself has to go.
        game.Until(() => !GiftManager.GetShowTypes().Contains(Welfare_CumulativeLogin));
    }

    [Fact]
    public void Only_time_online_moves_the_hand()
    {
        using var game = TestGame.InWorld(level: 30);
        // Asked for at once, the first gift must be refused; he is still waiting for it below.
        GiftOnlineModule.SendMsgCGGetLevelGiftMsg(1);
        game.Skip(TimeSpan.FromMinutes(1));
        game.ReturnAfter(() => game.Away(TimeSpan.FromMinutes(30)));
        var page = game.Page(Welfare_Online);
        // In milliseconds: one minute was played, and up to a minute is still to go. Had the 30
        // minutes away counted, nothing would be left.
        Assert.InRange(GiftManager.Instance.OnlineTimeLeft, 40_000, 60_000);
        Assert.False(page.Part("btnGetReward").Active || HasRedPoint(Welfare_Online));
        game.Skip(TimeSpan.FromMinutes(1));
        game.Until(() => HasRedPoint(Welfare_Online));
        game.ClickWhenShown(page, "btnGetReward");
        game.Until(() => GiftManager.IsGetOnLine(1));
        Assert.False(page.Part("btnGetReward").Active || HasRedPoint(Welfare_Online));
    }

    [Fact]
    public void The_tree_is_free_then_costs_and_is_bare_until_the_next_day()
    {
        using var game = TestGame.InWorld(level: 30);
        // Gives him enough to pay with once the free shakes are gone.
        game.OnServer(me => me.Trade(get: Goods.Money(Stat.LockYuanBao, 500)));
        var (jade, silver) = (Owned(game, Stat.LockYuanBao), Owned(game, Stat.Coin));
        var page = game.Page(Welfare_MoneyTree);
        for (int left = 10; left > 0; left--)
        {
            // The red point stands at 10 and 9 left, which are the two free shakes, and is gone
            // from 8 on, where he pays.
            Assert.Equal(left > 8, HasRedPoint(Welfare_MoneyTree));
            game.Click(page, "button");
            game.Until(() => page.Says("DayNum") == $"{left - 1}");
        }
        // An eleventh shake, asked for without the button, must change neither the purse nor the
        // count.
        GiftNodeMoneyTreeModule.SendMsgCGGetMoneyTreeMsg();
        game.Pass(1);
        Assert.True(page.Part("tips").Active);
        // The eight paid shakes cost 30 together.
        Assert.Equal(jade - 30, Owned(game, Stat.LockYuanBao));
        Assert.InRange(Owned(game, Stat.Coin) - silver, 51_500, 103_000);
        game.Skip(day);
        game.Until(() => page.Says("FreeNum") == "2");
    }

    [Fact]
    public void A_double_click_on_the_last_free_shake_costs_nothing()
    {
        using var game = TestGame.InWorld(level: 30);
        // He must be able to pay, or the second click could fail for want of money and the test
        // would pass for the wrong reason.
        game.OnServer(me => me.Trade(get: Goods.Money(Stat.LockYuanBao, 500)));
        long jade = Owned(game, Stat.LockYuanBao);
        // Uses one of the two free shakes, so that the double click meets the last.
        GiftNodeMoneyTreeModule.SendMsgCGGetMoneyTreeMsg();
        var page = game.Page(Welfare_MoneyTree);
        Assert.Equal("1", page.Says("FreeNum"));
        game.DoubleClick(page, "button");
        game.Pass(1);
        Assert.Equal(("0", jade), (page.Says("FreeNum"), Owned(game, Stat.LockYuanBao)));
    }

    [Fact]
    public void Both_cards_pay_each_day_until_the_month_is_over()
    {
        using var game = TestGame.InWorld(level: 30);
        long jade = Owned(game, Stat.YuanBao);
        var page = game.Page(MonthCard);
        Assert.Equal("980 jade at once", page.Says("Grid/1/goumai"));
        foreach (int card in (int[])[1, 2])     // the honour card's button first leads to the month card
        {
            // The same button is clicked in both rounds: the first buys card 1 and the second card
            // 2, each after two questions.
            game.Click(page, "Grid/1/buyBtn");
            game.Agree();
            game.Agree();
            game.Until(() => RechargeWelfareModule.Instance.dic.GetValueOrDefault(card)?.State == CardState.Waiting);
            game.Pass(1);
        }
        foreach (string daysLeft in (string[])["30 days", "29 days"])
        {
            // The red point has to be back before the clicks, since it shows that the new day's
            // payment is ready.
            game.Until(() => page.Says("Grid/0/desLabel").Contains(daysLeft) && HasRedPoint(MonthCard));
            game.Click(page, "Grid/0/buyBtn");
            game.Click(page, "Grid/1/buyBtn");
            game.Until(() => !HasRedPoint(MonthCard));
            game.Skip(day);
        }
        // 300 and 980 come at once with the cards. Two cards claimed on two days make four
        // payments of 30, so the whole gain is 1,400.
        Assert.Equal(jade + 300 + 980 + 4 * 30, Owned(game, Stat.YuanBao));
        // With the two days of the loop this makes 30, and the month card can be bought again. The
        // other card does not run out.
        game.Skip(28 * day);
        game.Until(() => page.Says("Grid/0/buyBtn/num").Contains("30") && !HasRedPoint(MonthCard));
        Assert.StartsWith("Yours.", page.Says("Grid/1/goumai"));
    }

    [Fact]
    public void The_evening_on_which_a_card_is_bought_is_its_first_day()
    {
        using var game = TestGame.InWorld(level: 30);
        // Must end before midnight, while the two hours below must pass it, so the world has to
        // start between 11:00 and 13:00.
        game.Skip(TimeSpan.FromHours(11));
        var page = game.Page(MonthCard);
        game.Recharge(1);
        game.Until(() => page.Says("Grid/0/desLabel").Contains("30 days"));
        game.Skip(TimeSpan.FromHours(2));
        game.Until(() => page.Says("Grid/0/desLabel").Contains("29 days"));
    }

    [Fact]
    public void A_daily_pack_comes_at_once_and_is_for_sale_again_next_day()
    {
        const int chest = 11201;
        using var game = TestGame.InWorld(level: 30);
        long chests = game.OnServer(me => me.Kept<Bag>().Count(chest));
        var page = game.Page(DayGift);
        game.Click(page, "receiveBtn");
        game.Click(page, "Grid/0/buyBtn");
        game.Agree();
        game.Agree();
        game.Until(() => page.Part("Grid/0/yigoumaiLabel").Active && !HasRedPoint(DayGift));
        // The free gift and the bought pack bring three chests between them.
        Assert.Equal(chests + 3, game.OnServer(me => me.Kept<Bag>().Count(chest)));
        game.Skip(day);
        game.Until(() => page.Part("Grid/0/buyBtn").Active && page.Part("receiveBtn").Active);
    }

    [Fact]
    public void A_missed_day_is_offered_once_and_its_runs_bring_the_experience_that_the_window_promised()
    {
        using var game = TestGame.InWorld(level: 30);
        Assert.Empty(GiftManager.GetAllRecoveryDatas());        // he is new
        game.Skip(day);
        Assert.Empty(GiftManager.GetAllRecoveryDatas());        // he was there
        game.ReturnAfter(() => game.Away(2 * day));
        game.Until(() => GiftManager.GetRecoveryRewardCount(1) == 10 && HasRedPoint(Welfare_RewardRecovery));
        // Recovers nine of the ten runs and leaves one for the button further down.
        GiftModule.SendMsgCGGetRewardMsg(1, 9);
        game.Until(() => GiftManager.GetRecoveryRewardCount(1) == 1);
        var page = game.Page(Welfare_RewardRecovery);
        // Opening the page is enough to put out the red point, though there is still something to
        // recover.
        game.Until(() => !HasRedPoint(Welfare_RewardRecovery));
        long exp = Owned(game, Stat.Exp);

        game.Click(page, "Cells/1/prices/btnGetEx");
        var box = game.Shown<GiftRewardRecoveryUI>(EnumUIType.Panel_GiftRewardRecoveryUI);
        game.Pass(1);
        game.Click(box, "more");
        // Read after "more", so that it is the sum for the number finally chosen.
        long promised = long.Parse(box.Says("labExp"));
        game.Click(box, "btnConfirm");
        game.Until(() => GiftManager.GetRecoveryRewardCount(2) == 3);
        // Without this a promise of 0 would let the next check pass with nothing gained.
        Assert.True(promised > 0);
        Assert.Equal((exp + promised, 3), (Owned(game, Stat.Exp), game.OnServer(me => me.Kept<Bag>().Count(sand))));

        game.Pass(1);
        game.Click(page, "Cells/0/prices/btnGetNormal");
        game.Until(() => GiftManager.GetRecoveryRewardCount(1) == 0);
        game.Click(page, "sprNode/prices/btnGetNormal");
        // Recovering the rest may finish at once or ask a question first, so the wait accepts
        // either and agrees only if asked.
        game.Until(() => page.Part("labEmpty").Active || game.Box is not null);
        if (game.Box is not null) game.Agree();
        game.Until(() => page.Part("labEmpty").Active && !HasRedPoint(Welfare_RewardRecovery));
        // The result has to go beyond 2,147,483,647, where an int would overflow.
        Assert.True(GiftManager.Instance.CalclateExp(1_000_000, 1000, 1) > int.MaxValue);
    }

    [Fact]
    public void Nothing_calls_him_to_the_welfare_window_when_he_has_taken_what_is_free()
    {
        using var game = TestGame.InWorld(level: 60);
        game.ReturnAfter(() => game.Away(2 * day));
        game.Skip(TimeSpan.FromHours(6));       // for the gifts of who is online
        game.Until(() => HasRedPoint(WelfareButton));
        game.OnServer(me =>
        {
            // Goes from 28 down because missed days are made up from the latest back. The server
            // is asked for every id, due or not, and the 28 requests for the money tree cover its
            // ten shakes.
            foreach (int id in Enumerable.Range(1, 28).Reverse())
                foreach (var wish in (PacketDistributed[])
                [
                    new CGGetRegisterMsg { RegisterId = id }, new CGGetRetroactiveMsg { RegisterId = id }, new CGGetMoneyTreeMsg(),
                ])
                    me.Ask(wish);
            foreach (int id in Enumerable.Range(1, 5)) me.Ask(new CGGetCumuRegisterMsg { RegisterId = id });
            foreach (int id in Enumerable.Range(1, 14)) me.Ask(new CGGetLoginGiftMsg { LoginGiftId = id });
            foreach (int id in Enumerable.Range(1, 8)) me.Ask(new CGGetOnlineGiftMsg { OnlineId = id });
            foreach (int id in GiftManager.GetMapLevel().Keys) me.Ask(new CGGetLevelGiftMsg { LevelGiftId = id });
            foreach (var task in JourneyPrototype.All) me.Ask(new CGGetJourneyReward { Sid = task.PrototypeId });
            me.Ask(new CGReceiveDailyGift { Sid = -1 });
        });
        // Recovery's red point goes out when its page is opened, so the page has to be seen before
        // the check.
        game.Page(Welfare_RewardRecovery);
        game.Pass(2);
        // Compares a list and not a count, so that a failure names the tabs that still call.
        Assert.Equal([], GiftManager.GetShowTypes().Append(WelfareButton).Where(HasRedPoint));
    }

    [Fact]
    public void Who_can_rise_no_higher_is_warned_before_he_recovers_all_perfectly()
    {
        using var game = TestGame.InWorld(level: 60);
        game.OnServer(me =>
        {
            me.Did(new DayTurned(DaysPassed: 2));
            me.Trade(get: Goods.Item(sand, 100));
            // Leaves him one point short of what his level needs, so that recovering everything
            // would bring more than he can use.
            me.Trade(get: Goods.Money(Stat.Exp, game.Server.Features.Get<Levels>().RowOf(me).NeedExp - 1));
        });
        var page = game.Page(Welfare_RewardRecovery);
        // Refusing must leave the list as it was, so that the same button asks again; agreeing
        // then empties it.
        foreach (bool agrees in (bool[])[false, true])
        {
            game.Click(page, "sprNode/prices/btnGetEx");
            game.Until(() => game.Box is not null);
            game.Answer(agrees);
            game.Pass(1);
            Assert.Equal(agrees, page.Part("labEmpty").Active);
        }
    }

    [Fact]
    public void A_welcome_is_not_for_who_has_left_before_he_saw_the_world()
    {
        const int oasis = 1002;
        using var game = TestGame.InWorld(level: 30);
        // The client is made to load, so the welcome arrives while no world is shown. It must wait
        // unseen, and be forgotten when he leaves.
        LoadingManager.Instance.StartLoading(oasis);
        game.OnServer(me => me.Send(new GCPushStartReturnRewardMsg { Money = 100 }));
        game.Pass(1);
        Assert.Null(game.Box);
        game.LeaveAndReturn();
        Assert.Null(game.Box);
    }

    [Fact]
    public void After_a_week_away_he_is_welcomed_for_two()
    {
        using var game = TestGame.InWorld(level: 30);
        game.ReturnAfter(() =>
        {
            // Set while he is out, so that the pop-ups are on when he logs in again.
            game.Server.Settings = game.Server.Settings with { OffersPopUp = true };
            game.Away(8 * day);
        });
        game.Until(() => game.Box is not null);
        // The welcome may come only when loading is over.
        Assert.False(TestGame.IsLoading);
        game.Answer(ok: false);
        game.Click(game.Shown<NoviceGiftUI>(EnumUIType.NoviceGiftUI), "closebtn");
        var page = game.Page(Welfare_ReturnReward);
        game.Agree();       // the page has asked again
        game.ClickWhenShown(page, "table/0/sprBg/btnGetReward");
        game.Until(() => page.Says("labProgress") == "100/1000" && !HasRedPoint(Welfare_ReturnReward));

        game.OnServer(me => me.Did(new DidActivity(CalendarTests.ShadowHunt, Times: 10)));
        game.Pass(1);
        Assert.True(page.Part("table/2/sprBg/btnGetReward").Active);
        page = game.Page(Welfare_BackFlow);
        // Both rounds click row 0: a claimed entry gives up its place, and the next one moves into
        // it.
        foreach (int taken in (int[])[1, 2])
        {
            game.Click(page, "table/0/sprBg/btnGetReward");
            game.Until(() => BackFlowModule.Instance.History.Count == taken);
        }
        Assert.False(HasRedPoint(Welfare_BackFlow));
        page = game.Page(Welfare_ReturnReward);
        game.ClickWhenShown(page, "table/2/sprBg/btnGetReward");
        // The second claim adds 50 to the first 100.
        game.Until(() => page.Says("labProgress") == "150/1000");
        // Both tabs last for two weeks from his return and then leave together.
        game.Skip(14 * day);
        game.Until(() => !GiftManager.GetShowTypes().Intersect([Welfare_BackFlow, Welfare_ReturnReward]).Any());
    }

    [Fact]
    public void A_code_from_the_settings_is_redeemed_once()
    {
        using var game = TestGame.InWorld(level: 30);
        long jade = Owned(game, Stat.LockYuanBao);
        var settings = game.Open<SettingUI>(EnumUIType.theSettingUI);
        // The first round pays 88 and closes the box. The second leaves it open and adds nothing,
        // so the same sum is expected in both.
        foreach (bool stays in (bool[])[false, true])
        {
            game.Pass(1);
            game.Click(settings, "Button_Gift");
            var box = game.Shown<GiftChangeUI>(EnumUIType.GiftBag);
            // The spaces around the code must not spoil it.
            box.Part("input").Get<TextInput>()!.Value = " lamplit ";
            game.Click(box, "button");
            game.Pass(1);
            Assert.Equal(stays, !box.Destroyed);
            Assert.Equal(jade + 88, Owned(game, Stat.LockYuanBao));
        }
    }

    /// <summary>
    /// Blank text and 21 characters send nothing and leave the box open. "FilmView:Yes" is not sent
    /// either, but closes the box; with a space after it, it counts as a code and goes to the
    /// server. That is one request even for a double click, and the box stays as nothing was won.
    /// </summary>
    [Theory]
    [InlineData("   ", 0, true)]
    [InlineData("123456789012345678901", 0, true)]
    [InlineData("FilmView:Yes ", 1, true)]
    [InlineData("FilmView:Yes", 0, false)]
    public void Not_all_that_is_typed_is_sent_as_a_code(string typed, int requests, bool stays)
    {
        using var game = TestGame.InWorld(level: 30);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.GiftBag);
        var box = game.Shown<GiftChangeUI>(EnumUIType.GiftBag);
        box.Part("input").Get<TextInput>()!.Value = typed;
        game.DoubleClick(box, "button");
        game.Pass(1);
        Assert.Equal((requests, stays), (game.Server.CountOf<com.quarn.common.message.CGGiftCodeAwardMsg>(), !box.Destroyed));
    }

    [Fact]
    public void Every_page_can_be_shown_again_after_a_night_behind_another()
    {
        using var game = TestGame.InWorld(level: 30);
        // The day is skipped after each round, so in the second round every page is shown again
        // after a midnight that it spent hidden.
        for (int round = 0; round < 2; round++, game.Skip(day))
            foreach (var tab in GiftManager.GetShowTypes()) Assert.Equal((int)tab, game.OpenGifts(tab).CurrentType);
    }

    [Fact]
    public void The_level_gifts_leave_with_the_last_of_them()
    {
        // High enough for every level gift to be claimed in one go.
        using var game = TestGame.InWorld(level: 100);
        foreach (int id in GiftManager.GetMapLevel().Keys) GiftModule.SendMsgCGGetLevelGiftMsg(id);
        game.Until(() => !GiftManager.GetShowTypes().Contains(Welfare_Level));
        Assert.False(HasRedPoint(Welfare_Level));
    }

    [Fact]
    public void A_clock_that_reaches_midnight_after_the_servers_still_gets_its_new_day()
    {
        using var game = TestGame.InWorld(level: 30);
        // The next day must be a Saturday, when the wishing tree gets its red point.
        FirstDaysTests.SkipTo(game, DayOfWeek.Friday);
        var page = game.Page(Welfare_Register);
        // The current day counts from 1 and the rows from 0: on day 5 today's row is 4 and
        // tomorrow's is 5. Built now, because the number changes at midnight.
        string tomorrow = $"gird/{GiftModule.Instance.RegisterCurDay}/btnGetReward";
        game.Click(page, $"gird/{GiftModule.Instance.RegisterCurDay - 1}/btnGetReward");
        // Stops one second before the server's midnight: at 15:00:00 it would skip 8:59:59.
        game.Skip(day - game.Server.Clock.Wall.TimeOfDay - TimeSpan.FromSeconds(1));
        game.Pass(.5);
        // Sets the client's clock back against the server's, so that the server's day turns first.
        TimeManager.serverAheadSecond -= 1000;
        game.Pass(3);
        Assert.True(page.Part(tomorrow).Active && HasRedPoint(Welfare_WishingTree));
    }

    [Fact]
    public void A_locked_tab_keeps_the_page_that_is_shown()
    {
        using var game = TestGame.InWorld(level: 5);
        // At level 5 the money tree is still locked, so clicking its entry must leave the sign-in
        // page showing.
        Assert.Equal((int)Welfare_Register, game.OpenGifts(Welfare_MoneyTree).CurrentType);
    }
}
