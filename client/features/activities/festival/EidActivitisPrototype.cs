/// <summary>A row of the festival: a gift that can be sent, the prize for a place in one of its rankings, or both.</summary>
public sealed class EidActivitisPrototype
{
    readonly OperateCandyInfo record;

    EidActivitisPrototype(OperateCandyInfo record) => this.record = record;

    public int Id => record.Id;
    public int Type => record.Type;
    public string Name => record.Button1;
    public bool IsSendButtonData => record.DescId1 > 0;
    public string SendDesc => BasePrototype.GetString(record.DescId2);
    public string GiftDesc => BasePrototype.GetString(record.DescId3);
    public string GiftIcon => record.Button3icon;
    public int Itemid => record.Itemid;

    /// <summary>How many of the item one gift takes.</summary>
    public int SendNum => record.ItemQuantity;

    public static EidActivitisPrototype ConvertData(OperateCandyInfo record) => new(record);

    public bool CanGetReward(int rankType, int ranking) =>
        BasePrototype.GetPrototypeListInt(record.Condition) is [var type, var place, ..] && (type, place) == (rankType, ranking);

    /// <summary>The first of an entry's four fields says nothing.</summary>
    public List<GameReward> GetRewards() =>
    [
        .. record.Reward.Split('|', StringSplitOptions.RemoveEmptyEntries)
            .Select(entry => GameReward.ConvertReward(entry.Split(',')[1..])).OfType<GameReward>(),
    ];
}
