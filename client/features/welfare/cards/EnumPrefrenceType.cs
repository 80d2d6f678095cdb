/// <summary>The cards and daily packs, by the products that buy them.</summary>
public enum EnumPrefrenceType { None, Month, Ferlow, DayGiftY = 16, DayGiftS, DayGiftL }
