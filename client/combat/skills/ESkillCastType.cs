/// <summary>Whether a skill is cast or simply works.</summary>
public enum ESkillCastType { Active = 1, Passive = 2 }
