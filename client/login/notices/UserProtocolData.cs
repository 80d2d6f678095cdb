using System.Text.Json;

/// <summary>Who on this machine has agreed to which version of the user agreement.</summary>
public sealed class UserProtocolData
{
    public List<UserProtocolItem> UserList { get; set; } = [];

    /// <summary>Empty for a text that can't be read.</summary>
    public static UserProtocolData Read(string text)
    {
        try { return JsonSerializer.Deserialize<UserProtocolData>(text) is { UserList: not null } data ? data : new(); }
        catch (JsonException) { return new(); }
    }

    public string Write() => JsonSerializer.Serialize(this);
}

/// <summary>The version of the terms that one account has accepted.</summary>
public sealed class UserProtocolItem
{
    public string SDKUid { get; set; } = "";
    public int Version { get; set; }
}
