/*
 * Runs seven downloads through the game's thread manager against a small HTTP server on the
 * loopback address and checks what reaches the disk. Fetch queues a job whose end is noted in a
 * shared list, and Serve answers by the path asked for. The jobs end in the order they were
 * queued, so the expected arrays line up with the calls to Fetch.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;

namespace Tests.ClientRoom;

public class DownloadTests
{
    readonly string folder = Directory.CreateDirectory(Path.Combine(App.DataFolder, "downloads")).FullName;
    readonly List<ThreadNotiData> ends = [];

    void Fetch(string url, string file, long mostBytes = long.MaxValue)
    {
        var job = new ThreadEvent { Key = EnumThreadEventType.Download, MostBytes = mostBytes };
        job.Params.AddRange([url, file]);
        ThreadManager.Instance.AddEvent(job, ends.Add);
    }

    [Fact]
    public void A_file_is_replaced_only_by_a_whole_one_and_every_job_ends()
    {
        using var game = TestGame.Start();
        // Port 0 lets the system pick a free one, so the address can be read only after Start.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        string address = $"http://{server.LocalEndpoint}/";
        _ = Serve(server);
        string good = Path.Combine(folder, "good"), broken = Path.Combine(folder, "broken");
        File.WriteAllText(broken, "old");
        string progress = "";
        MessageController.Instance.AddNotification(NotificationNames.UPDATE_DOWNLOAD_PROGRESS_DETAIL, Hear);
        Fetch(address + "good", good);
        Fetch(address + "broken", broken);
        Fetch(address + "missing", broken);
        Fetch("no address", broken);
        Fetch(address + "good", broken, mostBytes: 100_000);
        // Exactly 300000 bytes against a limit of 300000 still pass, while the next job fails at
        // 100000 although no length was announced.
        Fetch(address + "unmeasured", good, mostBytes: 300_000);
        Fetch(address + "unmeasured", broken, mostBytes: 100_000);
        game.Until(() => ends.Count == 7);
        MessageController.Instance.RemoveNotification(NotificationNames.UPDATE_DOWNLOAD_PROGRESS_DETAIL, Hear);

        Assert.Equal([good, broken, broken, broken, broken, good, broken], ends.Select(e => e.Param));
        Assert.Equal([false, true, true, true, true, false, true], ends.Select(e => e.Error is not null));
        Assert.Equal(300_000, new FileInfo(good).Length);
        Assert.Equal("old", File.ReadAllText(broken));
        // Only good and broken remain, so a failed job leaves no partial file behind.
        Assert.Equal(2, Directory.GetFiles(folder).Length);
        Assert.Matches(@"^ \d+% \d+KB/s$", progress);

        void Hear(Notification notify) => progress = (string)notify.Content!;
    }

    /// <summary>Gives a file whole or without saying its length, breaks off in its middle, or has none, as the path says.</summary>
    static async Task Serve(TcpListener server)
    {
        // Serves one connection at a time until the listener is disposed and accepting throws; the
        // task is discarded, so that exception fails no test.
        while (true)
        {
            using var line = await server.AcceptTcpClientAsync();
            using var asked = new StreamReader(line.GetStream());
            string path = (await asked.ReadLineAsync())!.Split(' ')[1];
            while (await asked.ReadLineAsync() is { Length: > 0 }) { }
            var (head, sent) = path switch
            {
                "/good" => ("200 OK\r\nContent-Length: 300000", 300_000),
                "/unmeasured" => ("200 OK", 300_000),
                "/broken" => ("200 OK\r\nContent-Length: 300000", 1000),
                _ => ("404 Not Found\r\nContent-Length: 0", 0),
            };
            try
            {
                await line.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {head}\r\nConnection: close\r\n\r\n"));
                // For broken, 1000 of the 300000 announced bytes go out before the connection
                // closes at the end of the pass; for unmeasured, that close is the only mark of
                // the end.
                await line.GetStream().WriteAsync(new byte[sent]);
            }
            catch (IOException) { }     // the game has had enough
        }
    }
}
