/// <summary>Asks the server for drops, and hears which it has given.</summary>
public sealed class DropItemModule : BaseObject, IServerMessage
{
    public static void SendMsgPickupItem(IReadOnlyList<long>? ids)
    {
        // Keeps the manager's half-second check from sending empty requests when no drop is
        // wanted.
        if (ids is not { Count: > 0 }) return;
        var wish = new CGPickDevice();
        foreach (long id in ids) wish.AddObjIds(id);
        Send(wish);
        LogCtrl.Debug(" SendMsgPickupItem  : {0}", ids.Count);
    }

    public void RegisterMessageHandler() => NetManager.Instance.Register<GCPickDevice>(HandleGCPickDevice);

    static void HandleGCPickDevice(GCPickDevice given)
    {
        // Ids that the reply leaves out stay on the manager's list and are asked for again at a
        // later check.
        foreach (long id in given.objIdsList) DropItemManager.Instance.RemoveMapSend(id);
        LogCtrl.Debug(" Pick Item Succeed  : {0}", given.objIdsCount);
    }
}
