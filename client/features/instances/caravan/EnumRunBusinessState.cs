/// <summary>Where the player stands in the caravan trade.</summary>
public enum EnumRunBusinessState { None, BuyCommodity, RunBusiness, Robber }

/// <summary>How he keeps up with his car. FindFlow walks to where it was last heard of, Flow follows it in sight.</summary>
public enum EnumRunBusinessFlowState { None, Finding, PauseFlow, FindFlow, Flow }

/// <summary>Whether a merchant wants company, and whether his team has been asked yet.</summary>
public enum EnumRunBusinessStartState { None, Alone, Multi, AloneReady, MultiReady }

/// <summary>The teams' targets of the caravan trade.</summary>
public enum EnumTeamTargetId { RunBusiness = 101, RobRunBusiness = 151 }
