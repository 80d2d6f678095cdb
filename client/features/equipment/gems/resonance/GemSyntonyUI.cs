/*
 * Shows one level of gem resonance at a time: its condition, its bonuses and whether it is in
 * force. OnLoad starts at the module's working level; the two buttons step by one through
 * refreshSyntonyList, which keeps showingSyntonyId in range and redraws everything from it.
 */
using Engine.UI;

/// <summary>Pages through the levels of resonance, from the one in force.</summary>
public sealed class GemSyntonyUI : WindowUI
{
    [Child("lbl_level")] readonly Label lblLevel = null!;
    [Child("lbl_condition")] readonly Label lblCondition = null!;
    [Child("btn_prev")] readonly Button btnPrev = null!;
    [Child("btn_next")] readonly Button btnNext = null!;
    [Child("sv_syntonyList")] readonly CellList svSyntonys = null!;

    int showingSyntonyId;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        btnPrev.OnClick(onBtnPrevClick);
        btnNext.OnClick(onBtnNextClick);
        refreshSyntonyList(GemModule.Instance.WorkingSyntonyId);
    }

    void onBtnPrevClick() => refreshSyntonyList(showingSyntonyId - 1);

    void onBtnNextClick() => refreshSyntonyList(showingSyntonyId + 1);

    void refreshSyntonyList(int level)
    {
        int maxSyntonyId = SyntonyPrototype.All.Count;
        // The ids run from 1 without gaps, so the row count is also the last id: with 5 rows, a
        // step to 6 stays at 5. Level 0 has no row and shows an empty condition and list.
        showingSyntonyId = Math.Clamp(level, 0, maxSyntonyId);
        var row = SyntonyPrototype.Of(showingSyntonyId);
        bool isWorking = showingSyntonyId == GemModule.Instance.WorkingSyntonyId;
        lblLevel.Text = $"{showingSyntonyId}";
        lblCondition.Text = row is null ? "" : Lang.Gem_Syntony_Condition.With(row.NeedNum, row.NeedLevel);
        svSyntonys.Show(row?.Attribute ?? [], (GemSyntonyItem line, SyntonyData bonus) => line.Init(bonus, isWorking));
        (btnPrev.Node.Active, btnNext.Node.Active) = (showingSyntonyId > 0, showingSyntonyId < maxSyntonyId);
    }
}
