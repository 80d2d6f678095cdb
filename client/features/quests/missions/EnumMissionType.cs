/// <summary>The kinds of quests. Those from Ghost to WarGroup come in daily rounds.</summary>
public enum EnumMissionType { Main, Side, Ghost, Team, Treasure, WarGroup, Identity, Novitiate }

/// <summary>How far a quest is; a complete one waits to be handed in.</summary>
public enum MissionStatusType { None, NotComplete, Complete }

/// <summary>The logics that others have to tell apart.</summary>
public enum EnumMissionLogicType { None, Dialogue, Collection, LookingItem, Level, QiGong, Identity }

/// <summary>What a <see cref="GCTaskInforBack"/> says.</summary>
public enum MissionUpdate { Changed = 1, New, Finished, Followed, Stages, Counters }
