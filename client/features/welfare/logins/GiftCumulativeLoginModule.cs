/// <summary>On how many days the player has logged in, and which of their rewards he has taken.</summary>
public sealed class GiftCumulativeLoginModule : BaseObject, IServerMessage
{
    HashSet<int> listLevel = [];

    public static GiftCumulativeLoginModule Instance => ModuleManager.Instance.GetModule<GiftCumulativeLoginModule>()!;

    public bool IsShowUI { get; private set; }
    public int LoginDay { get; private set; }

    public static void SendMsgCGGetLoginGiftMsg(int id)
    {
        Send(new CGGetLoginGiftMsg { LoginGiftId = id });
        LogCtrl.Debug($" SendMsg  SendMsgCGGetLoginGiftMsg   {id}");
    }

    public bool IsGetCumulativeLogin(int id) => listLevel.Contains(id);

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCLoginGiftInfo>(HandleGCLoginGiftInfo);
        NetManager.Instance.Register<GCGetLoginGiftResult>(HandleGCGetLoginGiftResult);
    }

    void HandleGCLoginGiftInfo(GCLoginGiftInfo info)
    {
        (LoginDay, listLevel) = (info.LoginDay, [.. info.loginGiftIdList]);
        if (info.HasOpenLimit) IsShowUI = info.OpenLimit == 1;
        Tell(null);
        LogCtrl.Debug($"{listLevel.Count} login gifts are taken after {LoginDay} days.");
    }

    void HandleGCGetLoginGiftResult(GCGetLoginGiftResult result)
    {
        LogCtrl.Debug($"Login gift {result.LoginGiftId}: result {result.Result}.");
        if (!NetManager.ResultSuccess(result.Result)) return;
        listLevel.Add(result.LoginGiftId);
        Tell(result.LoginGiftId);
    }

    void Tell(int? claimed)
    {
        GiftManager.InitialPendingCumulativeLogin();
        Tell(NotificationNames.GIFT_CUMULATE_LOGIN, claimed);
    }
}
