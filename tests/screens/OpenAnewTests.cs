namespace Tests.Screens;

public sealed class OpenAnewTests : IDisposable
{
    readonly TimeSpan patience = Tests.Frames.Patience;

    /// <summary>Of these it is known that all that differs is meant.</summary>
    public static TheoryData<string> Known => 
        ["BagScreens", "CalendarScreens", "DungeonScreens", "EmblemScreens", "SiegeScreens", "TradeScreens"];

    public void Dispose() => Tests.Frames.Patience = patience;

    [Theory, MemberData(nameof(Known))]
    public void What_stands_open_shows_what_it_would_show_if_it_were_opened_now(string group)
    {
        var samples = Samples.Groups.Single(one => one.Name == group);
        using var game = samples.Start(DeviceLanguage.English, window: null);
        Tests.Frames.Patience = TimeSpan.FromSeconds(3);        // what a deed has used up doesn't open again
        var faults = new OpenAnew(game).Take(samples.All);
        game.TakeErrors();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
