/// <summary>The character's sex.</summary>
public enum EnumSex { Male, Female }
