using static LangStringDefine;

/// <summary>The tab that strengthens the active stones of an emblem.</summary>
[Control("Emblem_Update")]
public sealed class EmblemStoneUI : EmblemSonUI
{
    protected override EnumEmblemUIType uiType => EnumEmblemUIType.StoneUpdate;

    EmblemStone? Chosen => Module.StonesOf(curSelectGroup).Find(stone => stone.IsActive && stone.Index == currentSelectIndex);

    protected override void OnWake()
    {
        base.OnWake();
        ListenWhileShown(NotificationNames.EMBLEM_STONE_REFRESH_STRENGTHEN, _ => Refresh());
    }

    protected override void OnChosen() =>
        currentSelectIndex = Module.GetEmblemInfoByGroupId(curSelectGroup)?.stoneInfosList.FirstOrDefault()?.Pos ?? 0;

    protected override void OnBtnInfoClick() => CharacterHelp.ShowHelpNote(StoneHelpTitle, StoneHelp);

    protected override void OnBtnUpdateClick()
    {
        if (Chosen is not { } stone || !IsCanOperate(stone.Strength.NextId, stone.Strength.Cost)) return;
        if (!stone.HasStageForStrength) MessageTipsManager.ShowMessage(StoneStageTooLow, stone.Strength.NeedStageLevel);
        else NetManager.Instance.Send(new CGStoneStrength { GroupId = curSelectGroup, StonePos = stone.Index });
    }

    protected override void stoneData_Click(EmblemStone stone)
    {
        if (!stone.IsActive || stone.Index == currentSelectIndex) return;
        currentSelectIndex = stone.Index;
        Refresh();
    }

    protected override void OnRefreshRight(EmblemPrototype row)
    {
        if (Chosen is not { Strength: var step } stone)
        {
            showRightEmpty();
            return;
        }
        LoadProps(step.Power, step.Attribute, StoneStrengthenPrototype.Of(step.NextId)?.Attribute);
        string condition = stone.HasStageForStrength ? "" : GetString(StoneNeedsStage, step.NeedStageLevel);
        LoadCost(step.Cost, EmblemCostToRaise, EmblemRaise, condition);
    }
}
