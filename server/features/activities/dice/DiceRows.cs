namespace Server;

/// <summary>What a cell of a dice board does, as on the wire.</summary>
public enum DiceCellKind { Prize = 1, Tip, FreeRoll, Return, Forward, Back }

/// <param name="Points">What a roll takes of those that spending earns, one for each jade. Only a board's main row has them.</param>
/// <param name="Seasoned">The points that a seasoned character begins with.</param>
[Table("DiceBoard")]
sealed record DiceBoardRow(
    [Column("type")] int Activity, [Column("param")] int Points, Goods Cost, int VipLevel, int Seasoned,
    [Column("button1Param")] int Few, [Column("button2Param")] int Many, [Column("button3Param")] int ForVips);

/// <param name="Param">Its prize, or how far it sends the marker.</param>
[Table("DiceCell")]
sealed record DiceCellRow([Column("activityType")] int Board, int Grid, [Column("type")] DiceCellKind Kind, string Param)
{
    public int Steps => Kind switch
    {
        DiceCellKind.Forward => Columns.Read<int>(Param),
        DiceCellKind.Back => -Columns.Read<int>(Param),
        _ => 0,
    };

    public Goods PrizeFor(Player player) => Kind == DiceCellKind.Prize ? Rewards.Parse(Param).For(player) : Goods.None;
}
