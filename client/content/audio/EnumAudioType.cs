/// <summary>The kinds of sounds.</summary>
public enum EnumAudioType { SceneEffect = 1, Background = 2, UI = 3, SkillEffect = 4, GuideAndNpc = 5 }
