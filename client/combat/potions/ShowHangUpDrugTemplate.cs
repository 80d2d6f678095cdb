/*
 * Fills one cell of a potion list from the potion's row, the bag and the player's level. The count
 * covers both forms, while name, description, level and icon come from the bound one.
 */
using Engine.UI;

/// <summary>A potion in a list: how many the player has, what it does, and the level that it takes.</summary>
public sealed class ShowHangUpDrugTemplate : Component, ICell<PotionPrototype>
{
    [Child("item")] readonly UIItemNormalScr _itemUI = null!;
    [Child("name")] readonly Label _name = null!;
    [Child("desc")] readonly Label _desc = null!;
    [Child("level")] readonly Label _lbLevel = null!;

    public void Show(PotionPrototype potion)
    {
        if (EntityManager.User is not { } user) return;
        var (row, count) = (potion.Item, potion.Owned);
        (_name.Text, _desc.Text) = (row?.Name ?? "", row?.Desc ?? "");
        // A potion without an item row is never ready, so it gets the unusable mark however many
        // are owned.
        bool ready = row is not null && user.level >= row.level;
        int needs = ready ? LangStringDefine.Hangup_Drug_Level_Enough : LangStringDefine.Hangup_Drug_Levle_NotEnough;
        Utilities.SetActive(_lbLevel, row is not null);
        _lbLevel.Text = LangStringDefine.GetString(needs, row?.level);

        UIItemFreshUtility.FreshUIPackNormalItem(_itemUI, (int)EnumBID.Item, potion.bindItemId, count);
        _itemUI.SetScrMemberInfo(EItemInfoType.Num, true, UIUtility.GetConditionStr($"{count}", count > 0));
        // With a potion for level 30 and none owned, a player of level 30 gets both this mark and
        // the tag below, one of level 29 only this mark.
        _itemUI.SetScrMemberInfo(EItemInfoType.UnUseable, count < 1 || !ready);
        _itemUI.SetScrMemberInfo(EItemInfoType.Tag, count < 1 && ready);
        UIExtraManager.SetButtonEventHandlerSign($"{potion.itemId}", Node);
    }
}
