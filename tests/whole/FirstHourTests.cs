using Tests.ClientRoom.Features.Story;

namespace Tests.Whole;

public class GuardianTests() : FirstHourTests(EnumProfession.JianDun);

public class GlaiveTests() : FirstHourTests(EnumProfession.ChangDao);

public class RangerTests() : FirstHourTests(EnumProfession.ChangGong);

public class SageTests() : FirstHourTests(EnumProfession.FaShi);

/// <summary>A class for each profession, as the processes share the tests out by class. In the bench he plays a second hour.</summary>
public abstract class FirstHourTests(EnumProfession profession)
{
    [Fact]
    public void A_newcomer_comes_from_the_old_gate_to_level_30_within_the_hour_and_uses_each_function_as_it_opens() =>
        Play(profession, Console.WriteLine);

    /// <summary>Gives the minutes that the story took.</summary>
    public static double Play(EnumProfession profession, Action<string>? diary = null, bool goesOn = false)
    {
        using var game = GuideGame.NewCharacter(profession, residents: true);
        var player = new Newcomer(game) { Diary = diary };
        player.PlayTheStory();

        var lessons = PrototypeManager.Instance.GetTableList<GuideClientPrototype>()
            .Where(step => step.Kind != NoviceGuideLogicEnum.Guide_LogicNewFeatureOpen);
        Assert.Equal(lessons.Select(step => step.PrototypeId), player.Lessons.Keys);
        Assert.Empty(player.Untried.Select(use => use.Name));
        Assert.Empty(Forgotten);
        var bag = game.Me.Kept<Server.Bag>();
        const double aboutHalf = .6;       // chance decides which odd pieces he finds
        Assert.True(bag.Stacks.Count < bag.Slots(game.Me.Server.Tables) * aboutHalf,
            $"Too little of his bag is free. Its {bag.Stacks.Count} stacks: {Listed(bag)}");
        Assert.InRange(game.Me.Level, 30, 36);
        double minutes = player.Minutes;
        Assert.InRange(minutes, 20, 60);
        if (goesOn) player.TryTheRest();
        return minutes;
    }

    static string Listed(Server.Bag bag) => string.Join(", ", bag.Stacks.OrderBy(stack => stack.Id)
        .Select(stack => $"{stack.Count} {GiftManager.RowOf(new((int)stack.Kind, stack.Id, stack.Count))?.Name} ({stack.Id})"));

    /// <summary>Open functions with a button on the main screen that neither hour has a use for.</summary>
    static IEnumerable<string> Forgotten
    {
        get
        {
            var clicks = FirstUse.All.Concat(FirstUse.AfterTheStory).SelectMany(use => use.Clicks).ToHashSet();
            return SystemOpenLimitPrototype.All
                .Where(row => row.type == EnumBtnType.MainBtn && SystemOpenLimitManager.Instance.IsAlreadyOpen((EnumSystemOpen)row.uiId))
                .Where(row => !clicks.Contains($"MainFunction|{row.uiId}")).Select(row => row.Name);
        }
    }
}
