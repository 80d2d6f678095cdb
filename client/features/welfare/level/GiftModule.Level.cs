/// <summary>Level gifts.</summary>
public sealed partial class GiftModule
{
    readonly HashSet<int> listLevel = [];

    public bool IsShowUILevel { get; private set; }

    public bool IsGetLevelReward(int id) => listLevel.Contains(id);

    public static void SendMsgCGGetLevelGiftMsg(int id) => Send(new CGGetLevelGiftMsg { LevelGiftId = id });

    void RegisterLevelGifts()
    {
        NetManager.Instance.Register<GCLevelGiftInfo>(HandleGCLevelGiftInfo);
        NetManager.Instance.Register<GCGetLevelGiftResult>(HandleGCGetLevelGiftResult);
    }

    void HandleGCLevelGiftInfo(GCLevelGiftInfo info)
    {
        if (info.HasOpenLimit) IsShowUILevel = info.OpenLimit == 1;
        listLevel.Clear();
        listLevel.UnionWith(info.levelGiftIdList);
        if (IsShowUILevel) GiftManager.RefreshPendingLevel();
    }

    void HandleGCGetLevelGiftResult(GCGetLevelGiftResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        listLevel.Add(result.LevelGiftId);
        GiftManager.RefreshPendingLevel();
        Tell(NotificationNames.GIFT_LEVEL_REFRESH, result.LevelGiftId);
    }
}
