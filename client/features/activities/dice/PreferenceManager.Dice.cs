/// <summary>Makes the dice boards, and tells them of the player's progress.</summary>
public sealed partial class PreferenceManager
{
    public void TempletGridPushMonopolyConfig(int sid, IReadOnlyList<MonopolyConfig> configs, IReadOnlyList<MonopolyGrid> grids)
    {
        if (configs.Count == 0 || grids.Count == 0) return;
        var board = new PreferenceLogicGrid(sid);
        foreach (var config in configs) board.AddDataToMap(config);
        foreach (var grid in grids) board.AddGridToMap(grid);
        ReplaceLogic(board);
    }

    /// <param name="rewards">What a roll has won; the page finds it in the notification's fourth parameter.</param>
    public void RefreshGridData(EnumOperateType operateType, RollInfo info, List<Iteminfo>? rewards) =>
        RefreshLogic(operateType, EnumPreferenceRefreshIdType.LogicId, [info.Sid, rewards!]);
}
