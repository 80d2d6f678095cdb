namespace Tests.Screens;

public class ScreenTests
{
    public static MatrixTheoryData<string, DeviceLanguage> All => new(Samples.Groups.Select(group => group.Name), Tour.Languages);

    /// <summary>To see what it finds: ./test --show all NAME.</summary>
    [Theory, MemberData(nameof(All))]
    public void Every_screen_and_page_opens_whole_and_readable(string group, DeviceLanguage language)
    {
        var faults = Tour.Take(Samples.Groups.Single(samples => samples.Name == group), language);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
