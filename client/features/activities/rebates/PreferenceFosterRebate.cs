/*
 * Lists the rows for growth by state and then by id, and chooses between two ways of updating
 * them. A notice that names a row is passed on to the items, where the one with that id redraws
 * itself in place; other notices go to the base page.
 */
using Engine.UI;

/// <summary>The page of the rebate for growth. A row that is claimed stays under the pointer until the page is filled again.</summary>
[Control("Preference_FosterRebate")]
public sealed class PreferenceFosterRebate : RebatePage
{
    [Child("labReset")] readonly Label _labTitleDes2 = null!;

    protected override void ShowRows(PreferenceLogicRebate logic)
    {
        _labTitleDes2.Text = logic.Head!.Message3;
        var rows = ((PreferenceLogicFosterRebate)logic).GetAllData().OrderBy(row => (row.ToClaim().State, row.TempletInfo.Id));
        _table.Show(rows, (PreferenceFosterRebateItem item, FosterRebateData row) => item.OnInitItem(row));
    }

    protected override void EventRefreshData(Notification notice)
    {
        const int row = 3;
        bool isVipLevel = notice.GetParam<EnumPreferenceRefreshIdType>(1) == EnumPreferenceRefreshIdType.VipLevel;
        if (!isVipLevel && !IsOwn(notice)) return;
        // The row's id is the fourth parameter, so a notice with three or fewer names no row.
        // Sending a named row to the base instead could sort it away from the pointer.
        if (notice.GetParam<EnumOperateType>(0) != EnumOperateType.Refresh || notice.ParamLength <= row) base.EventRefreshData(notice);
        else TellRow(notice.GetParam<int>(row));
    }

    static void TellRow(int id) => MessageController.Instance.SendNotification(NotificationNames.FOSTERREBATE_ITEM_REFRESH, null, null, id);
}
