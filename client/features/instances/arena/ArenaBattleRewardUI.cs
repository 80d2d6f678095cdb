using Engine.UI;

/// <summary>What each rank of the arena brings at the end of the week, and how long that is off.</summary>
public sealed class ArenaBattleRewardUI : WindowUI
{
    [Child("time")] readonly Label lblTime = null!;
    [Child("tb")] readonly Table tb = null!;
    [Child("current")] readonly ArenaBattleRewardItem itemCurrent = null!;
    [Child("last")] readonly ArenaBattleRewardItem itemLast = null!;

    public override void OnLoad()
    {
        var data = ArenaModule.Instance.ArenaData;
        Countdown.Begin(lblTime, data?.EndTime ?? 0);
        tb.Show(ArenaRankPrototype.All.GroupBy(rank => rank.GroupId, (_, ranks) => ranks.ToArray()));
        itemCurrent.SetLevel(data?.RankId ?? -1);
        itemLast.SetLevel(data?.LastRankId ?? -1);
    }
}
