using static EnumMessageTipsChannel;

/// <summary>Which channels are switched on. Tips, refusals and gains share a screen, and so a switch.</summary>
public sealed partial class MessageTipsManager
{
    public const int PanelDepth = 1500;
    const int zDepth = 1500;

    /// <summary>Channels that have shown something or were switched; of the shared screen's, whether it is to be open.</summary>
    readonly Dictionary<EnumMessageTipsChannel, bool> mapStatus = [];

    public static EnumMessageTipsChannel GetRealType(EnumMessageTipsChannel channel) =>
        channel is Error or AchieveReward ? Middle : channel;

    public bool CanShowMessage(EnumMessageTipsChannel channel) =>
        !CinemaManager.IsShowing && (!ContainStatus(channel) || GetStatus(channel));

    public bool ContainStatus(EnumMessageTipsChannel channel) => mapStatus.ContainsKey(GetRealType(channel));

    public bool GetStatus(EnumMessageTipsChannel channel) => mapStatus.GetValueOrDefault(GetRealType(channel));

    public void RefreshStatus(EnumMessageTipsChannel channel, bool on) => mapStatus[GetRealType(channel)] = on;

    public void RemoveStatus(EnumMessageTipsChannel channel) => mapStatus.Remove(GetRealType(channel));

    /// <summary>Switches a channel; what is told while it is off is lost.</summary>
    /// <param name="tip">Channel, contents and parameter of a first tip.</param>
    public void SetStatus(EnumMessageTipsChannel channel, bool on, params object?[] tip)
    {
        bool was = GetStatus(channel);
        RefreshStatus(channel, on);
        if (GetRealType(channel) != Middle)
            MessageController.Instance.SendNotification(NotificationNames.TIPS_SHOE_MESSAGE, null, null, tip);
        else if (on && !was)
        {
            LogCtrl.Debug(" 开启  漂浮字 ");
            UIControlCenter.UIPanelManager.OpenTopUI(PanelDepth, zDepth, EnumUIType.Panel_MessageTipsMiddleUI, tip);
        }
        else if (was && !on)
        {
            LogCtrl.Debug(" 关闭  漂浮字 ");
            UIControlCenter.UIPanelManager.CloseTopUI(EnumUIType.Panel_MessageTipsMiddleUI);
        }
    }
}
