using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// Tells clients who they are, and gives them the key that opens the login server. On one's own machine the name is
/// enough; nothing listens beyond it.
/// </summary>
public sealed class AccountService
{
    const int longestName = 64;

    readonly GameServer server;
    readonly Dictionary<long, string> keys = [];

    internal AccountService(GameServer server)
    {
        this.server = server;
        server.Web.Answer("login/entry", Enter);
    }

    /// <summary>Whether this is the key that the account got last. Keys are never logged.</summary>
    public bool Fits(long account, string key) =>
        keys.TryGetValue(account, out string? known) && CryptographicOperations.FixedTimeEquals(System.Text.Encoding.UTF8.GetBytes(known), System.Text.Encoding.UTF8.GetBytes(key));

    object Enter(JsonObject asked)
    {
        const int accountUnknown = 4804;
        string uid = asked["uid"]?.ToString().Trim() ?? "";
        if (uid.Length is 0 or > longestName) return new { code = 0, msg = accountUnknown.ToString() };
        var known = server.Players.Find(uid);
        var account = known ?? server.Players.Add(uid);
        string key = keys[account.Id] = RandomNumberGenerator.GetHexString(32, lowercase: true);
        return new
        {
            code = 1,
            account = new
            {
                accountId = account.Id,
                uid,
                bossKey = key,
                suspendFlag = account.Suspended(DateTimeOffset.UtcNow) ? 1 : 0,
                suspendType = account.SuspendedUntil < 0 ? 1 : 0,
                suspendETime = Math.Max(0, account.SuspendedUntil),
                isNew = known is null ? "true" : "false",
            },
        };
    }
}
