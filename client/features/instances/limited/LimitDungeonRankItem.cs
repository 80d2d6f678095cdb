using Engine.UI;

/// <summary>A place in the trial's ranking.</summary>
public sealed class LimitDungeonRankItem : Component
{
    [Child("gang")] readonly Label LblGang = null!;
    [Child("fight")] readonly Label LblFight = null!;

    /// <param name="index">From 0.</param>
    public void Init(int index, RankInfo rankInfo)
    {
        Node.Get<RankLine>()!.Show(index, rankInfo);
        (LblGang.Text, LblFight.Text) = (rankInfo.WarGroupName, $"{rankInfo.Param5}");
    }
}
