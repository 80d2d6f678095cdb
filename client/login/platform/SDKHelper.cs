/// <summary>What the platforms' reports have in common. Without a login there is nothing to tell, and the text is empty.</summary>
public abstract class SDKHelper : ISDKHelper
{
    /// <summary>
    /// Replaces the war group's name when there is no user or the name is empty, so the entry is
    /// never blank.
    /// </summary>
    protected const string noWargroup = "无";

    static GamePlatform Platform => Game.Instance.PlatformTools;

    /// <summary>
    /// Goes past Describe, which reads EntityManager's user: the new character is found by playerId
    /// in the login module's list instead.
    /// </summary>
    public void CreateRoleSendData(long playerId) =>
        Platform.CreateRoleSendData(ModuleHelper.loginModule is { } login ? Json.Write(Created(login, playerId)) : "");
    public void LevelUpSendData() => Platform.LevelUpSendData(Report());
    public void LoginSendData() => Platform.LoginSendData(Report());
    public void LoginoutSendData() => Platform.LoginoutSendData(Report());
    public void ExitSendData() => Platform.ExitSendData(Report());
    public void EnterGameSendData() => Platform.EnterGameSendData(Report());

    /// <summary>The character as it is now; the user is none before the world.</summary>
    protected abstract Dictionary<string, object> Describe(LoginModule login, UserEntity? user);

    /// <summary>
    /// Login and user are read at the moment of the call, so send a report while they still hold
    /// the character it is about.
    /// </summary>
    string Report() => ModuleHelper.loginModule is { } login ? Json.Write(Describe(login, EntityManager.User)) : "";

    static Dictionary<string, object> Created(LoginModule login, long playerId)
    {
        // These entries need no list entry for the character, so they go out even when the lookup
        // below finds none.
        var report = new Dictionary<string, object>
        {
            ["AccountId"] = Platform.Halsen_SDKUid,
            ["ServerId"] = login.CurrentServerId,
            ["ServerName"] = login.CurrentServerName,
            ["PlayerId"] = playerId.ToString(),
            ["VipLevel"] = 0,
        };
        if (login.PlayerInfos.FirstOrDefault(role => role.RoleID == playerId) is not { } role) return report;
        report["PlayerName"] = role.RoleName;
        // A listed level of 0 is reported as 1; a level of 5 stays 5.
        report["PlayerLevel"] = Math.Max(1, role.RoleLevel);
        report["WargroupName"] = noWargroup;
        report["WargroupId"] = 0;
        report["Balance"] = "0";
        report["PlayerCreateTime"] = TimeManager.Instance.GetSDKNeedTime(role.CreateTime);
        return report;
    }
}
