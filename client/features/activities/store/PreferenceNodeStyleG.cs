/*
 * Draws the store from its logic and sends the player's wish for another offer. Show sets the
 * texts, the refresh price or the free count, and both lists through ShowWares, whose cells are
 * PreferenceNodeStyleGItem. A click on the button ends in the logic's ExecuteSomething, and the
 * server's answer comes back through the module as a refresh.
 */
using Engine.UI;

/// <summary>The wandering trader's page: his showcase above, his offer below, and the button that asks for another.</summary>
[Control("Preference_NodeStyleG")]
public sealed class PreferenceNodeStyleG : PreferencePage<PreferenceLogicMysticalStore>
{
    [Child("head/desc")] readonly Label labDes = null!;
    [Child("labRefreshDes")] readonly Label labRefreshDes = null!;
    [Child("labfreeTimes")] readonly Label labfreeTimes = null!;
    [Child("refreshCost")] readonly Picture txCost = null!;
    [Child("refreshCost/labTimes")] readonly Label labTimes = null!;
    [Child("btnRefresh")] readonly Button btnRefresh = null!;
    [Child("TitleContent")] readonly CellList _TitleContent = null!;
    [Child("viewContent")] readonly CellList _viewContent = null!;

    public override void OnAwake() => btnRefresh.OnSingleClick(EventClickbtnRefresh);

    protected override void Show(PreferenceLogicMysticalStore logic)
    {
        // The words and the price come from the store's first row, the free count from the server
        // once it has told it.
        var (store, free) = (logic.TempletInfo, logic.GetFreeNum());
        (labDes.Text, labRefreshDes.Text) = (store.Message1, WithDayStart(store.Message));
        (labfreeTimes.Node.Active, txCost.Node.Active) = (free != 0, free == 0);
        labfreeTimes.Text = Lang.MysticalStoreFreeTimes.With(free);
        labTimes.Text = Lang.MysticalStoreSecond.With(store.RefreshPrice.Amount);
        CostMoneyHelper.SetMoneyIcon(txCost, store.RefreshPrice.Currency);
        ShowWares(_TitleContent, logic.GetShowData(), areOffered: false);
        ShowWares(_viewContent, logic.GetAllData(), areOffered: true);
    }

    protected override void EventRefreshData(Notification notice)
    {
        base.EventRefreshData(notice);
        // Comes after the base has dealt with the notice, and returns the showcase to its start.
        if (IsOwn(notice)) _TitleContent.ScrollTo(0);
    }

    /// <summary>
    /// Sorted by id, so the order in which the server lists an offer doesn't show.
    /// </summary>
    static void ShowWares(CellList list, List<MysticalStoreData> wares, bool areOffered) =>
        list.Show(wares.OrderBy(ware => ware.TempletInfo.Id),
            (PreferenceNodeStyleGItem cell, MysticalStoreData ware) => cell.SetContent(ware, areOffered));

    void EventClickbtnRefresh()
    {
        GiftManager.HideTipsGameReward();
        if (Logic is not { } logic) return;
        // A free refresh skips the price; otherwise the request goes out only if the player has
        // enough.
        if (logic.GetFreeNum() > 0) logic.ExecuteSomething();
        else logic.TempletInfo.RefreshPrice.IfAffordable(logic.ExecuteSomething);
    }
}
