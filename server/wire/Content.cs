namespace Server;

/// <summary>The content server: tells clients where the packages are, hands them out, and hears how far clients get.</summary>
static class Content
{
    const string path = "content/", list = "version.cfg";

    static readonly string packages = Path.Combine(AppContext.BaseDirectory, "dud");

    public static void Join(GameServer server)
    {
        server.Web.Share(path, packages);
        string address = server.Web.Address + path;
        // A client wants a second address to turn to; here it is the same.
        server.Web.Answer("ver/res", _ => new { res = $"{address};{address}" });
        server.Web.Answer("upload/addClientLog", _ => new { code = 1 });
    }

    /// <summary>Whether a server hands out the packages that came with this program.</summary>
    /// <exception cref="OperationCanceledException">It doesn't answer.</exception>
    public static bool IsOurs(string address)
    {
        using var web = new HttpClient { Timeout = TimeSpan.FromSeconds(5), MaxResponseContentBufferSize = 1 << 20 };
        try { return web.GetStringAsync(address + path + list).GetAwaiter().GetResult() == File.ReadAllText(Path.Combine(packages, list)); }
        catch (Exception e) when (e is HttpRequestException or IOException) { return false; }
    }
}
