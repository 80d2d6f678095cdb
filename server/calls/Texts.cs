namespace Server;

/// <summary>Rows of the message table that any rule may refuse with. A feature names its own beside its rules.</summary>
public static class Texts
{
    public const int Silent = 0;
    public const int CantBeDone = 90001, WentWrong = 90002, CantSave = 90003, LevelTooLow = 90004, TooFarAway = 90005;
    public const int TooFewItems = 90006, TooLittleMoney = 90007, PurseFull = 90008;
    public const int BagFull = 4001;
}
