/// <summary>Whether a skill is played at a place instead of at a target.</summary>
public enum EPosType { None, TargetPos, Pos }
