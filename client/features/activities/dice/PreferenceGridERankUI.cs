/*
 * Fills the ranking window once, from the list that the board's logic already holds. Rows and the
 * player's own place are not drawn again while it is open; only the countdown follows the logic.
 */
using Engine.UI;

/// <summary>A dice board's ranking with each place's prizes, as it stands when the window opens. Parameter: the board's logic.</summary>
public sealed class PreferenceGridERankUI : WindowUI
{
    [Child("columns/column{0}")] readonly Label[] columns = null!;
    [Child("labCondition")] readonly Label labCondition = null!;
    [Child("labEmpty")] readonly Label labEmpty = null!;
    [Child("labCountDown")] readonly Label labCountDown = null!;
    [Child("viewContent")] readonly CellList viewContent = null!;
    [Child("objectMyRank")] readonly PreferenceGridERankItem objectMyRank = null!;
    [Child("sprEvent")] readonly Node sprEvent = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        // Without a main row logic.Main would be null, so such a board closes the window before
        // any text is read.
        if (Param<object?>(0, otherwise: null) is not PreferenceLogicGrid logic || !logic.IsAvailable())
        {
            Close();
            return;
        }
        var row = logic.Main.TempletInfo;
        // Zip ends with the shorter side, so a title without a column is dropped.
        foreach (var (column, title) in columns.Zip([row.RankInfo1, row.RankInfo2, row.RankInfo3, row.RankInfo4])) column.Text = title;
        labCondition.Text = Utilities.FormatFailReturnOrigin(row.RanInfo5, row.ConditionParam);
        labEmpty.Text = logic.ListRankInfos.Count == 0 ? row.RanInfo6 : "";
        viewContent.Show(logic.ListRankInfos);
        objectMyRank.Show(logic.GetMyRankInfo());
        sprEvent.OnClick(GiftManager.HideTipsGameReward);
        // Passed as a function because the logic rewrites this time in its update.
        RankClock.Begin(labCountDown, () => logic.NextRefreshRankTime);
    }

    public override void OnRelease() => GiftManager.HideTipsGameReward();
}
