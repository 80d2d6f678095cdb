/// <summary>The player's account, as the platform and the account service have told it.</summary>
public sealed partial class GamePlatform
{
    /// <summary>Who the player is on the platform; empty before the login.</summary>
    public string SDKUid { get; set; } = "";

    /// <summary>Proves it. No log line carries it.</summary>
    public string SDKToken { get; set; } = "";

    public long AccountId { get; set; }

    /// <summary>The key that opens the login server. No log line carries it.</summary>
    public string BossKey { get; set; } = "";

    /// <summary>1 for a suspended account.</summary>
    public int SuspendFlag { get; set; }

    /// <summary>0 when the suspension ends by itself.</summary>
    public int SuspendType { get; set; }

    /// <summary>Milliseconds since 1970.</summary>
    public long SuspendEndTime { get; set; }

    public string GetLoginAddress() => GetHttpServerInfo() + "login/entry";
    public string GetServerListAddress() => GetHttpServerInfo() + "client/list";
    public string GetNoticeAddress() => GetHttpServerInfo() + "notice/getNotice";

    /// <summary>Begins the platform's own login; its end comes as a callback.</summary>
    public void Login(string json) => device.Login(json);

    /// <summary>Ends it, and leads back to the login screen.</summary>
    public void Logout(string json) => device.Logout(json);
}
