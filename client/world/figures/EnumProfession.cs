/// <summary>The professions. The last three are paths that a sage can take in a fight.</summary>
public enum EnumProfession
{
    None = 0, JianDun = 1, ChangDao = 2, ChangGong = 3, ZhanShi = 4, FaShi = 5, Mushi = 6, Ice = 101, Thunder = 102, Fire = 103,
}
