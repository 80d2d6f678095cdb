/*
 * Activates or raises one stone of an emblem in a window above the emblem tabs. Every redraw and
 * click looks the stone up anew through Stone, so no row is kept that an answer has made old. A
 * click only sends the request; the window changes when the answer is announced: a raised stage
 * redraws it and plays an effect, an activation closes it. OnLoad hides the line between the
 * stones on the tab behind, and OnRelease must bring it back.
 */
using Engine.UI;
using static NotificationNames;
using CostItem = CostItemHelper.CostItem;

/// <summary>Activates a stone, or raises its stage. Parameters: the emblem's record, and the stone's index.</summary>
public sealed class EmblemDetailUI : WindowUI
{
    [Child("parent/lblName")] readonly Label lblName = null!;
    [Child("parent/sv")] readonly CellList sv = null!;
    [Child("parent/commonIcon")] readonly CommonIcon costIcon = null!;
    [Child("parent/BtnUpdate")] readonly Button btnUpdate = null!;
    [Child("parent/BtnUpdate/Label")] readonly Label lblBtn = null!;
    [Child("parent/maxTips")] readonly Node lblMaxTips = null!;
    [Child("parent/goEffect")] readonly Node goEffect = null!;

    /// <summary>The stone was activated while this was open.</summary>
    bool isUpdate;

    int groupId => Param<EmblemInfo?>(0, null)?.GroupId ?? 0;

    int index => Param(1, otherwise: 0);

    EmblemStone? Stone => EmblemModule.Instance.StonesOf(groupId).Find(stone => stone.Index == index);

    public override void OnLoad()
    {
        btnUpdate.OnSingleClick(btnUpdate_Click);
        this.Listen(EMBLEM_STONE_REFRESH_STAGE, OnStaged);
        this.Listen(EMBLEM_STONE_ACTIVE, OnActivated);
        MessageController.Instance.SendNotification(EMBLEM_STONE_LINE_VISIBLE, this, false);
        refreshUI();
    }

    public override void OnRelease()
    {
        // The tab behind plays this effect, so it is sent only as the window goes.
        if (isUpdate) MessageController.Instance.SendNotification(EMBLEM_STONE_EFFECT, this, index);
        MessageController.Instance.SendNotification(EMBLEM_STONE_LINE_VISIBLE, this, true);
    }

    void refreshUI()
    {
        if (Stone is not { Stage: var ssp } stone) return;
        lblName.Text = $"{EmblemStone.ItemOf(stone.StageCost).ColouredName()} +{ssp.Level}";
        lblBtn.Text = stone.IsActive ? Lang.StoneAdvance : Lang.EmblemWake;
        CostItem.OfKind(stone.StageCost).ShowIn(costIcon);
        (btnUpdate.Node.Active, lblMaxTips.Active) = (ssp.NextId != 0, ssp.NextId == 0);
        loadProps(ssp, stone.IsActive);
    }

    /// <summary>
    /// An inactive stone gives nothing yet, so its first stage counts wholly as growth. On the top
    /// stage there is no next row, and the right side of the merge is empty.
    /// </summary>
    void loadProps(StoneStagePrototype ssp, bool active) => sv.Show(active
        ? GrowthLine.Merge(ssp.Attribute, StoneStagePrototype.Of(ssp.NextId)?.Attribute ?? [])
        : GrowthLine.Merge([], ssp.Attribute));

    void btnUpdate_Click()
    {
        if (Stone is not { } stone || !CostItem.OfKind(stone.StageCost).Check()) return;
        if (stone.IsActive) EmblemModule.SendRaiseStage(groupId, index);
        else EmblemModule.SendActivateStone(groupId, index);
    }

    void OnStaged()
    {
        refreshUI();
        UIParticleController.PlaySetting(goEffect, EmblemSonUI.StageEffect);
    }

    void OnActivated()
    {
        // Must be set before closing, because OnRelease reads it.
        isUpdate = true;
        Close();
    }
}
