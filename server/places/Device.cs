namespace Server;

/// <summary>A thing that neither moves nor fights: a herb, a link, a flag, a drop.</summary>
/// <param name="sid">Its row of the NPC table; for a drop that of the thing.</param>
public class Device(GameServer server, EnumBID kind, int sid) : Thing(server, server.Places.NextId())
{
    public int Sid => sid;

    public virtual DeviceInfo Record(Player viewer) => new()
    {
        ObjId = Id, DeviceType = (int)kind, Bid = (int)kind, Sid = sid, Pos = Position.ToWire(Height), Direction = Facing.ToWire(),
    };
}
