using Engine.UI;

/// <summary>An activity's details: for whom it is, when, what to do, and what it gives.</summary>
public sealed class ActivityInfoUI : Component
{
    [Child("name")] readonly Label title = null!;
    [Child("type")] readonly Label type = null!;
    [Child("level")] readonly Label level = null!;
    [Child("time")] readonly Label time = null!;
    [Child("sv")] readonly ScrollView view = null!;
    [Child("sv/desc")] readonly Label description = null!;
    [Child("awardTitle")] readonly Node awardTitle = null!;
    [Child("awardGrid")] readonly Grid awards = null!;

    public void Refresh(ActivityPrototype? config)
    {
        if (config is null) return;
        (title.Text, time.Text, description.Text) = (config.Name, config.timeDesc, config.Desc);
        type.Text = LangStringDefine.GetString(LangStringDefine.ActivityType_Person + (int)config.type);
        level.Text = Lang.SomeLevel.With(config.level);
        var rewards = config.GetRewards(Math.Max(EntityManager.User?.level ?? 0, config.level));
        awardTitle.Active = rewards.Count > 0;
        awards.Show(rewards,
            (UIItemNormalScr slot, ActivityPrototype.Reward reward) =>
                UIItemFreshUtility.FreshUIPackNormalItem(slot, reward.attrId, reward.itemId, 0),
            reward => TipsManager.Instance.ShowTips(reward.attrId, reward.itemId, EnumItemViewType.None));
        view.ResetPosition();
    }
}
