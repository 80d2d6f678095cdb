/*
 * Answers questions about achievements from TypeAchievementDic, which On_Init fills with one group
 * for each category. Counts, recent entries and waiting rewards all run through AchievementsOf, so
 * they read the same GloryData that AddGloryInfo and AddReceiveReward change.
 */
using GloryData = GloryPrototypeGroup.GloryData;

/// <summary>The achievements. A category below 1 stands for all of them.</summary>
public sealed partial class TitleManager
{
    const int allCategories = 0;

    public GloryPrototypeGroup? GetAchievementPrototypeGroup(int id) =>
        GloryPrototype.Of(id) is { } row ? TypeAchievementDic.GetValueOrDefault(row.Gather)?.FirstOrDefault() : null;

    /// <summary>
    /// Looks for exactly this category; when it is absent, GroupsOf logs an error and the result is
    /// null.
    /// </summary>
    public List<GloryPrototypeGroup>? GetPrototypeAchievementGroupListByGroup(int type) => GroupsOf(TypeAchievementDic, type);

    public List<GloryData>? GetShowAchievementDataList(int type) =>
        GetPrototypeAchievementGroupListByGroup(type)?.SelectMany(group => group.gloryDataList).ToList();

    public int GetAchievementTotalNumByType(int type) => AchievementsOf(type).Count();

    public int GetAchievementCurrentProgressByType(int type) => AchievementsOf(type).Count(data => data.obtain);

    /// <summary>The newest first.</summary>
    public List<GloryData> GetRecentCompleteAchievement() =>
        [.. AchievementsOf(allCategories).Where(data => data.obtain).OrderByDescending(data => data.addTime)];

    public bool HasRewardWaiting(int type) => AchievementsOf(type).Any(data => data.CanClaim);

    /// <summary>
    /// Changes the data alone; the red point follows only with CheckAchievementRedPoint, which
    /// TitleModule calls next.
    /// </summary>
    public void AddReceiveReward(int id) => DataOf(id)?.isReceiveReward = true;

    public void CheckAchievementRedPoint() =>
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Achievement, HasRewardWaiting(allCategories));

    /// <summary>An achievement is new for as long as its reward waits, so there is no mark to take away.</summary>
    public void RemoveFromNewGetAchievement() => CheckAchievementRedPoint();

    /// <summary>
    /// An unknown category gives an empty sequence, so its counts are 0 and no reward waits.
    /// </summary>
    IEnumerable<GloryData> AchievementsOf(int type) => TypeAchievementDic.Where(category => type < 1 || category.Key == type)
        .SelectMany(category => category.Value).SelectMany(group => group.gloryDataList);
}
