/*
 * Serves HTTP on the loopback address, for services that answer in JSON and for files in shared
 * folders. The constructor already binds the port; Start sets off the Accept loop, which hands
 * each request to Answer without waiting for its end. Answer looks the path up, services before
 * folders, goes on to AnswerJson or AnswerFile, turns failures into status codes and closes the
 * response. Requests can overlap, so both maps are used under a lock on services, while the
 * services themselves run one at a time under server.Door.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>The servers' HTTP side: JSON services by their path, and folders of files.</summary>
public sealed class WebServer : IDisposable
{
    /// <summary>No request may be longer, packed or not.</summary>
    const int mostBytes = 4 << 20;

    /// <summary>
    /// A body that names a member twice makes the parser throw a JsonException, which Answer turns
    /// into 400.
    /// </summary>
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };
    static readonly JsonSerializerOptions json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly GameServer server;
    readonly HttpListener listener;
    readonly Dictionary<string, (Func<JsonObject, object?> Answer, bool OnlyPosts)> services = [];
    readonly Dictionary<string, string> folders = [];
    volatile bool ended;

    internal WebServer(GameServer server, int port)
    {
        this.server = server;
        (listener, Port) = Listen(port);
    }

    public int Port { get; }

    /// <summary>Where the services' paths begin, like "http://127.0.0.1:8080/".</summary>
    public string Address => AddressOf(Port);

    /// <summary>
    /// Answers a path like "login/entry". The service runs as a call, gets the members of the posted JSON
    /// and of the address's query, and gives what is written back as JSON, or a <see cref="WebPage"/>.
    /// </summary>
    /// <param name="onlyPosts">It changes something, so no page in the player's browser may ask it.</param>
    public void Answer(string path, Func<JsonObject, object?> service, bool onlyPosts = false)
    {
        // The path is compared exactly with one whose leading slashes are cut, so it has to be
        // registered without one. A second service at the same path replaces the first.
        lock (services) services[path] = (service, onlyPosts);
    }

    /// <summary>Lets everything below a folder be fetched by its path behind the given one.</summary>
    public void Share(string path, string folder) { lock (services) folders[path.Trim('/') + "/"] = Path.GetFullPath(folder); }

    internal static string AddressOf(int port) => $"http://127.0.0.1:{port}/";

    internal void Start() => _ = Task.Run(Accept);

    public void Dispose()
    {
        // Close makes the waiting GetContextAsync throw. Accept takes that quietly, and stops,
        // only if ended is already set.
        ended = true;
        listener.Close();
    }

    static (HttpListener, int) Listen(int wanted)
    {
        // A wanted port gets one attempt, and its failure goes to the caller. With 0, up to eleven
        // free ports are tried: tries 0 to 9 swallow the failure, the next doesn't.
        for (int tries = 0; ; tries++)
        {
            int port = wanted != 0 ? wanted : FreePort();
            var listener = new HttpListener();
            listener.Prefixes.Add($"http://127.0.0.1:{port}/");
            try
            {
                listener.Start();
                return (listener, port);
            }
            catch (HttpListenerException) when (wanted == 0 && tries < 10) { }      // somebody else was faster
        }

        static int FreePort()
        {
            // Port 0 lets the system choose one. The probe gives it up on return, so another
            // program can take it before the HttpListener starts; hence the retries.
            using var probe = new TcpListener(IPAddress.Loopback, 0);
            probe.Start();
            return ((IPEndPoint)probe.LocalEndpoint).Port;
        }
    }

    async Task Accept()
    {
        const int pause = 1000;     // for what doesn't pass at once
        while (!ended)
        {
            try { _ = Answer(await listener.GetContextAsync()); }
            catch (Exception) when (ended) { }
            catch (Exception e)
            {
                server.Log($"A request for the web services was lost: {e.Message}");
                await Task.Delay(pause);
            }
        }
    }

    async Task Answer(HttpListenerContext asked)
    {
        string path = Uri.UnescapeDataString(asked.Request.Url!.AbsolutePath).TrimStart('/');
        try
        {
            (Func<JsonObject, object?>? Answer, bool OnlyPosts) service;
            string? file;
            // An unknown path gives a default tuple, with no Answer and OnlyPosts false, so it
            // falls through to the file and then to 404. FileOf relies on this lock.
            lock (services) (service, file) = (services.GetValueOrDefault(path), FileOf(path));
            if (service.OnlyPosts && asked.Request.HttpMethod != "POST") asked.Response.StatusCode = (int)HttpStatusCode.MethodNotAllowed;
            else if (service.OnlyPosts && asked.Request.Headers["Origin"] is not null)
                asked.Response.StatusCode = (int)HttpStatusCode.Forbidden;
            else if (service.Answer is not null) await AnswerJson(asked, service.Answer);
            else if (file is not null) await AnswerFile(asked.Response, file);
            else asked.Response.StatusCode = (int)HttpStatusCode.NotFound;
        }
        catch (Exception e) when (e is JsonException or InvalidDataException)
        {
            asked.Response.StatusCode = (int)HttpStatusCode.BadRequest;
        }
        // Nobody waits for it any more.
        catch (Exception e) when (ended || e is HttpListenerException or IOException or ObjectDisposedException) { }
        catch (Exception e)
        {
            server.Log($"{path}: {e}");
            asked.Response.StatusCode = (int)HttpStatusCode.InternalServerError;
        }
        try { asked.Response.Close(); }
        catch (Exception e) when (e is HttpListenerException or InvalidOperationException) { }
    }

    async Task AnswerJson(HttpListenerContext asked, Func<JsonObject, object?> service)
    {
        byte[] posted = await ReadAll(asked.Request.InputStream);
        bool zipped = posted is [0x1F, 0x8B, ..];       // then the client wants the answer so, too
        // The unpacked bytes are counted again, so a small packed body can't grow beyond mostBytes
        // in memory.
        if (zipped) posted = await ReadAll(new GZipStream(new MemoryStream(posted), CompressionMode.Decompress));
        // An empty body, or JSON that isn't an object, such as [1] or null, counts as no members.
        var members = posted.Length == 0 ? [] : JsonNode.Parse(posted, documentOptions: strict) as JsonObject ?? [];
        var query = asked.Request.QueryString;
        // The query wins over a posted member of the same name, and its values are strings. A name
        // given twice arrives joined: ?a=1&a=2 makes a "1,2".
        foreach (string? name in query.AllKeys)
            if (name is not null) members[name] = query[name];

        object? given;
        try
        {
            // Door is held for the service alone; packing and sending come after it, so a slow
            // client holds up no other call.
            lock (server.Door) given = server.Ask(() => service(members));
        }
        catch (SqliteException e)
        {
            server.Log($"Nothing can be saved: {e.Message}");
            given = new { code = 0, msg = $"{Texts.CantSave}" };
        }
        var (kind, answer) = given is WebPage page
            ? ("text/html; charset=utf-8", page.ToHtml())
            : ("application/json", JsonSerializer.SerializeToUtf8Bytes(given, json));
        if (zipped)
        {
            using var packed = new MemoryStream();
            // Disposing the gzip stream writes its last bytes, so it has to end before ToArray,
            // which still works on the MemoryStream closed along with it.
            using (var gzip = new GZipStream(packed, CompressionLevel.Fastest)) gzip.Write(answer);
            answer = packed.ToArray();
        }
        try { (asked.Response.ContentType, asked.Response.ContentLength64) = (kind, answer.Length); }
        catch (InvalidOperationException) { return; }       // the line has been closed meanwhile
        await asked.Response.OutputStream.WriteAsync(answer);
    }

    static async Task<byte[]> ReadAll(Stream body)
    {
        using var all = new MemoryStream();
        var part = new byte[16 * 1024];
        while (await body.ReadAsync(part) is > 0 and var count)
        {
            // Checked before the bytes are kept: 4,194,304 pass, one more throws.
            if (all.Length + count > mostBytes) throw new InvalidDataException($"The request is longer than {mostBytes} bytes.");
            all.Write(part, 0, count);
        }
        return all.ToArray();
    }

    static async Task AnswerFile(HttpListenerResponse response, string file)
    {
        await using var content = File.OpenRead(file);
        response.ContentLength64 = content.Length;
        await content.CopyToAsync(response.OutputStream);
    }

    /// <summary>The shared file at a path; none for a path that leads out of its folder.</summary>
    string? FileOf(string path)
    {
        foreach (var (start, folder) in folders)
        {
            if (!path.StartsWith(start, StringComparison.Ordinal)) continue;
            string file = Path.GetFullPath(Path.Combine(folder, path[start.Length..]));
            // With "maps/" shared from /srv/data, maps/a.png becomes /srv/data/a.png, while
            // maps/../x becomes /srv/x and is refused. The added separator also keeps out a
            // neighbour like /srv/data2.
            if (file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(file)) return file;
        }
        return null;
    }
}
