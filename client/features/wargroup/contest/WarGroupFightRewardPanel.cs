/// <summary>The lobby's second page: the bosses of the week, and what each rank brings.</summary>
public sealed class WarGroupFightRewardPanel : ShownPage
{
    [Child("bosses")] readonly CellList bossList = null!;
    [Child("switch")] readonly RankingSwitch ranking = null!;
    [Child("sv")] readonly CellList rewardList = null!;

    protected override void OnShown()
    {
        var window = Node.GetAbove<WarGroupFightUI>()!;
        var bosses = GroupFightPrototype.All;
        bossList.Show(bosses, window.LoadBoss);
        bossList.Select(bosses.FindIndex(row => row.PrototypeId == window.LastPrototypeId));
        if (ranking.View == 0) ranking.Begin(ShowRewards);
    }

    void ShowRewards() => rewardList.Show(GroupFightRewardPrototype.All.Where(row => row.RankType == ranking.View));
}
