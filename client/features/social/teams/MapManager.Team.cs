/// <summary>The team's dots on the map.</summary>
public sealed partial class MapManager
{
    /// <summary>Takes the dots away of those who are no longer in the team.</summary>
    public void RefreshTeamMember(IReadOnlyList<TeamMember> members)
    {
        foreach (long gone in _mapDatas.Keys.Except(members.Select(static member => member.PlayerID)).ToArray())
            ClearData(gone, EnumMapPointDataType.TeamMember);
    }

    /// <param name="here">All other members who are in this scene.</param>
    public void RefreshTeamPositions(IEnumerable<PlayerPos> here)
    {
        const EnumMapPointDataType kind = EnumMapPointDataType.TeamMember;
        ClearData(kind);
        AddIfNoExistMovePath([.. here.Select(static one => new MapPathPointData(one.PlayerID, CommonUtils.ToVector3(one.Pos), kind))],
            kind);
    }
}
