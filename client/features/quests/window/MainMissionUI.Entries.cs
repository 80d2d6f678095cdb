/// <summary>What fills an entry of the list. The window takes the story's way for every kind.</summary>
public sealed partial class MainMissionUI
{
    public static void OnInitMainMission(MissionCacheData entry) => OnInitSharedMission(entry);
    public static void OnInitSideMission(MissionCacheData entry) => OnInitSharedMission(entry);
    public static void OnInitGhostMission(MissionCacheData entry) => OnInitSharedMission(entry);
    public static void OnInitTreasureMission(MissionCacheData entry) => OnInitSharedMission(entry);
    public static void OnInitNightMareMission(MissionCacheData entry) => OnInitSharedMission(entry);

    public static void OnInitSharedMission(MissionCacheData entry) => entry.mainMission_Cell?.SetName(entry.table_mission.Name);
}
