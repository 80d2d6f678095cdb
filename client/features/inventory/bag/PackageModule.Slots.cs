/// <summary>Puts the server's records into the slots, and tells the player what he has gained.</summary>
public sealed partial class PackageModule
{
    public void RefreshPackItemList(IReadOnlyList<BackpackInfo>? serverPackList, EnumRefreshType type)
    {
        // No list at all empties the bag, while a list without entries changes nothing.
        if (serverPackList is null) Clear();
        else foreach (var record in serverPackList) RefreshPackItem(record, type);
    }

    public void RefreshPackItem(BackpackInfo? info, EnumRefreshType type)
    {
        // The cast turns a negative slot into a huge number, -1 into 4294967295, so one comparison
        // rejects both ends of the range.
        if (info is null || (uint)info.Gid >= _packItemList.Length)
        {
            LogCtrl.Error("刷新背包物品格子ID越界或者为空");
            return;
        }
        var item = _packItemList[info.Gid];
        // Must be read before Refresh, which replaces the record that num comes from.
        int before = item?.num ?? 0;
        // Drops only the array's entry. The object keeps its last record, so the event below still
        // runs for it.
        if (info.Num < 1) _packItemList[info.Gid] = null;
        else
        {
            // Only a slot that was empty gets a mark; adding 2 to a stack of 3 sets none.
            if (before == 0) AddNewItem(info, type);
            // The slot's object is used again, so whoever holds it sees the new record.
            _packItemList[info.Gid] = item ??= new();
            item.Refresh(info);
        }
        // With 3 before and 5 in the record the gain is 2. An empty slot that stays empty has no
        // object, and so no event.
        if (item?.info is not null) ProcessItemChangeEvent(item, info.Num - before, type);
    }

    /// <summary>Empties every slot; who still holds a slot's object finds it without a record.</summary>
    public void Clear()
    {
        foreach (var item in _packItemList) item?.Clear();
        Array.Clear(_packItemList);
    }

    static void ProcessItemChangeEvent(PackageItem item, int gained, EnumRefreshType type)
    {
        if (type != EnumRefreshType.Add) return;
        if (item.IsNewAdd()) TellOfGain(item, gained);
        // Runs for moved and decomposed things as well; IsNewAdd holds back only the sound and the
        // messages.
        foreach (var handler in ItemHandler.All) handler.OnGained(item);
    }

    static void TellOfGain(PackageItem item, int gained)
    {
        AudioManager.Instance.Play(EnumCue.PickUp);
        switch (item.GetPrototype())
        {
            case EquipPrototype piece:
                MessageTipsManager.ShowMessageItemIcon(LangStringDefine.Item_Add_In_BagEquip, piece);
                // The chat line is built from the piece's own data, so it is left out when the
                // record carries none.
                if (item.info is { HasEquipInfo: true } info)
                    MessageTipsManager.ShowChatMessage(LangStringDefine.Equip_Add_In_ChatSystem, CommonUtils.ToEquipString(info.EquipInfo));
                break;
            case ItemPrototype row:
                MessageTipsManager.ShowMessageItemIcon(LangStringDefine.Item_Add_In_BagItem, row, gained);
                MessageTipsManager.ShowChatMessage(LangStringDefine.Item_Add_In_ChatSystem, gained, CommonUtils.ItemToString(item));
                break;
        }
    }

    void refreshGemsMaxLevel()
    {
        const int levels = 100;     // a gem's id ends in its level
        // Built anew each time, so a level falls again when its gem has left the bag, and a kind
        // without gems has no entry.
        AllTypeBoundGemMaxLevelDict.Clear();
        foreach (var gem in GetPackItemByItemType(EnumItemType.Gem, onlyGetBound: true))
        {
            int kind = gem.GetItemPrototype()!.typeDetail;
            // An id ending in 07 gives level 7; if 5 was noted for that kind, 7 replaces it.
            AllTypeBoundGemMaxLevelDict[kind] = Math.Max(AllTypeBoundGemMaxLevelDict.GetValueOrDefault(kind), gem.prototypeId % levels);
        }
    }
}
