/*
 * Runs SecondPress over the sample groups, one test case for each group, told apart by the group's
 * name.
 */
namespace Tests.Screens;

public class SecondPressTests
{
    public static TheoryData<string> All => new(Samples.Groups.Select(group => group.Name));

    [Theory, MemberData(nameof(All))]
    public void A_second_press_at_the_same_place_asks_for_nothing_else(string group) =>
        Samples.Named(group).Try((game, samples) => new SecondPress(game).Take(samples));
}
