/// <summary>Shows who holds which seat of the war group.</summary>
public sealed class WarGroupPosPanel : WindowUI
{
    public override void OnLoad()
    {
        var slots = Node.GetAllBelow<WarGroupPosItem>(inactiveToo: true).ToList();
        var seats = WarGroupPowerPrototype.GetPowerPrototypeList();
        if (seats.Count > slots.Count)
        {
            LogCtrl.Error("SetListData Get Item Is Null");
            return;
        }
        foreach (var (slot, seat) in slots.Zip(seats)) slot.Show(seat, LangStringDefine.GetString(LangStringDefine.WARGROUP_POS_NO_PLAYER));
        foreach (var spare in slots.Skip(seats.Count)) spare.Node.Active = false;
    }
}
