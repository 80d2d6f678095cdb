/*
 * Holds the active emblems and works out, from them and the tables, which emblems and stones can
 * be raised. The Send methods only pass a request on; EmblemList changes when the server's
 * messages come in. CurrentRow joins the list with the tables, and StonesOf and Judge build on it.
 * CheckRedPoint runs Judge over the groups and publishes the outcome for two tabs.
 */
using static EnumEmblemUIType;

/// <summary>The player's emblems and their stones, as the server says. Only the test editions have it.</summary>
public sealed partial class EmblemModule : BaseObject, IServerMessage
{
    const int costEntries = 4;

    /// <summary>
    /// GroupBy keeps table order within a group, so the First in CurrentRow is the group's topmost
    /// row in the table.
    /// </summary>
    static readonly FromTables<List<IGrouping<int, EmblemPrototype>>> emblemGroupData = new(() =>
        [.. EmblemPrototype.All.GroupBy(row => row.GroupId)]);

    public static EmblemModule Instance => ModuleManager.Instance.GetModule<EmblemModule>()!;

    /// <summary>The active ones, by group.</summary>
    public Dictionary<int, EmblemInfo> EmblemList { get; } = [];

    public static void SendActivate(int group) => Send(new CGEmblemActive { GroupId = group });

    public static void SendRaise(int group) => Send(new CGEmblemAddLevel { GroupId = group });

    public static void SendActivateStone(int group, int place) => Send(new CGStoneActive { GroupId = group, StonePos = place });

    public static void SendRaiseStage(int group, int place) => Send(new CGStoneStage { GroupId = group, StonePos = place });

    public static void SendStrengthenStone(int group, int place) => Send(new CGStoneStrength { GroupId = group, StonePos = place });

    /// <summary>The rows of each group, in table order.</summary>
    public static List<IGrouping<int, EmblemPrototype>> GetEmblemList() => emblemGroupData.Value;

    /// <summary>Whether a cost names kind, prior item, backup item and count.</summary>
    public static bool IsCost(List<int> cost) => cost.Count >= costEntries;

    /// <summary>None for an emblem that isn't active.</summary>
    public EmblemInfo? GetEmblemInfoByGroupId(int groupId) => EmblemList.GetValueOrDefault(groupId);

    /// <summary>The row that an emblem stands on; its first before it is active.</summary>
    public EmblemPrototype? CurrentRow(int groupId) => GetEmblemInfoByGroupId(groupId) is { } record
        ? EmblemPrototype.Of(record.EmblemId) : GetEmblemList().Find(group => group.Key == groupId)?.First();

    public List<EmblemStone> StonesOf(int groupId) => [.. EmblemStone.Of(CurrentRow(groupId), GetEmblemInfoByGroupId(groupId))];

    public override void CheckRedPoint()
    {
        // While the system is closed, the main light is put out and the tabs get no notification.
        if (!SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Emblem))
        {
            MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Emblem, false);
            return;
        }
        // Made anew on each check, since Judge only adds marks and old ones would otherwise stay.
        var tabs = new Dictionary<EnumEmblemUIType, EmblemRedPointData> { [EmblemUpdate] = new(), [StoneUpdate] = new() };
        foreach (var group in GetEmblemList()) Judge(group.Key, tabs[EmblemUpdate], tabs[StoneUpdate]);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Emblem, tabs.Values.Any(tab => tab.IsLit));
        Tell(NotificationNames.EMBLEM_REFRESH_RED_POINT, tabs);
    }

    /// <summary>
    /// NextId 0 means that there is no further row. The length is tested before OfKind reads the
    /// list, so an empty or three-entry cost gives false; with four entries and NextId 7 the answer
    /// rests on IsMet.
    /// </summary>
    static bool CanRise(int nextId, List<int> cost) => nextId != 0 && IsCost(cost) && CostItemHelper.CostItem.OfKind(cost).IsMet;

    void Judge(int group, EmblemRedPointData emblemTab, EmblemRedPointData stoneTab)
    {
        if (CurrentRow(group) is not { } row) return;
        bool active = EmblemList.ContainsKey(group);
        // An emblem that isn't active yet is judged by its Unlock cost, an active one by Cost.
        // Stones count only for an active emblem.
        if (CanRise(row.NextId, active ? row.Cost : row.Unlock)) emblemTab.SetEmblemGroupId(group);
        if (!active) return;
        foreach (var stone in StonesOf(group))
        {
            // A possible stage rise marks the emblem tab, a possible strengthening the stone tab.
            // Only the second asks that the stone be active and have a stage for it.
            if (CanRise(stone.Stage.NextId, stone.StageCost)) emblemTab.SetStoneGroupId(group, stone.Stage.GroupId, stone.Index);
            if (stone is { IsActive: true, HasStageForStrength: true } && CanRise(stone.Strength.NextId, stone.Strength.Cost))
                stoneTab.SetStoneGroupId(group, stone.Strength.GroupId, stone.Index);
        }
    }
}
