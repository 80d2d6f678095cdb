/// <summary>What a function's button says.</summary>
public enum EnumShowType { Name, CoutDown }
