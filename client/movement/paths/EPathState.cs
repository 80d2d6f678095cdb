/// <summary>Where a walk along a path stands; Finding is both the planning and the walking.</summary>
public enum EPathState { None, Start, Finding, Pause, Stop = 5, Complete }
