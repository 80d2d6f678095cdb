/// <summary>Whether an attribute is shown as a number or as a percentage.</summary>
public enum EnumAttributeRate { None, Integer, Persent }
