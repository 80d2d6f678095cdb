using Tests.ClientRoom.Features.Story;

namespace Tests.Whole;

/// <summary>The other professions play it in the bench.</summary>
public class FirstHourTests
{
    [Fact]
    public void A_newcomer_comes_from_the_old_gate_to_level_30_within_the_hour_and_is_shown_each_function() =>
        Play(EnumProfession.ChangGong, Console.WriteLine);

    /// <summary>Gives the minutes that it took.</summary>
    public static double Play(EnumProfession profession, Action<string>? diary = null)
    {
        using var game = GuideGame.NewCharacter(profession);
        var player = new Newcomer(game) { Diary = diary };
        player.PlayTheStory();

        var lessons = PrototypeManager.Instance.GetTableList<GuideClientPrototype>()
            .Where(step => step.Kind != NoviceGuideLogicEnum.Guide_LogicNewFeatureOpen);
        Assert.Equal(lessons.Select(step => step.PrototypeId), player.Lessons.Keys);
        Assert.InRange(game.Me.Level, 30, 33);
        Assert.InRange(player.Minutes, 20, 60);
        return player.Minutes;
    }
}
