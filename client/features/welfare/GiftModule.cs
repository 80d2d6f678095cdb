/// <summary>What the server tells of level gifts, the sign-in, reward recovery and the return reward; a piece of the class each.</summary>
public sealed partial class GiftModule : BaseObject, IServerMessage
{
    public static GiftModule Instance => ModuleHelper.giftModule!;

    public void RegisterMessageHandler()
    {
        RegisterLevelGifts();
        RegisterSignIn();
        RegisterRecovery();
        RegisterReturn();
    }
}
