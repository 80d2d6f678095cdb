/// <summary>What a potion restores.</summary>
public enum EnumDrugType { HP = 1, MP = 2 }
