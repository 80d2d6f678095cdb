/*
 * Fills a row with a gift's texts and icon, and on a click compares the bag with the gift's price
 * before it either asks FriendModule to send or names the missing item.
 */
using Engine.UI;

/// <summary>A gift of the festival, with the button that sends it to a friend.</summary>
public sealed class SendGiftsItem : Component
{
    [Child("LabelDes")] readonly Label LabelDes = null!;
    [Child("TxIcon")] readonly Picture TxIcon = null!;
    [Child("ButtonSend")] readonly Button ButtonSend = null!;
    [Child("ButtonSend/SendLabel")] readonly Label SendLabel = null!;

    public void Init(EidActivitisPrototype gift, FriendInfo friend)
    {
        (LabelDes.Text, SendLabel.Text) = (gift.GiftDesc, gift.SendDesc);
        Utilities.SetItemIcon(TxIcon, gift.GiftIcon, makePix: false);
        ButtonSend.OnSingleClick(() => Send(gift, friend));
    }

    static void Send(EidActivitisPrototype gift, FriendInfo friend)
    {
        // Counted at the click, not in Init, since the bag may have changed meanwhile. Without a
        // package module the comparison with null is false, which leads to the message.
        if (ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, gift.Itemid) >= gift.SendNum)
            FriendModule.SendFestivalGift(friend.PlayerID, gift.SendNum);
        else MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough, ItemPrototype.Of(gift.Itemid)?.Name);
    }
}
