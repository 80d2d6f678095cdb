/// <summary>How far the battle on the wall has come.</summary>
public enum EnumGreateWallStatusType { None, Wait, Begin, End }
