/// <summary>Which teams have hurt the team boss most, and what each place earns.</summary>
public sealed class TeamBossRankUI : WindowUI
{
    [Child("content/pager")] readonly RankPager pager = null!;
    [Child("content/objectMyRank")] readonly TeamBossRankItem _objectMyRank = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad() => this.Follow(EventRefreshRank, NotificationNames.TEAM_BOSS_RANK_REFRESH);

    public override void OnRelease() => GiftManager.HideTipsGameReward();

    void EventRefreshRank()
    {
        var listDatas = ActivityModule.Instance.teamBossRankList;
        // The row for a side that isn't in the ranking, which also carries the Guid to look for:
        // the team's ID, or the player's own when he has no team or its captain's data is missing.
        TeamBossRankInfo unranked = TeamModule.Instance is { IsInTeam: true, CaptainInfo: { } captain } team
            ? new() { Guid = team.TeamID, Name = captain.NickName }
            : new() { Guid = EntityManager.UserId, Name = EntityManager.User?.entityName ?? "" };
        int own = listDatas.FindIndex(entry => entry.Guid == unranked.Guid);
        // Without a place, own is -1; SetContent takes that as unranked, and the made-up row
        // supplies the name. Otherwise the list's entry is used, with its damage.
        _objectMyRank.SetContent(own, own < 0 ? unranked : listDatas[own]);
        pager.Show<TeamBossRankItem, TeamBossRankInfo>(listDatas, (row, index, entry) => row.SetContent(index, entry));
    }
}
