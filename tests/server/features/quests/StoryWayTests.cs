/*
 * Follows the story from quest 101 up to, but not including, 121 and measures each leg within a
 * scene along the path its ground finds, at the player's own speed.
 */
using System.Numerics;
using Server;

namespace Tests.ServerRoom;

public sealed class StoryWayTests
{
    [Fact]
    public void Until_he_has_a_horse_no_way_between_two_tasks_of_the_story_takes_longer_than_twenty_seconds()
    {
        const int first = 101, withHorse = 121;
        using var test = new TestServer();
        test.Do(test.Join(), me =>
        {
            var (here, tables) = (new Spot(me.Place!.Scene.Id, me.Position), test.Server.Tables);
            for (var quest = tables.Get<QuestRow>(first); quest.Id != withHorse; quest = tables.Get<QuestRow>(quest.NextId))
                foreach (var there in new[] { quest.Work, quest.HandIn }.Where(spot => spot.Scene != 0))
                {
                    // A leg to another scene isn't measured, but it still moves the starting point
                    // on.
                    if (there.Scene == here.Scene) Assert.True(Metres(here, there) / me.Speed <= 20, $"{quest.Id}: {here} to {there}");
                    here = there;       // to another scene he flies
                }

            float Metres(Spot from, Spot to)
            {
                List<Vector2> way = [from.At, .. test.Server.Places.Get(me.Realm, from.Scene).Ground.Path(from.At, to.At)!];
                // Adds up neighbouring points: (0,0), (3,4), (3,10) give 5 + 6 = 11.
                return way.Zip(way.Skip(1), Vector2.Distance).Sum();
            }
        });
    }
}
