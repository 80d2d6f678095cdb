using com.quarn.common.message;

namespace Server;

/// <summary>A character in the world.</summary>
public sealed class Player(Realm realm, Account account, Role role)
{
    public Realm Realm => realm;
    public Account Account => account;
    public Role Role => role;

    /// <summary>The line to the client; another one after the client has come back.</summary>
    public Session Session { get; internal set; } = null!;

    /// <summary>The line of the scene that the player is on, from 1.</summary>
    public int Line { get; set; } = 1;

    /// <summary>Whom the player may attack: a row of the clients' table, of which the first is peace.</summary>
    public int AttackMode { get; private set; } = 1;

    public void Send(PacketDistributed message) => Session.Send(message);

    public void EnterScene() => Send(new GCEnterScene { Flag = 1, SceneId = role.Place.Scene, MySelf = Record() });

    /// <summary>Back to where new characters begin, out of whatever held the player.</summary>
    public void StartAnew()
    {
        role.Place = new();
        EnterScene();
    }

    public void SetAttackMode(int mode)
    {
        const int everybody = 3;        // beyond that are the modes of identities, which nobody has
        if (mode < 1 || mode > everybody) return;
        AttackMode = mode;
        Send(new GCChangeAttackState { Result = 1, State = mode });
        Send(new GCFreashPlayerAttr { CharInfo = Record() });
    }

    public void Stand(Vector3Info place, Vector3Info look)
    {
        (role.Place.X, role.Place.Y, role.Place.Z) = (place.X, place.Y, place.Z);
        if (look.X != 0 || look.Z != 0) (role.Place.LookX, role.Place.LookZ) = (look.X, look.Z);
    }

    /// <summary>What clients learn about the character.</summary>
    public PBCharacterInfo Record()
    {
        const int player = 1000, health = 1000, mana = 200;
        var place = role.Place;
        var record = new PBCharacterInfo
        {
            ObjId = role.Id, CharName = role.Name, Bid = player, Sid = player,
            Pos = new() { X = place.X, Y = place.Y, Z = place.Z },
            Direction = new() { X = place.LookX, Z = place.LookZ },
            ChangeEquipInfo = new() { WeaponId = role.Gear(1), Clothes = role.Gear(3) },
        };
        foreach (var (key, value) in ((int, int)[])
        [
            (1001, role.Level), (1007, AttackMode), (1009, role.Profession), (1010, role.Sex),
            (3003, mana), (3004, mana), (3039, 50), (3040, 0), (3043, 0), (3044, 1), (3046, 1), (3049, 0),
            (2001, 0), (2002, 0), (2003, 0), (2004, 0),
        ]) record.AddCharAttr(new() { Key = key, Value = value });
        foreach (var (key, value) in ((int, long)[])[(3001, health), (3002, health), (1003, 0), (1015, 0)])
            record.AddPbAttr(new() { Key = key, Value = value });
        return record;
    }
}
