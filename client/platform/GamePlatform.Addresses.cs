/// <summary>The web services, by what they are for.</summary>
public sealed partial class GamePlatform
{
    /// <summary>Where all of them begin, with a "/" at its end; empty when there are none.</summary>
    public string GetHttpServerInfo() => DeviceSettings.Current.WebAddress;

    public string GetServerListAddress() => GetHttpServerInfo() + "client/list";
    public string GetNoticeAddress() => GetHttpServerInfo() + "notice/getNotice";
    public string GetCDNAddress() => GetHttpServerInfo() + "ver/res";
    public string GetPayAddress() => GetHttpServerInfo() + "pay/tradeInfo";
    public string GetPayAddressNew() => GetHttpServerInfo() + "pay/tradeInfoNew";
    public string GetLoginAddress() => GetHttpServerInfo() + "login/entry";
    public string GetLogToInternetAddress() => GetHttpServerInfo() + "upload/clientUploadLog";
    public string GetAddClientLog() => GetHttpServerInfo() + "upload/addClientLog";
}
