/*
 * Checks that rewards a player has earned but not fetched reach him by mail, and just once. The
 * theory picks a deed by name, because attributes take constants and no delegates, performs it,
 * cuts the line, lets days pass and counts the goods after each of two logins. The last test
 * covers a player who stays online instead.
 */
using Server;

namespace Tests.ServerRoom;

public sealed class UnfetchedTests
{
    const int unfetched = 5, monthCard = 1, smithPlan = 31, lanternFund = 33, sixtyJade = 101;

    /// <summary>What somebody earns or buys before he goes away, by name.</summary>
    static readonly Dictionary<string, Action<Player>> doings = new()
    {
        ["the month card"] = me => Buy(me, monthCard),
        ["a plan"] = me => Buy(me, smithPlan),
        ["the fund"] = me => Buy(me, lanternFund),
        ["a recharge"] = me => Buy(me, sixtyJade),
        ["jade in the place of bound jade"] = me =>
        {
            me.Trade(get: Goods.Money(Stat.YuanBao, 500));
            // The YuanBao has to be in the purse before this price is asked, as the price is named
            // in LockYuanBao and the other is to stand in for it.
            me.Trade(pay: Goods.Money(Stat.LockYuanBao, 500));
        },
        ["activity"] = me => me.Did(new DidActivity(Id: 1, Times: 10)),
        ["a war group's offerings"] = me =>
        {
            var groups = me.Server.Features.Get<WarGroups>();
            groups.AddFunds(groups.Found(me, "Lamps"), amount: 0, score: 190);
        },
        ["the offerings of a war group that he leaves"] = me =>
        {
            var groups = me.Server.Features.Get<WarGroups>();
            var group = groups.Found(me, "Lamps");
            groups.AddFunds(group, amount: 0, score: 190);
            // The score must be credited before he leaves. This case runs with 0 days, so the
            // leaving itself has to bring the mail.
            groups.Release(group, me);
        },
    };

    /// <summary>
    /// Raises the event of a completed purchase directly, so whatever reacts to Recharged runs
    /// without a payment.
    /// </summary>
    static void Buy(Player me, int product) => me.Did(new Recharged(me.Server.Tables.Get<ChargeRow>(product), Offer: 0));

    /// <param name="good">One that comes from nothing else.</param>
    [Theory]
    [InlineData("the month card", 9, (int)Stat.YuanBao, 9 * 30)]
    [InlineData("the month card", 40, (int)Stat.YuanBao, 30 * 30)]
    [InlineData("a plan", 22, 25004, 15)]
    [InlineData("the fund", 8, 37013, 1)]
    [InlineData("a recharge", 1, 25106, 5)]                             // the packs of the day
    [InlineData("a recharge", 15, (int)Stat.LockYuanBao, 7 * 5)]        // the weekly return
    [InlineData("jade in the place of bound jade", 1, 25004, 30)]       // daily spending
    [InlineData("activity", 1, 11205, 1)]
    [InlineData("a war group's offerings", 3, 45002, 2)]
    [InlineData("the offerings of a war group that he leaves", 0, 45002, 2)]
    public void What_was_earned_or_bought_and_not_fetched_comes_by_mail_once(string doing, int days, int good, int count)
    {
        using var test = new TestServer();
        var lin = test.Join();
        test.Do(lin, doings[doing]);
        test.Cut(lin);
        test.Skip(TimeSpan.FromDays(days));
        for (int login = 0; login < 2; login++)
        {
            lin = test.Join();
            // Adds up one kind of goods over all unfetched letters, at both logins against the
            // same count, so a second payment would show. The month card gives 9 * 30 = 270 after
            // 9 days, but after 40 days 30 * 30 = 900, since it ends at 30.
            test.Do(lin, me => Assert.Equal(count, me.Kept<Mailbox>().Pieces.Where(piece => piece.Row == unfetched)
                .SelectMany(piece => piece.Attachments).Where(sent => sent.Id == good).Sum(sent => sent.Count)));
            test.Cut(lin);
        }
    }

    [Fact]
    public void Who_plays_through_the_midnight_that_ends_a_run_is_sent_what_its_last_day_has_earned()
    {
        const int lastDaysPrize = 37002;
        using var test = new TestServer();
        var lin = test.Join();
        // Two days go by first, so that the recharge falls on the last day of the run and the next
        // skip crosses its end. The line is not cut, so no login can be what sends the prize.
        test.Skip(TimeSpan.FromDays(2));
        test.Do(lin, doings["a recharge"]);
        test.Skip(TimeSpan.FromDays(1));
        test.Do(lin, me => Assert.Contains(me.Kept<Mailbox>().Pieces.SelectMany(piece => piece.Attachments), sent => sent.Id == lastDaysPrize));
    }
}
