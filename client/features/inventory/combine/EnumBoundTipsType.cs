/// <summary>The warnings that a player may choose to skip.</summary>
public enum EnumBoundTipsType { None, NormalCombine, GemInlay, GemFuse, RunBusiness }
