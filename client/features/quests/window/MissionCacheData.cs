/// <summary>A quest that the window lists, and the entry that shows it.</summary>
public sealed class MissionCacheData(TaskInfor record, MissionPrototype row)
{
    public TaskInfor missionData { get; private set; } = record;
    public MissionPrototype table_mission { get; } = row;

    /// <summary>None until the list has been filled.</summary>
    public MainMission_CellUI? mainMission_Cell { get; set; }

    public Node? missionObj => mainMission_Cell?.Node;

    public bool IsComplete => missionData.Status == (int)MissionStatusType.Complete;

    /// <summary>Takes a newer record.</summary>
    public void Equal(TaskInfor? newer) => missionData = newer ?? missionData;
}
