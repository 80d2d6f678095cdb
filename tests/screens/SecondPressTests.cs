namespace Tests.Screens;

public sealed class SecondPressTests : IDisposable
{
    readonly TimeSpan patience = Tests.Frames.Patience;

    public static TheoryData<string> All => new(Samples.Groups.Select(group => group.Name));

    public void Dispose() => Tests.Frames.Patience = patience;

    [Theory, MemberData(nameof(All))]
    public void A_second_press_at_the_same_place_asks_for_nothing_else(string group)
    {
        var samples = Samples.Groups.Single(one => one.Name == group);
        using var game = samples.Start(DeviceLanguage.English, window: null);
        Tests.Frames.Patience = TimeSpan.FromSeconds(3);        // what a press has used up doesn't open again
        var faults = new SecondPress(game).Take(samples.All);
        game.TakeErrors();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
