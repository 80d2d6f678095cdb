/// <summary>The achievements by category, those whose reward waits first. It always opens on the overview.</summary>
[Control("Character_Achievement")]
public sealed class AchievementUI() : GloryPage(NotificationNames.ACHIEVEMENT_REFRESH_REDPOINT)
{
    public const int Overview = -1;

    [Child("recently")] readonly AchievementRecentlyUI recentUI = null!;

    protected override IEnumerable<KeyValuePair<int, string>> Categories =>
        GloryPrototype.AchieveNameList.Prepend(new(Overview, Lang.Achievement_Overview));

    protected override bool HasRedPoint(int type) => type != Overview && TitleManager.Instance.HasRewardWaiting(type);

    protected override void ShowRows()
    {
        (recentUI.Node.Active, rows.Node.Active) = (SelectType == Overview, SelectType != Overview);
        if (SelectType == Overview) recentUI.Init();
        else Show(TitleManager.Instance.GetShowAchievementDataList(SelectType)?.Where(data => data.obtain || data.show)
            .OrderBy(data => !data.CanClaim));
    }

    protected override void OnEnabled()
    {
        SelectType = Overview;
        base.OnEnabled();
    }
}
