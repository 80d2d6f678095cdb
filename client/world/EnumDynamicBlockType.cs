/// <summary>The ground that a figure blocks.</summary>
public enum EnumDynamicBlockType { None, Circle, Rect }
