/// <summary>Keeps the player's choice of potions with the server.</summary>
public sealed class HangUpModule : BaseObject, IServerMessage
{
    /// <summary>
    /// Both answers end in InitDrug, which takes the bound or the unbound id; an id that no potion
    /// row has leaves the choice as it was.
    /// </summary>
    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCLoginPushDrug>(MessageID.GCLoginPushDrug, static (_, message) => UseDrugManager.Instance.InitDrug(message.DrugId, UseDrugManager.Single));
        NetManager.Instance.Register<GCLoginPushDrugGroup>(MessageID.GCLoginPushDrugGroup, static (_, message) => UseDrugManager.Instance.InitDrug(message.DrugGroup, UseDrugManager.Group));
    }

    /// <summary>
    /// Only tells the server; the potion at hand here changes through
    /// UseDrugManager.SetMainUseDrugItemId.
    /// </summary>
    public static void SendSetMainUseDrug(int itemId) => NetManager.Instance.Send(new CGSetDrug { DrugId = itemId });

    public static void SendSetMainUseDrugGroup(int itemId) => NetManager.Instance.Send(new CGSetDrugGroup { DrugGroup = itemId });
}
