/*
 * Tests rebates that grow with training, recharges or spending, and the daily ones whose rows
 * change at midnight. Most tests act in a whole game, by clicks on the page or by events and
 * trades on the server, and then read the row letters C, N and T. A few build a logic object on
 * its own and feed it rows, where a rule can be checked without a page. Claims sent directly to
 * the module check that the server refuses what is already paid or belongs to another day.
 */
using Engine;
using Server;
using static EnumAttributeType;

namespace Tests.ClientRoom.Features.Activities;

public class RebateTests
{
    const int sixtyJade = 101, threeHundredJade = 102;

    [Theory]
    [InlineData(PreferenceModule.FosterRebate, 0, EnumUIType.EquipOperateUI)]
    [InlineData(PreferenceModule.FosterRebate, 2, (EnumUIType)28)]
    [InlineData(PreferenceModule.ChannelRebateType, 0, EnumUIType.ShopUI)]
    [InlineData(PreferenceModule.DailyRebatePay, 0, EnumUIType.ShopUI)]
    [InlineData(1082, 0, EnumUIType.ShopUI)]
    public void A_go_button_leads_to_where_progress_is_made(int activity, int row, EnumUIType screen)
    {
        using var game = TestGame.InWorld(level: 30);
        game.OpenOffer(activity);
        game.ClickOffer(row, "btnGo");
        game.Until(() => IsOpen(screen));
    }

    [Fact]
    public void Growth_is_counted_by_its_field_and_claimed_once()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OpenOffer(PreferenceModule.FosterRebate);
        Assert.Equal("NNNNNN", game.OfferStates());
        // Three raised skills complete the first row; each event adds one to the count.
        for (int raised = 0; raised < 3; raised++) game.OnServer(me => me.Did(new SkillRaised()));
        Assert.Equal("CNNNNN", game.OfferStates());
        long silver = game.Owned(Coin);
        game.ClickOffer(0);
        // Claims the same reward again, past the page; the silver may rise by 5000 just once.
        PreferenceModule.SendCGFosterRebateReward(110303);
        Assert.Equal(("TNNNNN", silver + 5000), (game.OfferStates(), game.Owned(Coin)));

