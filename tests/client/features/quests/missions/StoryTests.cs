/*
 * Tests the story quests in two ways. Content tests go through whole tables for entries a player
 * would stumble over, while play tests start a game, change the quest book on the server and watch
 * what the client's MissionManager and Tracker make of it. Where a play test has edited the book
 * by hand, it leaves and returns before it looks, because the login is what has to put the story
 * right.
 */
using Server;
using static Tests.ClientRoom.Features.Story.QuestGame;

namespace Tests.ClientRoom.Features.Story;

public class StoryTests
{
    const int qigong = 118, northernLamp = 135, beforeTheSands = 137, stones = 206;

    [Fact]
    public void Every_quest_leads_to_a_place_that_can_be_walked_to()
    {
        using var test = new ServerRoom.TestServer();
        var client = test.Join();
        List<string> faults = [];
        // Rows without a scene have no place to walk to and are skipped. Faults are gathered over
        // the whole loop, so that one failed run lists each bad row with a spot to try instead.
        foreach (var row in test.Server.Tables.All<QuestRow>().Where(row => row.Work.Scene > 0))
            test.Do(client, me =>
            {
                me.Enter(row.Work.Scene);
                var (ground, at) = (me.Place!.Ground, row.Work.At);
                // An empty path fails the pattern before its end is read. A path that stops short
                // counts too if its last point lies less than 1 from the goal, which is why
                // CanStand is asked separately below.
                bool reached = ground.Path(me.Place.Scene.Start, at) is [.., var end] && System.Numerics.Vector2.Distance(end, at) < 1;
                if (!ground.CanStand(at) || !reached) faults.Add($"{row.Id} at {at}: try {ground.Nearest(at)}");
            });
        Assert.True(faults is [], string.Join('\n', faults));
    }

    [Fact]
    public void Whoever_has_the_name_of_a_foe_that_a_quest_counts_counts_too()
    {
        const int firstBattle = 3;      // the highest level there, before all quests
        using var game = TestGame.WithContent();
        var foes = MissionPrototype.All.Where(quest => quest.logicName == nameof(MissionLogic_KillMonster))
            .Select(quest => NPCPrototype.Of(quest.Numbers()[0])!).Distinct().ToLookup(foe => foe.Name);
        // With an empty lookup the next assertion would pass without comparing anything.
        Assert.NotEmpty(foes);
        // An NPC is at fault when it is above level 3, bears the name of a counted foe and is not
        // among the counted ones itself.
        Assert.DoesNotContain(NPCPrototype.All, npc => npc.Level > firstBattle && foes.Contains(npc.Name) && !foes[npc.Name].Contains(npc));
    }

    [Fact]
    public void No_line_of_a_talk_is_still_being_written_when_a_quick_reader_passes_it()
    {
        using var game = TestGame.WithContent();
        int lettersInASecond = SystemPrototype.GetIntConfig(EnumSystemIntParam.MissionDialogueSpeed);
        // A line may take one second at most: with a speed of 40, 40 characters pass and 41 fail.
        Assert.DoesNotContain(MissionTalkPrototype.All, line => line.talk.Length > lettersInASecond);
    }

    [Theory]
    [InlineData(EnumProfession.JianDun, qigong)]
    [InlineData(EnumProfession.FaShi, qigong + 1)]
    public void The_story_asks_for_a_qigong_only_of_those_who_can_take_one_up(EnumProfession profession, int next)
    {
        using var game = Start(level: 17, profession);
        game.Give(northernLamp);
        game.ClickTracker();
        game.ReadOnUntil(() => MissionManager.Instance.GetMissionInfo(northernLamp) is null);
        Assert.NotNull(MissionManager.Instance.GetMissionInfo(next));
    }

    [Fact]
    public void Past_its_last_lamp_the_story_names_the_level_it_waits_for_and_there_it_goes_on()
    {
        using var game = Start(level: 39);
        // Taking 137 out of the finished quests makes the book look as if the story had stopped
        // there; the login then has to offer it again, one level short of 40.
        game.OnServer(me => me.Kept<QuestBook>().Done.Remove(beforeTheSands));      // he had come to the old end
        game.LeaveAndReturn();
        game.Until(() => Tracker.Any(line => line.StartsWith("Join events") && line.Contains("39 / 40")));
        game.ClickTracker();
        game.Shown<ActivityPanel>(EnumUIType.ActivityPanel).Close();
        // Grants the experience that the row of his present level asks for, which lifts him from
        // 39 to the 40 named by the tracker.
        game.OnServer(me => me.Trade(get: Goods.Exp(game.Server.Features.Get<Levels>().RowOf(me).NeedExp)));
        game.Until(() => IsDone(beforeTheSands));
        game.Until(() => MissionManager.Instance.GetMissionDic().Keys.SequenceEqual([stones]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_gone_on_without_that_quest_has_it_behind_him_at_his_next_login(bool holdsTheNext)
    {
        using var game = Start(level: 45);
        game.OnServer(me =>
        {
            var book = me.Kept<QuestBook>();
            book.Done.Remove(beforeTheSands);
            // Without the next quest in hand, the book's entry for 206 stays as Start made it;
            // otherwise 206 is moved from done to held.
            if (!holdsTheNext) return;
            book.Done.Remove(stones);
            book.Held.Add(new() { Id = stones });
        });
        game.LeaveAndReturn();
        game.Until(() => IsDone(beforeTheSands));
        // Gives a quest that is wrongly handed out after the login time to show up before the
        // exact comparison.
        game.Pass(seconds: 1);
        Assert.Equal(holdsTheNext ? [stones] : [], MissionManager.Instance.GetMissionDic().Keys);
    }

    [Fact]
    public void A_lamp_burns_from_the_moment_he_has_lit_it_and_still_after_a_login()
    {
        using var game = Start();
        game.Give(northernLamp);
        game.GoTo(1002, 153, 237);
        Assert.Empty(Burning());
        MissionManager.Instance.AutoExecuteMission(northernLamp, tranShowTip: false);
        game.ReadOnUntil(() => IsDone(northernLamp));
        Assert.Equal([northernLamp], Burning());
        game.LeaveAndReturn();
        game.Pass(seconds: 1);
        Assert.Equal([northernLamp], Burning());

        // Searches the node tree at each call, so after a login it finds the lamps that stand
        // there now. Comparing the whole list also catches a second lamp that burns.
        static int[] Burning() => [.. Engine.Node.FindComponents<QuestLamp>().Select(lamp => lamp.quest)];
    }
}
