using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// Tells clients who they are, and gives them the key that opens the login server. On one's own machine the name is
/// enough; nothing listens beyond it.
/// </summary>
public sealed class AccountService
{
    const int longestName = 64, mostKeys = 4;

    readonly GameServer server;

    internal AccountService(GameServer server)
    {
        this.server = server;
        server.Web.Answer("login/entry", Enter, onlyPosts: true);
    }

    /// <summary>The account, if this is one of the keys that it got lately. They outlast the server's restart; none is logged.</summary>
    public Account? Open(long account, string key) =>
        server.Players.Find(account) is { } known && known.Keys.Contains(Digest(key)) ? known : null;

    object Enter(JsonObject asked)
    {
        string uid = asked["uid"]?.ToString().Trim() ?? "";
        if (uid.Length is 0 or > longestName) return new { code = 0, msg = Texts.Server_Get_AccountId_Error.ToString() };
        var known = server.Players.Find(uid);
        var account = known ?? server.Players.Add(uid);
        string key = RandomNumberGenerator.GetHexString(32, lowercase: true);
        account.Keys = [Digest(key), .. account.Keys.Take(mostKeys - 1)];
        return new
        {
            code = 1,
            account = new
            {
                accountId = account.Id,
                uid = account.Uid,
                bossKey = key,
                suspendFlag = account.Suspended(server.Clock.Now) ? 1 : 0,
                suspendType = account.SuspendedUntil < 0 ? 1 : 0,
                suspendETime = Math.Max(0, account.SuspendedUntil),
                isNew = known is null ? "true" : "false",
            },
        };
    }

    static string Digest(string key) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
}
