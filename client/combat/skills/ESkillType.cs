/// <summary>How a skill reaches its target.</summary>
public enum ESkillType { None, CloseCombat, LongCombat, Passive }
