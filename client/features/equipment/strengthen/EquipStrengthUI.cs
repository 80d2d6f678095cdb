/*
 * Shows what the next strengthening level of the selected piece costs and risks, and sends the
 * attempt. A click passes through the materials, the money and then the choice of a ward, and each
 * stage can stop it before Send. The answer arrives in handleEquipStrengthenResult, which reports
 * it and refreshes the page. The toggle holds the player's choice of ward across refreshes, and
 * offeredFor decides when it is ticked for him. LevelOf and Announce also serve the window for
 * charms.
 */
using Engine.UI;

/// <summary>The page on which the player tries his luck to strengthen a piece.</summary>
[Control("EquipOperate_Strengthen")]
public sealed class EquipStrengthUI : EquipPage
{
    const int wardEffect = 759;     // a setting

    [Child("Steps")] readonly PieceSteps steps = null!;
    [Child("Attempt")] readonly Node attempt = null!;
    [Child("GridCost")] readonly Grid gdCost = null!;
    [Child("Ward")] readonly Node ward = null!;
    [Child("Ward/Cost3")] readonly CommonIcon wardSlot = null!;
    [Child("Ward/cb")] readonly Toggle tgSelect = null!;
    [Child("Ward/luckEffect")] readonly Node luckEffect = null!;
    [Child("gailv")] readonly Label chance = null!;
    [Child("tips")] readonly Label warning = null!;
    [Child("cost")] readonly MoneyTemplateUI price = null!;
    [Child("BtnStrengthen")] readonly Button btnStrengthen = null!;
    [Child("tanhao")] readonly Button btnInfo = null!;

    /// <summary>The piece that the ward was last offered for.</summary>
    long offeredFor;

    protected override EnumEquipOperateUIType Operation => EnumEquipOperateUIType.Strengthen;

    /// <summary>
    /// Worked out anew at each use from Selected, so it follows both a new selection and a changed
    /// level.
    /// </summary>
    EquipStrengthenPrototype? Next => EquipStrengthenPrototype.NextFor(Selected);

    public static string LevelOf(EquipInfo piece) => $"{piece.Slevel}/{piece.Row()?.StrengthenMax}";

    /// <summary>Tells of a success on the screen and in the chat.</summary>
    public static void Announce(EquipInfo piece)
    {
        const int lastPlainLevel = 10;
        // Level 10 still gets the plain message and 11 the high one. The level is read from the
        // piece, which must already hold the new one.
        int tip = piece.Slevel <= lastPlainLevel ? LangStringDefine.EquipStrengthened : LangStringDefine.EquipStrengthenedHigh;
        MessageTipsManager.ShowMessage(tip, piece.Row().ColouredName(), piece.Slevel);
        MessageTipsManager.ShowChatMessage(LangStringDefine.EquipStrengthenedInChat, CommonUtils.ToEquipString(piece), piece.Slevel);
    }

    protected override string NoteOf(EquipInfo piece) => LevelOf(piece);

    protected override void OnWake()
    {
        btnStrengthen.OnClick(onBtnStrengthenClick);
        btnInfo.OnClick(onBtnInfoClick);
        tgSelect.Changed += _ => onTgSelectChange();
        ListenWhileShown(NotificationNames.EQUIP_STRENGTHEN_RESULT, handleEquipStrengthenResult);
    }

    protected override void OnDisabled() => UIParticleController.StopAt(luckEffect);

    protected override void refreshNull() => ShowEnd(null, WhyNone);

