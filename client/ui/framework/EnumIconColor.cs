/// <summary>How an icon looks: grey for what can't be used.</summary>
public enum EnumIconColor { Normal, Gray }
