/*
 * Strengthens one chosen stone of the shown emblem. A click on a stone arrives as a notification
 * and goes to Select, which stores the index, marks the cells and redraws the right side. Chosen
 * turns that index into the stone's present rows each time it is read, so after an answer a redraw
 * is enough to show the new step.
 */
using static LangStringDefine;

/// <summary>The tab that strengthens the active stones of an emblem.</summary>
[Control("Emblem_Update")]
public sealed class EmblemStoneUI : EmblemSonUI
{
    /// <summary>The index of the chosen stone; 0 for none.</summary>
    int currentSelectIndex;

    protected override EnumEmblemUIType uiType => EnumEmblemUIType.StoneUpdate;

    /// <summary>
    /// Null for an inactive stone as well, so choosing one empties the right side and makes the
    /// button do nothing.
    /// </summary>
    EmblemStone? Chosen => Module.StonesOf(curSelectGroup).Find(stone => stone.IsActive && stone.Index == currentSelectIndex);

    protected override void On_Awake()
    {
        ListenWhileShown(NotificationNames.EMBLEM_STONE_SELECT, handleStoneSelect);
        ListenWhileShown(NotificationNames.EMBLEM_STONE_REFRESH_STRENGTHEN, handleStrengthened);
    }

    protected override void On_Disable() => currentSelectIndex = 0;

    /// <summary>
    /// A newly shown emblem starts with the first stone in its record, or with none if it has no
    /// record or no active stones.
    /// </summary>
    protected override void OnRefreshMiddle(EmblemPrototype row, EmblemInfo? record) =>
        Select(record?.stoneInfosList.FirstOrDefault()?.Pos ?? 0);

    protected override void OnBtnInfoClick() => CharacterHelp.ShowHelpNote(StoneHelpTitle, StoneHelp);

    protected override void OnBtnUpdateClick()
    {
        // The top step and the cost come before the stage, so a player who lacks both hears about
        // the cost first.
        if (Chosen is not { } stone || !IsCanOperate(stone.Strength.NextId, stone.Strength.Cost)) return;
        if (!stone.HasStageForStrength) MessageTipsManager.ShowMessage(StoneStageTooLow, stone.Strength.NeedStageLevel);
        else EmblemModule.SendStrengthenStone(curSelectGroup, stone.Index);
    }

    void handleStoneSelect(Notification selection)
    {
        if (selection.Content is int index && index != currentSelectIndex) Select(index);
    }

    /// <summary>The player may have chosen another stone or emblem while the answer was on its way; his choice stays.</summary>
    void handleStrengthened(Notification result)
    {
        if (Module.CurrentRow(curSelectGroup) is not { } row) return;
        // Refresh would go through OnRefreshMiddle and jump back to the first stone, so only the
        // cells are redrawn and the same index is selected again.
        RefreshStones(row);
        Select(currentSelectIndex);
    }

    void Select(int index)
    {
        currentSelectIndex = index;
        foreach (var cell in stoneList) cell.Selected = cell.Index == index;
        refreshRight();
    }

    void refreshRight()
    {
        if (Chosen is not { Strength: var step } stone)
        {
            showRightEmpty();
            return;
        }
        LoadProps(step.Power, step.Attribute, StoneStrengthenPrototype.Of(step.NextId)?.Attribute);
        // The button stays in view: at stage 2 with 3 needed, this text explains why a click will
        // be refused.
        string condition = stone.HasStageForStrength ? "" : Lang.StoneNeedsStage.With(step.NeedStageLevel);
        LoadCost(step.Cost, EmblemCostToRaise, btnUpdate, condition);
    }
}
