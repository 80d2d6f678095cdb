/*
 * Fills a rank activity's page and keeps it on one of two rankings. SetUI binds what stays, such
 * as titles, tiers and buttons, then asks for the activity's own ranking; Show redraws what
 * depends on the ranking chosen. That choice lives in the logic as CurrentRankType, which the
 * buttons, the clock and Show all share, so it has to be set before Show reads it.
 */
using Engine.UI;

/// <summary>The page of a rank activity: the best players and the own row at the left, the prizes and two buttons at the right.</summary>
[Control("Preference_NodeRankB")]
public sealed class PreferenceNodeRankB : PreferencePage<PreferenceLogicRank>
{
    const int rowsSetting = 7001, usualRows = 6;

    [Child("head/desc")] readonly Label labEndDes = null!;
    [Child("columns/column{0}")] readonly Label[] columns = null!;
    [Child("viewContent")] readonly CellList viewContent = null!;
    [Child("objectMyRank")] readonly PreferenceNodeRankBItem objectMyRank = null!;
    [Child("labCountDown")] readonly Label labCountDown = null!;
    [Child("labUpScore")] readonly Label labUpScore = null!;
    [Child("viewNumber")] readonly CellList tiers = null!;
    [Child("btnOne/Label")] readonly Label labBtnNameOne = null!;
    [Child("btnTwo/Label")] readonly Label labBtnNameTwo = null!;

    public override void SetUI(object?[] uiParams)
    {
        base.SetUI(uiParams);
        if (Logic is not { } logic || logic.GetTempletData()?.TempletInfo is not { } row) return;
        labEndDes.Text = Utilities.FormatFailReturnOrigin(row.Msg3, row.ListCondition2);
        // Zip stops at the shorter side, so a layout with fewer than four columns simply drops the
        // last titles.
        foreach (var (column, title) in columns.Zip([row.RankInfo1, row.RankInfo2, row.RankInfo3, row.RankInfo4])) column.Text = title;
        Offer(labBtnNameOne, row.Button1, row.Button1type, row.Button1Param);
        Offer(labBtnNameTwo, row.Button2, row.Button2type, row.Button2Param);
        tiers.Show(logic.GetAllData());
        logic.SetCurrentType(logic.Id);
        // Both callbacks read CurrentRankType when they run, so after a switch the clock asks
        // about the ranking then shown, not the one shown at the start.
        RankClock.Begin(labCountDown, () => RankModule.Instance.getNextRefreshTime(logic.CurrentRankType),
            () => logic.SetCurrentType(logic.CurrentRankType));
        Show(logic);

        void Offer(Label caption, string text, int action, int param)
        {
            // The caption is a child of its button, so the parent is what gets hidden for an empty
            // text and what takes the click.
            var button = caption.Node.Parent!;
            (caption.Text, button.Active) = (text, text != "");
            button.OnClick(() => logic.ExecuteFunction(action, param));
        }
    }

    public override void OnEnableUI()
    {
        if (Logic is { } logic && logic.IsAvailable())
        {
            // Enabling the page again returns to the activity's own ranking, whichever was shown
            // before.
            logic.SetCurrentType(logic.Id);
            tiers.ScrollTo(0);
        }
        base.OnEnableUI();
    }

    protected override void Show(PreferenceLogicRank logic)
    {
        // The main row must exist here; SetUI returns early without one.
        var row = logic.GetTempletData()!.TempletInfo;
        int type = logic.CurrentRankType, most = SystemPrototype.GetIntParam(rowsSetting);
        bool isOwnList = type == logic.Id;
        // A setting below 1 means 6 rows. A ranking that has not arrived yet gives an empty list.
        viewContent.Show((logic.GetListRank(type) ?? []).Take(most < 1 ? usualRows : most));

        var own = logic.GetMyRankInfo(type);
        var points = PreferenceModule.Instance.GetMapPointData(type);
        // A pushed score goes before the one in the list, even if it is 0; OperateNum serves only
        // when none was pushed for this ranking.
        objectMyRank.SetContent(own, (isOwnList ? points?.All : points?.Day) ?? own.Info.OperateNum);

        if (row.Button1type == PreferenceLogicRank.Switches) labBtnNameOne.Text = isOwnList ? row.Button1 : row.Button1Change;
        else if (row.Button2type == PreferenceLogicRank.Switches) labBtnNameTwo.Text = isOwnList ? row.Button2 : row.Button1Change;
        labUpScore.Text =
            row.Message2 == "" ? ""
            : isOwnList ? Utilities.FormatFailReturnOrigin(row.Message2, row.ListCondition)
            : Utilities.FormatFailReturnOrigin(row.Msg3, row.ListCondition2);
    }
}
