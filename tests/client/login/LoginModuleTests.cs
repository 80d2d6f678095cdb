/*
 * Checks the way from the login screen to the choice of characters, and how the client treats what
 * the servers tell it on that way. Some tests play it through with TestGame and a running server,
 * while others use the Hear methods to hand a message or a piece of JSON straight to the client,
 * which allows answers that the test server would not give. Login is the client's own LoginModule,
 * whose lists and results are read directly.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Tests.ServerRoom;

namespace Tests.ClientRoom.Login;

public class LoginModuleTests
{
    static LoginModule Login => ModuleHelper.loginModule!;

    /// <summary>Hands a message to the game as if the server had sent it.</summary>
    static void Hear(PacketDistributed message) => MessageDataFactory.DispatcherMessageData((int)MessageNumbers.Of(message), message);

    /// <summary>
    /// For answers that come as JSON under a notification's name instead of as a numbered message.
    /// </summary>
    static void Hear(string notification, string json) => MessageController.Instance.SendNotification(notification, null, Json.Read(json));

    /// <summary>
    /// In turn: an address without a port, a port that is no number, a key too short before the @,
    /// and a key without the @ and what follows it.
    /// </summary>
    [Theory]
    [InlineData("nowhere", "0123456789abcdef0123456789abcdef@word")]
    [InlineData("host:port", "0123456789abcdef0123456789abcdef@word")]
    [InlineData("127.0.0.1:7001", "too short@word")]
    [InlineData("127.0.0.1:7001", "0123456789abcdef0123456789abcdef")]
    public void A_way_that_can_not_be_taken_leads_back_to_the_login_with_a_reason(string address, string key)
    {
        using var game = TestGame.AtLogin();
        game.Click(game.LogIn("yunxingke"), "login/enter");
        // He has to have left the login first; otherwise the LoginState checked at the end would
        // prove nothing.
        game.Until(() => game.State == GameStateManager.CreatePlayerState);
        game.Expect("The gate's address or key can't be read.");
        Hear(new L2CGateResult { Address = address, LoginKey = key });
        game.Frames(60);
        Assert.Equal((GameStateManager.LoginState, Lang.Server_Unreachable),
            (game.State, game.Box));
    }

    [Fact]
    public void A_server_that_does_not_answer_leaves_the_player_where_he_can_choose_another()
    {
        using var game = TestGame.AtLogin();
        var login = game.LogIn("yunxingke");
        var realm = game.Server.Realms[0];
        // Sends the client to port 1, where no gate listens. The list must be fetched again and
        // the new port awaited, or the click would still use the old one.
        realm.Entry = 1;
        Login.GetServerList();
        game.Until(() => Login.RecommendList[0].Port == 1);
        game.Frames(5);
        game.Expect("127.0.0.1:1:");
        game.Click(login, "login/enter");
        game.Until(() => game.Box == Lang.Server_Unreachable);
        game.Answer(ok: true);
        // The right port is put back without a new login, so the same screen has to serve for the
        // second attempt.
        realm.Entry = realm.Port;
        Login.GetServerList();
        game.Until(() => Login.RecommendList[0].Port == realm.Port);
        game.Frames(5);
        game.Click(login, "login/enter");
        game.Until(() => game.State == GameStateManager.CreatePlayerState);
    }

    [Fact]
    public void Whom_the_login_server_sends_away_reads_its_reason()
    {
        using var game = TestGame.AtLogin();
        var login = game.LogIn("yunxingke");
        // Suspended only after he has logged in, so the refusal meets him at the click on enter;
        // -1 stands for a suspension without end.
        game.Server.Ask(() => game.Server.Players.Find("yunxingke")!.SuspendedUntil = -1);
        game.Click(login, "login/enter");
        game.Until(() => game.Box == Lang.Server_Login_Forbidden_Forever);
    }

    [Fact]
    public void A_player_whose_key_the_login_server_has_forgotten_gets_a_new_one_and_goes_on()
    {
        using var game = TestGame.AtLogin();
        var login = game.LogIn("yunxingke");
        // By now the client holds a key that the server no longer knows. It has to fetch another
        // without troubling the player, hence no box at the end.
        LogInElsewhere(game);
        game.Click(login, "login/enter");
        game.Until(() => game.State == GameStateManager.CreatePlayerState);
        Assert.Null(game.Box);
    }

    [Fact]
    public void So_does_who_goes_back_from_the_world_to_his_characters()
    {
        using var game = TestGame.InWorld();
        LogInElsewhere(game);
        game.LeaveAndReturn();
        Assert.Null(game.Box);
    }

    /// <summary>Often enough for the first key to be forgotten.</summary>
    static void LogInElsewhere(TestGame game)
    {
        using var another = new RawClient(game.Server);
        for (int times = 0; times < 4; times++) another.Ask("login/entry", new { uid = "yunxingke" });
    }

    [Theory]
    [InlineData("terms", 4821)]
    [InlineData("suspended", 4805)]
    [InlineData("closed", LangStringDefine.Server_Login_Fix)]
    public void What_keeps_a_player_out_is_told(string obstacle, int reason)
    {
        using var game = TestGame.AtLogin();
        // Closed before the login, so that the list of servers fetched there already says so. The
        // other two obstacles are set up afterwards, on the screen or in the platform's tools.
        if (obstacle == "closed") foreach (var realm in game.Server.Realms) realm.Closed = true;
        var login = game.LogIn("yunxingke");
        if (obstacle == "terms") game.Click(login, "protocol");
        if (obstacle == "suspended") (Game.Instance.PlatformTools.SuspendFlag, Game.Instance.PlatformTools.SuspendType) = (1, 1);
        game.Click(login, "login/enter");
        game.Until(() => Node.FindComponents<Label>().Exists(label => label.Text.Contains(LangStringDefine.GetString(reason))));
        // No C2LLogin may have reached the server: the client has to stop by itself before it
        // asks.
        Assert.Equal((GameStateManager.LoginState, 0), (game.State, game.Server.CountOf<C2LLogin>()));
    }

    [Fact]
    public void Lines_are_named_by_their_order_whatever_else_the_server_tells()
    {
        using var game = TestGame.WithContent(new() { Language = EnumLanguageType.EN });
        var scenes = new G2CGetSceneResult { CurrScene = "SCENE10" };
        // Out of order, in mixed case and with a key that names no scene. "gate" is dropped, the
        // rest is sorted by number and not as text, and scene 10 becomes "Ch. 3" as the third in
        // line while it keeps the ID 10.
        foreach (string key in new[] { "Scene2", "gate", "SCENE10", "scene1" }) scenes.AddScenes(new() { ServerKey = key });
        Hear(scenes);
        Assert.Equal([(1, "Ch. 1"), (2, "Ch. 2"), (10, "Ch. 3")], Login.LineInfoList.Select(line => (line.ID, line.LineName)));
        Assert.Equal(10, Login.GetCurrentLineInfo()!.ID);
    }

    /// <summary>
    /// The fraction is cut off: 3 × 1.2 = 3.6 gives 3, and 7 × 1.44 = 10.08 gives 10. From the
    /// second change on the factor stays at 1.44, so nine changes turn 100 into 144.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 100)]
    [InlineData(3, 1, 3)]
    [InlineData(7, 2, 10)]
    [InlineData(100, 9, 144)]
    public void Each_change_of_profession_or_sex_costs_a_fifth_more_but_only_twice(int price, int before, int now) =>
        Assert.Equal(now, LoginModule.calculateSwitchCost(price, before));

    /// <summary>
    /// Each of the three known lists puts server 3 first even though no group contains it.
    /// "nothing" is a name the client does not look for, so the choice falls back on the groups and
    /// gives 7.
    /// </summary>
    [Theory]
    [InlineData("lastLogin", 3)]
    [InlineData("roles", 3)]
    [InlineData("recommend", 3)]
    [InlineData("nothing", 7)]
    public void The_server_that_the_player_knows_best_comes_first(string list, int first)
    {
        using var game = TestGame.WithContent();
        // Group 1 comes twice and the later one replaces the earlier, so server 4 is gone and the
        // name is "new". Group 2 has no name and gets an empty one. A serverID in quotes and an
        // entry that is no object must not stop the reading.
        Hear(NotificationNames.Login_HttpServer, $$"""
            {"success":1,"{{list}}":[{"serverID":3}],"groupInfo":[
                {"groupID":1,"groupName":"old","serverList":[{"serverID":4}]},
                {"groupID":2,"serverList":[{"serverID":9}]},
                {"groupID":1,"groupName":"new","serverList":[{"serverID":"8"},{"serverID":7},"rubbish"]}]}
            """);
        Assert.Equal(first, Login.GetLastLoginServer()!.ServerId);
        Assert.Equal(["new", ""], Login.GroupList.Select(id => Login.ServerDict[id].Name));
    }
}
