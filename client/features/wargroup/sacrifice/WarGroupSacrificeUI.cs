/*
 * Shows the group's offerings as a bar with boxes along it, and below them the offerings a member
 * can choose. The page keeps no numbers of its own: each redraw reads WarGroupManager and the two
 * tables again. Showing the page and the refresh notice both run OnShown, which redraws the four
 * parts. The bar and the boxes share one scale, ShareOf.
 */
using Engine.UI;

/// <summary>The page on which members make offerings, and open the boxes that all their offerings have earned.</summary>
public sealed class WarGroupSacrificeUI : ShownPage
{
    [Child("totalNode/progress")] readonly ProgressBar progress = null!;
    [Child("totalNode/curProgress")] readonly Label curProgress = null!;
    [Child("totalNode/awardGrid")] readonly Node awardGrid = null!;
    [Child("totalNode/award")] readonly WarGroupSacrificeBoxUI award = null!;
    [Child("sacrificeGrid")] readonly Grid sacrificeGrid = null!;
    [Child("lastNum")] readonly Label lastNum = null!;
    [Child("wargroupMoneyNum")] readonly Label funds = null!;
    [Child("menggongNum")] readonly Label merit = null!;
    [Child("historyBtn")] readonly Button historyBtn = null!;

    readonly List<WarGroupSacrificeBoxUI> boxes = [];

    static WarGroupManager Group => WarGroupManager.Instance;

    protected override void OnWake()
    {
        historyBtn.OnClick(() => WarGroupModule.SendGetWarGroupInfoRequest(WarGroupModule.EGetWargroupInfoType.Sacrifice));
        ListenWhileShown(NotificationNames.WARGROUP_REFRESH_SACRIFICEUI, _ => OnShown());
    }

    protected override void OnShown()
    {
        RefreshProgress();
        RefreshInfo();
        RefreshAwardBoxList();
        RefreshSacrificeList();     // a price turns red when the last offering has emptied the purse
    }

    void RefreshProgress()
    {
        curProgress.Text = $"{Group.curSacrificeContribute}/{Group.maxSacrificeContribute}";
        progress.Value = ShareOf(Group.curSacrificeContribute);
    }

    void RefreshInfo() => (lastNum.Text, funds.Text, merit.Text) =
        ($"{Group.sacrificeCount}/{Group.maxSacrificeCount}", $"{Group.money}", $"{Group.contributeNow}");

    void RefreshSacrificeList() => sacrificeGrid.Show(SacrificePrototype.All);

    /// <summary>
    /// Puts each box at its score's share of the bar's width. With a maximum of 1200 and a bar 400
    /// wide, a score of 300 gives x = 100. The boxes list is handed over on each refresh so that
    /// the cells made earlier can serve again.
    /// </summary>
    void RefreshAwardBoxList()
    {
        float length = progress.Node.Get<Widget>()!.Width;
        Utilities.SetListData(boxes, SacrificeBoxPrototype.All,
            () => ObjectCommon.Instantiate(award, awardGrid), (box, row) => box.Refresh(row, ShareOf(row.score) * length));
    }

    /// <summary>
    /// A maximum below 1 gives 0 rather than a division by zero. The cast comes before the
    /// division, since whole numbers would give 0 for every score below the maximum. Nothing caps
    /// the result at 1.
    /// </summary>
    static float ShareOf(int score) => Group.maxSacrificeContribute < 1 ? 0 : (float)score / Group.maxSacrificeContribute;
}
