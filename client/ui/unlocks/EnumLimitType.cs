/// <summary>What opens a function.</summary>
public enum EnumLimitType { None = 0, Mission = 1, Level = 2, ServerPush = 3, ManualControl = 5 }
