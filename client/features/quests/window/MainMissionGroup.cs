/*
 * Shows one group that MainMissionUI has formed by quest type: its key gives the title, and its
 * entries fill the grid in the order they come.
 */
using Engine.UI;

/// <summary>The quests of one kind, under its name.</summary>
[Control("Mission_Group_Item")]
public sealed class MainMissionGroup : Component, ICell<IGrouping<EnumMissionType, MissionCacheData>>
{
    [Child("Value_Label")] readonly Label _labTitle = null!;
    [Child("Grid")] readonly Grid _grid = null!;

    public void Show(IGrouping<EnumMissionType, MissionCacheData> quests)
    {
        _labTitle.Text = SharedMisssionUIData.GetMissionTypeName(quests.Key);
        _grid.Show(quests);
    }
}
