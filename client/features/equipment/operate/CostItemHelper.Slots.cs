/// <summary>The materials of upgrades: a prior item, a backup that counts with it, and how many.</summary>
public sealed partial class CostItemHelper
{
    public sealed partial class CostItem
    {
        public bool IsMet => GetTotalOwnNum() >= num;

        public static CostItem Of(int prior, int backup, int count) => new() { boundItemId = prior, unboundItemId = backup, num = count };

        /// <summary>From a row's "prior, backup, count".</summary>
        public static CostItem Of(IReadOnlyList<int> cost) =>
            Of(cost.ElementAtOrDefault(0), cost.ElementAtOrDefault(1), cost.ElementAtOrDefault(2));

        /// <summary>From a row's "kind, prior, backup, count".</summary>
        public static CostItem OfKind(IReadOnlyList<int> cost) => Of([.. cost.Skip(1)]);

        public bool Takes(int item) => item == boundItemId || item == unboundItemId;

        /// <summary>Whether it is met; if not, a tip names the prior item.</summary>
        public bool Check()
        {
            if (IsMet) return true;
            showItemNotEnough(boundItemId);
            return false;
        }

        /// <summary>Shows the prior item with "owned/needed", which follows the bag.</summary>
        public void ShowIn(CommonIcon slot)
        {
            slot.Init((int)EnumBID.Item, boundItemId, num, GetTotalOwnNum(), isShowTotalNum: true);
            slot.BindItemChange(boundItemId, unboundItemId);
        }

        static void showItemNotEnough(int item)
        {
            LogCtrl.Debug($"{item}");
            var missing = ItemPrototype.Of(item);
            MessageTipsManager.ShowMessage(LangStringDefine.LearnSkillFailed_Item, missing.ColouredName());
        }
    }
}
