namespace Server;

/// <summary>Somebody who plays here, with all characters on all servers.</summary>
public sealed class Account
{
    public long Id { get; set; }

    /// <summary>What the platform calls the player.</summary>
    public string Uid { get; set; } = "";

    /// <summary>Milliseconds since 1970; -1 for good, 0 for an account in good standing.</summary>
    public long SuspendedUntil { get; set; }

    /// <summary>The digests of the keys that open the login server, the latest first; the keys themselves are nowhere kept.</summary>
    public List<string> Keys { get; set; } = [];

    public List<long> RoleIds { get; set; } = [];

    public bool Suspended(long now) => SuspendedUntil < 0 || SuspendedUntil > now;
}
