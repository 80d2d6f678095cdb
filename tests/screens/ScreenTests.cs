/*
 * Opens the samples of each group in Chinese and in English, in a narrow and a wide window, and
 * fails with the faults joined into one message.
 */
namespace Tests.Screens;

public class ScreenTests
{
    public static MatrixTheoryData<string, DeviceLanguage> All =>
        new(Samples.Groups.Select(group => group.Name), [DeviceLanguage.ChineseSimplified, DeviceLanguage.English]);

    /// <summary>To see what it finds: ./test --show all NAME.</summary>
    [Theory, MemberData(nameof(All))]
    public void Every_screen_and_page_opens_whole_and_readable(string group, DeviceLanguage language)
    {
        var samples = Samples.Named(group);
        using var game = samples.Start(language, window: null);
        var filled = new Filled();
        var faults = new Tour(game, [Tour.Narrow, Tour.Wide], filled.Read).Take(samples);
        // This must follow the tour, which is handed filled.Read; the differences are asked for in
        // English alone.
        if (language == DeviceLanguage.English) faults.AddRange(filled.Differences(group));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
