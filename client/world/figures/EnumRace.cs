/// <summary>Professions 1 to 3 are of the first people, 4 to 6 of the second.</summary>
public enum EnumRace { None, DaTang, LuoMa }
