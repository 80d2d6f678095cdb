/// <summary>Shakes the money tree, and knows which shake comes next.</summary>
public sealed class GiftNodeMoneyTreeModule : BaseObject, IServerMessage
{
    public static GiftNodeMoneyTreeModule Instance => ModuleManager.Instance.GetModule<GiftNodeMoneyTreeModule>()!;

    /// <summary>The row of the next shake; past the table when the day's are spent.</summary>
    public int gloryId { get; private set; }

    /// <summary>
    /// Null when gloryId has no row, which is how the page learns that no shake is left.
    /// </summary>
    public MoneyTreePrototype? Next => PrototypeManager.Instance.GetTableDic<MoneyTreePrototype>().GetValueOrDefault(gloryId);

    public static void SendMsgCGGetMoneyTreeMsg() => Send(new CGGetMoneyTreeMsg());

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCMoneyTreeInfo>(HandleGCMoneyTreeInfo);
        NetManager.Instance.Register<GCGetMoneyTreeResult>(HandleGCMoneyTreeResult);
    }

    /// <summary>
    /// A plain status carries no fallen money, so the page refreshes without playing an effect.
    /// </summary>
    void HandleGCMoneyTreeInfo(GCMoneyTreeInfo info) => MoveOn(info.TreeId, fallen: null);

    void HandleGCMoneyTreeResult(GCGetMoneyTreeResult result)
    {
        LogCtrl.Debug($"The money tree answers {result.Result}; next is {result.TreeId}.");
        // After a failure the next shake stays as it was and nobody is told.
        if (!NetManager.ResultSuccess(result.Result)) return;
        MoveOn(result.TreeId, result.Money);
        // Told in addition to the normal notification, and after it, so a critical shake sets off
        // both effects.
        if (result.Crit != 0) Tell(NotificationNames.GIFT_MONEYTREE_CIRT, result.Crit);
    }

    void MoveOn(int treeId, int? fallen)
    {
        // Must be set before the notification, because the page reads Next while handling it.
        gloryId = treeId;
        Tell(NotificationNames.GIFT_MONEY_TREE, fallen);
        GiftManager.RefreshPendingMoneyTree();
    }
}
