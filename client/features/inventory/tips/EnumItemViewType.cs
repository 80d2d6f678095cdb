/// <summary>Where the player asks about a thing; it decides what he can do with it there.</summary>
public enum EnumItemViewType { None, Bag, Self, Other, Chat, Operate, StorageToBag, Gift, BagToStorage, Decompose, UnDecompose }
