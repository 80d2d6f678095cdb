namespace Server;

/// <summary>What a cell of a dice board does, as on the wire.</summary>
public enum DiceCellKind { Prize = 1, Tip, FreeRoll, Return, Forward, Back }

/// <param name="Points">What a roll takes of those that spending earns, one for each jade.</param>
/// <param name="Rolls">Of the three buttons; the last needs <paramref name="Vip"/>.</param>
/// <param name="Seasoned">The points that a seasoned character begins with.</param>
[Table("DiceBoard")]
sealed record DiceBoardRow(
    int Id, int Points, Goods Cost, int[] Rolls, int Vip, int Seasoned, string Name, string Desc, string Ends, string Laps, string Place,
    string Column1, string Column2, string Column3, string Column4, string Button1, string Button2, string Button3, string Condition, string Nobody)
{
    /// <summary>The texts, on the first of the rows that carry the prizes.</summary>
    public MonopolyConfig Main(int least) => new()
    {
        Name = Name, Message1 = Desc, Param = $"{Points}", Message2 = Ends, UiInfo1 = Laps, UiInfo2 = Place,
        RankInfo1 = Column1, RankInfo2 = Column2, RankInfo3 = Column3, RankInfo4 = Column4,
        Button1 = Button1, Button2 = Button2, Button3 = Button3, VipLevel = Vip,
        Button1Param = $"{Rolls[0]}", Button2Param = $"{Rolls[1]}", Button3Param = $"{Rolls[2]}",
        Cost = $"{Cost.Single().Id},{Cost.Single().Count}", RanInfo5 = Condition, ConditionParam = least, RanInfo6 = Nobody,
    };
}

/// <param name="Steps">Of a cell that sends forward or back.</param>
/// <param name="At">Column and row on the page.</param>
[Table("DiceCell")]
sealed record DiceCellRow(
    int Id, int Board, DiceCellKind Kind, int Steps, Rewards Reward, [Column("reward")] string RewardText, string At,
    string Name, string Icon, string Tip, string Note)
{
    public MonopolyGrid Record(int number) => new()
    {
        ActivityType = Board, Type = (int)Kind, Grid = number, Param = Steps > 0 ? $"{Steps}" : RewardText, Coordinate = At,
        Describe = Name, Icon = Icon, Msg = Tip, TipsInfo = Note,
    };
}
