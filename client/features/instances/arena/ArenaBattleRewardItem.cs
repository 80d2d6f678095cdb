using Engine.UI;

/// <summary>A rank's badge and name, or the word for none.</summary>
public sealed class ArenaBattleRewardItem : Component
{
    [Child("num")] readonly Label lblNum = null!;
    [Child("tx")] readonly Picture txIcon = null!;

    public void SetLevel(int id)
    {
        var rank = ArenaRankPrototype.Of(id);
        txIcon.Node.Active = rank is not null;
        if (rank is not null) Utilities.SetItemIcon(txIcon, rank.Icon, makePix: false);
        lblNum.Text = rank?.Name ?? Lang.Nothing;
    }
}
