/*
 * Plays forty days on a simulated clock in two ways. Live asks for each daily reward twice and
 * counts the answers that grant something, which the first test compares with fixed totals. The
 * second test lets a merchant live among residents, feeds him a day's worth of income and fights,
 * and notes the first day on which each road of progress reaches its end. Its local functions
 * share the client, the tables and the dictionary of reached roads.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom.Features.Welfare;

public class FortyDaysTests
{
    const int days = 40;

    [Table("MonsterAttr")]
    sealed record FoeRow(long Exp);

    [Table("MissionPoolLevelReward")]
    sealed record RoundRow(int LevelLower, int LevelMax, int Total, Goods Ordinary, Goods Special);

    [Fact]
    public void Who_asks_for_everything_twice_a_day_gets_each_reward_once()
    {
        var granted = Live();
        Assert.Equal(days, granted[nameof(GCGetRegisterResult)]);
        Assert.Equal(5 + 2, granted[nameof(GCGetCumuRegisterResult)]);      // a whole cycle, and twelve days of the next
        Assert.Equal(14, granted[nameof(GCGetLoginGiftResult)]);
        // Eight gifts a day, one for each of the half hours that Live lets pass: 320 in all.
        Assert.Equal(days * 8, granted[nameof(GCGetOnlineGiftResult)]);
        Assert.Equal(days * 10, granted[nameof(GCGetMoneyTreeResult)]);
        Assert.Equal(days, granted[nameof(GCRefreshDailyGift)]);
        // Two cards are bought, and each pays on 30 of the forty days, so the total is 60 and not
        // 80.
        Assert.Equal(2 * 30, granted[nameof(GCReceiveWelfare)]);
        Assert.Equal(days, granted[nameof(GCGetActBoxResult)]);
        // Five awards are asked for each day, but the one activity that Live reports is enough for
        // only two.
        Assert.Equal(days * 2, granted[nameof(GCActivenessAwardResult)]);
    }

    /// <summary>
    /// He does what a day offers, alone with residents, and pays with silver only. His pieces are plain, and he has no pet and no gems.
    /// </summary>
    [Fact]
    public void Who_lives_with_residents_gets_to_the_end_of_each_road_but_not_on_the_first_day()
    {
        const int lampOil = 2, merchant = 11, crescentSpring = 3, seal = 30001;
        const int runsADay = 2, foesADay = 400, bossesADay = 3, findsADay = 10, sealsADay = 8;
        const int byItem = 1, tenTimes = 3;
        // Exactly these may be reached on day 1. Both a missing and an additional one fail the
        // test.
        string[] firstSteps =
        [
            "Level 10", "Level 20", "Level 30",     // he begins there
            "Kills 15", "Kills 25", "Kills 50", "Kills 200", "Kills 300", "Bosses 3", "IdentityLevel 2", "rank 3", "rank 4",
        ];
        // Exactly these must still be open after forty days, so the list has to change when the
        // balance makes one of them reachable.
        string[] takesLonger =
        [
            "rank 9", "HonourRank 8", "Power 100000",       // for who works on his pieces and his pet, too
            "own skill 5", "own skill 6",           // merit is short, so that a member chooses
        ];
        using var server = new TestServer(new() { Level = 30, Residents = true });
        var (features, tables) = (server.Server.Features, server.Server.Tables);
        var groups = features.Get<WarGroups>();
        var client = server.Join();
        client.Hear(new CGSelectidentity { Type = merchant });
        server.Do(client, me => groups.Admit(features.Get<ResidentGroups>().OfRow(me.Realm, crescentSpring)!, me));
        var errand = tables.All<QuestRow>().First(quest => quest.Kind == QuestKind.WarGroup);
        int[] slots = [.. features.Get<GroupSkills>().FirstRows.Select(row => row.Slot)];
        Dictionary<string, int> reached = [], boxes = [];
        // The day passes in the loop header, after the body. With the three minutes between the
        // gifts a round takes slightly more than 24 hours.
        for (int day = 1; day <= days; day++, server.Skip(TimeSpan.FromDays(1)))
        {
            server.Do(client, me =>
            {
                // The day's income comes first, since the gifts and lessons further down are paid
                // from it.
                me.Trade(get: Goods.Money(Stat.Coin, 200_000) + Goods.Money(Stat.BangGong, 240) + Goods.Item(seal, sealsADay));
                for (int i = 0; i < 5; i++) me.Did(new FinishedQuest(errand));
                for (int run = 0; run < runsADay; run++) features.Get<Identities>().Give(me, FullCart(me));
                Fight(me);
            });
            for (int gift = 0; gift < 3; gift++, server.Skip(TimeSpan.FromMinutes(1)))
                client.Hear(new CGWarGroupSacrificeMsg { TempId = lampOil });
            // Boxes are counted over the whole time, not by their first day, as the question is
            // how often a group fills them.
            foreach (var opened in client.Hear([.. Enumerable.Range(1, 4).Select(id => new CGTakeSacrificeBoxMsg { Id = id })])
                .OfType<GCTakeSacrificeBoxResult>())
                boxes[$"box {opened.Id}"] = boxes.GetValueOrDefault($"box {opened.Id}") + 1;
            // The wish names the slot's base id, such as 500 for slot 5, whatever level he has.
            // Each answer is one lesson, so the loop runs until a wish gets none, first paying by
            // item and then by the tenfold way.
            foreach (int slot in slots)
                foreach (int way in (int[])[byItem, tenTimes])
                    while (Answer<GCLevelUpSkillResult>(new CGLevelUpSkillMsg { SkillId = slot * 100, CostType = way }) is { } lesson)
                        Note($"own skill {slot}", tables.Get<GroupSkillRow>(lesson.NewSkillId).Level, top: 10);
            // Asks for the rank after the present one until no answer comes. Add would throw if
            // the same rank were granted twice.
            while (Answer<GCUpTitleResult>(new CGUpTitleMsg { TitleId = server[client].Kept<Honours.Honour>().Rank + 1 }) is { } rise)
                reached.Add($"rank {rise.TitleId}", day);
            server.Do(client, me =>
            {
                var group = groups.Own(me);
                foreach (var kind in group.Buildings.Keys) Note($"{kind}", groups.Building(group, kind).Level, top: 5);
                foreach (var (slot, row) in group.Skills) Note($"skill {slot}", tables.Get<GroupSkillRow>(row).Level, top: 10);
                // Glories are kept once won, so TryAdd leaves the first day in place when they are
                // seen again.
                foreach (int glory in me.Kept<Renown>().Glories.Keys)
                    reached.TryAdd(NameOf(tables.Get<global::Server.GloryRow>(glory)), day);
            });

            // Notes only the top level of a road, and only when it is first reached. The limit of
            // a week thus holds for the day of arrival: day 7 fails, day 8 passes. The glories and
            // ranks go round this check, as some of them do fall on the first day.
            void Note(string road, int level, int top)
            {
                if (level == top && reached.TryAdd(road, day)) Assert.True(day > 7, $"{road} on day {day}");
            }
        }
        string diary = string.Join(", ", reached.Concat(boxes));
        // The names must match those noted above letter for letter, since the sets are compared as
        // text. The first building kind is left out, and the ranks run from 3 to 9.
        string[] roads =
        [
            .. Enum.GetNames<BuildingKind>().Skip(1),
            .. slots.Select(slot => $"skill {slot}"), .. slots.Select(slot => $"own skill {slot}"),
            .. Enumerable.Range(3, 7).Select(rank => $"rank {rank}"), .. tables.All<global::Server.GloryRow>().Select(NameOf),
        ];
        // What remains after the reached roads are taken away must equal the expected list, so the
        // test notices progress that is too fast as well as too slow. The diary is the message on
        // failure.
        Assert.True(roads.Except(reached.Keys).ToHashSet().SetEquals(takesLonger), diary);
        Assert.True(reached.Where(road => road.Value == 1).Select(road => road.Key).ToHashSet().SetEquals(firstSteps), diary);
        // Over forty days the third box must open on more than 30, and the fourth on 3 to 19. A
        // box that never opened has no entry and throws here.
        Assert.True(boxes["box 3"] > days * 3 / 4 && boxes["box 4"] is > 2 and < days / 2, diary);

        // Gives null when no answer of that kind comes, which is what ends the loops above.
        T? Answer<T>(PacketDistributed wish) => client.Hear(wish).OfType<T>().FirstOrDefault();

        static string NameOf(global::Server.GloryRow glory) => $"{glory.Counter} {glory.Param[^1]}";

        void Fight(Player me)
        {
            const int parties = 10, strongestFoe = 70, teamBosses = 200;
            // The experience comes in ten parts of 40 foes each, because a level gained in one
            // part changes which foe the next is reckoned by. Above level 70 the foe of 70 is
            // used.
            for (int party = 0; party < parties; party++)
                me.Trade(get: Goods.Exp(tables.Get<FoeRow>(Math.Min(me.Level, strongestFoe)).Exp * foesADay / parties));
            // The last round of a row pays the special reward and those before it the ordinary
            // one: with a total of 20, 19 ordinary and 1 special. The level is read again for each
            // row, so a rise in between counts.
            foreach (var round in tables.All<RoundRow>().Where(round => round.LevelLower <= me.Level && me.Level <= round.LevelMax))
                me.Trade(get: Goods.Exp((round.Total - 1) * ExpIn(round.Ordinary) + ExpIn(round.Special)));
            // The rows of the team's bosses lie 200 above the level: 245 at level 45, and 270 at
            // most.
            me.Trade(get: Goods.Exp(bossesADay * tables.Get<FoeRow>(teamBosses + Math.Min(me.Level, strongestFoe)).Exp));
            var fitting = tables.All<PieceRow>().Where(piece => piece.Fits(me.Role.Profession) && piece.Level <= me.Level);
            // For each part of the body he wears the piece of the highest level that his
            // profession and his own level allow.
            foreach (var part in fitting.GroupBy(piece => piece.Part))
                features.Get<Equipment>().Outfit(me, part.MaxBy(piece => piece.Level)!);
            me.Sheet.Rework();
            // No foe is really fought, so the counters that the glories depend on are raised by
            // hand, before the event below has them looked at.
            var counts = me.Kept<Renown>().Counts;
            foreach (var (counter, more) in
                new[] { (GloryCounter.Kills, foesADay), (GloryCounter.Bosses, bossesADay), (GloryCounter.Gatherings, findsADay) })
                counts[counter] = counts.GetValueOrDefault(counter) + more;
            me.Did(new RoseInIdentity());       // titles are looked at

            // A reward can hold other goods beside experience, and these must not be added to the
            // sum.
            static long ExpIn(Goods reward) => reward.Where(good => good.Id == (int)Stat.Exp).Sum(good => good.Count);
        }

        // Fills the cart greedily, with the goods that bring most experience for their space
        // first. With room for 10, goods of space 3, experience 30 and at most 2 go in twice and
        // leave 4. Goods of space 2, experience 10 and at most 5 then go in twice, which makes 80.
        int FullCart(Player me)
        {
            int room = features.Get<Caravans>().RowOf(me).Capacity, exp = 0;
            // The division is done in double, as whole numbers would make goods of slightly
            // different worth look equal.
            foreach (var row in features.Get<Caravans>().OfferFor(me).OrderByDescending(row => row.Exp / (double)row.Space))
            {
                int count = Math.Min(row.MaxNum, room / row.Space);
                (room, exp) = (room - count * row.Space, exp + count * row.Exp);
            }
            return exp;
        }
    }

    /// <returns>How many rewards each kind of answer has granted.</returns>
    public static Dictionary<string, int> Live()
    {
        using var server = new TestServer();
        var client = server.Join();
        List<PacketDistributed> heard = [];
        server.Do(client, me =>
        {
            me.Trade(get: Goods.Money(Stat.LockYuanBao, 10_000));
            // The two cards are bought once, before the first day, so what they pay later has to
            // come from the days alone.
            foreach (int card in (int[])[1, 2]) me.Did(new Recharged(server.Server.Tables.Get<ChargeRow>(card), Offer: 0));
        });
        for (int day = 0; day < days; day++, SkipToMorning())
        {
            AskTwice(28, id => new CGGetRegisterMsg { RegisterId = id });
            AskTwice(5, id => new CGGetCumuRegisterMsg { RegisterId = id });
            AskTwice(14, id => new CGGetLoginGiftMsg { LoginGiftId = id });
            AskTwice(10, _ => new CGGetMoneyTreeMsg());
            AskTwice(2, id => new CGReceiveWelfare { Sid = id });
            AskTwice(1, _ => new CGReceiveDailyGift { Sid = -1 });
            // The activity has to be reported before the boxes and awards are asked for, as these
            // depend on it.
            server.Do(client, me => me.Did(new DidActivity(Id: 1, Times: 10)));
            AskTwice(3, id => new CGGetActBoxMsg { ActId = id });
            AskTwice(5, id => new CGGetActivenessAwardMsg { AwardId = id });
            // Each half hour all eight gifts are asked for twice, both those not yet due and those
            // already taken, so the count shows that neither kind is granted.
            for (int gift = 0; gift < 8; gift++)
            {
                server.Skip(TimeSpan.FromMinutes(30));
                AskTwice(8, id => new CGGetOnlineGiftMsg { OnlineId = id });
            }
        }
        // The answers have no common type for their result, so it is read by name. Messages
        // without such a property, or with a result other than the int 1, aren't counted.
        return heard.Where(answer => answer.GetType().GetProperty("Result")?.GetValue(answer) is 1)
            .CountBy(answer => answer.GetType().Name).ToDictionary();

        // Repeats each id at once: two rows give the wishes 1, 1, 2, 2, sent as one batch. What is
        // heard is kept whole and sorted out only at the end.
        void AskTwice(int rows, Func<int, PacketDistributed> wish) =>
            heard.AddRange(client.Hear([.. Enumerable.Range(1, rows).SelectMany(id => new[] { wish(id), wish(id) })]));

        // Goes on to eight in the morning of the next day, 20 hours from noon. The four hours of
        // gifts then end at noon, well before the date changes.
        void SkipToMorning() => server.Skip(server.Server.Clock.Wall.Date.AddDays(1).AddHours(8) - server.Server.Clock.Wall);
    }
}
