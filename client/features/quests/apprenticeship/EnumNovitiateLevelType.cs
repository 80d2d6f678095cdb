/// <summary>What a player's level makes him: a master, an apprentice, or neither yet.</summary>
public enum EnumNovitiateLevelType { None = -1, Teacher, Disciple }
