/// <summary>Whether the player can pay what something costs.</summary>
public static class CostRewardHelper
{
    /// <param name="showMessage">Tells the player what is missing.</param>
    public static bool IsCostEnough(GameReward? reward, bool showMessage)
    {
        switch ((EnumBID?)reward?.Type)
        {
            case null: return true;
            case EnumBID.Item or EnumBID.Equip: return IsCostEnoughItem(reward!, showMessage);
            case EnumBID.Money or EnumBID.Player:
                var money = (EnumAttributeType)reward!.ID;
                bool enough = CostMoneyHelper.MoneyEnough(money, reward.Count, exange: false);
                if (!enough && showMessage) MessageTipsManager.ShowMoneyNotEnoughMessage(money);
                return enough;
            default: return false;
        }
    }

    /// <summary>Tells of the first that is missing.</summary>
    public static bool IsCostEnough(IEnumerable<GameReward>? costItemList, bool showMessage) =>
        costItemList is null || costItemList.All(reward => IsCostEnough(reward, showMessage));

    /// <summary>Bound and free ones count together.</summary>
    public static bool IsCostEnoughItem(GameReward reward, bool showMessage)
    {
        if (ModuleHelper.packageModule is not { } bag) return false;
        int owned = bag.GetItemNum(reward.Type, reward.ID);
        if (reward.BindID != reward.ID) owned += bag.GetItemNum(reward.Type, reward.BindID);
        if (owned >= reward.Count) return true;
        int named = reward.BindID > 0 ? reward.BindID : reward.ID;
        if (showMessage) MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough, PrototypeManager.Instance.GetPrototype<ItemPrototype>(named)?.Name);
        return false;
    }
}
