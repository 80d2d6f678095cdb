/// <summary>The market's pages.</summary>
public enum EnumMarketUIType { Buy, OnSale }
