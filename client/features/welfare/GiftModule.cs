/// <summary>What the server tells of level gifts, the sign-in, reward recovery and the return reward; a piece of the class each.</summary>
public sealed partial class GiftModule : BaseObject, IServerMessage
{
    public static GiftModule Instance => ModuleManager.Instance.GetModule<GiftModule>()!;

    public void RegisterMessageHandler()
    {
        RegisterLevelGifts();
    }

    protected override void OnRelease()
    {
        listLevel.Clear();
    }

    void Tell(string notification, object? content = null) => MessageController.Instance.SendNotification(notification, this, content);
}
