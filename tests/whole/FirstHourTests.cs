using Tests.ClientRoom.Features.Story;

namespace Tests.Whole;

/// <summary>In the bench all professions play it, among the residents, and with the outings and what comes after the story.</summary>
public class FirstHourTests
{
    [Fact]
    public void A_newcomer_comes_from_the_old_gate_to_level_30_within_the_hour_and_uses_each_function() =>
        Play(EnumProfession.ChangGong, Console.WriteLine);

    /// <summary>Gives the minutes that the story took.</summary>
    public static double Play(EnumProfession profession, Action<string>? diary = null, bool residents = false)
    {
        using var game = GuideGame.NewCharacter(profession, residents: residents);
        var player = new Newcomer(game) { Diary = diary };
        if (!residents) player.Untried.RemoveAll(use => use.NeedsCompany);
        player.PlayTheStory();

        var lessons = PrototypeManager.Instance.GetTableList<GuideClientPrototype>()
            .Where(step => step.Kind != NoviceGuideLogicEnum.Guide_LogicNewFeatureOpen);
        Assert.Equal(lessons.Select(step => step.PrototypeId), player.Lessons.Keys);
        Assert.Empty(player.Untried.Select(use => use.Name));
        var bag = game.Me.Kept<Server.Bag>();
        Assert.True(bag.Slots(game.Me.Server.Tables) - bag.Stacks.Count >= 10, $"His bag is nearly full, with {bag.Stacks.Count} stacks.");
        Assert.InRange(game.Me.Level, 30, 34);
        double minutes = player.Minutes;
        Assert.InRange(minutes, 20, 60);
        if (residents) player.TryTheRest();
        return minutes;
    }
}
