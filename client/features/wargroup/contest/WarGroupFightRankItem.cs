using Engine.UI;

/// <summary>A player or a war group in the contest's ranking: the part "contestRank".</summary>
public sealed class WarGroupFightRankItem : Component
{
    [Child("rank")] readonly Label place = null!;
    [Child("name")] readonly Label title = null!;
    [Child("num")] readonly Label count = null!;
    [Child("damage")] readonly Label damage = null!;
    [Child("bg")] readonly Node background = null!;

    /// <param name="rank">0 for none.</param>
    public void Init(FightRank entry, int rank, bool isGroup, bool striped)
    {
        place.Text = rank == 0 ? Lang.Rank_NotInList : $"{rank}";
        (title.Text, count.Text, damage.Text) = (entry.Name, isGroup ? $"{entry.Num}" : "", $"{entry.Damage}");
        background.Active = striped;
    }
}
