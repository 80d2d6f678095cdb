using Engine.UI;

/// <summary>A row of a dice board's ranking: the player, his score and the prizes of his place.</summary>
public sealed class PreferenceGridERankItem : Component, ICell<PreferenceRankInfo>
{
    [Child("labGroup")] readonly Label score = null!;
    [Child("view")] readonly CellList prizes = null!;

    public void Show(PreferenceRankInfo entry)
    {
        Node.Get<RankLine>()!.Show(entry.Index, entry.Info);
        // Only the list knows how often he has rolled.
        score.Text = entry.Index == RankLine.Unranked || entry.Info.PlayerId < 1 ? "" : $"{entry.Info.OperateNum}";
        prizes.Node.Active = entry.ListRewards is [_, ..];
        if (prizes.Node.Active) prizes.Show(entry.ListRewards!);
    }
}
