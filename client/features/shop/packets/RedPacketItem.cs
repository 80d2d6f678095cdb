using Engine.UI;

/// <summary>A red packet in the list of the war group or the world: sealed, or opened with what came of it.</summary>
public sealed class RedPacketItem : Component, ICell<RedPackSimpleInfo>
{
    [Child("normalBg")] readonly Node NormalNode = null!;
    [Child("receiveBg")] readonly Node ReceiveNode = null!;
    [Child("playerName")] readonly Label sender = null!;
    [Child("titleDesc")] readonly Label text = null!;
    [Child("tag")] readonly Node takenMark = null!;
    [Child("emptyTag")] readonly Node emptyMark = null!;

    public static void OnRobButtonClick(RedPackSimpleInfo packet) =>
        RedPacketManager.Instance.Open(packet.Uid, wouldTake: packet.State == RedPacketManager.Unopened);

    public void Show(RedPackSimpleInfo packet)
    {
        (sender.Text, text.Text) = (packet.PlayerName, RedPacketManager.TextOf(packet.OperaType, packet.Name, packet.Desc));
        (takenMark.Active, emptyMark.Active) = (packet.State == RedPacketManager.Taken, packet.State == RedPacketManager.Missed);
        NormalNode.Active = packet.State == RedPacketManager.Unopened;
        ReceiveNode.Active = !NormalNode.Active;
    }
}
