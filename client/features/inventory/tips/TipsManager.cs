/// <summary>Tells more about a thing, on the screen for its kind. There is one tip at a time.</summary>
[Unlisted]
public sealed class TipsManager : Singleton<TipsManager>
{
    /// <summary>About a stack of the bag or the warehouse.</summary>
    public void ShowTips(PackageItem? itemData, EnumItemViewType viewType)
    {
        switch ((EnumBID?)itemData?.bid)
        {
            case EnumBID.Item: ItemTip()?.RefreshByData(itemData, viewType); break;
            case EnumBID.Equip:
                OpenEquipTips(viewType, itemData);
                HideSelection();
                break;
        }
    }

    /// <summary>About anything of that kind (EnumBID).</summary>
    public void ShowTips(int bid, int id, EnumItemViewType viewType)
    {
        switch ((EnumBID)bid)
        {
            case EnumBID.Player or EnumBID.Money or EnumBID.Item: ItemTip()?.RefreshById(bid, id, viewType); break;
            case EnumBID.Equip:
                if (EquipPrototype.Of(id) is { } row) OpenEquipTips(viewType, Sample(row));
                else CloseBoth();
                break;
        }
    }

    /// <summary>About the item of a link, whose first fields are its kind and its row.</summary>
    public void ShowItemTips(IReadOnlyList<string>? str)
    {
        if (str is [var kind, var row, ..] && int.TryParse(kind, out int bid) && bid == (int)EnumBID.Item && int.TryParse(row, out int id))
            ShowTips(bid, id, EnumItemViewType.None);
    }

    /// <summary>About just this piece.</summary>
    public void ShowEquipTips(EquipInfo? equipInfo, EnumItemViewType viewType)
    {
        if (equipInfo is not null) OpenEquipTips(viewType, equipInfo);
    }

    /// <summary>About a piece that another player wears, with his gems.</summary>
    public void ShowEquipAndGemsTips(EquipInfo? equipInfo, EnumItemViewType viewType, int part,
        List<GemHoleData>? otherHoleList, int otherLevel)
    {
        if (equipInfo is not null) OpenEquipTips(viewType, equipInfo, part, otherHoleList, otherLevel);
    }

    public void HideTips()
    {
        CloseBoth();
        HideSelection();
    }

    /// <summary>The item tip; an open one stays, to be filled anew.</summary>
    ItemTipsPanel? ItemTip()
    {
        Screens.CloseUI(EnumUIType.EquipTipsUI);
        HideSelection();
        Screens.OpenMutexUI(EnumUIType.ItemTipsUI);
        if (Screens.GetUIObject(EnumUIType.ItemTipsUI) is { } tip) Screens.Set2Top(tip);
        return Screens.GetUI<ItemTipsPanel>(EnumUIType.ItemTipsUI);
    }

    void HideSelection() => MessageController.Instance.SendNotification(NotificationNames.EQUIP_HIDE_SELECT, this);

    static void CloseBoth()
    {
        Screens.CloseMutexUI(EnumUIType.ItemTipsUI);
        Screens.CloseUI(EnumUIType.EquipTipsUI);
    }

    static void OpenEquipTips(params object?[] parameters)
    {
        CloseBoth();
        Screens.OpenUI(EnumUIType.EquipTipsUI, parameters);
    }

    /// <summary>A piece with the least that each of its attributes can be.</summary>
    static EquipInfo Sample(EquipPrototype row)
    {
        var info = new EquipInfo { Sid = row.PrototypeId };
        if (row.SkillID > 0) info.SkillID = row.SkillID;
        foreach (var (key, range) in row.Value) info.AddCharAttr(new() { Key = key, Value = range[0] });
        return info;
    }
}
