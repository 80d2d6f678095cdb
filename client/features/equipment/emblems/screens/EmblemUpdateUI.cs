using com.quarn.common.message;
using static LangStringDefine;

/// <summary>The tab that activates and raises emblems; a click on a stone leads to its stages.</summary>
[Control("Emblem_Update")]
public sealed class EmblemUpdateUI : EmblemSonUI
{
    protected override EnumEmblemUIType uiType => EnumEmblemUIType.EmblemUpdate;

    protected override void OnWake()
    {
        base.OnWake();
        ListenWhileShown(NotificationNames.EMBLEM_ACTIVATE, Celebrate);
        ListenWhileShown(NotificationNames.EMBLEM_UPDATE_LEVEL, Celebrate);
        ListenWhileShown(NotificationNames.EMBLEM_UPDATE, _ => Refresh());
    }

    protected override void OnBtnInfoClick() => CharacterHelp.ShowHelpNote(EmblemHelpTitle, EmblemHelp);

    protected override void OnBtnUpdateClick()
    {
        if (Module.CurrentRow(curSelectGroup) is not { } row || !IsCanOperate(row.NextId, IsActive ? row.Cost : row.Unlock)) return;
        if (IsActive) NetManager.Instance.Send(new CGEmblemAddLevel { GroupId = row.GroupId });
        else NetManager.Instance.Send(new CGEmblemActive { GroupId = row.GroupId });
    }

    protected override void stoneData_Click(EmblemStone stone)
    {
        if (Module.GetEmblemInfoByGroupId(curSelectGroup) is { } record)
            UIControlCenter.UIManager.OpenMutexUI(EnumUIType.EmblemDetailUI, [record, stone.Index]);
    }

    protected override void OnRefreshRight(EmblemPrototype row)
    {
        if (IsActive)
        {
            LoadProps(row.Power, row.Attribute, EmblemPrototype.Of(row.NextId)?.Attribute);
            LoadCost(row.Cost, EmblemCostToRaise, EmblemRaise);
        }
        else
        {
            LoadProps(row.Power, null, row.Attribute);
            LoadCost(row.Unlock, EmblemCostToWake, EmblemWake);
        }
    }

    void Celebrate(Notification _)
    {
        Play(EmblemEffect);
        Refresh();
    }
}
