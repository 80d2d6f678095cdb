using Engine.UI;

/// <summary>How many achievements the player has, in all and by category, and the latest of them.</summary>
public sealed class AchievementRecentlyUI : Component
{
    const int mostRecent = 2;

    [Setting] public AchievementProgressItem TotalProgress = null!;
    [Setting] public Grid GdProgress = null!;
    [Setting] public Grid recentList = null!;

    /// <summary>Shown while he has none.</summary>
    [Setting] public Node empty = null!;

    public void Init()
    {
        TotalProgress.Refresh(AchievementUI.Overview);
        GdProgress.Show(GloryPrototype.AchieveNameList);
        var recent = TitleManager.Instance.GetRecentCompleteAchievement();
        recentList.Show(recent.Take(mostRecent));
        empty.Active = recent.Count == 0;
    }
}
