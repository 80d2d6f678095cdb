using Engine;

namespace Tests.ClientRoom.Platform;

public class SettingsTests
{
    [Fact]
    public void Every_answer_can_be_set_from_outside_and_nonsense_is_named()
    {
        var variables = new Dictionary<string, string>
        {
            ["LAMPLIT_SHOW_LOG"] = "1", ["LAMPLIT_LANGUAGE"] = "kr", ["LAMPLIT_SERVER_TYPE"] = "-60",
            ["LAMPLIT_FREE_DISK_SPACE"] = "5000000000",
            ["LAMPLIT_MARKET_ADDRESS"] = "https://example.com/get", ["LAMPLIT_BATTERY"] = "full",
        };
        var warnings = new List<string>();
        void Listen(LogLevel level, string text) => warnings.Add(text);
        Log.Written += Listen;
        try
        {
            foreach (var (name, value) in variables) Environment.SetEnvironmentVariable(name, value);
            Assert.Equal(new DeviceSettings
            {
                ShowLog = true, Language = EnumLanguageType.KR, ServerType = EnumServerType.LocalHost,
                FreeDiskSpace = 5_000_000_000, MarketAddress = "https://example.com/get",
            }, DeviceSettings.FromEnvironment());
            Assert.Contains("LAMPLIT_BATTERY", Assert.Single(warnings));
        }
        finally
        {
            Log.Written -= Listen;
            foreach (string name in variables.Keys) Environment.SetEnvironmentVariable(name, null);
        }
    }

    [Theory]
    [InlineData(EnumServerType.LocalHost, "", "http://127.0.0.1:8000/")]
    [InlineData(EnumServerType.LocalHost, "http://test.example:81", "http://test.example:81/")]
    [InlineData(EnumServerType.KRRelease, "", "")]
    public void Web_services_are_those_of_the_environment_unless_others_are_set(
        EnumServerType environment, string given, string expected) =>
        Assert.Equal(expected, new DeviceSettings { ServerType = environment, WebAddress = given }.WebAddress);
}
