/*
 * Runs servers with Residents switched on, whose world holds players without a client, told apart
 * by IsResident. A test joins a visitor, picks residents out of World.Players, changes them inside
 * test.Do and looks at their state or at what the visitor hears. Those about what is saved start
 * with keeps: true and call Restart followed by Join, so the residents must be looked up anew
 * afterwards. Thrift is a small feature that gives residents a habit, to show how they ask and
 * hear.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class ResidentTests
{
    /// <summary>Whoever is told of a sale changes that much gold into silver.</summary>
    sealed class Thrift : Feature
    {
        public List<(long Who, int Result)> Answers { get; } = [];

        /// <summary>
        /// Runs when a resident is sent a GCBuyGoodsResult; the answer to his request comes back to
        /// him as GCCurrencyExchange and ends up in Answers through Hear.
        /// </summary>
        [Habit]
        static void Change(Player resident, GCBuyGoodsResult heard) =>
            resident.Ask(new CGCurrencyExchange { Target = (int)Stat.Gold, MoneyType = (int)Stat.Coin, Num = heard.BuyNum });

        [Habit] void Hear(Player resident, GCCurrencyExchange heard) => Answers.Add((resident.Id, heard.Result));
    }

    [Fact]
    public void Residents_are_named_in_the_first_visitors_language_and_stay_the_same_people_in_another()
    {
        using var test = new TestServer(new() { Residents = true });
        // The choice of language is static and outlives this server, so finally puts it back for
        // other tests. It must be set before the first Join, when the names are given.
        Words.ReadsChinese = () => true;
        try { test.Join(); }
        finally { Words.ReadsChinese = () => false; }
        var first = Names();
        Assert.NotEmpty(first);
        // No Latin letter in any name shows that the first visitor's Chinese was used; Mei joins
        // after the switch is back and must find the same names.
        Assert.DoesNotContain(first, name => name.Any(char.IsAsciiLetter));

        test.Join("Mei");
        Assert.Equal(first, Names());

        List<string> Names() => [.. test.Server.World.Players.Where(one => one.IsResident).Select(one => one.Name).Order()];
    }

    [Fact]
    public void Who_comes_along_with_a_player_gets_off_his_horse()
    {
        using var test = new TestServer(new() { Residents = true });
        var lin = test.Join();
        var rider = test[lin].Place!.Players.First(player => Residents.RowOf(player)?.Mount > 0);
        var (residents, teams) = (test.Server.Features.Get<Residents>(), test.Server.Features.Get<Teams>());
        int horse = residents.MountOf(rider);
        Assert.True(horse > 0);
        // The rider is brought next to Lin so that she is told of his changes, and her earlier
        // messages are emptied before he joins the team.
        test.Do(lin, me => rider.JumpTo(me.Position));
        test.Pass(2);
        lin.Hear();
        test.Do(lin, me => teams.Admit(teams.Found(me, Team.NoTarget), rider));
        test.Pass(2);
        // HasMountID with 0 says outright that he has no mount now; a push that leaves the field
        // out would say nothing about it.
        Assert.Contains(lin.Hear().OfType<GCFreashPlayerAttr>(),
            push => push.CharInfo is { HasMountID: true, MountID: 0, ObjId: var id } && id == rider.Id);
        test.Do(lin, _ => teams.Dismiss(rider));
        Assert.Equal(horse, residents.MountOf(rider));
    }

    [Fact]
    public void Each_identity_has_residents_of_all_levels_also_where_an_older_version_had_made_raiders_of_the_strongest()
    {
        using var test = new TestServer(new() { Residents = true }, keeps: true);
        var lin = test.Join();
        AssertEven();
        // Makes the camps uneven on purpose: raiders above level 47, guards below, and no merchant
        // at all. The next start has to spread them again.
        test.Do(lin, _ => Bearers().ForEach(one => one.Kept<Identity>().Camp = one.Level > 47 ? Camps.Raider : Camps.Guard));
        test.Restart();
        test.Join();
        AssertEven();

        void AssertEven()
        {
            // Sorted by level and cut into threes, each group must hold one merchant, one guard
            // and one raider. A number of bearers that three does not divide fails too, as the
            // last group is short.
            var ranks = Bearers().OrderBy(one => one.Level).Select(one => one.Kept<Identity>().Camp).Chunk(3).ToList();
            Assert.NotEmpty(ranks);
            Assert.All(ranks, rank => Assert.Equal([Camps.Merchant, Camps.Guard, Camps.Raider], rank.Order()));
        }

        List<Player> Bearers() => [.. test.Server.World.Players.Where(one => one.IsResident && one.Kept<Identity>().Camp != 0)];
    }

    [Fact]
    public void Who_was_a_merchant_only_for_a_caravan_wears_no_merchants_title_when_he_is_back()
    {
        const int silkBaron = 12;
        using var test = new TestServer(new() { Residents = true }, keeps: true);
        test.Do(test.Join(), _ =>
        {
            foreach (var one in All()) test.Server.Features.Get<Identities>().Assume(one, Camps.Merchant);
        });
        // The second round starts from what the first one saved, so a title that was only hidden
        // for one visit would show up.
        for (int visit = 0; visit < 2; visit++)
        {
            test.Restart();
            test.Join();
            Assert.DoesNotContain(All(), one => one.Kept<Renown>().Worn == silkBaron && one.Kept<Identity>().Camp != Camps.Merchant);
        }

        // Reads test.Server at each call, since players found before a restart are not those of
        // the world after it.
        IEnumerable<Player> All() => test.Server.World.Players.Where(one => one.IsResident);
    }

    [Fact]
    public void A_duellist_whom_a_caravan_has_let_go_can_be_fought_again()
    {
        const int raider = 13;
        using var test = new TestServer(new() { Residents = true });
        var lin = test.Join();
        // Single also demands that just one player of the world has this mode.
        var duellist = test.Server.World.Players.Single(one => one.Sheet[Stat.PKMode] == AttackModes.Free);
        var teams = test.Server.Features.Get<Teams>();
        test.Do(lin, me =>
        {
            test.Server.Features.Get<Identities>().Assume(duellist, raider);
            test.Server.Features.Get<AttackModes>().Put(duellist, raider);
            teams.Admit(teams.Found(me, Team.NoTarget), duellist);
            // He is a raider in camp and mode when he joins, and letting him go must bring back
            // the free mode.
            teams.Dismiss(duellist);
        });
        Assert.Equal(AttackModes.Free, duellist.Sheet[Stat.PKMode]);
    }

    [Fact]
    public void A_resident_asks_through_the_rules_of_players_and_hears_only_what_was_kept()
    {
        using var test = new TestServer(new() { Residents = true });
        var thrift = test.Server.Features.Add(new Thrift());
        var lin = test.Join();
        var resident = test.Server.World.Players.First(player => player.IsResident);
        test.Do(lin, _ => resident.Trade(get: Goods.Money(Stat.Gold, 2)));
        long gold = resident.Kept<Purse>()[Stat.Gold];
        lin.Hear();

        // The refusal comes after the message was sent and undoes it, so the resident never hears
        // it; otherwise Answers would hold a third entry and one more gold would be gone.
        Assert.Throws<Refusal>(() => test.Do(lin, _ =>
        {
            resident.Send(new GCBuyGoodsResult { BuyNum = 1 });
            Refusal.Require(false, Refusal.Silent);
        }));
        // He can pay for 2, which gives result 1, but not for int.MaxValue, which gives 0 and
        // takes nothing. Lin, in whose turn it happens, hears neither answer nor error.
        foreach (int amount in (int[])[2, int.MaxValue]) test.Do(lin, _ => resident.Send(new GCBuyGoodsResult { BuyNum = amount }));
        Assert.Equal([(resident.Id, 1), (resident.Id, 0)], thrift.Answers);
        Assert.Equal(gold - 2, resident.Kept<Purse>()[Stat.Gold]);
        Assert.DoesNotContain(lin.Hear(), message => message is GCPushErrorMsg or GCCurrencyExchange);
    }
}
