/*
 * Checks the rules of quest rounds: what a held quest pays and counts after midnight, which foe a
 * shadow quest summons, where a round sends the player, and how much experience a single deed
 * gives. The tests mostly skip the play that leads to a situation: they write the QuestBook or
 * hand out a quest inside test.Do, move the clock with Skip, and then ask Rounds, Quests or the
 * tables for the outcome. Client messages are sent only where a foe has to be summoned.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class RoundRuleTests
{
    /// <summary>
    /// Ids of quest rows. A round can start from one of them, and Rounds.Next then names the row
    /// that really has to be done.
    /// </summary>
    const int crate = 401, shadow = 311, teamsShadow = 351;

    [Theory]
    [InlineData(10, 80_000, 0)]     // the last one still ends yesterday's round
    [InlineData(4, 16_000, 1)]
    public void A_quest_that_is_held_over_midnight_pays_what_it_promised(int stage, int exp, int counted)
    {
        const int inCity = 324;
        using var test = new TestServer(new() { Level = 40 });
        var lin = test.Join();
        test.Do(lin, me =>
        {
            // The book and the held quest must agree: with stage 4, four are taken today and the
            // fourth is in his hands.
            me.Kept<QuestBook>().Taken[QuestKind.Ghost] = stage;
            test.Server.Features.Get<Quests>().Give(me, inCity, stage, total: 10);
        });
        test.Skip(TimeSpan.FromDays(1));
        test.Do(lin, me =>
        {
            var (held, row) = test.Server.Features.Get<Quests>().Of(me).Single(quest => quest.Row.Id == inCity);
            // The reward still follows the stage he held yesterday, 16,000 for stage 4 and 80,000
            // for stage 10. Yesterday's count is gone, though: the fourth of ten now counts as the
            // first of the new day, while the tenth closes the old round and leaves the new day at
            // 0.
            Assert.Equal(exp, test.Server.Features.Get<Rounds>().RewardFor(me, row, held).First().Count);
            Assert.Equal(counted, me.Kept<QuestBook>().Taken.GetValueOrDefault(QuestKind.Ghost));
        });
    }

    [Theory]
    [InlineData(shadow, 45)]
    [InlineData(teamsShadow, 39)]
    public void The_shadow_of_a_hunt_is_of_its_hunters_level_and_that_of_a_team_is_a_match_for_its_youngest(int quest, int level)
    {
        using var test = new TestServer(new() { Level = 39 });
        var (lin, mo) = (test.Join(), test.Join("Mo"));
        test.Do(lin, me =>
        {
            var (teams, (scene, at)) = (test.Server.Features.Get<Teams>(), test.Server.Tables.Get<QuestRow>(quest).Work);
            // Lin rises to 45 while Mo stays at 39, so the foe's level tells whose was taken: 45
            // for the hunter's own shadow, 39 for the team's.
            test.Server.Features.Get<Levels>().Raise(me, 45);
            teams.Admit(teams.Found(me, Team.NoTarget), test[mo]);
            me.Enter(scene, at);
            test.Server.Features.Get<Quests>().Give(me, quest, stage: 1, total: 10);
        });
        lin.Hear(new CGEnterSceneOk { Flag = 1 }, new CGCatchCreatMonster { TaskID = quest });
        // Single also proves that exactly one such foe stands in the place after the summons.
        Assert.Equal(level, test.Server.Ask(() => test[lin].Place!.Npcs.Single(npc => npc.Row.Id == 16012).Sheet[Stat.Level]));
    }

    [Fact]
    public void A_shadow_that_a_friend_fells_far_from_its_hunter_counts_for_him_and_cant_be_summoned_again()
    {
        using var test = new TestServer(new() { Level = 40 });
        var (lin, mei) = (test.Join(), test.Join("Mei"));
        var (features, (scene, at)) = (test.Server.Features, test.Server.Tables.Get<QuestRow>(shadow).Work);
        test.Do(lin, me =>
        {
            features.Get<Teams>().Admit(features.Get<Teams>().Found(me, Team.NoTarget), test[mei]);
            // Both must stand in the quest's own scene before the summons, since Mei is to strike
            // the foe there.
            me.Enter(scene, at);
            test[mei].Enter(scene, at);
            features.Get<Quests>().Give(me, shadow, stage: 1, total: 10);
        });
        mei.Hear(new CGEnterSceneOk { Flag = 1 });
        lin.Hear(new CGEnterSceneOk { Flag = 1 }, new CGCatchCreatMonster { TaskID = shadow });
        test.Do(mei, friend =>
        {
            // Lin is moved away only after the foe has come, and the next line makes sure that the
            // way to Mei is really longer than 30, or the test would prove nothing about distance.
            test[lin].Put(friend.Place!.Scene.Start);
            Assert.True(test[lin].DistanceTo(friend) > 30);
            var foe = friend.Place!.Npcs.Single(npc => npc.Row.Id == 16012);
            // The damage equals all the HP the foe has, so this one blow by Mei fells it.
            features.Get<Blows>().Hurt(foe, foe.Sheet[Stat.HP], friend);
        });
        Assert.True(test.Server.Ask(() => test[lin].Kept<QuestBook>().Find(shadow)!.IsComplete));
    }

    /// <summary>The story pays whole levels until then.</summary>
    [Fact]
    public void From_level_30_on_nothing_that_one_does_in_a_few_minutes_gives_more_than_half_a_level()
    {
        const int afterStory = 30, highest = 100;
        const double fairShare = .5;
        using var test = new TestServer();
        var (tables, rounds) = (test.Server.Tables, test.Server.Features.Get<Rounds>());
        test.Do(test.Join(), me =>
        {
            // The second argument of Range is a count: 30 and 100 - 30 = 70 give the levels 30 to
            // 99.
            foreach (int level in Enumerable.Range(afterStory, highest - afterStory))
            {
                // The level is written directly, since RewardFor and RowOf are asked about the
                // same player at each step.
                me.Role.Level = level;
                // One row stands for each kind of round. Stage 1 of 1 makes it the last of its
                // round, the one that the round's closing reward belongs to.
                var lastOfRounds = tables.All<QuestRow>().Where(quest => quest.IsOfRound).DistinctBy(quest => quest.Kind)
                    .Select(quest => ($"round {quest.Kind}", rounds.RewardFor(me, quest, new() { Stage = 1, Total = 1 })));
                // A quest outside the rounds is weighed only at its own level limit, but a dungeon
                // at each level it admits.
                var quests = tables.All<QuestRow>().Where(quest => !quest.IsOfRound && quest.LevelLimit == level)
                    .Select(quest => ($"quest {quest.Id}", quest.RewardFor(me.Role.Profession)));
                var dungeons = tables.All<DungeonRow>().Where(dungeon => dungeon.Level <= level && level <= dungeon.LevelMax)
                    .Select(dungeon => ($"dungeon {dungeon.Id}", dungeon.Reward));
                foreach (var (deed, reward) in lastOfRounds.Concat(quests).Concat(dungeons))
                {
                    // Goods other than experience are left out, and several entries of it are
                    // added up. The cast keeps the division from being cut to whole numbers: 500
                    // of 1,000 needed gives 0.5, which still passes.
                    double share = (double)reward.Where(good => good.Id == (int)Stat.Exp).Sum(good => good.Count)
                        / test.Server.Features.Get<Levels>().RowOf(me).NeedExp;
                    Assert.True(share <= fairShare, $"At {level}, {deed} gives {share:0%} of a level.");
                }
            }
        });
    }

    [Theory]
    [InlineData(12, crate, 5), InlineData(60, crate, 5)]
    [InlineData(30, shadow, 10), InlineData(60, shadow, 10)]
    public void No_round_sends_anybody_to_the_same_place_twice(int level, int kindOf, int total)
    {
        using var test = new TestServer(new() { Level = level });
        test.Do(test.Join(), me =>
        {
            var rounds = test.Server.Features.Get<Rounds>();
            var places = new List<Spot>();
            var row = test.Server.Tables.Get<QuestRow>(kindOf);
            // Walks one whole round: Next gets the quest held last and its row, and returns the
            // one after it, or null when the round is over. The body must replace row, because the
            // next call starts from it.
            for (var held = new HeldQuest { Stage = 0, Total = total }; rounds.Next(me, row, held) is { } next; held = next)
                places.Add((row = test.Server.Tables.Get<QuestRow>(next.Id)).Work);
            // The first number catches a round that ends too early or too late, the second a
            // repeated place: five crates at four places would give (5, 4).
            Assert.Equal((total, total), (places.Count, places.Distinct().Count()));
        });
    }

    [Fact]
    public void The_porter_begins_with_a_crate_that_is_near_the_way_into_the_oasis()
    {
        const int lastCrate = 403, near = 135, days = 20;
        using var test = new TestServer(new() { Level = 15 });
        test.Do(test.Join(), me =>
        {
            var (rounds, tables) = (test.Server.Features.Get<Rounds>(), test.Server.Tables);
            for (int day = 0; day < days; day++)
            {
                // The clock stands still here. Emptying the book is what makes each of the 20
                // passes begin a day without rounds.
                me.Kept<QuestBook>().Taken.Clear();
                // Starts from the row of another crate, so that the first place must come from
                // Next and not from the row passed in.
                var (scene, at) = tables.Get<QuestRow>(rounds.Next(me, tables.Get<QuestRow>(lastCrate), new() { Total = 5 })!.Id).Work;
                Assert.InRange((at - tables.Get<SceneRow>(scene).Start).Length(), 0, near);
            }
        });
    }

    /// <summary>They strike whoever comes that near, and his hands are at the lid.</summary>
    [Fact]
    public void No_crate_lies_before_foes_who_are_far_above_the_youngest_who_look_for_it()
    {
        const int youngest = 40, tooHigh = youngest + 10, near = 10;
        using var test = new TestServer(new() { Level = youngest });
        test.Do(test.Join(), me =>
        {
            var (rounds, tables) = (test.Server.Features.Get<Rounds>(), test.Server.Tables);
            var row = tables.Get<QuestRow>(crate);
            for (var held = new HeldQuest { Stage = 0, Total = 5 }; rounds.Next(me, row, held) is { } next; held = next)
            {
                row = tables.Get<QuestRow>(next.Id);
                // Positions are comparable only within one scene, so that is checked first. With
                // these constants a foe of level 49 may stand next to a crate, one of level 50
                // must be at least 10 away.
                Assert.DoesNotContain(tables.All<SpawnRow>(), foe => foe.SceneId == row.Work.Scene
                    && (foe.BirthPos - row.Work.At).Length() < near && tables.Get<NpcRow>(foe.NpcId).Level >= tooHigh);
            }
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
            // Lin has five behind him and Mei has shared 4 or 2 of them, so that the two books
            // differ when the day changes.
            me.Kept<QuestBook>().Taken[QuestKind.Team] = 5;
            test[mei].Kept<QuestBook>().Taken[QuestKind.Team] = shared;
        });
        test.Skip(TimeSpan.FromDays(1));
        // Counted before the quest ends, so that only boxes from this finish enter the result.
        long before = test.Server.Ask(() => test[mei].Kept<Bag>().Count(box));
        // Raises the event of a finished quest directly instead of playing it. With 4 shared it is
        // Mei's fifth and brings one box; with 2 it is her third and brings none.
        test.Do(lin, me => me.Did(new FinishedQuest(test.Server.Tables.Get<QuestRow>(last))));
        // The 0 says that yesterday's quest takes nothing from Mei's new day, in either case.
        test.Do(mei, mate => Assert.Equal((boxes, 0),
            (mate.Kept<Bag>().Count(box) - before, mate.Kept<QuestBook>().Taken.GetValueOrDefault(QuestKind.Team))));
    }
}
