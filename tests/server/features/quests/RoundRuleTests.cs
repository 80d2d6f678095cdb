using Server;

namespace Tests.ServerRoom;

public sealed class RoundRuleTests
{
    [Theory]
    [InlineData(10, 90_000, 0)]     // the last one still ends yesterday's round
    [InlineData(4, 30_000, 1)]
    public void A_quest_that_is_held_over_midnight_pays_what_it_promised(int stage, int exp, int counted)
    {
        const int inCity = 324;
        using var test = new TestServer(new() { Level = 40 });
        var lin = test.Join();
        test.Do(lin, me =>
        {
            me.Kept<QuestBook>().Taken[QuestKind.Ghost] = stage;
            test.Server.Features.Get<Quests>().Give(me, inCity, stage, total: 10);
        });
        test.Skip(TimeSpan.FromDays(1));
        test.Do(lin, me =>
        {
            var (held, row) = test.Server.Features.Get<Quests>().Of(me).Single(quest => quest.Row.Id == inCity);
            Assert.Equal(exp, test.Server.Features.Get<Rounds>().RewardFor(me, row, held).First().Count);
            Assert.Equal(counted, me.Kept<QuestBook>().Taken.GetValueOrDefault(QuestKind.Ghost));
        });
    }

    [Theory]
    [InlineData(12), InlineData(60)]
    public void The_porter_sends_nobody_to_the_same_place_twice(int level)
    {
        using var test = new TestServer(new() { Level = level });
        test.Do(test.Join(), me =>
        {
            var rounds = test.Server.Features.Get<Rounds>();
            var places = new List<Spot>();
            var row = test.Server.Tables.Get<QuestRow>(401);
            for (var held = new HeldQuest { Stage = 0, Total = 5 }; rounds.Next(me, row, held) is { } next; held = next)
                places.Add((row = test.Server.Tables.Get<QuestRow>(next.Id)).Work);
            Assert.Equal((5, 5), (places.Count, places.Distinct().Count()));
        });
    }

    [Theory]
    [InlineData(4, 1)]      // the fifth ends his round, too
    [InlineData(2, 0)]
    public void Mates_are_paid_alike_when_the_captain_ends_the_round_after_midnight(int shared, int boxes)
    {
        const int last = 363, box = 11202;
        using var test = new TestServer(new() { Level = 40 });
        var (lin, mei) = (test.Join(), test.Join("Mei"));
        var features = test.Server.Features;
        test.Do(lin, me =>
        {
            features.Get<Teams>().Admit(features.Get<Teams>().Found(me, Team.NoTarget), test[mei]);
            me.Kept<QuestBook>().Taken[QuestKind.Team] = 5;
            test[mei].Kept<QuestBook>().Taken[QuestKind.Team] = shared;
        });
        test.Skip(TimeSpan.FromDays(1));
        long before = test.Server.Ask(() => test[mei].Kept<Bag>().Count(box));
        test.Do(lin, me => me.Did(new FinishedQuest(test.Server.Tables.Get<QuestRow>(last))));
        test.Do(mei, mate => Assert.Equal((boxes, 0),
            (mate.Kept<Bag>().Count(box) - before, mate.Kept<QuestBook>().Taken.GetValueOrDefault(QuestKind.Team))));
    }
}
