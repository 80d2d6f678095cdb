/// <summary>What can be done now on one tab of the emblems.</summary>
public sealed class EmblemRedPointData
{
    /// <summary>The emblems that can be activated or raised.</summary>
    public List<int> EmblemGroupIdList { get; } = [];

    /// <summary>By emblem and by the stone's index: the ladder on which the stone can rise.</summary>
    public Dictionary<int, Dictionary<int, int>> StoneGroupIdList { get; } = [];

    public bool IsLit => EmblemGroupIdList.Count > 0 || StoneGroupIdList.Count > 0;

    /// <summary>A tab's share of the notification about red points.</summary>
    public static EmblemRedPointData Of(Notification notification, EnumEmblemUIType tab) =>
        (notification.Content as Dictionary<EnumEmblemUIType, EmblemRedPointData>)?.GetValueOrDefault(tab) ?? new();

    public bool Lights(int emblem) => EmblemGroupIdList.Contains(emblem) || StoneGroupIdList.ContainsKey(emblem);

    public bool Lights(int emblem, int stoneGroupId, int index) =>
        StoneGroupIdList.TryGetValue(emblem, out var stones) && stones.TryGetValue(index, out int ladder) && ladder == stoneGroupId;

    public void SetEmblemGroupId(int groupId)
    {
        if (!EmblemGroupIdList.Contains(groupId)) EmblemGroupIdList.Add(groupId);
    }

    public void SetStoneGroupId(int emblemGroupId, int stoneGroupId, int index)
    {
        StoneGroupIdList.TryAdd(emblemGroupId, []);
        StoneGroupIdList[emblemGroupId][index] = stoneGroupId;
    }
}
