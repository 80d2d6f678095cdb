using System.Net;
using Engine;

namespace Tests.ClientRoom;

public class DownloadTests
{
    readonly string folder = Directory.CreateDirectory(Path.Combine(App.DataFolder, "downloads")).FullName;
    readonly List<ThreadNotiData> ends = [];

    void Fetch(string url, string file)
    {
        var job = new ThreadEvent { Key = EnumThreadEventType.Download };
        job.Params.AddRange([url, file]);
        ThreadManager.Instance.AddEvent(job, ends.Add);
    }

    [Fact]
    public void A_file_is_replaced_only_by_a_whole_one_and_every_job_ends()
    {
        using var game = TestGame.Start();
        using var server = new HttpListener();
        string address = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(address);
        server.Start();
        _ = Serve(server);
        string good = Path.Combine(folder, "good"), broken = Path.Combine(folder, "broken");
        File.WriteAllText(broken, "old");
        string progress = "";
        MessageController.Instance.AddNotification(NotificationNames.UPDATE_DOWNLOAD_PROGRESS_DETAIL, Hear);
        Fetch(address + "good", good);
        Fetch(address + "broken", broken);
        Fetch(address + "missing", broken);
        Fetch("no address", broken);
        game.Until(() => ends.Count == 4);
        MessageController.Instance.RemoveNotification(NotificationNames.UPDATE_DOWNLOAD_PROGRESS_DETAIL, Hear);

        Assert.Equal([good, broken, broken, broken], ends.Select(e => e.Param));
        Assert.Equal([false, true, true, true], ends.Select(e => e.Error is not null));
        Assert.Equal(300_000, new FileInfo(good).Length);
        Assert.Equal("old", File.ReadAllText(broken));
        Assert.Equal(2, Directory.GetFiles(folder).Length);
        Assert.Matches(@"^ \d+% \d+KB/s$", progress);

        void Hear(Notification notify) => progress = (string)notify.Content!;
    }

    static async Task Serve(HttpListener server)
    {
        while (server.IsListening)
        {
            HttpListenerContext call;
            try { call = await server.GetContextAsync(); }
            catch (Exception) { return; }
            var reply = call.Response;
            if (call.Request.Url!.AbsolutePath == "/missing")
            {
                reply.StatusCode = 404;
                reply.Close();
                continue;
            }
            reply.ContentLength64 = 300_000;
            int sent = call.Request.Url.AbsolutePath == "/good" ? 300_000 : 1000;
            await reply.OutputStream.WriteAsync(new byte[sent]);
            if (sent < 300_000) reply.Abort();
            else reply.Close();
        }
    }

    static int FreePort()
    {
        using var probe = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
