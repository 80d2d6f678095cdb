/// <summary>The tabs of the gems' window.</summary>
public enum EnumGemOperateType { Inlay = 1, Fuse }
