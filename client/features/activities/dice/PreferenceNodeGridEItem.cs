/// <summary>A cell of a dice board with a prize on it.</summary>
[Control("Preference_NodeGridEGridItem")]
public sealed class PreferenceNodeGridEItem : PreferenceNodeGridEItemBase
{
    [Child("item")] readonly GiftLevelRewardItem item = null!;

    public override void SetContent(PreferenceMonopolyGrid grid)
    {
        item.ClickAction = CloseHelpNote;
        if (grid.GetReward() is { } reward) item.SetContent(reward);
    }
}
