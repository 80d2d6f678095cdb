/// <summary>What a gear asks for before it pays.</summary>
public enum EnumPreferenceOperateType { None = -1, Compare = 1, Recharge, FundLevel, Power, BackReward, WelfarePayment, ETF, FundFestival }
