/// <summary>What things cost: red where the player has too little.</summary>
public static partial class UIItemFreshUtility
{
    /// <param name="unboundId">Also the money's number (EnumAttributeType).</param>
    /// <param name="boundId">The same thing, bound: it counts as well, and it is the one that is shown. 0 when there is none.</param>
    /// <param name="showBlack">Darkens what the player can't pay.</param>
    public static void FreshUICostItem(UIItemNormalScr? slot, int bid, int unboundId, int boundId, long cost, EFreshCountType countType =
        EFreshCountType.Normal,
        bool isBind = false, bool isLock = false, EnumIconColor colour = EnumIconColor.Normal, bool showBlack = false, long instanceId = 0)
    {
        if (slot == null) return;
        // The bound row wins whenever there is one: ids 100 and 200 show 200, while a bound id of
        // 0 shows 100.
        int shown = boundId > 0 ? boundId : unboundId;
        // Has to come first, since it resets the slot: called later, it would hide the parts set
        // below.
        Begin(slot, bid, shown, instanceId);
        switch ((EnumBID)bid)
        {
            // Money's row is looked up by the unbound id, the same number under which Owned reads
            // the player's amount. No quality is set here, so the frame stays hidden after the
            // reset.
            case EnumBID.Player or EnumBID.Money:
                if (InitPrototype.Of(unboundId) is { } row)
                    slot.SetScrMemberInfo(EItemInfoType.Icon, true, row.Icon, colour);
                break;
            case EnumBID.Item: FreshConfItem(slot, shown, colour); break;
            // Without the piece itself there is nothing to compare, so neither the better nor the
            // worse mark shows; whether the player can wear it is still told.
            case EnumBID.Equip: FreshConfEquip(slot, shown, null, colour); break;
        }
        bool enough = SetCost(slot, bid, unboundId, boundId, cost, countType);
        // Darkening needs both the caller's wish and too small an amount, so with showBlack left
        // out a short player sees only the coloured count.
        slot.SetScrMemberInfo(EItemInfoType.Black, showBlack && !enough);
        slot.SetScrMemberInfo(EItemInfoType.Lock, isLock);
        slot.SetScrMemberInfo(EItemInfoType.Bind, isBind);
    }

    /// <summary>
    /// A missing cost is logged and leaves the slot as it was, not emptied.
    /// </summary>
    public static void FreshUICostItem(UIItemNormalScr? slot, int bid, CostItemHelper.CostItem? costItem, EFreshCountType countType =
        EFreshCountType.Normal,
        bool isBind = false, bool isLock = false, EnumIconColor colour = EnumIconColor.Normal, bool showBlack = false, long instanceId = 0)
    {
        if (costItem is null) LogCtrl.Error("FreshUICostItem  costItem == null");
        else FreshUICostItem(slot, bid, costItem.unboundItemId, costItem.boundItemId, costItem.num,
            countType, isBind, isLock, colour, showBlack, instanceId);
    }

    public static void FreshUICostGameReward(UIItemNormalScr? slot, GameReward? reward, EFreshCountType countType = EFreshCountType.Normal)
    {
        if (reward is null) LogCtrl.Error("FreshUICostGameReward  Reward == null");
        else FreshUICostItemWithName(slot, reward.Type, reward.ID, reward.BindID, reward.Count, countType);
    }

    /// <summary>
    /// Shows the name and picture of the unbound row; the bound id only adds to what the player
    /// owns.
    /// </summary>
    public static void FreshUICostItemWithName(UIItemNormalScr? slot, int bid, int unboundId, int boundId,
        long cost, EFreshCountType countType = EFreshCountType.Normal)
    {
        if (slot == null) return;
        // The 0 keeps the count hidden for now. The cost must follow, because this call resets the
        // slot and would wipe it.
        FreshUIItemWithName(slot, bid, unboundId, 0);
        SetCost(slot, bid, unboundId, boundId, cost, countType);
    }

    /// <summary>Shows the count. Says whether the player has enough.</summary>
    static bool SetCost(UIItemNormalScr slot, int bid, int unboundId, int boundId, long cost, EFreshCountType countType)
    {
        // Owning 3 at a cost of 5 gives "3/5" with CostWithTotalNum, "3" with OwnNum and "5" with
        // the other two, and the result is false. Owning exactly the cost is enough.
        long owned = Owned(bid, unboundId, boundId);
        string text = countType switch
        {
            EFreshCountType.OwnNum => $"{owned}",
            EFreshCountType.CostWithTotalNum => $"{owned}/{cost}",
            _ => $"{cost}",
        };
        slot.SetScrMemberInfo(EItemInfoType.Num, true, UIUtility.GetConditionStr(text, owned >= cost));
        return owned >= cost;
    }

    static long Owned(int bid, int unboundId, int boundId)
    {
        // These amounts are kept on the player's entity, not in the bag, and the bound id plays no
        // part. Without a player or his attributes the amount is 0, so a positive cost can't be
        // paid.
        if ((EnumBID)bid is EnumBID.Player or EnumBID.Money) return EntityManager.User?.EntityAttribute?.GetValue(unboundId) ?? 0;
        if (ModuleHelper.packageModule is not { } bag) return 0;
        // Equal ids are counted once: with 4 in the bag under one id passed twice, the sum is 4,
        // not 8.
        return bag.GetItemNum(bid, unboundId) + (boundId != unboundId ? bag.GetItemNum(bid, boundId) : 0);
    }
}
