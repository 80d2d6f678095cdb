/// <summary>The kinds of buffs that do more than change numbers.</summary>
public enum EnumBuffEffectType { AddState = 2, Shield = 3, AddHpOrMp = 6 }
