/*
 * Shows an identity as a card with what joining it costs, and sends the choice once the player has
 * confirmed. The price hangs on whether he has an identity at all, so it is worked out at each
 * use.
 */
using Engine.UI;

/// <summary>An identity to join. The first is free; a change costs an item.</summary>
public sealed class GetIdentityTemplate : ChoiceCard, ICell<IdentityPrototype>
{
    [Child("item")] readonly UIItemNormalScr costSlot = null!;
    [Child("selectBtn/joinName")] readonly Label joinName = null!;

    /// <summary>
    /// Kept for RefreshCost, which also runs on changes of the bag, when no row is at hand.
    /// </summary>
    bool isOwn;

    static CostItemHelper.CostItem? Cost => IdentityManager.Instance.HasIdentity
        ? CostItemHelper.CostItem.ReadOrNone(SystemPrototype.GetStringParam(SystemPrototype.IdentityChangeCost))
        : null;

    public void Show(IdentityPrototype row)
    {
        isOwn = (int)IdentityManager.Instance.identityCamp == row.PrototypeId;
        Show(row, row.Picture, isOwn, () => Join(row));
        joinName.Text = row.Name;
        RefreshCost();
    }

    public void RefreshCost() => costSlot.ShowCost(isOwn ? null : Cost);

    protected override void OnWake() => this.Listen(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, RefreshCost);

    static void Join(IdentityPrototype row)
    {
        // A first identity has no cost, so the comparison with false fails and the question
        // follows.
        if (Cost?.IsCostEnough(showTip: true) == false) return;
        Ask(LangStringDefine.IdentitySelectConfirm, row, () => IdentityModule.SendSelectIdentity(row.PrototypeId));
    }
}
