/// <summary>The pages that the shop screen shows in the place of goods.</summary>
public enum EnumShopUIType { None, Charge, VIP, ReturnPackage }
