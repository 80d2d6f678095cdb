/// <summary>Who has hurt the shrine's boss most and what each gets, with the player's own row below the page.</summary>
public sealed class ShrineRankUI : WindowUI
{
    [Child("content/pager")] readonly RankPager pager = null!;
    [Child("content/objectMyRank")] readonly ShrineRankItem _objectMyRank = null!;

    protected override bool ClosesOnClickBeside => true;

    /// <summary>
    /// Only the ranking that ShrineModule holds is shown; nothing is requested from here.
    /// </summary>
    public override void OnLoad() => this.Follow(EventRefreshRank, NotificationNames.SHRINE_REFRESH_RANK);

    /// <summary>
    /// A reward's tip is not part of this window, so it is put away separately when the window
    /// goes.
    /// </summary>
    public override void OnRelease() => GiftManager.HideTipsGameReward();

    /// <summary>
    /// Stands in for a missing entry. Damage isn't set, so it reads 0.
    /// </summary>
    static ShrineRank Unranked()
    {
        var user = RankLine.OfUser();
        return new()
        {
            PlayerID = user.PlayerId, Name = user.PlayerName, GroupName = user.WarGroupName, Vip = user.VipLevel, TitleId = user.TitleId,
            Profession = user.Career, Identity = (int)IdentityManager.Instance.identityCamp,
        };
    }

    void EventRefreshRank()
    {
        var listDatas = ShrineModule.Instance.GetAllRanks();
        // -1 when he isn't listed, which SetContent takes as unranked.
        int own = listDatas.FindIndex(entry => entry.PlayerID == EntityManager.UserId);
        _objectMyRank.SetContent(own, own < 0 ? Unranked() : listDatas[own]);
        // The pager gets the whole list and passes the place in all of it, not on the page: the
        // first row of the second page has index 6.
        pager.Show<ShrineRankItem, ShrineRank>(listDatas, static (row, index, entry) => row.SetContent(index, entry));
    }
}
