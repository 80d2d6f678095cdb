/*
 * Fills three lists once on loading and shows one of them at a time. A click hands the choice over
 * and closes the window: an emoji travels as a CHAT_EMOJI notification, which ChatInputRow appends
 * to its text, while equipment and things go through ChatItemInfo.Offer with their name and a text
 * form.
 */
using Engine.UI;

/// <summary>Offers emoji, equipment and things of the bag to the open chat input.</summary>
public sealed class ChatOtherUI : WindowUI
{
    [Child("btns/face")] readonly Toggle btnFace = null!;
    [Child("btns/equip")] readonly Toggle btnEquip = null!;
    [Child("btns/item")] readonly Toggle btnItem = null!;
    [Child("parent/emoji")] readonly CellList grid_Emoji = null!;
    [Child("parent/equip")] readonly CellList grid_Equip = null!;
    [Child("parent/item")] readonly CellList grid_Item = null!;

    protected override Backdrop Backdrop => Backdrop.Clear;
    protected override bool ClosesOnClickBeside => true;

    /// <summary>
    /// The package module has to exist before this window opens, since OnLoad reads it twice.
    /// </summary>
    static PackageModule Bag => ModuleHelper.packageModule!;

    public override void OnLoad()
    {
        btnFace.OnClick(() => showToggle(grid_Emoji));
        btnEquip.OnClick(() => showToggle(grid_Equip));
        btnItem.OnClick(() => showToggle(grid_Item));
        btnFace.Value = true;
        grid_Emoji.Show(ChatEmojiPrototype.All,
            (Sprite sprite, ChatEmojiPrototype row) => sprite.SpriteName = row.SpriteName, BtnEmoji_Click);
        // Union leaves out duplicates, so a piece that both sources return gets one slot.
        grid_Equip.Show(EquipModule.Instance.GetAllEquips(EnumEquipOperateUIType.None).Union(Bag.GetAllEquip()),
            (UIItemNormalScr slot, EquipInfo piece) => UIItemFreshUtility.FreshConfEquip(slot, piece.Sid), equipItem_Click);
        grid_Item.Show(Bag.GetPackItemByBid((int)EnumBID.Item),
            (UIItemNormalScr slot, PackageItem item) => UIItemFreshUtility.FreshConfItem(slot, item.prototypeId), otherItem_Click);
    }

    void showToggle(CellList shown)
    {
        foreach (var grid in (CellList[])[grid_Emoji, grid_Equip, grid_Item]) grid.Node.Active = grid == shown;
        // A list starts at its top again whenever it is chosen.
        shown.ScrollTo(0);
    }

    void BtnEmoji_Click(ChatEmojiPrototype row)
    {
        MessageController.Instance.SendNotification(NotificationNames.CHAT_EMOJI, this, row.Tag);
        Close();
    }

    void equipItem_Click(EquipInfo piece)
    {
        ChatItemInfo.Offer(piece.Row()?.Name ?? "", CommonUtils.ToEquipString(piece));
        Close();
    }

    void otherItem_Click(PackageItem item)
    {
        // Without a table row there is no name to offer, so the window stays open for another
        // choice.
        if (ItemPrototype.Of(item.prototypeId) is not { } row) return;
        ChatItemInfo.Offer(row.Name, CommonUtils.ItemToString(row));
        Close();
    }
}
