/// <summary>How precious a piece is, by the colour of its name.</summary>
public enum EnumItemQualityType { White = 1, Green, Blue, Purple, Orange, Yellow }
