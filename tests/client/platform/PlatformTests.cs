/*
 * Checks what the client exchanges with the world around the game: platform login, reports about
 * character and machine, the notice page in a browser, and the signature of a play time record.
 * Most tests start a TestGame, replace an outlet such as App.Browser, a web answer or a log
 * listener, and compare what arrives there. The login test follows one account through login,
 * early logout and a switch to another.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using static EnumAttributeType;

namespace Tests.ClientRoom.Platform;

public class PlatformTests
{
    [Fact]
    public void The_platform_logs_in_changes_accounts_and_a_hasty_logout_waits_for_the_login_to_end()
    {
        using var game = TestGame.AtLogin();
        var platform = game.Game.PlatformTools;
        var lines = new List<string>();
        void Listen(LogLevel level, string text) { lock (lines) lines.Add(text); }
        Log.Written += Listen;

        DeviceSettings.Current = DeviceSettings.Current with { Account = "yunxingke" };
        platform.Login("");
        game.Until(() => platform.SDKUid == "yunxingke");
        // The uid is known here but the account number is still 0, so the login is only half done.
        // The logout must change nothing yet.
        platform.Logout("");
        Assert.Equal(("yunxingke", 0), (platform.SDKUid, platform.AccountId));
        game.Until(() => platform.SDKUid == "");
        // A number other than 0 shows that the login was finished before the logout took effect.
        Assert.NotEqual(0, platform.AccountId);
        game.Until(() => game.State == GameStateManager.LoginState);

        long before = platform.AccountId;
        // Plays the platform's report that the player has changed accounts. The token in it is
        // looked for in the log below, where it must not appear.
        DeviceInteract.Instance.switchSuccess("""{"uid":"luqiao","token":"word-of-luqiao"}""");
        game.Until(() => platform.AccountId != before);
        Assert.Equal("luqiao", platform.SDKUid);
        Log.Written -= Listen;
        Assert.DoesNotContain(lines, line => line.Contains("word-of-luqiao") || line.Contains(platform.BossKey));
    }

    [Theory]
    [InlineData(EnumServerType.None,
        """{"AccountId":"","ServerId":"3","ServerName":"灯市","PlayerId":"7","PlayerCreateTime":"*","PlayerName":"Yun","PlayerLevel":12"""
        + ""","VipLevel":0,"WargroupName":"无","WargroupId":0,"Balance":"250"}""")]
    [InlineData(EnumServerType.Test_Drovik,
        """{"roleId":"7","roleName":"Yun","zoneId":"3","zoneName":"灯市","partyName":"无","roleLevel":"12","roleVipLevel":"2","balance":"""
        + "\"25\",\"isNewRole\":\"0\"}")]
    public void The_platform_hears_of_the_character_in_its_own_words(EnumServerType environment, string expected)
    {
        using var game = TestGame.WithContent(new() { ServerType = environment });
        (ModuleHelper.loginModule!.CurrentServerId, ModuleHelper.loginModule.CurrentServerName) = (3, "灯市");
        var record = new PBCharacterInfo { ObjId = 7, Bid = (int)EnumBID.Player, Sid = 0, CharName = "Yun" };
        foreach (var (key, value) in new[] { (Level, 12), (VIPLevel, 2), (YuanBao, 25) })
            record.AddCharAttr(new() { Key = (int)key, Value = value });
        EntityManager.Instance.CreateUser(record);
        string told = "";
        // Keeps only the last line logged, so the report has to be the last thing
        // EnterGameSendData writes.
        void Listen(LogLevel level, string text) => told = text;
        Log.Written += Listen;
        game.Game.SDKHelper.EnterGameSendData();
        Log.Written -= Listen;
        string time = TimeManager.Instance.GetSDKNeedTime(0);
        // The log line may begin with anything; the space makes sure that the report starts where
        // expected.
        Assert.EndsWith(" " + expected.Replace("*", time), told);
    }

    [Fact]
    public void The_operator_hears_how_far_a_machine_gets_and_whether_it_is_new()
    {
        using var game = TestGame.WithContent();
        var reports = new List<string>();
        game.Server.Web.Answer("upload/addClientLog", report =>
        {
            reports.Add($"{report["actionId"]} {report["FirstStart"]} {report["acuntId"]} {report["sServerId"]}");
            return null;
        });
        DeviceSettings.Current = DeviceSettings.Current with { WebAddress = game.Server.Web.Address };
        game.Game.PlatformTools.AddClientLog(StatsGameInfoType.SdkLoginSatrt);
        game.Game.PlatformTools.AccountId = 5;
        ModuleHelper.loginModule!.CurrentServerId = 3;
        game.Game.PlatformTools.AddClientLog(StatsGameInfoType.EndterServer);
        game.Until(() => reports.Count == 2);
        // The first report comes from a new machine without account or server, told as 1, -1 and
        // 0. The second is no longer a first start and carries account 5 and server 3.
        Assert.Equal(["11 1 -1 0", "13 0 5 3"], reports);
    }

    [Fact]
    public async Task The_settings_lead_to_the_servers_notices_in_the_browser()
    {
        Uri? shown = null;
        // Declared outside the game's block so that the result can still be read after the game
        // has ended.
        Task<string> page;
        using var browser = new HttpClient();
        using (var game = TestGame.InWorld())
        {
            App.Browser = address => shown = address;
            game.Click(game.Open<SettingUI>(EnumUIType.theSettingUI), "Button_notice");
            game.Until(() => shown is not null);
            page = browser.GetStringAsync(shown, TestContext.Current.CancellationToken);
            // Runs frames until the page is there instead of awaiting it at once, so the game goes
            // on while its server answers.
            game.Until(() => page.IsCompleted);
        }
        Assert.Contains("<h2>Welcome to the Lamplit Road</h2>", await page);
    }

    [Fact]
    public void A_notice_page_that_no_browser_shows_is_named_to_the_player()
    {
        using var game = TestGame.WithContent();
        const string noPage = "file:///etc/passwd";
        game.Expect("OnPageErrorReceived");
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.NoticeWebView, [noPage]);
        var notice = game.Shown<NoticeWebView>(EnumUIType.NoticeWebView);
        // The window must show its "failed" part, not "opened", and spell out the address so that
        // the player can read it.
        Assert.Equal((false, true, noPage),
            (notice.Node.Find("opened")!.Active, notice.Node.Find("failed")!.Active, notice.Node.Find("address")!.Get<Label>()!.Text));
        game.Click(notice, "Window/titleTemplate/btnClose");
        game.Frames();
        // Closing must remove the window from the manager, not just hide it.
        Assert.Null(UIControlCenter.UIManager.GetUI<NoticeWebView>(EnumUIType.NoticeWebView));
    }

    [Theory]
    [InlineData(2, 3, true)]
    [InlineData(99, 11, false)]
    public void A_notice_page_is_tried_again_until_it_opens_but_not_for_ever(int failures, int tries, bool opens)
    {
        using var game = TestGame.WithContent();
        game.Expect("OnPageErrorReceived");
        var browser = Engine.App.Browser;
        int tried = 0;
        Engine.App.Browser = _ =>
        {
            if (++tried <= failures) throw new InvalidOperationException("It is busy.");
        };
        try
        {
            var notice = game.Open<NoticeWebView>(EnumUIType.NoticeWebView, "https://notices.example/");
            // The frames must cover all the tries and leave some over, or a twelfth try would go
            // unnoticed.
            game.Frames(40, .25f);
            Assert.Equal((tries, opens), (tried, notice.Node.Find("opened")!.Active));
        }
        finally { Engine.App.Browser = browser; }
    }

    [Fact]
    public void A_play_time_record_is_signed_with_the_shared_word() =>
        Assert.Equal("""{"a":1,"sign":"303766cb2ba852144fa582dae6c7d7b2","sign_type":"md5"}""",
            AntiAddictionManager.Sign("""{"a":1}""", "elevenchars"));
}
