/// <summary>The lobby's second page: the bosses of the week, and what each rank brings.</summary>
public sealed class WarGroupFightRewardPanel : ShownPage
{
    [Child("bosses")] readonly CellList bossList = null!;
    [Child("switch")] readonly RankingSwitch ranking = null!;
    [Child("sv")] readonly CellList rewardList = null!;

    protected override void OnShown()
    {
        var window = Node.GetAbove<WarGroupFightUI>()!;
        var bosses = PrototypeManager.Instance.GetTableList<GroupFightPrototype>();
        bossList.Show(bosses, window.LoadBoss);
        bossList.Select(bosses.FindIndex(row => row.PrototypeId == window.LastPrototypeId));
        if (ranking.View == 0) ranking.Begin(ShowRewards);
    }

    void ShowRewards() =>
        rewardList.Show(PrototypeManager.Instance.GetTableList<GroupFightRewardPrototype>().Where(row => row.RankType == ranking.View));
}
