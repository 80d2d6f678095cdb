using Engine.UI;

/// <summary>A row of a rank activity: the player, his war group and his score.</summary>
public sealed class PreferenceNodeRankBItem : Component, ICell<PreferenceRankInfo>
{
    [Child("labGroup")] readonly Label labGroup = null!;
    [Child("labScroll")] readonly Label labScroll = null!;

    public void Show(PreferenceRankInfo entry) => SetContent(entry, entry.Info.OperateNum);

    public void SetContent(PreferenceRankInfo entry, int score)
    {
        Node.Get<RankLine>()!.Show(entry.Index, entry.Info);
        (labGroup.Text, labScroll.Text) = (entry.Info.WarGroupName, $"{score}");
    }
}
