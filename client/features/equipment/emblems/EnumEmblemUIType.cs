/// <summary>The tabs of the emblems' window.</summary>
public enum EnumEmblemUIType { None, EmblemUpdate, StoneUpdate }
