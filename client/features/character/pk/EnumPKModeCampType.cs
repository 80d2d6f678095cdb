/// <summary>The groups of attack modes.</summary>
public enum EnumPKModeCampType { Peace = 1, WarGroup, PK, Identity }
