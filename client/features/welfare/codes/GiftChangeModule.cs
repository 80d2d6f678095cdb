/// <summary>Redeems gift codes.</summary>
public sealed class GiftChangeModule : BaseObject, IServerMessage
{
    public static void SendGiftChangeInfo(string code) => Send(new CGGiftCodeAwardMsg { GiftCode = code });

    public void RegisterMessageHandler() => NetManager.Instance.Register<GCGiftCodeAwardResult>(HandleGCGiftChangeInfo);

    static void HandleGCGiftChangeInfo(GCGiftCodeAwardResult answer)
    {
        bool redeemed = NetManager.ResultSuccess(answer.Result);
        MessageTipsManager.ShowMessage(redeemed ? LangStringDefine.GiftCode_Redeemed : LangStringDefine.GiftCode_Refused);
        if (redeemed) Screens.CloseMutexUI(EnumUIType.GiftBag);
    }
}
