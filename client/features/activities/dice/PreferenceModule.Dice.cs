/// <summary>The dice boards: their tracks and texts, which come in two pushes, and where the player stands on each.</summary>
public sealed partial class PreferenceModule
{
    /// <summary>
    /// The latest record by activity. Boards read it back through GetRollInfo, both for their
    /// progress and to see whether the player's cell gives a free roll.
    /// </summary>
    readonly Dictionary<int, RollInfo> mapGridInfo = [];
    /// <summary>
    /// Halves of a board that wait for each other, by activity. Between two pushes an activity is
    /// in one of these maps at most, and a repeated half replaces the earlier one.
    /// </summary>
    readonly Dictionary<int, IReadOnlyList<MonopolyConfig>> tempMapGrid = [];
    readonly Dictionary<int, IReadOnlyList<MonopolyGrid>> tempMapGridInfos = [];

    public RollInfo? GetRollInfo(int id) => mapGridInfo.GetValueOrDefault(id);

    public static void SendMsgCGRollDice(int id, int number, RollCost costType) =>
        Send(new CGRollDice { Type = number, Sid = id, CostType = (int)costType });

    void RegisterDice()
    {
        NetManager.Instance.Register<GCPushMonopolyConfig>(HandleGCPushMonopolyConfig);
        NetManager.Instance.Register<GCPushMonopolyGrid>(HandleGCPushMonopolyGrid);
        NetManager.Instance.Register<GCLoginPushRollInfo>(HandleGCLoginPushRollInfo);
        NetManager.Instance.Register<GCRollDiceResult>(HandleGCRollDiceResult);
        NetManager.Instance.Register<GCUpdateMonopolyPoint>(HandleGCUpdateMonopolyPoint);
    }

    void HandleGCPushMonopolyConfig(GCPushMonopolyConfig push)
    {
        tempMapGrid[push.Sid] = push.configInfosList;
        CheckPushGridIsFinish(push.Sid);
    }

    void HandleGCPushMonopolyGrid(GCPushMonopolyGrid push)
    {
        tempMapGridInfos[push.Sid] = push.gridInfosList;
        CheckPushGridIsFinish(push.Sid);
    }

    void CheckPushGridIsFinish(int sid)
    {
        // Either half may come first. The texts are tested before the cells are taken out, so
        // cells that come early stay stored. Once both are there both leave, and a later board
        // again needs two pushes.
        if (!tempMapGrid.ContainsKey(sid) || !tempMapGridInfos.Remove(sid, out var grids)) return;
        tempMapGrid.Remove(sid, out var configs);
        PreferenceManager.Instance.TempletGridPushMonopolyConfig(sid, configs!, grids);
    }

    void HandleGCLoginPushRollInfo(GCLoginPushRollInfo push) =>
        AddGridRollInfo(push.HasRollInfo ? push.RollInfo : null, EnumOperateType.Initial);

    void HandleGCRollDiceResult(GCRollDiceResult result)
    {
        // Any result but 1 changes nothing here; the page's die then comes to rest by its own
        // timeout.
        if (result.Result != 1) return;
        // Addition is what the page takes for the answer to a roll; the other kinds only redraw
        // it.
        AddGridRollInfo(result.HasRollInfo ? result.RollInfo : null, EnumOperateType.Addition, [.. result.rewardList]);
    }

    void HandleGCUpdateMonopolyPoint(GCUpdateMonopolyPoint update)
    {
        var info = GetRollInfo(update.Sid) ?? new() { Sid = update.Sid };
        // The push brings only points, so they are written into the known record, which keeps its
        // cell, laps and pips.
        info.Point = update.Point;
        AddGridRollInfo(info, EnumOperateType.Refresh);
    }

    void AddGridRollInfo(RollInfo? info, EnumOperateType change, List<Iteminfo>? rewards = null)
    {
        if (info is null)
        {
            LogCtrl.Error(" AddGridRollInfo Is Null  ");
            return;
        }
        // Stored before the refresh, since the board reads the record from this map while it
        // refreshes.
        mapGridInfo[info.Sid] = info;
        PreferenceManager.Instance.RefreshGridData(change, info, rewards);
    }
}
