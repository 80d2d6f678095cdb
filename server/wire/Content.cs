namespace Server;

/// <summary>The content server: tells clients where the packages are, hands them out, and hears how far clients get.</summary>
static class Content
{
    const string path = "content/";

    public static void Join(GameServer server)
    {
        server.Web.Share(path, Packages.Folder);
        string address = server.Web.Address + path;
        // A client wants a second address to turn to; here it is the same.
        server.Web.Answer("ver/res", _ => new { res = $"{address};{address}" });
        server.Web.Answer("upload/addClientLog", _ => new { code = 1 });
    }
}
