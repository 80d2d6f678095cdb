using Engine.UI;

/// <summary>A team's place against the team boss.</summary>
public sealed class TeamBossRankItem : Component
{
    [Child("rank")] readonly Label _rank = null!;
    [Child("txRank")] readonly Picture _txRank = null!;
    [Child("team")] readonly Label _name = null!;
    [Child("labDam")] readonly Label _labDam = null!;
    [Child("grid")] readonly Grid _grid = null!;

    /// <param name="index">From 0; below 0 for one who isn't ranked, and gets nothing.</param>
    public void SetContent(int index, TeamBossRankInfo entry)
    {
        RankLine.ShowPlace(_rank, _txRank, index);
        (_name.Text, _labDam.Text) = (Lang.Whos_Team.With(entry.Name), $"{entry.Damage}");
        var band = PardelActivityRewardPrototype.All.Find(row => row.min <= index + 1 && index < row.max);
        _grid.Show(band?.rewards ?? []);
    }
}
