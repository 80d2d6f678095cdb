namespace Tests.Screens;

public class OpenAnewTests
{
    /// <summary>
    /// What differs in these isn't out of date: only the sample has put it in, another window covers it, or it is an offer that has ended.
    /// </summary>
    static readonly string[] apart =
        ["CharacterScreens", "EquipScreens", "FriendScreens", "GemScreens", "LoginScreens", "OfferScreens", "SettingScreens"];

    public static TheoryData<string> Others => [.. Samples.Groups.Select(group => group.Name).Except(apart)];

    [Theory, MemberData(nameof(Others))]
    public void What_stands_open_shows_what_it_would_show_if_it_were_opened_now(string group) =>
        Samples.Named(group).Try((game, samples) => new OpenAnew(game).Take(samples));
}
