/*
 * Draws one of the player's own packets and decides what a click on it does. Both go by the same
 * fields: IsSend tells whether it has gone out, and State and IsTake whether there is still
 * something in it for him.
 */
using Engine.UI;

/// <summary>One of the player's own red packets, sent or still to send.</summary>
public sealed class MyRedPacketItem : Component, ICell<PlayerRedPackInfo>
{
    [Child("money")] readonly Label money = null!;
    [Child("moneyIcon")] readonly Picture moneyIcon = null!;
    [Child("playerName")] readonly Label text = null!;
    [Child("emptyTag")] readonly Node emptyTag = null!;
    [Child("sendTag")] readonly Node sendTag = null!;
    [Child("take")] readonly Node take = null!;
    [Child("viewDetail")] readonly Node viewDetail = null!;
    [Child("send")] readonly Node send = null!;
    [Child("sendIcon")] readonly Node sendIcon = null!;
    [Child("getIcon")] readonly Node getIcon = null!;

    public static void OnGameObjButtonClick(PlayerRedPackInfo packet)
    {
        // A packet that has been sent is opened, and one that is already opened skips the check of
        // the daily maximum. An unsent one is sent, by a route that depends on its type.
        if (packet.IsSend != 0) RedPacketManager.Instance.Open(packet.Uid, wouldTake: !IsOpened(packet));
        else if (packet.OperaType == (int)RedPacketPrototype.EnumType.System) SendSystemRedPacketPanel.SendToWarGroup(packet.Uid);
        else RedPacketModule.SendSystemRedPacket(packet.Uid);
    }

    public void Show(PlayerRedPackInfo packet)
    {
        (money.Text, text.Text) = ($"{packet.Money}", RedPacketManager.TextOf(packet.OperaType, packet.Name, packet.Desc));
        CostMoneyHelper.SetMoneyIcon(moneyIcon, (EnumAttributeType)packet.MoneyType);
        sendTag.Active = send.Active = packet.IsSend == 0;
        (take.Active, viewDetail.Active) = (packet.IsSend == 1 && !IsOpened(packet), packet.IsSend == 1 && IsOpened(packet));
        // Can be on together with viewDetail: a sent packet that others have emptied has State 1
        // and IsTake 0.
        emptyTag.Active = packet is { IsSend: 1, State: 1 };
        (getIcon.Active, sendIcon.Active) = (IsOpened(packet), !IsOpened(packet));
    }

    /// <summary>
    /// Counts as opened if it is empty or if he has taken his share; either way just the details
    /// are left to see.
    /// </summary>
    static bool IsOpened(PlayerRedPackInfo packet) => packet.State == 1 || packet.IsTake == 1;
}
