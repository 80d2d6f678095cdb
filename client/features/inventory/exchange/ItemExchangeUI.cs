/*
 * Shows one offer and sends the player's wish to take it. OnLoad finds the row, closing the window
 * if there is none, and ties Refresh to changes of the bag and of money, so the costs shown keep
 * up after each trade. The button runs Exchange, which puts the money before the materials and
 * sends only the offer's id.
 */
using Engine.UI;

/// <summary>An NPC's offer: materials and money for one thing, as often as the player likes. Parameter: the offer's row.</summary>
public sealed class ItemExchangeUI : WindowUI
{
    [Child("Parent/grid")] readonly Grid _grid = null!;
    [Child("Parent/objectParent")] readonly ItemExchangeItem target = null!;
    [Child("Parent/costItem")] readonly MoneyTemplateUI _costItem = null!;
    [Child("Parent/btnOk")] readonly Button _btnOk = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        if (ItemExchangePrototype.Of(Param(0, 0)) is not { } offer)
        {
            Close();
            return;
        }
        _btnOk.OnSingleClick(() => Exchange(offer));
        this.Follow(() => Refresh(offer),
            NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.REFRESH_PACKAGE_ITEM, NotificationNames.REFRESH_USER_MONEY);
    }

    void Refresh(ItemExchangePrototype offer)
    {
        var materials = offer.GetCostItem() ?? [];
        target.SetContent(offer.GetTargetItem(), EFreshCountType.Normal);
        _grid.Show(materials, static (ItemExchangeItem slot, GameReward cost) => slot.SetContent(cost, EFreshCountType.CostWithTotalNum));
        // Centres the row of materials: one leaves X at 0, three move it left by one cell width.
        _grid.Node.LocalPosition = _grid.Node.LocalPosition with { X = (1 - materials.Count) * _grid.CellWidth / 2 };
        if (offer.GetCostMoney() is { } money) _costItem.Show((EnumAttributeType)money.ID, money.Count);
    }

    static void Exchange(ItemExchangePrototype offer) => CostRewardHelper.Pay(offer.GetCostMoney() is { } money ? [money] : [], () =>
    {
        // Materials are checked inside the callback, so against the bag as it is once Pay goes on.
        if (CostRewardHelper.IsCostEnough(offer.GetCostItem(), showMessage: true)) PackageModule.SendMsgCGItemExchange(offer.PrototypeId);
    });
}
