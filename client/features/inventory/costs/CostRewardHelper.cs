using Engine.UI;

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
                bool enough = CostMoneyHelper.MoneyEnough(money, reward.Count, exange: true);
                if (!enough && showMessage) CostMoneyHelper.ShowMoneyNotEnoughMessage(money);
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
        if (showMessage) CostItemHelper.ShowNotEnoughTip(reward.BindID > 0 ? reward.BindID : reward.ID);
        return false;
    }

    /// <summary>A price, in red when the player has too little of just this currency.</summary>
    public static string GetCostContent(int type, long count) =>
        UIUtility.GetConditionStr($"{count}", EntityManager.User is null || CostMoneyHelper.Owned((EnumAttributeType)type) >= count);

    /// <summary>Shows where it is to be had. Only items have sources.</summary>
    public static void ApproachOfAchieving(GameReward? reward)
    {
        if (reward?.Type == (int)EnumBID.Item) ItemHelper.ShowSources(reward.ID);
    }

    /// <summary>Shows where the first that is missing is to be had.</summary>
    public static void ApproachOfAchieving(IEnumerable<GameReward>? list)
    {
        foreach (var reward in list ?? [])
            if (!IsCostEnough(reward, showMessage: false)) ApproachOfAchieving(reward);
    }

    /// <summary>
    /// Shows what the first cost is, and where it is to be had, if that is missing; else tells of the first condition that isn't met.
    /// </summary>
    public static void ApproachOfAchieving(List<ILimitable>? limits)
    {
        if (limits?.OfType<LimitGameReward>().FirstOrDefault() is { RewardData: var cost } limit && limit.IsLimit())
        {
            if (cost.Type == (int)EnumBID.Item) ApproachOfAchieving(cost);      // above its sources stands its tip
            else TipsManager.Instance.ShowTips(cost.Type, cost.ID, EnumItemViewType.None);
        }
        else LimitLockHelper.IsLimit(limits, showTips: true);
    }

    /// <summary>
    /// Goes on when every cost is met, one after the other, as by <see cref="IsMoneyExchange"/>. A double click pays once.
    /// </summary>
    public static void Pay(IEnumerable<GameReward> costs, Action paid)
    {
        if (costs.FirstOrDefault() is { } first) IsMoneyExchange(first, met =>
        {
            if (met) Pay(costs.Skip(1), paid);
        });
        else
        {
            Intent.ActOnce();
            paid();
        }
    }

    /// <summary>For missing money the exchange is offered, for a missing item its sources. A closed offer calls nobody.</summary>
    public static void IsMoneyExchange(GameReward reward, Action<bool> succeed)
    {
        if (reward.Type == (int)EnumBID.Money)
        {
            CostMoneyHelper.IsMoneyExchange((EnumAttributeType)reward.ID, reward.Count, (_, enough, confirm) => succeed(enough || confirm));
            return;
        }
        bool paid = IsCostEnough(reward, showMessage: true);
        succeed(paid);
        if (!paid) ApproachOfAchieving(reward);
    }
}
