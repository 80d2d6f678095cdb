/// <summary>Whom a skill is meant for.</summary>
public enum ESkillTargetType { None, Enemy, Friend, Self, Master }
