using Engine.UI;

/// <summary>A reward in a slot: it tells about itself at a click, and turns grey once it is claimed.</summary>
[Control("Gift_LevelRewardItem")]
public sealed class GiftLevelRewardItem : Component, ICell<GameReward>
{
    [Child("Icon")] readonly Picture _icon = null!;
    [Child("Quality")] readonly Sprite _quailty = null!;

    GameReward? _reward;

    /// <summary>Runs after the tip has opened.</summary>
    public Action? ClickAction { get; set; }

    /// <summary>While it is set, a click claims the reward instead of telling about it.</summary>
    public Action? Take { get; set; }

    public void SetContent(GameReward reward)
    {
        UIItemFreshUtility.FreshUIItemWithName(Node.Get<UIItemNormalScr>(), _reward = reward);
    }

    public void SetContent(int bid, int sid, int count) => SetContent(new GameReward(bid, sid, count));

    public void Refresh(bool isGet)
    {
        var colour = isGet ? EnumIconColor.Gray : EnumIconColor.Normal;
        UIUtility.SetIconColor(_icon, colour);
        UIUtility.SetIconColor(_quailty, colour);
    }

    public void Show(GameReward reward) => Show(reward, claimed: false);

    public void Show(GameReward reward, bool claimed)
    {
        SetContent(reward);
        Refresh(claimed);
    }

    protected override void OnStart() => this.OnSingleClick(() => (Take ?? Explain)());

    void Explain()
    {
        if (_reward is null) return;
        GiftManager.ShowTipsGameReward(_reward);
        ClickAction?.Invoke();
    }
}
