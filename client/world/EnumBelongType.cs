/// <summary>Whom a figure belongs to.</summary>
public enum EnumBelongType { None, Private, Team }
