/// <summary>The two sides on the wall.</summary>
public enum EnumGreatWallCampType { Red = 6, Blue = 7 }
