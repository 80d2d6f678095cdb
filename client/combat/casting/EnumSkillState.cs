namespace SkillState;

/// <summary>The stages of a skill's animation, in their order.</summary>
public enum EnumSkillState { None, Forward, Sing, Cast, Finish }
