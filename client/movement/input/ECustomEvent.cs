namespace Karvell.Common;

/// <summary>What a key can be bound to.</summary>
public enum ECustomEvent
{
    Zero, One, Two, Three, Four, Five, Six, Seven, Eight, Nine,
    UniqueZero, UniqueOne, UniqueTwo, UniqueThree,
    MoveUp, MoveDown, MoveLeft, MoveRight,
    SpeedUp, SpeedDown, Escape, LogShow, PackShow, RideMount, ShowEntity, PickItem, TabKey, TestKey, XPKey,
    Count,
}
