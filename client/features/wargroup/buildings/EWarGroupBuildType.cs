/// <summary>A war group's buildings.</summary>
public enum EWarGroupBuildType { None, Lobby, Bank, House, SkillBuild }
