/*
 * Offers refinement of the selected piece and keeps a run of ten going. refreshUI and refreshNull
 * draw the page; a click is checked by isCanRefine and then sent through EquipModule. The answer
 * comes back as a notification to handleRefineResult, which redraws the page and, within a run,
 * schedules the next RunOn. A run lives in curRefineTime and one pending timed call, which is
 * either the timeout of the request just sent or the pause before the next. EndRun clears both and
 * lifts the mask.
 */
using Engine.UI;

/// <summary>The page on which the player refines a piece: once, ten times in a row, or all pieces as far as the material goes.</summary>
[Control("EquipOperate_Refine")]
public sealed class EquipRefineUI : EquipPage
{
    /// <summary>
    /// Only stepsOfRun is used as a number; the other two merely tell the buttons apart in
    /// btnRefine_Click.
    /// </summary>
    const int once = 1, stepsOfRun = 10, automatic = 100;       // what the three buttons ask for
    const float refineInterval = 1, autoRefineMaxWaitTime = 10;

    [Child("Steps")] readonly PieceSteps steps = null!;
    [Child("GridStar/Star{0}", First = 0)] readonly Sprite[] stars = null!;
    [Child("gailv")] readonly Label level = null!;
    [Child("Attempt")] readonly Node attempt = null!;
    [Child("GridCost")] readonly Grid gdCost = null!;
    [Child("BtnRefine1")] readonly Button btnRefine1 = null!;
    [Child("BtnRefine10")] readonly Button btnRefine10 = null!;
    [Child("BtnRefineAuto")] readonly Button btnRefineAuto = null!;
    [Child("tanhao")] readonly Button btnInfo = null!;
    [Child("mask")] readonly Node mask = null!;

    /// <summary>The requests of the running ten; 0 outside a run.</summary>
    int curRefineTime;

    protected override EnumEquipOperateUIType Operation => EnumEquipOperateUIType.Refine;

    bool isRefineTen => curRefineTime > 0;

    protected override string NoteOf(EquipInfo piece) => piece.Rlevel == 0 ? "" : $"+{piece.Rlevel}";

    protected override void OnWake()
    {
        btnRefine1.OnClick(() => btnRefine_Click(once));
        btnRefine10.OnClick(() => btnRefine_Click(stepsOfRun));
        btnRefineAuto.OnClick(() => btnRefine_Click(automatic));
        btnInfo.OnClick(btnInfo_Click);
        ListenWhileShown(NotificationNames.EQUIP_REFINE_RESULT, _ => handleRefineResult());
    }

    /// <summary>
    /// Hiding the page must end a run, or its pending call would still send a request or report a
    /// timeout.
    /// </summary>
    protected override void OnDisabled() => EndRun();

    protected override void refreshNull()
    {
        attempt.Active = btnRefineAuto.Node.Active = false;
        ShowLevel(0, 0);
        steps.ShowEnd(null, WhyNone);
    }

    protected override void refreshUI(EquipInfo piece)
    {
        // Without a next level the attempt is hidden, but the automatic button stays, since it
        // serves the other worn pieces too.
        var next = EquipRefinePrototype.NextFor(piece);
        (attempt.Active, btnRefineAuto.Node.Active) = (next is not null, true);
        ShowLevel(piece.Rlevel, piece.Row()!.AwakeMax);
        if (next is null)
        {
            steps.ShowEnd(piece, LangStringDefine.EquipRefinedFully);
            return;
        }
        gdCost.Show(next.Cost, (CommonIcon slot, CostItemHelper.CostItem cost) => cost.ShowIn(slot));
        loadRefineProp(piece, next);
    }

    void ShowLevel(int reached, int most)
    {
        level.Text = Lang.SomeLevel.With(reached);
        EquipModule.ShowEquipRefineStars(stars, reached, most);
    }

    /// <summary>
    /// Each row sets the attribute's value at the present level beside that of the next: for a
    /// piece at +3, levels 3 and 4.
    /// </summary>
    void loadRefineProp(EquipInfo piece, EquipRefinePrototype next) => steps.ShowStep(piece, piece.Rlevel, (row, key, value) =>
        row.InitRefine(key,
            EquipModule.CalculateRefine(key, value, next.Group, piece.Rlevel),
            EquipModule.CalculateRefine(key, value, next.Group, piece.Rlevel + 1)));

    static void btnInfo_Click() => CharacterHelp.ShowHelpNote(LangStringDefine.RefineHelpTitle, LangStringDefine.RefineHelp);

    void btnRefine_Click(int times)
    {
        // The automatic button is judged by the readiest piece, so it is refused only if no piece
        // is ready. MaxBy keeps the first of equals, and Selected comes first, so the message then
        // concerns the selected piece where it ties.
        if (!isCanRefine(times == automatic ? Readiest() : Selected)) return;
        if (times == automatic) EquipModule.RefineAll();
        else if (times == once) refineEquip();
        else RunOn();
    }

    /// <summary>Of all worn pieces one that can be refined now, else one that lacks only material.</summary>
    EquipInfo? Readiest() => new[] { Selected }.Concat(EquipModule.Instance.GetAllEquips(Operation)).MaxBy(static piece =>
        EquipRefinePrototype.NextFor(piece) is not { } next ? 0 : next.Cost.TrueForAll(static cost => cost.IsMet) ? 2 : 1);

    /// <summary>Says why not.</summary>
    static bool isCanRefine(EquipInfo? piece)
    {
        // TrueForAll stops at the first cost whose Check fails, so the later ones aren't checked.
        if (EquipRefinePrototype.NextFor(piece) is { } next) return next.Cost.TrueForAll(cost => cost.Check());
        MessageTipsManager.ShowMessage(LangStringDefine.EquipCannotRefine, piece.Row().ColouredName());
        return false;
    }

    void refineEquip()
    {
        if (Selected is { } piece) EquipModule.RefineEquip(piece.Pid, (int)piece.Row()!.Part);
    }

    void RunOn()
    {
        curRefineTime++;
        mask.Active = true;
        refineEquip();
        // handleRefineResult cancels this call when the answer comes in time.
        After(autoRefineMaxWaitTime, GiveUp);
    }

    void GiveUp()
    {
        EndRun();
        MessageTipsManager.ShowMessage(LangStringDefine.Equip_Refine_Auto_Timeout);
    }

    void EndRun()
    {
        CancelCalls();
        curRefineTime = 0;
        mask.Active = false;
    }

    void handleRefineResult()
    {
        Node.Need<PieceLight>().Shine(SystemPrototype.EquipStrengthSuccess);
        Refresh();
        // This drops the timeout of the answered request. It has to come before the next step is
        // scheduled, which it would otherwise cancel as well.
        CancelCalls();
        // The tenth request raises curRefineTime to 10, so its answer ends the run. After a single
        // refinement the count is 0, and EndRun changes nothing.
        if (isRefineTen && curRefineTime < stepsOfRun && isCanRefine(Selected)) After(refineInterval, RunOn);
        else EndRun();
    }
}
