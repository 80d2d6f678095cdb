/// <summary>How a skill moves someone.</summary>
public enum ESkillMoveState { None, HitBack, Blink, Charge, JumpBack, Drag }
