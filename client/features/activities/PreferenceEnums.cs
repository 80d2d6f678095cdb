/// <summary>Whether an operational activity runs.</summary>
public enum EnumPreferenceStatus { None, Start, Hide, End }

/// <summary>The kinds of operational activities.</summary>
public enum EnumPreferenceLogicType
{
    RechargeOperate = 1, Rank = 2, Grid = 3, ItemExchange = 4, MysticalStore = 5,
    FosterRebate = 10, ChannelRebate = 11, DailyRebate = 12, DailySingleRecharge = 13, EidActivitis = 14,
}

/// <summary>What has happened to an activity, or to the list of them.</summary>
public enum EnumOperateType { Initial, Refresh, RefreshAll, Addition, Delete }

/// <summary>What the first parameter of a refresh means.</summary>
public enum EnumPreferenceRefreshIdType { LogicId, Id, Rank, UserLevel, VipLevel, RechargeProgress, RechargeCount, AttributeChange }
