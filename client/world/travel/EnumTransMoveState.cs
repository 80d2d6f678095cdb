/// <summary>Whether a walk that a feature asked for still waits to begin.</summary>
public enum EnumTransMoveState { None, TryMove, Move }
