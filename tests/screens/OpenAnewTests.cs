namespace Tests.Screens;

public sealed class OpenAnewTests : IDisposable
{
    readonly TimeSpan patience = Tests.Frames.Patience;

    /// <summary>
    /// What differs in these isn't out of date: only the sample has put it in, another window covers it, or it is an offer that has ended.
    /// </summary>
    static readonly string[] apart =
        ["CharacterScreens", "EquipScreens", "FriendScreens", "GemScreens", "LoginScreens", "OfferScreens", "SettingScreens"];

    public static TheoryData<string> Others => [.. Samples.Groups.Select(group => group.Name).Except(apart)];

    public void Dispose() => Tests.Frames.Patience = patience;

    [Theory, MemberData(nameof(Others))]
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
