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
}
