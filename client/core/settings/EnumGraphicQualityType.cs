/// <summary>The levels that the player can choose from; the numbers are the rows of the quality table.</summary>
public enum EnumGraphicQualityType { Low = 1, Middle, High, Fantastic }
