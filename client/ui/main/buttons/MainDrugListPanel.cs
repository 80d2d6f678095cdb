using Engine.UI;

/// <summary>Lets the player choose the potion of one of the main screen's two places. Parameter: which of them.</summary>
public sealed class MainDrugListPanel : BaseUI
{
    [Child("ItemTemplate")] readonly ShowHangUpDrugTemplate _ItemTemplate = null!;
    [Child("ScrollView")] readonly ScrollView view = null!;
    [Child("ScrollView/Grid")] readonly Grid _grid = null!;
    [Child("closeButton")] readonly Button close = null!;

    readonly List<ShowHangUpDrugTemplate> _itemUIList = [];
    int viewType = UseDrugManager.Single;

    public override void OnAwake() => MessageController.Instance.AddNotification(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, EventRefresh);

    public override void SetUI(object?[] uiParams)
    {
        base.SetUI(uiParams);
        if (uiParams is [int kind, ..]) viewType = kind;
        UIControlCenter.UIManager.Set2Top(Node);
        UIExtraManager.SetUIToMessageBlock(Node, static _ => Close());
    }

    public override void OnLoad()
    {
        UIExtraManager.SetButtonEventHandler(close, EnumButtonEvent.OnClick, static (_, _, _, _) => Close());
        Refresh();
        view.ResetPosition();
        base.OnLoad();
    }

    public override void OnRelease()
    {
        MessageController.Instance.RemoveNotification(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, EventRefresh);
        base.OnRelease();
    }

    static void Close() => UIControlCenter.UIManager.CloseMutexUI(EnumUIType.MainDrugListPanel);

    void EventRefresh(Notification notification) => Refresh();

    void Refresh()
    {
        var potions = PrototypeManager.Instance.GetTableList<DrugPrototype>().FindAll(row => row.GroupType == viewType);
        Utilities.SetListData(_itemUIList, potions, () => _grid.Node.AddChild(_ItemTemplate.Node).Get<ShowHangUpDrugTemplate>(), (item, row) =>
        {
            UIExtraManager.SetButtonEventHandler(item, EnumButtonEvent.OnClick, EventClickItemUI, row);
            item.Refresh(row.bindItemId, row.itemId);
        });
        _grid.Reposition();
    }

    /// <summary>A potion that the player has none of leads to where it comes from.</summary>
    void EventClickItemUI(ButtonScript button, object? args, object? param1, object? param2)
    {
        if (EntityManager.User is not { } user || param1 is not DrugPrototype row || PrototypeManager.Instance.GetPrototype<ItemPrototype>(row.bindItemId) is not { } item) return;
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
