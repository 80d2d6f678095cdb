/// <summary>Skills, inner arts and floors of the towers.</summary>
public static partial class UIItemFreshUtility
{
    public static void FreshUISkillItem(UIItemNormalScr? slot, int skillId, bool isLock = false)
    {
        FreshUISkillItem(slot, SkillLogicPrototype.Of(skillId), isLock);
        // Must follow the call above, whose reset sets the id to 0. When the skill has no row, the
        // slot still carries skillId, and a click hands that id to the callback.
        if (slot != null) slot.SetPrototypeID(skillId);
    }

    /// <summary>
    /// The level 0 for a missing row is never shown, since SetSkill stops before it writes the
    /// level.
    /// </summary>
    public static void FreshUISkillItem(UIItemNormalScr? slot, SkillLogicPrototype? row, bool isLock = false) =>
        SetSkill(slot, row, row?.level ?? 0, isLock);

    public static void FreshUIXinFaItem(UIItemNormalScr? slot, XinFaPrototype? row, bool isLock = false) =>
        SetSkill(slot, row, row?.Level ?? 0, isLock);

    /// <summary>A skill that the war group hasn't learned yet is locked.</summary>
    public static void FreshWarGroupUISkillItem(UIItemNormalScr? slot, WarGroupSkillPrototype? row)
    {
        // Level 0 shows "Lv.0" under a lock and level 3 shows "Lv.3" without one; a missing row
        // gives an empty, locked slot.
        SetSkill(slot, row, row?.skillLevel ?? 0, isLock: row is null or { skillLevel: 0 });
        // Set after SetSkill, whose reset would hide the name again.
        if (row is not null) slot?.SetScrMemberInfo(EItemInfoType.Name, true, row.Name);
    }

    public static void FreshUIClimbTower(UIItemNormalScr? slot, ClimbTowerPrototype? row) => SetFloor(slot, row, row?.Name, row?.fighting);

    public static void FreshUIClimbTeamTower(UIItemNormalScr? slot, TeamTowerPrototype? row) =>
        SetFloor(slot, row, row?.LayerName, row?.Fighting);

    static void SetSkill(UIItemNormalScr? slot, BasePrototype? row, int level, bool isLock)
    {
        if (slot == null) return;
        slot.Reset();
        // Stands between the reset and the check on the row, so that a slot with no skill in it
        // can still show its lock.
        slot.SetScrMemberInfo(EItemInfoType.Lock, isLock);
        if (row is null) return;
        slot.SetPrototypeID(row.PrototypeId);
        slot.SetScrMemberInfo(EItemInfoType.Icon, true, row.Icon);
        slot.SetScrMemberInfo(EItemInfoType.Lv, true, $"Lv.{level}");
    }

    /// <summary>
    /// Unlike SetSkill it neither resets the slot nor sets an id. Parts other than these three stay
    /// as they are, and a missing row leaves the former floor on show.
    /// </summary>
    static void SetFloor(UIItemNormalScr? slot, BasePrototype? row, string? name, int? power)
    {
        if (slot == null || row is null) return;
        slot.SetScrMemberInfo(EItemInfoType.Icon, true, row.Icon);
        slot.SetScrMemberInfo(EItemInfoType.Name, true, name);
        slot.SetScrMemberInfo(EItemInfoType.Tag, true, $"{power}");
    }
}
