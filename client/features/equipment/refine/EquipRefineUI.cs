using Engine.UI;

/// <summary>The page on which the player refines a piece: once, ten times in a row, or all pieces as far as the material goes.</summary>
[Control("EquipOperate_Refine")]
public sealed class EquipRefineUI : EquipPage
{
    const int flashEffect = 754;        // a setting
    const int stepsOfRun = 10;
    const float refineInterval = 1, autoRefineMaxWaitTime = 10;

    [Child("Steps")] readonly PieceSteps steps = null!;
    [Child("GridStar/Star{0}")] readonly Sprite[] stars = null!;
    [Child("gailv")] readonly Label level = null!;
    [Child("Attempt")] readonly Node attempt = null!;
    [Child("GridCost")] readonly Grid materials = null!;
    [Child("BtnRefine1")] readonly Button once = null!;
    [Child("BtnRefine10")] readonly Button tenTimes = null!;
    [Child("BtnRefineAuto")] readonly Button automatic = null!;
    [Child("tanhao")] readonly Button help = null!;
    [Child("mask")] readonly Node mask = null!;
    [Child("effect")] readonly Node effect = null!;
    [Child("goEffect2")] readonly Node flash = null!;

    /// <summary>The requests of the running ten; 0 outside a run.</summary>
    int curRefineTime;

    protected override EnumEquipOperateUIType Operation => EnumEquipOperateUIType.Refine;

    protected override string NoteOf(EquipInfo piece) => piece.Rlevel == 0 ? "" : $"+{piece.Rlevel}";

    protected override void OnWake()
    {
        OnChecked(once, refineEquip);
        OnChecked(tenTimes, RunOn);
        OnChecked(automatic, () => NetManager.Instance.Send(new CGRefineEquipAuto()));
        help.OnClick(() => CharacterHelp.ShowHelpNote(LangStringDefine.RefineHelpTitle, LangStringDefine.RefineHelp));
        ListenWhileShown(NotificationNames.EQUIP_REFINE_RESULT, _ => handleRefineResult());
    }

    protected override void OnDisabled()
    {
        EndRun();
        UIParticleController.StopAt(effect);
        UIParticleController.StopAt(flash);
    }

    protected override void RefreshUI()
    {
        var piece = Selected;
        var next = EquipRefinePrototype.NextFor(piece);
        attempt.Active = next is not null;
        automatic.Node.Active = piece is not null;
        level.Text = piece is null ? "" : LangStringDefine.GetString(LangStringDefine.SomeLevel, piece.Rlevel);
        EquipModule.ShowEquipRefineStars(stars, piece?.Rlevel ?? 0, piece.Row()?.AwakeMax ?? 0);
        if (piece is null || next is null)
        {
            steps.ShowEnd(piece, piece is null ? LangStringDefine.EquipNoneWorn : LangStringDefine.EquipRefinedFully);
            return;
        }
        materials.Show(next.Cost, (CommonIcon slot, CostItemHelper.CostItem cost) => cost.ShowIn(slot));
        steps.ShowStep(piece, piece.Rlevel, (row, key, value) => row.InitRefine(key,
            EquipModule.CalculateRefine(key, value, next.Group, piece.Rlevel),
            EquipModule.CalculateRefine(key, value, next.Group, piece.Rlevel + 1)));
    }

    void OnChecked(Button button, Action refine) => button.OnClick(() =>
    {
        if (isCanRefine()) refine();
    });

    /// <summary>Says why not.</summary>
    bool isCanRefine()
    {
        if (EquipRefinePrototype.NextFor(Selected) is { } next) return next.Cost.TrueForAll(cost => cost.Check());
        MessageTipsManager.ShowMessage(LangStringDefine.EquipCannotRefine, Selected.Row().ColouredName());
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
        UIParticleController.PlaySetting(effect, SystemPrototype.EquipStrengthSuccess);
        UIParticleController.PlaySetting(flash, flashEffect);
        RefreshUI();
        CancelCalls();
        if (curRefineTime is > 0 and < stepsOfRun && isCanRefine()) After(refineInterval, RunOn);
        else EndRun();
    }
}
