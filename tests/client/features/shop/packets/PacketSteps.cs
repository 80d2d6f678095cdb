namespace Tests.ClientRoom.Features.Shop;

/// <summary>Red packets without their windows.</summary>
static class PacketSteps
{
    public static void SendToWorld(this TestGame game, string blessing, int shares = 5, int gold = 500)
    {
        RedPacketModule.SendRedPacket(RedPacketPrototype.SendType.World, RedPacketPrototype.GoldPacket, shares, gold, blessing);
        game.Pass(1);
    }

    public static long NewestPacket(this TestGame game)
    {
        RedPacketModule.SendViewRedPacketList();
        game.Shown<CharacterUI>(EnumUIType.CharacterUI).Close();
        return RedPacketManager.Instance.WorldRedList.Max(packet => packet.Uid);
    }
}
