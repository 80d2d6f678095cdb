/// <summary>What the large count-down in the middle of the window belongs to.</summary>
public enum EnumCountDownType { None, GreatWall, Fortress }
