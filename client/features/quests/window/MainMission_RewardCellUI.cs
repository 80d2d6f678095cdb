/// <summary>One thing that a quest pays.</summary>
[Control("Mission_Reward_Item")]
public sealed class MainMission_RewardCellUI : Component, ICell<GameReward>
{
    [Child("item")] readonly UIItemNormalScr _itemNormal = null!;

    public void Show(GameReward reward) => UIItemFreshUtility.FreshUIPackNormalItem(_itemNormal, reward.Type, reward.ID, reward.Count);
}
