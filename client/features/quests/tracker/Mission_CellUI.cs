/*
 * Fills one row of the tracker: Show gathers the texts and the reward, and SetContent writes them
 * and fits the heights to the labels. MissionUI adds up GetItemHeight to see whether the list fits
 * its panel, so that is of use only after Show.
 */
using Engine.UI;

/// <summary>A quest in the tracker, as high as its words. A click sets the player off on it.</summary>
[Control("Mission_Panel_Item")]
public sealed class Mission_CellUI : Component, ICell<MissionInfo>
{
    const int Offset = 5, leastHeight = 60;

    [Child("Label_name")] readonly Label lable_Name = null!;
    [Child("Label_des")] readonly Label lable_Des = null!;
    [Child("sprBg")] readonly Sprite _sprBg = null!;
    [Child("clickEffect")] readonly TweenTextureUV _clickEffect = null!;
    [Child("item")] readonly UIItemNormalScr itemReward = null!;

    public void Show(MissionInfo quest)
    {
        var (row, record) = (quest.table_Mission, quest.TaskInformation);
        // Only kinds that come after Side in the enum run in rounds, so the third quest of ten
        // adds "(3/10)".
        string round = row.type > EnumMissionType.Side ? $"({record.Stage}/{record.Total})" : "";
        // An exclusive reward goes before one by race; with neither, the item is hidden.
        var reward = row.GetExclusiveRewards()?.FirstOrDefault() ?? row.GetRaceRewards()?.FirstOrDefault();
        SetContent(row.typeName + row.Name + round, SharedMisssionUIData.GetMissionTarget(quest), reward);
        Node.OnClick(() =>
        {
            _clickEffect.Reset();
            _clickEffect.PlayForward();
            MissionManager.Instance.AutoExecuteMission(quest.missionId, tranShowTip: true);
        });
    }

    public int GetItemHeight() => (int)_sprBg.Height;

    void SetContent(string name, string target, GameReward? reward)
    {
        (lable_Name.Text, lable_Des.Text) = (name, target);
        // The texts must be set by now, since these heights follow from them. With the name at -10
        // and 20 high, the description goes to -10 - 20 - 5 = -35.
        float offLabName = lable_Name.Node.LocalPosition.Y, below = offLabName - lable_Name.Height - Offset;
        lable_Des.Node.LocalPosition = lable_Des.Node.LocalPosition with { Y = below };
        // Continuing with a description 40 high: 40 + 35 + 10 = 85, where the last 10 repeats the
        // top margin at the bottom. One of 10 would give 55 and is raised to 60.
        Node.Get<Widget>()!.Height = _sprBg.Height = Math.Max(leastHeight, (int)(lable_Des.Height - below - offLabName));
        _clickEffect.cachedWidget!.Height = _sprBg.Height;
        itemReward.Node.Active = reward is not null;
        if (reward is not null) UIItemFreshUtility.FreshUIItemWithName(itemReward, reward);
    }
}
