/// <summary>Things with their names and descriptions beside them.</summary>
public static partial class UIItemFreshUtility
{
    public static void FreshUIItemWithName(UIItemNormalScr? slot, GameReward? reward)
    {
        if (reward is not null) FreshUIItemWithName(slot, reward.Type, reward.ID, reward.Count);
    }

    /// <summary>
    /// Resets before the kind is looked at, so a kind that has no case below leaves an empty slot
    /// that still knows its ids.
    /// </summary>
    public static void FreshUIItemWithName(UIItemNormalScr? slot, int bid, int id, long num)
    {
        if (slot == null) return;
        slot.Reset();       // money and gear would keep the marks of what the slot held before
        slot.SetBID(bid, id);
        switch ((EnumBID)bid)
        {
            case EnumBID.Player or EnumBID.Money:
                // A count of 0 or less hides the number.
                SetCount(slot, num);
                SetAttribute(slot, id);
                break;
            // The slot is reset a second time in there, but the ids given to SetBID outlast it,
            // because Reset clears only prototypeID.
            case EnumBID.Item: FreshUIItemWithName(slot, ItemPrototype.Of(id), num); break;
            // The count is dropped here: equipment shows its level and hides the number.
            case EnumBID.Equip: FreshUIEquipWithName(slot, EquipPrototype.Of(id)); break;
        }
    }

    public static void FreshUIItemWithName(UIItemNormalScr? slot, ItemPrototype? row, long num)
    {
        if (slot == null) return;
        slot.Reset();
        // The reset comes before this check, so a missing row empties the slot.
        if (row is null) return;
        SetNamed(slot, row);
        slot.SetScrMemberInfo(EItemInfoType.Bind, row.bindingWay == 1);
        SetCount(slot, num);
    }

    /// <summary>
    /// Does not reset the slot: called directly, it leaves marks such as Lock or Bind as they were,
    /// and a missing row changes nothing.
    /// </summary>
    public static void FreshUIEquipWithName(UIItemNormalScr? slot, EquipPrototype? row)
    {
        if (slot == null || row is null) return;
        SetNamed(slot, row);
        slot.SetScrMemberInfo(EItemInfoType.Lv, true, Lang.MarketStall_Level.With([row.Level]));
        slot.SetScrMemberInfo(EItemInfoType.Num, false);
    }

    static void SetNamed(UIItemNormalScr slot, BasePrototype row)
    {
        slot.SetScrMemberInfo(EItemInfoType.Icon, true, row.Icon);
        slot.SetScrMemberInfo(EItemInfoType.Name, true, row.Name);
        slot.SetScrMemberInfo(EItemInfoType.Desc, true, row.Desc);
        // The name serves only the log, should the quality lie outside the table of frames.
        SetQuality(slot, row.Quality, row.Name);
    }
}
