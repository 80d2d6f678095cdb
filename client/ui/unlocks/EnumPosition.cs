/// <summary>The groups of buttons on the main screen.</summary>
public enum EnumPosition { None, RightCorner, TopFirst, TopSecond, RigthCornerHor }
