using Engine.UI;

/// <summary>A tier of a rank activity: its places and their prizes.</summary>
public sealed class PreferenceNodeRankBNumber : Component, ICell<PreferenceRankData>
{
    [Child("labTitle")] readonly Label labTitle = null!;
    [Child("gridFirst")] readonly Grid prizes = null!;

    public void Show(PreferenceRankData tier)
    {
        labTitle.Text = tier.TempletInfo.Title;
        prizes.Show(tier.GetRewards());
    }
}
