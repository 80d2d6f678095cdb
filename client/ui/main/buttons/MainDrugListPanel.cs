/// <summary>Lets the player choose the potion of one of the main screen's two places. Parameter: which of them.</summary>
public sealed class MainDrugListPanel : WindowUI
{
    [Child("Potions")] readonly CellList potions = null!;

    int viewType => Param(0, UseDrugManager.Single);

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad() => this.Follow(Refresh, NotificationNames.REFRESH_PACKAGE_ALL_ITEM);

    void Refresh() =>
        potions.Show(PrototypeManager.Instance.GetTableList<DrugPrototype>().Where(row => row.GroupType == viewType), EventClickItemUI);

    /// <summary>A potion that the player has none of leads to where it comes from.</summary>
    void EventClickItemUI(DrugPrototype row)
    {
        if (EntityManager.User is not { } user || PrototypeManager.Instance.GetPrototype<ItemPrototype>(row.bindItemId) is not { } item) return;
        if (user.level < item.level) MessageTipsManager.ShowMessage(LangStringDefine.UseItem_LessLevel);
        else if (item.itemObtain.Length > 0 && !IsOwned(row)) UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ItemTipsWithApproachPanel, [row.bindItemId]);
        else Choose(row);
    }

    void Choose(DrugPrototype row)
    {
        UseDrugManager.Instance.SetMainUseDrugItemId(row, viewType);
        if (viewType == UseDrugManager.Single) HangUpModule.SendSetMainUseDrug(row.itemId);
        else if (viewType == UseDrugManager.Group) HangUpModule.SendSetMainUseDrugGroup(row.itemId);
        Close();
    }

    static bool IsOwned(DrugPrototype row) => ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, [row.bindItemId, row.itemId]) > 0;
}
