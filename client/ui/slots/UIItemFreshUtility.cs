using Engine.UI;

/// <summary>Fills item slots. A missing slot or row changes nothing; parts that a slot doesn't have are left out.</summary>
public static partial class UIItemFreshUtility
{
    /// <summary>The frames by quality. Their names tell of older colours; the pictures are right.</summary>
    public static readonly string[] uiItemQualityIcon =
    [
        "", "common_wupinkuangbai", "common_wupinkuanglan", "common_wupinkuangzi", "common_wupinkuangcheng",
        "common_wupinkuanghuang", "common_wupinkuanglv",
    ];

    /// <summary>An item's icon and frame.</summary>
    public static void FreshConfItem(UIItemNormalScr? slot, int itemId, EnumIconColor colour = EnumIconColor.Normal)
    {
        if (slot == null || itemId < 1 || ItemPrototype.Of(itemId) is not { } row) return;
        slot.SetBID((int)EnumBID.Item, itemId);
        slot.SetScrMemberInfo(EItemInfoType.Icon, true, row.Icon, colour);
        SetQuality(slot, row.Quality, itemId, colour);
    }

    /// <summary>
    /// A piece of equipment, and whether the player can wear it. With the piece itself also whether it is better than what he wears.
    /// </summary>
    public static void FreshConfEquip(UIItemNormalScr? slot, int equipId, PackageItem? packageItem = null,
        EnumIconColor colour = EnumIconColor.Normal)
    {
        if (slot == null || equipId < 1 || EquipPrototype.Of(equipId) is not { } row) return;
        slot.SetBID((int)EnumBID.Equip, equipId);
        slot.SetScrMemberInfo(EItemInfoType.Icon, true, row.Icon, colour);
        SetQuality(slot, row.Quality, equipId);
        SetEquipMarks(slot, row, packageItem?.info?.EquipInfo);
    }

    /// <summary>What lies in a slot of the bag.</summary>
    public static void FreshUIPackNormalItem(UIItemNormalScr? slot, PackageItem? packageItem, long instanceId = 0, bool isLock = false)
    {
        if (slot == null) return;
        if (packageItem?.info is { } info)
        {
            FreshUIPackNormalItem(slot, info.Bid, info.Sid, info.Num, packageItem.bind, isLock,
                EnumIconColor.Normal, instanceId, packageItem);
            return;
        }
        slot.Reset();
        slot.SetScrMemberInfo(EItemInfoType.Lock, isLock);
    }

    /// <summary>So many of a thing of any kind.</summary>
    public static void FreshUIPackNormalItem(UIItemNormalScr? slot, int bid, int id, long num, bool isBind = false, bool isLock = false,
        EnumIconColor colour = EnumIconColor.Normal, long instanceId = 0, PackageItem? packageItem = null)
    {
        if (slot == null) return;
        Begin(slot, bid, id, instanceId);
        slot.SetScrMemberInfo(EItemInfoType.Lock, isLock);
        slot.SetScrMemberInfo(EItemInfoType.Bind, isBind);
        if (id <= 0) return;
        switch ((EnumBID)bid)
        {
            case EnumBID.Player or EnumBID.Money:
                SetCount(slot, num);
                SetAttribute(slot, id, colour);
                break;
            case EnumBID.Item:
                SetCount(slot, num);
                FreshConfItem(slot, id, colour);
                break;
            case EnumBID.Equip:
                FreshConfEquip(slot, id, packageItem, colour);
                break;
        }
    }

    /// <summary>Shows a quality by a frame that belongs to no slot.</summary>
    public static void ChangeItemQualityBg(Sprite? sprite, int quality)
    {
        if (sprite == null) return;
        if ((uint)quality >= uiItemQualityIcon.Length)
        {
            LogCtrl.Error($"在物品表里配置的品质超出了品质图标数量 {quality}");
            return;
        }
        sprite.Enabled = quality > 0;
        sprite.SpriteName = uiItemQualityIcon[quality];
    }

    static void Begin(UIItemNormalScr slot, int bid, int id, long instanceId = 0)
    {
        slot.Reset();
        slot.SetBID(bid, id);
        slot.SetPrototypeID(id);
        slot.SetInstanceId(instanceId);
    }

    static void SetCount(UIItemNormalScr slot, long num) => slot.SetScrMemberInfo(EItemInfoType.Num, num > 0, num.ToString());

    /// <summary>Money, or another of the player's numbers.</summary>
    static void SetAttribute(UIItemNormalScr slot, int id, EnumIconColor colour = EnumIconColor.Normal)
    {
        if (InitPrototype.Of(id) is not { } row) return;
        slot.SetScrMemberInfo(EItemInfoType.Icon, true, row.Icon, colour);
        SetQuality(slot, row.Quality, id, colour);
    }

    /// <param name="owner">What the log calls the row.</param>
    static void SetQuality<T>(UIItemNormalScr slot, int quality, T owner, EnumIconColor colour = EnumIconColor.Normal)
    {
        if ((uint)quality >= uiItemQualityIcon.Length) LogCtrl.Error($"物品表里配置的品质超出了品质图标数量 {owner}");
        else slot.SetScrMemberInfo(EItemInfoType.Quality, quality > 0, uiItemQualityIcon[quality], colour);
    }

    static void SetEquipMarks(UIItemNormalScr slot, EquipPrototype row, EquipInfo? candidate)
    {
        var equipment = ModuleManager.Instance.GetModule<EquipModule>();
        bool race = equipment?.IsYourRace(row.Race) ?? true;
        bool profession = row.Profession == 0 || (int)row.Profession == EntityManager.User?.profession;
        double gain = race && profession && candidate is not null
            ? EquipEx.GetEquipBaseFight(candidate) - EquipEx.GetEquipBaseFight(equipment?.GetPartEquip(row.Part)) : 0;
        slot.SetScrMemberInfo(EItemInfoType.EquipUp, gain > 0);
        slot.SetScrMemberInfo(EItemInfoType.EquipDown, gain < 0);
        slot.SetScrMemberInfo(EItemInfoType.UnUseable, !race || !profession || EntityManager.User?.level < row.Level);
    }
}