    protected override void refreshUI(EquipInfo piece)
    {
        // Next goes by Selected and the rest by the parameter, so both must be the same piece.
        if (Next is not { } next)
        {
            ShowEnd(piece, LangStringDefine.EquipStrengthenedFully);
            return;
        }
        attempt.Active = true;
        steps.loadStrengthenProp(piece);
        chance.Text = next.SuccessRateTips;
        // NextFor returns only a level that has materials for this type, so the key is present.
        gdCost.Show(next.SourceDataDict[piece.Row()!.Type].Sources,
            (CommonIcon slot, CostItemHelper.CostItem cost) => cost.ShowIn(slot));
        ward.Active = next.ProtectUseNum != 0;
        if (ward.Active)
        {
            next.Protection.ShowIn(wardSlot);
            // The ward is ticked only when the piece is newly offered one and the player has the
            // items. If he unticks it, a refresh for the same piece leaves it so.
            if (piece.Pid != offeredFor && next.Protection.IsMet) tgSelect.Value = true;       // then it is his choice
        }
        // The piece is noted even if the ward items are lacking. Going to another piece without a
        // ward clears the note, so on return the ward is offered again; the same piece reaching a
        // level without one keeps it.
        if (ward.Active) offeredFor = piece.Pid;
        else if (piece.Pid != offeredFor) offeredFor = 0;
        price.Show(next.MoneyType, next.MoneyNum);
        // A refresh can bring a new level while the toggle stays as it was, so the warning and the
        // effect are redrawn here.
        onTgSelectChange();
    }

    void ShowEnd(EquipInfo? piece, int why)
    {
        attempt.Active = false;
        UIParticleController.StopAt(luckEffect);
        steps.ShowEnd(piece, why);
    }

    static void onBtnInfoClick() => CharacterHelp.ShowHelpNote(LangStringDefine.StrengthenHelpTitle, LangStringDefine.StrengthenHelp);

    void onTgSelectChange()
    {
        if (Next is not { } next) return;
        bool warded = tgSelect.Value && next.ProtectUseNum > 0;
        int text = warded ? LangStringDefine.Equip_Strengthen_Use_Protect : LangStringDefine.Equip_Strengthen_Tips;
        // A level whose failure costs nothing has no warning, whatever the toggle says.
        warning.Text = next.ReduceLv < 1 ? "" : UIUtility.GetConditionStr(LangStringDefine.GetString(text), warded);
        if (warded) UIParticleController.PlaySetting(luckEffect, wardEffect);
        else UIParticleController.StopAt(luckEffect);
    }

    void onBtnStrengthenClick()
    {
        if (Selected is not { } piece || Next is not { } next) return;
        var row = piece.Row()!;
        // Protect is handed to Pay as the step after payment. It and its helpers use the piece and
        // level captured at the click, not a later selection.
        if (next.SourceDataDict[row.Type].Sources.All(cost => cost.Check())) CostMoneyHelper.Pay(next.MoneyType, next.MoneyNum, Protect);

        void Protect()
        {
            // Without a ward at this level the attempt goes out at once. An unticked ward leads to
            // AskIf, whose condition is that the player has the items.
            if (next.ProtectUseNum < 1) Send(warded: false);
            else if (tgSelect.Value) SendWarded();
            else AskIf(next.Protection.IsMet, LangStringDefine.EquipWardUnused, () => Send(warded: false));
        }

        void SendWarded()
        {
            // With the ward ticked but its items lacking, nothing is sent; the attempt never falls
            // back to an unprotected one.
            if (next.Protection.Check()) Send(warded: true);
        }

        void Send(bool warded) => EquipModule.Instance.StrengthenEquip(piece.Pid, (int)row.Part, warded);
    }

    void handleEquipStrengthenResult(Notification result)
    {
        const int success = 1;
        if (Selected is not { } piece) return;
        // Any content other than 1, null included, counts as a failure.
        if (result.Content is success)
        {
            Node.Need<PieceLight>().Shine(SystemPrototype.EquipLianjinSuccess);
            Announce(piece);
        }
        else
        {
            Node.Need<PieceLight>().Shine(SystemPrototype.EquipLianjinFail, withFlash: false);
            if (EquipModule.Instance.IsUseStrengthProtect) MessageTipsManager.ShowMessage(LangStringDefine.EquipWardHeld);
        }
        Refresh();
    }
}
