using Engine.UI;

/// <summary>Some ranks of the contest, and their reward.</summary>
public sealed class WarGroupRewardItem : Component, ICell<GroupFightRewardPrototype>
{
    [Child("rank")] readonly Label ranks = null!;
    [Child("gifts")] readonly Grid gifts = null!;

    public void Show(GroupFightRewardPrototype row)
    {
        ranks.Text = row.GetRankString();
        gifts.Show(row.Reward);
    }
}