        game.OnServer(me => me.Did(new SkillRaised()));
        // The claimed row stayed in its place until now. The next counted skill sorts the list and
        // sends it to the end.
        Assert.Equal("NNNNNT", game.OfferStates());
    }

    [Fact]
    public void The_best_tier_of_the_cashback_comes_by_mail()
    {
        using var game = TestGame.InWorld(level: 30);
        game.Recharge(threeHundredJade);
        game.OpenOffer(PreferenceModule.ChannelRebateType);
        Assert.Equal("300/680", game.OfferText(2, "progress/Label"));
        game.SkipDays(7);
        // Two tiers are reached, as the third still reads 300/680, but one mail with one
        // attachment arrives: the tiers are not added up.
        var mail = Assert.Single(game.Me.Kept<Mailbox>().Pieces, piece => piece.Row == 65502);
        Assert.Equal(24, Assert.Single(mail.Attachments).Count);
        Assert.Equal(0, PreferenceModule.Instance.ChannelRebate_Money);
    }

    [Theory]
    [InlineData(PreferenceModule.DailyRebatePay)]
    [InlineData(PreferenceModule.DailyRebateCon)]
    public void A_day_has_its_own_amount_and_its_own_rows(int activity)
    {
        using var game = TestGame.InWorld(level: 30);
        game.Recharge(threeHundredJade);
        // He both recharges and spends, so the same test serves the rebate on payments and the one
        // on consumption.
        game.OnServer(me => me.Trade(pay: Goods.Money(YuanBao, 200)));
        game.OpenOffer(activity);
        game.ClickOffer(0);
        Assert.Equal("CNT", game.OfferStates());
        var logic = PreferenceManager.Instance.GetLogic<PreferenceLogicDailyRebate>(activity)!;
        int unclaimed = logic.GetAllData()[1].TempletInfo.Id;
        Assert.NotEmpty(logic.GetEndTime());

        game.SkipDays(1);
        long silver = game.Owned(Coin);
        // Yesterday's row was never claimed, but its day is over, so the request pays nothing.
        PreferenceModule.SendCGDailyRebateReward(unclaimed);
        Assert.Equal(("NNN", silver), (game.OfferStates(), game.Owned(Coin)));
        Assert.DoesNotContain(logic.GetAllData(), row => row.TempletInfo.Id == unclaimed);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(-5)]
    public void The_count_down_ends_when_the_rows_change_in_any_zone(int hoursEast)
    {
        const int daysOfARun = 4;
        var zone = TimeZoneInfo.CreateCustomTimeZone("road", TimeSpan.FromHours(hoursEast), null, null);
        using var game = TestGame.InWorld(server => ((TestTime)server.Settings.Time).Zone = zone, level: 30);
        game.SkipDays(1);       // the server's first midnight was set before the zone
        // Runs five rounds for a run of four days, so the change from one run to the next is
        // crossed too.
        for (int day = 0; day <= daysOfARun; day++)
        {
            game.Pass(3);
            var (clock, logic) = (game.Server.Clock, Logic());
            // Adds what is left of the day on the wall clock of the zone: at 18:00 that is six
            // hours.
            long midnight = clock.Now + (long)(TimeSpan.FromDays(1) - clock.Wall.TimeOfDay).TotalMilliseconds;
            // A day's rows end one second before midnight, or earlier if the activity itself ends
            // first.
            long end = Math.Min(midnight - 1000, PreferenceModule.Instance.GetDataOperateInfo(logic.Id)!.EndTime);
            int firstRow = logic.GetAllData()[0].TempletInfo.Id;
            Assert.EndsWith(TimeManager.Instance.GetLeftTime(end, showMinutes: true, hasSeconds: false), logic.GetEndTime());
            // Jumps to five seconds past that end, which is four seconds into the new day when
            // midnight was the limit.
            game.Skip(TimeSpan.FromMilliseconds(end - clock.Now) + TimeSpan.FromSeconds(5));
            // The list may be empty for a moment during the change, so the pattern asks for a
            // first row before comparing its id.
            game.Until(() => Logic().GetAllData() is [var first, ..] && first.TempletInfo.Id != firstRow);
        }

        static PreferenceLogicDailyRebate Logic() =>
            PreferenceManager.Instance.GetLogic<PreferenceLogicDailyRebate>(PreferenceModule.DailyRebatePay)!;
    }

    [Fact]
    public void Absurd_times_from_the_server_break_no_count_down()
    {
        const int activity = PreferenceModule.DailyRebatePay;
        using var game = TestGame.InWorld(level: 30);
        game.OpenOffer(activity);
        // Set on the client's own data while the page is open; the two seconds then let the count
        // down work with these extremes.
        PreferenceModule.Instance.GetDataOperateInfo(activity)!.StartTime = long.MaxValue;
        PreferenceModule.Instance.GetDailyRebateData(activity)!.Day = int.MaxValue;
        game.Pass(seconds: 2);
    }

    [Fact]
    public void On_its_last_day_the_cashback_has_no_buttons_and_counts_no_more()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OpenOffer(PreferenceModule.ChannelRebateType);
        // Six days on, the seventh and last day has begun: the rows lose their buttons and the
        // recharge below adds nothing.
        game.SkipDays(6);
        Assert.DoesNotContain(game.OfferRows(), row => Children.Find(row, "btnGo")!.Active);
        game.Recharge(sixtyJade);
        Assert.Equal(0, PreferenceModule.Instance.ChannelRebate_Money);
    }

    [Fact]
    public void A_pack_of_the_day_is_rewarded_for_each_purchase_up_to_its_limit()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OpenOffer(PreferenceModule.DailySingleRecharge);
        game.Pay(() => game.ClickOffer(0, "btnGo"), questions: 2);
        game.ClickOffer(0);
        Assert.Equal("NNN", game.OfferStates());
        // Four purchases in all meet a limit of three rewards. One was claimed above and two
        // follow, after which the row is taken.
        for (int i = 0; i < 3; i++) game.Recharge(sixtyJade);
        game.ClickOffer(0);
        game.ClickOffer(0);
        Assert.Equal("NNT", game.OfferStates());
    }

    /// <summary>
    /// Day 2 has rows of its own. Day 3 has none and moves on to 5, and day 6 has nothing after it
    /// and is returned as it is.
    /// </summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(3, 5)]
    [InlineData(6, 6)]
    public void A_day_without_rows_shows_those_of_the_next_with_some(int day, int shown)
    {
        var logic = new PreferenceLogicDailyRebate(PreferenceModule.DailyRebatePay);
        // Added out of order, so the search cannot rely on the order of arrival.
        foreach (int configured in (int[])[5, 1, 2]) logic.AddDataToMap(new(new() { Id = configured, Day = configured }));
        Assert.Equal(shown, logic.FindDay(day));
    }

    [Fact]
    public void A_row_that_his_VIP_level_hides_lights_no_red_point()
    {
        using var game = TestGame.InWorld();
        var logic = new PreferenceLogicFosterRebate(PreferenceModule.FosterRebate);
        // Has no goal besides its band, so whether it is pending depends on the VIP level alone.
        // Level 3 is the lower end of the band and already shows it.
        logic.AddDataToMap(new(new() { Id = 1, VipLimit = "3,5" }));
        Assert.False(logic.HasPending());
        logic.RefreshVipLevel(3);
        Assert.True(logic.HasPending());
    }
}
