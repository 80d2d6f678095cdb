/// <summary>Whom a skill reaches around its target.</summary>
public enum ESkillSelectType { SingleTarget = 1, TargetWithRect = 2, TargetWithCircle = 3, Master = 4 }
