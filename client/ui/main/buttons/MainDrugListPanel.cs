/// <summary>Lets the player choose the potion of one of the main screen's two places. Parameter: which of them.</summary>
public sealed class MainDrugListPanel : PotionListPanel
{
    int viewType => Param(0, UseDrugManager.Single);

    protected override IEnumerable<PotionPrototype> Potions =>
        DrugPrototype.All.Where(row => row.GroupType == viewType);

    protected override void Choose(PotionPrototype row)
    {
        UseDrugManager.Instance.SetMainUseDrugItemId((DrugPrototype)row, viewType);
        if (viewType == UseDrugManager.Single) HangUpModule.SendSetMainUseDrug(row.itemId);
        else HangUpModule.SendSetMainUseDrugGroup(row.itemId);
    }
}
