using Engine.UI;

/// <summary>Offers emoji, equipment and things of the bag to the open chat input.</summary>
public sealed class ChatOtherUI : WindowUI
{
    [Child("btns/face")] readonly Toggle btnFace = null!;
    [Child("btns/equip")] readonly Toggle btnEquip = null!;
    [Child("btns/item")] readonly Toggle btnItem = null!;
    [Child("emoji")] readonly CellList emoji = null!;
    [Child("things")] readonly CellList things = null!;

    protected override Backdrop Backdrop => Backdrop.Clear;
    protected override bool ClosesOnClickBeside => true;

    static PackageModule Bag => ModuleHelper.packageModule!;

    public override void OnLoad()
    {
        btnFace.OnClick(() => ShowThings(false));
        btnEquip.OnClick(ShowEquipment);
        btnItem.OnClick(ShowItems);
        btnFace.Value = true;
        emoji.Show(PrototypeManager.Instance.GetTableList<ChatEmojiPrototype>(),
            (Sprite sprite, ChatEmojiPrototype row) => sprite.SpriteName = row.SpriteName, BtnEmoji_Click);
    }

    void ShowThings(bool shown) => (things.Node.Active, emoji.Node.Active) = (shown, !shown);

    void ShowEquipment()
    {
        ShowThings(true);
        var pieces = EquipModule.Instance.GetAllEquips(EnumEquipOperateUIType.None).Union(Bag.GetAllEquip());
        things.Show(pieces, (UIItemNormalScr slot, EquipInfo piece) => UIItemFreshUtility.FreshConfEquip(slot, piece.Sid), equipItem_Click);
        things.ScrollTo(0);
    }

    void ShowItems()
    {
        ShowThings(true);
        things.Show(Bag.GetPackItemByBid((int)EnumBID.Item),
            (UIItemNormalScr slot, PackageItem item) => UIItemFreshUtility.FreshConfItem(slot, item.prototypeId), otherItem_Click);
        things.ScrollTo(0);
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
        if (PrototypeManager.Instance.GetPrototype<ItemPrototype>(item.prototypeId) is not { } row) return;
        ChatItemInfo.Offer(row.Name, CommonUtils.ItemToString(row));
        Close();
    }
}
