/// <summary>Whether a walk that a feature asked for still waits to begin, or to go on.</summary>
public enum EnumTransMoveState { None, TryMove, Move, AfterFight }
