/*
 * Tests the activities whose pages are lists of rewards, from recharges and funds to rushes and
 * daily plans. OfferStates gives a page as one letter per row: C can be claimed, T is taken and N
 * is neither. A taken row moves to the end of the list, so ClickOffer(0) can claim one row after
 * another. Many tests click first and then send the same or a later claim directly, to show that
 * the server refuses it without the page's help.
 */
using com.quarn.common.message;
using Server;
using static EnumAttributeType;

namespace Tests.ClientRoom.Features.Activities;

public class GearTests
{
    public const int TotalRecharge = 1081;

    const int totalSpending = 1082, singleRecharge = 1083, levelFund = 1084, levelRush = 1085, backReward = 1097, allowance = 1098;
    const int festival = 1116, sixtyJade = 101, threeHundredJade = 102, smithPlan = 31;

    /// <summary>
    /// True while the activity has something to claim; the activity must be known to the client.
    /// </summary>
    static bool IsLit(int id) => PreferenceManager.Instance.GetLogic(id)!.HasPending();

    [Fact]
    public void Recharges_fill_the_tiers_bring_those_of_a_higher_VIP_and_count_anew_in_the_next_run()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OpenOffer(TotalRecharge);
        Assert.Equal("NNNNN", game.OfferStates());
        game.Recharge(threeHundredJade);
        // The 300 jade reach two tiers and also raise the VIP level, which adds a sixth row.
        Assert.Equal("CCNNNN", game.OfferStates());
        Assert.Equal("300/680", game.OfferText(2, "progress/Label"));
        Assert.Equal(("Claim", "Buy jade"), (game.OfferText(0, "btnGetReward/Label"), game.OfferText(2, "btnGo/Label")));

        long silver = game.Owned(Coin);
        game.ClickOffer(0);
        // Neither request may pay: the first repeats the claim just made and the second asks for a
        // tier that is not reached. Silver therefore grows by 5000 once.
        PreferenceModule.SendMsgCGGetRechargeOperate(108101, TotalRecharge);
        PreferenceModule.SendMsgCGGetRechargeOperate(108103, TotalRecharge);
        Assert.Equal(("CNNNNT", silver + 5000), (game.OfferStates(), game.Owned(Coin)));

