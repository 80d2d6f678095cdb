/*
 * Sends real HTTP requests to the web side of a game server and compares status codes, bodies and
 * what the server then knows. Each case starts a server of its own, and routes are registered with
 * Share or Answer before the request goes out.
 */
using System.Text.Json;
using Server;

namespace Tests.ServerRoom;

public class WebServerTests
{
    [Theory]
    [InlineData("files/a/b.txt", "200 fine")]
    [InlineData("files/missing", "404 ")]
    [InlineData("files/%2E%2E/secret.txt", "404 ")]
    [InlineData("files/..%2Fsecret.txt", "404 ")]
    [InlineData("files//etc/passwd", "404 ")]
    [InlineData("ask?name=%E7%81%AF", "200 \"灯\"")]
    [InlineData("broken", "500 ")]
    public async Task A_shared_folder_gives_its_files_and_no_others_and_a_query_counts_as_members(string path, string answer)
    {
        using var server = GameServer.Start();
        using var folder = new TempFolder();
        // The secret lies beside the shared folder, so a path that climbed one step out would get
        // "200 secret" instead of 404.
        folder.Write("secret.txt", "secret");
        folder.Write("shared/a/b.txt", "fine");
        server.Log = _ => { };
        server.Web.Share("files", folder["shared"]);
        // The value comes back as JSON, hence the quotation marks in the expected answer.
        server.Web.Answer("ask", members => members["name"]);
        server.Web.Answer("broken", _ => throw new InvalidOperationException());
        using var client = new HttpClient();
        using var reply = await client.GetAsync(server.Web.Address + path);
        Assert.Equal(answer, $"{(int)reply.StatusCode} {await reply.Content.ReadAsStringAsync()}");
    }

    [Theory]
    [InlineData("GET", null, 405)]
    [InlineData("POST", "http://elsewhere", 403)]
    [InlineData("POST", null, 200)]
    public async Task No_web_page_in_the_players_browser_gets_a_key_for_his_account(string method, string? origin, int status)
    {
        using var server = GameServer.Start();
        using var client = new HttpClient();
        using var request = new HttpRequestMessage(new(method), server.Web.Address + "login/entry?uid=yunxingke");
        // Browsers add Origin to requests that a page sends to another site, so this header plays
        // the foreign page.
        if (origin is not null) request.Headers.Add("Origin", origin);
        using var reply = await client.SendAsync(request);
        // Status and effect are compared together: a refused request must also leave no player
        // behind under that uid.
        Assert.Equal((status, status == 200), ((int)reply.StatusCode, server.Ask(() => server.Players.Find("yunxingke")) is not null));
    }

    [Theory]
    [InlineData(1000, false, 200)]
    [InlineData(4_200_000, false, 400)]
    [InlineData(4_200_000, true, 400)]
    public async Task A_request_without_end_is_refused(int length, bool packed, int status)
    {
        using var server = GameServer.Start();
        server.Web.Answer("ask", members => members["name"]!.ToString().Length);
        byte[] body = JsonSerializer.SerializeToUtf8Bytes(new { name = new string('x', length) });
        // A run of one letter packs very small. A limit on the sent bytes alone would let this
        // body by, so the unpacked length has to count as well.
        if (packed) body = ZipAndUnzipFile.Compress(body);
        using var client = new HttpClient();
        using var reply = await client.PostAsync(server.Web.Address + "ask", new ByteArrayContent(body));
        Assert.Equal(status, (int)reply.StatusCode);
    }
}
