using System.Numerics;
using com.quarn.common.message;
using Engine;

namespace Tests.ClientRoom.UI;

/// <summary>A player whose head is a plain node of the scene.</summary>
sealed class Passer : PlayerEntity
{
    public Node Head { get; } = new("head");

    /// <summary>Ids from here on have no head until their model has come, which it never does.</summary>
    public const long Headless = 100;

    public override Node? GetHeadUIBone() => entityId < Headless ? Head : null;

    public override EEntityType GetEntityType() => EntityBid switch
    {
        EnumBID.NPC or EnumBID.Monster => EEntityType.Npc,
        EnumBID.Pet => EEntityType.Pet,
        _ => EEntityType.Player,
    };

    public override void BuildEntityEnd(PacketDistributed? record)
    {
        entityName = ((PBCharacterInfo)record!).CharName;
        ForceMoveTo(position);
    }

    public override void ForceMoveTo(Vector3 place)
    {
        base.ForceMoveTo(place);
        Head.Position = place + new Vector3(0, 2, 0);
    }

    /// <summary>Puts somebody into the world, as the server would.</summary>
    public static Passer Enter(long id, string name, Vector3 place, EnumBID kind = EnumBID.Player, int row = 0, string warGroup = "")
    {
        var record = new PBCharacterInfo { ObjId = id, CharName = name, Bid = (int)kind, Sid = row, WarGroupName = warGroup };
        record.Pos = new() { X = (int)(place.X * 10000), Y = (int)(place.Y * 10000), Z = (int)(place.Z * 10000) };
        var passer = EntityManager.Instance.CreateCharacter<Passer>(record, id)!;
        MessageController.Instance.SendNotification(NotificationNames.CREAT_HEAD_UI, passer, id);
        return passer;
    }

    public void Leave()
    {
        MessageController.Instance.SendNotification(NotificationNames.DEL_HEAD_UI, this, entityId);
        EntityManager.Instance.RemoveCharacter(entityId);
    }
}
