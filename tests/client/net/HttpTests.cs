/*
 * Sends requests through HttpTranslateManager to the test server's web side and checks what comes
 * back. A request is a Notification, and its reply returns through MessageController under the
 * same name, or as http_msg_error if it failed. The constructor subscribes heard to both names, so
 * tests call Ask, run frames until heard has grown, and look at its entries.
 */
using System.Text.Json.Nodes;
using Engine;

namespace Tests.ClientRoom;

public sealed class HttpTests : IDisposable
{
    readonly TestGame game = TestGame.Start();
    readonly List<Notification> heard = [];

    public HttpTests()
    {
        SingletonManager.InitFirst();
        foreach (string name in (string[])["ask", "http_msg_error"]) MessageController.Instance.AddNotification(name, heard.Add);
    }

    public void Dispose()
    {
        // The controller outlives the test, so the handlers must go. Each heard.Add makes a new
        // delegate, but it equals the registered one because target and method are the same.
        foreach (string name in (string[])["ask", "http_msg_error"]) MessageController.Instance.RemoveNotification(name, heard.Add);
        game.Dispose();
    }

    void Ask(string address, bool isZip = false, string name = "ask", Dictionary<string, object?>? content = null)
    {
        var request = new Notification(name, null, content);
        request["id"] = long.MaxValue;
        HttpTranslateManager.Instance.SendMessage(request, address, isZip);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_service_gets_the_named_values_and_the_content_and_its_answer_comes_back(bool isZip)
    {
        JsonObject? asked = null;
        game.Server.Web.Answer("list", members =>
        {
            asked = members;
            return new { name = "灯火", servers = new object[] { 1, 2.5, true, null! } };
        });
        Ask(game.Server.Web.Address + "list", isZip, content: new() { ["text"] = "长路" });
        game.Until(() => heard.Count > 0);
        // The content comes first and the named value after it. The relaxed encoder keeps the
        // Chinese characters readable; the default one would write them as escapes.
        Assert.Equal("""{"text":"长路","id":9223372036854775807}""",
            asked!.ToJsonString(new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping }));
        var answer = (Dictionary<string, object?>)heard[0].Content!;
        Assert.Equal("灯火", answer["name"]);
        // Whole numbers come back as long and fractions as double, hence 1L beside 2.5.
        Assert.Equal([1L, 2.5, true, null], (List<object?>)answer["servers"]!);
    }

    [Fact]
    public void Answers_come_one_a_frame_and_in_order()
    {
        var left = new CountdownEvent(3);
        game.Server.Web.Answer("count", _ => { left.Signal(); return left.CurrentCount; });
        for (int i = 0; i < 3; i++) Ask(game.Server.Web.Address + "count");
        // Waits without running the game, so that all three requests are answered before the first
        // reply is handled. Otherwise slow replies could come one a frame by mere chance.
        Frames.Await(() => left.IsSet);
        game.Until(() => heard.Count > 0);
        while (heard.Count < 3)
        {
            int before = heard.Count;
            game.Frames();
            Assert.InRange(heard.Count, before, before + 1);
        }
        // Each call signals first and then reads the count, so three calls in order give 2, 1, 0.
        Assert.Equal([2L, 1L, 0L], heard.Select(reply => reply.Content));
    }

    [Theory]
    [InlineData("nothing")]
    [InlineData("text")]
    [InlineData("://")]
    public void What_fails_comes_back_as_an_error_and_the_next_request_is_made(string path)
    {
        game.Expect("httpError:StatisticsMsg");
        using var folder = new TempFolder();
        folder.Write("text", "no JSON");
        game.Server.Web.Share("files", folder.Path);
        game.Server.Web.Answer("fine", _ => "yes");
        // The three cases are a path without a service, a file that holds no JSON, and an address
        // that is no URL.
        Ask(path == "://" ? path : game.Server.Web.Address + (path == "text" ? "files/" : "") + path, name: "StatisticsMsg");
        Ask(game.Server.Web.Address + "fine", name: "StatisticsMsg");       // its answer interests nobody
        Ask(game.Server.Web.Address + "fine");
        game.Until(() => heard.Count == 2);
        // The error carries the failed request itself as its content, with the exception added
        // under http_exception.
        var failed = (Notification)heard[0].Content!;
        Assert.Equal(("http_msg_error", "StatisticsMsg"), (heard[0].Name, failed.Name));
        Assert.IsAssignableFrom<Exception>(failed["http_exception"]);
        Assert.Equal("yes", heard[1].Content);
    }

    [Theory]
    [InlineData(true, "http://game.example/http://x", "https://game.example/http://x")]
    [InlineData(true, "https://game.example/", "https://game.example/")]
    [InlineData(true, "HTTP://game.example/", "https://game.example/")]
    [InlineData(true, "http://127.0.0.1:80/", "http://127.0.0.1:80/")]
    [InlineData(true, "http://localhost/", "http://localhost/")]
    [InlineData(false, "http://game.example/", "http://game.example/")]
    public void Addresses_beyond_this_machine_are_asked_over_https(bool useHttps, string address, string asked)
    {
        game.Game.IsUseHttps = useHttps;
        Assert.Equal(asked, HttpTranslateManager.ChangeHttpHeadURL(address));
    }

    [Fact]
    public void A_silent_service_is_given_up()
    {
        using var silent = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        using var client = new HttpRealizeWebClient(50);
        // The listener never accepts or answers, so only the client's limit of 50 milliseconds can
        // end the call.
        var failure = Assert.ThrowsAny<Exception>(() => client.Post($"http://{silent.LocalEndpoint}/", []));
        // The decimal sign follows the machine's culture, so both forms are allowed.
        Assert.Matches(@"Timeout of 0[.,]05 seconds", failure.Message);
    }

    [Fact]
    public void An_answer_never_stands_in_the_log()
    {
        var lines = new List<string>();
        // Log lines may be written by other threads, so the list is locked.
        void Listen(LogLevel level, string text) { lock (lines) lines.Add(text); }
        Log.Written += Listen;
        game.Server.Web.Answer("login", _ => new { loginKey = "top secret" });
        Ask(game.Server.Web.Address + "login");
        game.Until(() => heard.Count > 0);
        Log.Written -= Listen;
        lock (lines) Assert.DoesNotContain(lines, line => line.Contains("secret"));
    }
}
