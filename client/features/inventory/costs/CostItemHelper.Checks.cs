/// <summary>Whether the bag holds what something costs.</summary>
public sealed partial class CostItemHelper
{
    public bool IsCostEnough(bool showTip)
    {
        bool enough = Array.TrueForAll(costItemList, static cost => cost.IsCostEnough(showTip: false));
        if (!enough && showTip) ShowNotEnoughTip();
        return enough;
    }

    /// <summary>Tells of each entry that the player can't pay.</summary>
    public void ShowNotEnoughTip() => Array.ForEach(costItemList, static cost => cost.IsCostEnough(showTip: true));

    public CostItem? GetCostItemBindId(int index) => costItemList.ElementAtOrDefault(index);

    /// <summary>Bound and unbound ones count together.</summary>
    public static bool IsCostEnough(int bindItemId, int itemId, int num, bool showMessage) =>
        CostRewardHelper.IsCostEnoughItem(new((int)EnumBID.Item, itemId, num, bindItemId), showMessage);

    public static void ShowNotEnoughTip(int id) =>
        MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough,
            ItemPrototype.Of(id)?.Name ?? "");

    public sealed partial class CostItem
    {
        /// <summary>Bound and unbound together.</summary>
        public int GetTotalOwnNum() => ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, [boundItemId, unboundItemId]) ?? 0;

        public bool IsCostEnough(bool showTip) => CostItemHelper.IsCostEnough(boundItemId, unboundItemId, num, showTip);

        public void ShowNotEnoughTip() => CostItemHelper.ShowNotEnoughTip(boundItemId > 0 ? boundItemId : unboundItemId);
    }
}
