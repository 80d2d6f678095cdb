/// <summary>The language editions; Max stands for none.</summary>
public enum EnumLanguageType { CN, NA, EN, VT, KR, DEV, ALPHA, SEA, PT, ES, DROVIK, Max }
