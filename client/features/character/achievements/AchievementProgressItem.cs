using Engine.UI;

/// <summary>How many achievements of a category the player has.</summary>
public sealed class AchievementProgressItem : Component, ICell<KeyValuePair<int, string>>
{
    [Setting] public Label? LblName;
    [Setting] public ProgressBar Pb = null!;

    public void Show(KeyValuePair<int, string> category)
    {
        LblName?.Text = category.Value;
        Refresh(category.Key);
    }

    public void Refresh(int type) =>
        Pb.ShowShare(TitleManager.Instance.GetAchievementCurrentProgressByType(type),
            TitleManager.Instance.GetAchievementTotalNumByType(type));
}
