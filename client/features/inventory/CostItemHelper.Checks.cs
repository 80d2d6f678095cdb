/// <summary>Whether the bag holds what something costs.</summary>
public sealed partial class CostItemHelper
{
    public bool IsCostEnough(bool showTip)
    {
        bool enough = Array.TrueForAll(costItemList, static cost => cost.IsCostEnough(showTip: false));
        if (!enough && showTip) ShowNotEnoughTip();
        return enough;
    }

    public void ShowNotEnoughTip() => Array.ForEach(costItemList, static cost => cost.ShowNotEnoughTip());

    public sealed partial class CostItem
    {
        /// <summary>Bound and unbound together.</summary>
        public int GetTotalOwnNum() => Count(boundItemId) + (unboundItemId == boundItemId ? 0 : Count(unboundItemId));

        public bool IsCostEnough(bool showTip)
        {
            bool enough = GetTotalOwnNum() >= num;
            if (!enough && showTip) ShowNotEnoughTip();
            return enough;
        }

        public void ShowNotEnoughTip()
        {
            if (PrototypeManager.Instance.GetPrototype<ItemPrototype>(boundItemId > 0 ? boundItemId : unboundItemId) is { } item)
                MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough, item.Name);
        }

        static int Count(int id) => ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, id) ?? 0;
    }
}
