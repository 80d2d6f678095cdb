/// <summary>What kind of thing an item is.</summary>
public enum EnumItemType { Normal, TreasureBox, Drug, Task, SpecialUse, Meterial, PetSkill, TreasureMap, Gem, Fragment }
