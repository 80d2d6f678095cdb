/// <summary>Tells more about a thing, on the screen for its kind. There is one tip at a time.</summary>
[Unlisted]
public sealed class TipsManager : Singleton<TipsManager>
{
    /// <summary>About anything of that kind (EnumBID).</summary>
    public void ShowTips(int bid, int id, EnumItemViewType viewType)
    {
        switch ((EnumBID)bid)
        {
            case EnumBID.Player or EnumBID.Money or EnumBID.Item:
                HideTips();
                UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ItemTipsUI, [bid, id, viewType]);
                break;
            case EnumBID.Equip:
                HideTips();
                if (PrototypeManager.Instance.GetPrototype<EquipPrototype>(id) is { } row) OpenEquipTips(viewType, Sample(row));
                break;
        }
    }

    /// <summary>About just this piece.</summary>
    public void ShowEquipTips(EquipInfo? equipInfo, EnumItemViewType viewType)
    {
        if (equipInfo is null) return;
        HideTips();
        OpenEquipTips(viewType, equipInfo);
    }

    public void HideTips()
    {
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ItemTipsUI);
        UIControlCenter.UIManager.CloseUI(EnumUIType.EquipTipsUI);
        MessageController.Instance.SendNotification(NotificationNames.EQUIP_HIDE_SELECT, this);
    }

    static void OpenEquipTips(EnumItemViewType viewType, EquipInfo equipInfo) =>
        UIControlCenter.UIManager.OpenUI(EnumUIType.EquipTipsUI, false, viewType, equipInfo);

    /// <summary>A piece with the least that each of its attributes can be.</summary>
    static EquipInfo Sample(EquipPrototype row)
    {
        var info = new EquipInfo { Sid = row.PrototypeId };
        if (row.SkillID > 0) info.SkillID = row.SkillID;
        foreach (var (key, range) in row.Value) info.AddCharAttr(new() { Key = key, Value = range[0] });
        return info;
    }
}
