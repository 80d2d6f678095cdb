/*
 * Activates an emblem or raises its level, whichever its record calls for. Each refresh stores the
 * shown row in emblemData, and the two buttons act on that row. The server's answer arrives as a
 * notification, upon which Celebrate plays the effect and refreshes, so the next click works with
 * the new row.
 */
using com.quarn.common.message;
using Engine.UI;
using static LangStringDefine;

/// <summary>The tab that activates and raises emblems; a click on a stone leads to its stages.</summary>
[Control("Emblem_Update")]
public sealed class EmblemUpdateUI : EmblemSonUI
{
    /// <summary>
    /// Null until a refresh has found a row and again once the tab is hidden; a click then does
    /// nothing.
    /// </summary>
    EmblemPrototype? emblemData;

    protected override EnumEmblemUIType uiType => EnumEmblemUIType.EmblemUpdate;

    protected override void On_Awake()
    {
        ListenWhileShown(NotificationNames.EMBLEM_ACTIVATE, awake =>
        {
            // Goes first, because its Refresh swaps the activate button for btnStrength, which the
            // next line needs in place.
            Celebrate(awake);
            Intent.Renewed(btnStrength.Node, Change.Known);      // it stands where he has just woken the emblem
        });
        ListenWhileShown(NotificationNames.EMBLEM_UPDATE_LEVEL, Celebrate);
    }

    protected override void On_Disable() => emblemData = null;

    protected override void OnBtnInfoClick() => CharacterHelp.ShowHelpNote(EmblemHelpTitle, EmblemHelp);

    protected override void OnBtnActivateClick()
    {
        if (emblemData is { } row && IsCanOperate(row.NextId, row.Unlock))
            EmblemModule.SendActivate(row.GroupId);
    }

    protected override void OnBtnStrengthClick()
    {
        if (emblemData is { } row && IsCanOperate(row.NextId, row.Cost))
            EmblemModule.SendRaise(row.GroupId);
    }

    protected override void OnRefreshMiddle(EmblemPrototype row, EmblemInfo? record) => emblemData = row;

    protected override void OnRefreshRight(EmblemPrototype row, EmblemInfo? record)
    {
        if (record is not null)
        {
            LoadProps(row.Power, row.Attribute, EmblemPrototype.Of(row.NextId)?.Attribute);
            LoadCost(row.Cost, EmblemCostToRaise, btnStrength);
        }
        else
        {
            // Nothing is gained before activation, so the first level's own attributes appear as
            // the growth.
            LoadProps(row.Power, null, row.Attribute);
            LoadCost(row.Unlock, EmblemCostToWake, btnActivate);
        }
    }

    void Celebrate(Notification _)
    {
        Play(EmblemEffect);
        Refresh();
    }
}
