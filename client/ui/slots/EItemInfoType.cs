/// <summary>What a part of an item slot tells.</summary>
public enum EItemInfoType : byte
{
    Quality, Icon, Num, Lv, New, Select, Lock, Up, Desc, RedReminder, Bind,
    /// <summary>How much of the cool-down is left.</summary>
    CD,
    UnUseable, Tag, Name, Icon2,
    /// <summary>Better, or worse, than what the player wears.</summary>
    EquipUp, EquipDown,
    /// <summary>The player can't pay it.</summary>
    Black,
    Count,
}
