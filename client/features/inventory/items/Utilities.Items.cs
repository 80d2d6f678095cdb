using Engine.UI;

/// <summary>What things are called and look like.</summary>
public static partial class Utilities
{
    /// <summary>Anything that can be given or met, by its kind; none when its table has no such row.</summary>
    public static ItemDataInfo? GetItemDataInfo(int bid, int sid, int num)
    {
        var kind = (EnumBID)bid;
        BasePrototype? row;
        switch (kind)
        {
            case EnumBID.Player or EnumBID.Money: row = Row<InitPrototype>(); break;
            case EnumBID.Item: row = Row<ItemPrototype>(); break;
            case EnumBID.Equip: row = Row<EquipPrototype>(); break;
            case EnumBID.NPC or EnumBID.Monster or EnumBID.ArenaRobot: row = Row<NPCPrototype>(); break;
            default:
                LogCtrl.Error($"未知的bid:{bid}");
                return null;
        }
        return row is null ? null : new(kind, num, row);

        BasePrototype? Row<T>() where T : BasePrototype => PrototypeManager.Instance.GetPrototype<T>(sid);
    }

    public static void SetItemIcon(Picture? texture, ItemDataInfo? info, bool makePix) => SetItemIcon(texture, info?.Icon, makePix);
}