        game.LeaveAndReturn();
        game.OpenOffer(TotalRecharge);
        Assert.Equal("CNNNNT", game.OfferStates());
        game.SkipDays(14);
        // The new run clears amounts and claims, but six rows remain because the VIP level is
        // kept.
        Assert.Equal("NNNNNN", game.OfferStates());
    }

    [Fact]
    public void A_single_recharge_is_rewarded_up_to_its_limit_each_day()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OpenOffer(singleRecharge);
        game.Pay(() => game.ClickOffer(0, "btnGo"), questions: 1);
        game.ClickOffer(0);
        Assert.Equal("NNNNNN", game.OfferStates());
        // Together with the purchase above this makes four recharges, while the row allows three
        // rewards a day. The two claims below fill the limit, so the fourth recharge is left over.
        for (int i = 0; i < 3; i++) game.Recharge(sixtyJade);
        game.ClickOffer(0);
        game.ClickOffer(0);
        Assert.Equal("NNNNNT", game.OfferStates());
        game.SkipDays(1);
        // The leftover recharge of yesterday does not carry over; a new one is needed.
        Assert.Equal("NNNNNN", game.OfferStates());
        game.Recharge(sixtyJade);
        Assert.Equal("CNNNNN", game.OfferStates());
    }

    [Fact]
    public void The_fund_is_bought_once_counts_as_spending_and_pays_as_he_levels_up()
    {
        using var game = TestGame.InWorld(level: 19);
        game.OnServer(me => me.Trade(get: Goods.Money(YuanBao, 1000)));
        long jade = game.Owned(YuanBao);
        game.OpenOffer(levelFund);
        Assert.Equal("NNNNNN", game.OfferStates());
        game.Click(game.TopButton()!);
        game.Agree(questions: 1);
        // A second purchase sent past the page, whose button is gone by then; the jade shows that
        // 300 were paid once.
        PreferenceModule.SendMsgCGBuyFundGiftBag(108401);
        Assert.Equal(("CNNNNN", jade - 300), (game.OfferStates(), game.Owned(YuanBao)));
        Assert.Null(game.TopButton());
        Assert.True(IsLit(totalSpending));

        game.ClickOffer(0);
        Assert.False(IsLit(levelFund));
        // Experience is added in portions of 500 until level 20 is reached, which opens the next
        // row of the fund.
        game.OnServer(me => { while (me.Level < 20) me.Trade(get: Goods.Exp(500)); });
        Assert.Equal("CNNNNT", game.OfferStates());
    }

    [Fact]
    public void A_rush_shows_what_the_residents_have_left()
    {
        using var game = TestGame.InWorld(level: 20, residents: true);
        game.OpenOffer(levelRush);
        int gone = PreferenceModule.Instance.GetPowerGetNumber(levelRush, 108501);
        Assert.InRange(gone, 1, 50);
        game.ClickOffer(0);
        // Repeats the claim, which must not use up another prize; the next request asks for the
        // counts again.
        PreferenceModule.SendMsgCGGetLimitLevelRewardMsg(108501, levelRush);
        PreferenceModule.SendMsgCGLimitRewardMapMsg(levelRush);
        Assert.Equal("NNNNNT", game.OfferStates());
        // Of 100 prizes the residents took some and he took one: with 30 gone, 69 would be left.
        Assert.Contains($"{100 - gone - 1}", game.OfferText(5, "labNote"));
    }

    [Fact]
    public void When_others_take_a_rushs_last_prize_while_he_looks_his_click_pays_nothing_and_the_button_goes()
    {
        const int levelSixty = 108506;
        using var game = TestGame.InWorld(level: 60, residents: true);
        game.OpenOffer(levelRush);
        // Each claimed row goes to the end and the next one moves up to row 0, so five equal
        // clicks leave the prize for level sixty.
        for (int row = 0; row < 5; row++) game.ClickOffer(0);
        game.AllOthersAsk(new CGGetLimitLevelRewardMsg { Type = levelRush, RewardId = levelSixty }, Goods.None);
        long silver = game.Owned(Coin);
        // His page has not heard of the others' claims yet, so the last row still looks claimable.
        Assert.Equal("CTTTTT", game.OfferStates());
        game.ClickOffer(0);
        Assert.Equal(("NTTTTT", silver, false), (game.OfferStates(), game.Owned(Coin), IsLit(levelRush)));
    }

    [Fact]
    public void The_power_rush_follows_his_fight_power()
    {
        const int powerRush = 1088;
        using var game = TestGame.InWorld();
        game.OpenOffer(powerRush);
        Assert.Equal("NNNNN", game.OfferStates());
        // Fight power is not set directly but grows with the levels that the experience brings.
        game.OnServer(me => { while (me.Sheet[Fighting] < 2000) me.Trade(get: Goods.Exp(500)); });
        Assert.Equal("CNNNN", game.OfferStates());
        game.ClickOffer(0);
        Assert.Equal("NNNNT", game.OfferStates());
    }

    [Theory]
    [InlineData(PreferenceModule.ETF1)]
    [InlineData(PreferenceModule.ETF2)]
    public void A_plan_pays_one_more_row_each_day(int plan)
    {
        using var game = TestGame.InWorld(level: 30);
        game.OpenOffer(plan);
        game.Pay(() => game.Click(game.TopButton()!), questions: 2);
        Assert.Null(game.TopButton());
        game.ClickOffer(0);
        // Asks for the second row on the first day, which is too early and must be refused.
        NetManager.Instance.Send(new CGGetEtfReward { Sid = plan, TemplateId = plan * 100 + 2 });
        Assert.Equal("NNNNNNT", game.OfferStates());
        game.SkipDays(2);
        // After two days the second and third rows are due together, so missed days of a plan can
        // be claimed later.
        Assert.Equal("CCNNNNT", game.OfferStates());
    }

    [Fact]
    public void The_festival_has_a_free_and_a_paid_half_each_day_and_pays_nothing_after_its_end()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OpenOffer(festival);
        game.ClickOffer(0);
        // The free half is already taken, so this repeat changes nothing.
        PreferenceModule.SendMsgCGGetFundFestival(111601, festival);
        Assert.StartsWith("TNNN", game.OfferStates());
        game.Pay(() => game.ClickOffer(1, "btnGo"), questions: 2);
        Assert.StartsWith("TCNN", game.OfferStates());
        game.ClickOffer(1);
        game.SkipDays(1);
        // The one purchase also opens the paid half of the second day. The fourteen rows are seven
        // days with two halves each, and those of the first day are now at the end.
        Assert.Equal("CCNNNNNNNNNNTT", game.OfferStates());

        // One day and six more make seven, which ends the run; the claim below then has to leave
        // the bound jade as it was.
        game.SkipDays(6);
        long bound = game.Owned(LockYuanBao);
        PreferenceModule.SendMsgCGGetFundFestival(111602, festival);
        game.Pass(1);
        Assert.Equal((false, bound), (PreferenceManager.Instance.ContainLogic(festival), game.Owned(LockYuanBao)));
    }

    [Fact]
    public void The_allowance_gives_one_row_a_day_however_long_he_was_away()
    {
        using var game = TestGame.InWorld();
        game.OpenOffer(allowance);
        game.ClickOffer(0);
        PreferenceModule.SendMsgCGGetRechargeOperate(109802, allowance);
        Assert.Equal("NNNNNNT", game.OfferStates());
        game.SkipDays(3);
        // Three days have passed but a single further row is open, unlike the plans, where each
        // day adds one.
        Assert.Equal("CNNNNNT", game.OfferStates());
    }

    [Fact]
    public void After_its_end_the_back_reward_keeps_the_tier_reached_and_pays_it_daily()
    {
        const int firstTier = 109701;
        using var game = TestGame.InWorld(level: 30);
        game.Recharge(threeHundredJade);
        game.OpenOffer(backReward);
        game.SkipDays(7);
        // When the run is over, the page shrinks from its tiers to one row for the daily
        // instalment.
        Assert.Equal("C", game.OfferStates());
        var (bound, silver) = (game.Owned(LockYuanBao), game.Owned(Coin));
        // Tiers cannot be claimed by their own id any more; the click on the instalment is what
        // pays 20 bound jade.
        PreferenceModule.SendMsgCGGetRechargeOperate(firstTier, backReward);
        game.ClickOffer(0);
        PreferenceModule.SendMsgCGGetRechargeOperate(PreferenceModule.Instalment, backReward);
        game.OnServer(me =>
        {
            var again = new GCPushOperateInfo();
            // Announces the activity as open once more. The instalment paid today must still count
            // as taken after that.
            again.AddOperateInfos(Operations.Record(game.Server.Features.Get<Operations>().Running(me, backReward), isOpen: true));
            me.Send(again);
        });
        Assert.Equal(("T", bound + 20, silver), (game.OfferStates(), game.Owned(LockYuanBao), game.Owned(Coin)));
        game.SkipDays(1);
        Assert.Equal(("C", "1/7"), (game.OfferStates(), game.OfferText(0, "labNote")));
        // The seventh day completes the instalments, and the page returns to its tiers with
        // nothing reached.
        game.SkipDays(6);
        game.OpenOffer(backReward);
        Assert.Equal("NNNNN", game.OfferStates());
        // Nobody recharged in this run, so no instalments follow and the activity disappears at
        // its end.
        game.SkipDays(7);
        Assert.False(PreferenceManager.Instance.ContainLogic(backReward));
    }

    [Fact]
    public void Purchases_progress_and_claims_outlast_a_restart()
    {
        using var folder = new TempFolder();
        using (var before = TestGame.InWorld(serverFolder: folder.Path, level: 30))
        {
            before.Recharge(smithPlan);
            before.OpenOffer(PreferenceModule.ETF1);
            before.ClickOffer(0);
        }
        using var game = TestGame.BackInWorld(folder.Path);
        (int, string)[] pages = [(PreferenceModule.ETF1, "NNNNNNT"), (backReward, "CCNNN"), (PreferenceModule.DailyRebatePay, "CCN")];
        // One purchase of the plan feeds three pages: the plan's own rows, the back reward and the
        // rebate of the day.
        foreach (var (activity, states) in pages)
        {
            game.OpenOffer(activity);
            Assert.Equal(states, game.OfferStates());
        }
    }

    [Fact]
    public void Broken_rows_from_a_server_leave_what_works_standing()
    {
        using var game = TestGame.InWorld();
        // The two messages are expected in advance, as the broken rows below cause them.
        game.Expect("unknown kind 9");
        game.Expect("lacks its free gear");
        var (gears, fund) = (new GCRechargeOperateAllTableMsg(), new GCFundFestivalAllTableMsg());
        gears.AddRechagreOperate(new() { Id = 1, Type = TotalRecharge, GearType = 9 });
        // The text has a stray brace and the VIP limit holds no numbers, yet this row has to
        // survive. It is the one C below, in place of the usual five rows.
        gears.AddRechagreOperate(new() { Id = 2, Type = TotalRecharge, GearType = 1, Name = "A", Desc = "{0} {", VipLimit = "x,y" });
        fund.AddRechagreOperate(new() { Id = 3, Type = festival, GearType = 8, BuyType = 1, FreeGear = 4 });
        game.OnServer(me => me.Send(gears));
        game.OnServer(me => me.Send(fund));
        game.OpenOffer(TotalRecharge);
        Assert.Equal(("C", 7), (game.OfferStates(), PreferenceManager.Instance.GearsOf(festival).Count));
    }

    [Fact]
    public void A_plan_that_is_paid_twice_brings_the_second_by_mail()
    {
        const int paidInFull = 65501;
        using var game = TestGame.InWorld(level: 30);
        game.Recharge(smithPlan);
        // Reports a second payment while the plan is running. It cannot start the plan again, so
        // the full value comes by mail, 7 * 30 = 210 bound jade.
        game.OnServer(me => me.Did(new Recharged(Tables.Built.Get<ChargeRow>(smithPlan), Offer: 0)));
        var mail = Assert.Single(game.Me.Kept<Mailbox>().Pieces, piece => piece.Row == paidInFull);
        Assert.Contains(new Good(EnumBID.Money, (int)LockYuanBao, 7 * 30), mail.Attachments);
    }

    /// <summary>
    /// The band from 3 to 5 includes both ends, so it excludes 2 and 6 but not 5. A full-width
    /// comma is read too; one number, three numbers or letters make no band and hide nothing.
    /// </summary>
    [Theory]
    [InlineData("3,5", 2, true)]
    [InlineData("3，5", 6, true)]
    [InlineData("3,5", 5, false)]
    [InlineData("3", 0, false)]
    [InlineData("3,4,5", 0, false)]
    [InlineData("a,b", 0, false)]
    public void Only_two_numbers_make_a_VIP_band(string text, int vip, bool hidden) =>
        Assert.Equal(hidden, VipBand.None.Read(text).Excludes(vip));
}
