/// <summary>How an NPC wanders: not at all, about its birthplace, along a path once, or round and round.</summary>
public enum EnumPatrolType { None = -1, Radius = 0, Once = 1, Loop = 2 }
