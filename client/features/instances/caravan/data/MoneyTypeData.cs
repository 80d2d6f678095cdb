/// <summary>What caravans pay in.</summary>
public enum EnumRunBusinessMoneyType { Gold = 2003, Coin = 2004 }

/// <summary>The levels, both included, at which caravans pay in one currency.</summary>
public sealed record MoneyTypeData(int MinLevel, int MaxLevel)
{
    public bool Holds(int level) => MinLevel <= level && level <= MaxLevel;
}
