/// <summary>What the automatic fight waits for.</summary>
public enum ECastCondtionType { CD, TARGET_STATE, TARGET_HP }
