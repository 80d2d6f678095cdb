/// <summary>
/// The two potions at hand on the main screen. The player chooses them, the server remembers them; each is one potion in
/// its bound and its unbound form.
/// </summary>
public sealed class UseDrugManager : Singleton<UseDrugManager>
{
    /// <summary>The kinds of choice: a single potion, and the potion of a group.</summary>
    public const int Single = 1, Group = 2;

    PackageItem? _curPackitem, _curPackitemGroup;

    public DrugPrototype? config { get; private set; }
    public DrugPrototype? configGroup { get; private set; }

    public int MainUseDrugItemId => config?.bindItemId ?? 0;
    public int MainUseDrugItemIdGroup => configGroup?.bindItemId ?? 0;

    public bool IsCD() => _curPackitem?.IsCD() ?? false;
    public bool IsGroupCD() => _curPackitemGroup?.IsCD() ?? false;

    /// <summary>How much of the cool-down is left, 1 to 0.</summary>
    public float GetCDProgress() => _curPackitem?.GetCDProcess() ?? 0;
    public float GetGroupCDProgress() => _curPackitemGroup?.GetCDProcess() ?? 0;

    public override void On_Init()
    {
        config = null;
        configGroup = null;
        _curPackitem = null;
        _curPackitemGroup = null;
    }

    public void SetMainUseDrugItemId(DrugPrototype? row, int kind)
    {
        if (row is null) return;
        if (kind == Single) config = row;
        else if (kind == Group) configGroup = row;
        Refresh();
    }

    /// <summary>The server says what was chosen in an earlier game.</summary>
    public void InitDrug(int itemId, int kind)
    {
        foreach (var row in DrugPrototype.All)
            if (row.Is(itemId)) SetMainUseDrugItemId(row, kind);
    }

    /// <summary>Something has happened to an item in the bag: how many there are, or that it cools down.</summary>
    public void PackageItemChange(int itemId)
    {
        if (config?.Is(itemId) == true || configGroup?.Is(itemId) == true) Refresh();
    }

    /// <summary>Drinks one, bound ones first. Without a choice the player is asked for one.</summary>
    public void SendUseItem(int kind)
    {
        var row = kind == Single ? config : kind == Group ? configGroup : null;
        if (row is null || ModuleHelper.packageModule is null) Screens.OpenMutexUI(EnumUIType.MainDrugListPanel, [kind]);
        else if (row.FindInBag() is not { info: { } info, num: > 0 } item)
        {
            if (row.Item is { } missing) MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough, missing.Name);
        }
        else if (item.IsCD()) MessageTipsManager.ShowMessage(LangStringDefine.ITEM_USE_ISCD);
        else PackageModule.SendUseItem(info, 1);
    }

    public void Refresh()
    {
        (_curPackitem, _curPackitemGroup) = (config?.FindInBag(), configGroup?.FindInBag());
        MessageController.Instance.SendNotification(NotificationNames.MAINUI_REFRESH_USEDRUG);
    }
}
