using System.Globalization;

/// <summary>A server that players can choose, as the account service tells of it.</summary>
public sealed class ServerData
{
    public ServerData(IReadOnlyDictionary<string, object?> server)
    {
        Host = server.Text("host");
        Port = server.Int("port");
        Status = server.Int("status");
        ServerId = server.Int("serverID");
        Name = server.Text("serverName");
        if (DateTime.TryParse(server.Text("openTime"), CultureInfo.InvariantCulture, out var opened)) OpenTime = opened;
        if (server.Map("playerInfo") is { } role)
            RoleInfo = new(role.Long("playerID"), role.Int("level"), role.Text("name"), role.Int("profession"));
        LogCtrl.Debug("服务器名称：{0} 服务器IP：{1}", Name, Host);
    }

    public string Host { get; }
    public int Port { get; }

    /// <summary>0 and 4 can't be entered.</summary>
    public int Status { get; }

    public int ServerId { get; }
    public DateTime OpenTime { get; }
    public string Name { get; }

    /// <summary>The player's character there, if there is one.</summary>
    public ServerRoleInfo? RoleInfo { get; }

    public bool IsClosed => Status is 0 or 4;
}

/// <summary>A character of the player, as the list of servers shows it.</summary>
/// <param name="Profession">The row of the profession and sex.</param>
public sealed record ServerRoleInfo(long Id, int Level, string Name, int Profession);
