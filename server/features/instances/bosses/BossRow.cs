namespace Server;

/// <summary>A boss of the boss home.</summary>
/// <param name="Item">Its ticket, or what buys another attempt.</param>
/// <param name="Attempts">A day, for all bosses of its type; below 1 each kill takes a ticket instead.</param>
/// <param name="Drops">"kind,id,rare".</param>
[Table("BossHome")]
public sealed record BossRow(
    int Id, int Type, int NpcId, [Column("itemID")] Goods Item, int LevelMin, int LevelMax, int VipMin, bool Watch,
    [Column("dropShow")] int[][] Drops, [Column("time")] int Attempts, [Column("refreshTime")] int RespawnSeconds,
    [Column("sceneTime")] int Seconds, int SceneId, int Identity, [Column("posGroup")] Vector2 Position)
{
    const int firstIdentityType = 4;

    public bool TakesTickets => Attempts < 1;
    public bool IsForIdentities => Type >= firstIdentityType;
}
