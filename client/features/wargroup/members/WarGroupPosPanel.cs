/// <summary>Shows who holds which seat of the war group.</summary>
public sealed class WarGroupPosPanel : WindowUI
{
    public override void OnLoad() => this.Follow(Show, NotificationNames.WARGROUP_UI_REFRESH_MEMBERUI);

    void Show()
    {
        var posItemList = Node.GetAllBelow<WarGroupPosItem>(inactiveToo: true).ToList();
        var seats = WarGroupPowerPrototype.GetPowerPrototypeList();
        if (seats.Count > posItemList.Count)
        {
            LogCtrl.Error("SetListData Get Item Is Null");
            return;
        }
        foreach (var (slot, seat) in posItemList.Zip(seats))
            slot.Show(seat, Lang.WARGROUP_POS_NO_PLAYER);
        foreach (var spare in posItemList.Skip(seats.Count)) spare.Node.Active = false;
    }
}
