/// <summary>The columns by which members are sorted.</summary>
public enum EWarGroupSortType { None, Name, Level, Power, Pos, ContributeNow, ContributeWeek, ContributeHistory, JoinTime, OffTime }
