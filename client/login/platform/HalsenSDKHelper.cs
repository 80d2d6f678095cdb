/// <summary>The reports of most platforms.</summary>
public sealed class HalsenSDKHelper : SDKHelper
{
    /// <summary>
    /// Level, VIP level and war-group id stay numbers here while PlayerId, ServerId and Balance go
    /// out as text, so keep the types when changing an entry. The factor 10L makes the product a
    /// long: 300,000,000 YuanBao gives "3000000000", more than an int can hold.
    /// </summary>
    protected override Dictionary<string, object> Describe(LoginModule login, UserEntity? user) => new()
    {
        ["AccountId"] = Game.Instance.PlatformTools.Halsen_SDKUid,
        ["ServerId"] = login.CurrentServerId.ToString(),
        ["ServerName"] = login.CurrentServerName,
        ["PlayerId"] = EntityManager.UserId.ToString(),
        ["PlayerCreateTime"] = TimeManager.Instance.GetSDKNeedTime(login.CurCreateTime),
        ["PlayerName"] = user?.entityName ?? "",
        ["PlayerLevel"] = user?.level ?? 0,
        ["VipLevel"] = 0,
        ["WargroupName"] = user is { warGroupName: not "" } ? user.warGroupName : noWargroup,
        ["WargroupId"] = user?.warGroupId ?? 0,
        // In the platform's smaller coin.
        ["Balance"] = ((user?.GetIntAttribute((int)EnumAttributeType.YuanBao) ?? 0) * 10L).ToString(),
    };
}
