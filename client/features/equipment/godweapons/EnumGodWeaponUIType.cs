/// <summary>The tabs of the god weapons' window.</summary>
public enum EnumGodWeaponUIType { None, Update }
