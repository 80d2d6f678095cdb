/// <summary>What kind of thing a number stands for, on the wire and in the tables.</summary>
public enum EnumBID
{
    None = 0,
    Player = 1000,
    Money = 2000,
    Attribute = 3000,
    Item = 4000,
    Equip = 5000,
    GemStone = 6000,
    Gather = 7000,
    NPC = 8000,
    Monster = 9000,
    Link = 10000,
    Device = 11000,
    Pet = 12000,
    Drop = 14000,
    ArenaRobot = 16000,
    Flag = 18000,
    Car = 25000,
}
