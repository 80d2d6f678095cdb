namespace Server;

/// <summary>A kind of person, monster or device.</summary>
[Table("Npc")]
public sealed record NpcRow(int Id, int Level, int Camp, int MoveSpeed, int MonsterNpc, int MonsterAttrId, [Column("time")] int GatherTime);

/// <summary>A figure that a row of the NPC table describes: somebody to talk to, or a monster.</summary>
/// <param name="id">For one that clients' tables name by its object id; only in a private copy.</param>
public class Npc(GameServer server, NpcRow row, long? id = null) : Figure(server, id ?? server.Places.NextId())
{
    public NpcRow Row => row;

    /// <summary>The row of the scene that put it there; none for one that a rule made.</summary>
    public SpawnRow? Spawn { get; init; }

    /// <summary>Where it was put into its place.</summary>
    public Vector2 Home { get; set; }

    /// <summary>Who has paid to meet it: its loot is for him alone, whoever strikes it down.</summary>
    public long? LootFor { get; set; }

    public bool IsMonster => row.MonsterNpc > 0 || row.MonsterAttrId > 0;

    public override EnumBID Kind => IsMonster ? EnumBID.Monster : EnumBID.NPC;

    protected override void Introduce(PBCharacterInfo record) => record.Sid = row.Id;
}
