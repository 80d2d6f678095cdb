/*
 * Lays out one group of ranks and fits the background to the number of its lines; the group must
 * hold at least one rank, as its first gives the badge.
 */
using Engine.UI;

/// <summary>A group of ranks: the first one's badge, and a line with the reward of each.</summary>
public sealed class ArenaBattleRewardShowItem : Component, ICell<ArenaRankPrototype[]>
{
    const int margin = 24;

    [Child("tx")] readonly Picture tx = null!;
    [Child("lines")] readonly Grid lines = null!;
    [Child("back")] readonly Sprite spBg = null!;

    public void Show(ArenaRankPrototype[] group)
    {
        Utilities.SetItemIcon(tx, group[0].Icon, makePix: false);
        lines.Show(group.Index(), (Widget line, (int Index, ArenaRankPrototype Rank) entry) =>
        {
            line.Node.Find("name")!.Get<Label>()!.Text = entry.Rank.Name;
            // The amount is the third value of the first reward; with fewer values the label stays
            // empty.
            line.Node.Find("num")!.Get<Label>()!.Text = entry.Rank.Rewards is [[_, _, var amount, ..], ..] ? $"{amount}" : "";
            line.Node.Find("bg")!.Active = entry.Index % 2 == 1;
        });
        // The taller of badge and lines decides: a badge of 80 beside three lines of 30 gives 90 +
        // 24 = 114.
        spBg.Height = (int)Math.Max(tx.Height, lines.CellHeight * group.Length) + margin;
        tx.Node.LocalPosition = tx.Node.LocalPosition with { Y = spBg.Node.LocalPosition.Y - spBg.Height / 2f };
    }
}
