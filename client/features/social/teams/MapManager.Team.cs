/// <summary>The team's dots on the map.</summary>
public sealed partial class MapManager
{
    public override void On_Init() => Listen(NotificationNames.REFRESH_TEAM_DATA, RefreshTeamMember);

    /// <summary>Takes the dots away of those who are no longer in the team.</summary>
    void RefreshTeamMember(Notification notification)
    {
        if (TeamModule.Current is not { CurrentTeamMemberList: var members }) return;
        foreach (long gone in _mapDatas.Keys.Except(members.Select(static member => member.PlayerID)).ToArray())
            ClearData(gone, EnumMapPointDataType.TeamMember);
    }

    /// <param name="here">All other members who are in this scene.</param>
    public void RefreshTeamPositions(IEnumerable<PlayerPos> here)
    {
        ClearData(EnumMapPointDataType.TeamMember);
        AddIfNoExistMovePath(CreateListData(here), EnumMapPointDataType.TeamMember);
    }

    static List<MapPathPointData> CreateListData(IEnumerable<PlayerPos> positions) =>
    [
        .. positions.Select(static one =>
            new MapPathPointData(one.PlayerID, CommonUtils.ToVector3(one.Pos), EnumMapPointDataType.TeamMember)),
    ];
}
