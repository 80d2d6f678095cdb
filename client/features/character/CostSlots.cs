/// <summary>Shows in a slot what a step of the character costs.</summary>
static class CostSlots
{
    /// <summary>With how many the player has; a click tells where to get more. No cost hides the slot.</summary>
    public static void ShowCost(this UIItemNormalScr slot, CostItemHelper.CostItem? cost)
    {
        slot.Node.Active = cost is not null;
        if (cost is null) return;
        UIItemFreshUtility.FreshUICostItem(slot, (int)EnumBID.Item, cost, EFreshCountType.CostWithTotalNum);
        slot.OnClick(() => ItemHelper.ShowSources(cost.boundItemId > 0 ? cost.boundItemId : cost.unboundItemId));
    }
}
