/// <summary>The reports of the partner's platform, which takes texts only.</summary>
public sealed class DrovikSDKHelper : SDKHelper
{
    /// <summary>
    /// Numbers are turned into text here, and the new-character flag becomes "1" or "0". With no
    /// user, as before the world, the name is empty and level, VIP level and balance read "0"; a
    /// missing or empty war-group name becomes noWargroup.
    /// </summary>
    protected override Dictionary<string, object> Describe(LoginModule login, UserEntity? user) => new()
    {
        ["roleId"] = EntityManager.UserId.ToString(),
        ["roleName"] = user?.entityName ?? "",
        ["zoneId"] = login.CurrentServerId.ToString(),
        ["zoneName"] = login.CurrentServerName,
        ["partyName"] = user is { warGroupName: not "" } ? user.warGroupName : noWargroup,
        ["roleLevel"] = (user?.level ?? 0).ToString(),
        ["roleVipLevel"] = (user?.GetIntAttribute((int)EnumAttributeType.VIPLevel) ?? 0).ToString(),
        ["balance"] = (user?.GetIntAttribute((int)EnumAttributeType.YuanBao) ?? 0).ToString(),
        ["isNewRole"] = login.IsNewPlayer(EntityManager.UserId) ? "1" : "0",
    };
}
