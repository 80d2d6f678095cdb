using Engine.UI;
using static EnumEquipOperateUIType;

/// <summary>The smith's window, with a page for each operation. Parameters: the operation, and what its page is to choose first.</summary>
public sealed class EquipOperateUI : WindowUI
{
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Grid_Toggle")] readonly Node tabs = null!;
    [Child("titleTemplate/moneyGrid")] readonly Grid _gdMoney = null!;

    EnumEquipOperateUIType defaultType = Strengthen;

    /// <summary>A piece, a recipe or an item, as the page understands it; 0 for none.</summary>
    public long DefaultPid { get; set; }

    EnumEquipOperateUIType currentOpenType => pages.Current < 0 ? None : (EnumEquipOperateUIType)pages.Current;

    /// <summary>Opens the window on a page, or turns the open one to it.</summary>
    public static void Open(EnumEquipOperateUIType type, long id = 0)
    {
        var screens = Screens;
        if (screens.GetUI<EquipOperateUI>(EnumUIType.EquipOperateUI) is { } open) open.OpenThisUI($"{(int)type}", id);
        else screens.OpenMutexUI(EnumUIType.EquipOperateUI, [type, id]);
    }

    /// <summary>Hands <see cref="DefaultPid"/> over, once.</summary>
    public long TakeDefaultPid()
    {
        (long taken, DefaultPid) = (DefaultPid, 0);
        return taken;
    }

    public override void SetUI(object?[] uiParams)
    {
        if (uiParams.Length == 0) return;
        defaultType = Param(0, None) is not None and var asked ? asked : Refine;
        DefaultPid = long.TryParse($"{uiParams.ElementAtOrDefault(1)}", out long id) ? id : 0;
    }

    public override void OnLoad()
    {
        Add<EquipStrengthUI>(Strengthen);
        Add<EquipRefineUI>(Refine);
        Add<ItemCombineUI>(Combine);
        Add<EquipInheritUI>(Inherit);
        Add<EquipForgeUI>(Forge);
        Add<EquipAdvanceUI>(Advance);
        Add<EquipWashUI>(Wash);
        Add<EquipRebuildUI>(Rebuild);
        this.Follow(handleRedpoint, NotificationNames.EQUIP_REFRESH_RED_POINT);
        openEquipUIType(defaultType);
        CharacterHelp.Instance.SetMoneyItems(_gdMoney, UIType);
    }

    public override void OnRelease() => MessageController.Instance.SendNotification(NotificationNames.EQUIP_OPERATEUI_CLOSE);

    /// <param name="param">The number of an operation.</param>
    public void OpenThisUI(string param, long id)
    {
        if (!int.TryParse(param, out int page)) return;
        DefaultPid = id;
        openEquipUIType((EnumEquipOperateUIType)page);
        if (page == (int)Combine) pages.Get<ItemCombineUI>()?.Select((int)id);
    }

    protected override void OnClickedBeside()
    {
        if (currentOpenType == Combine) TipsManager.Instance.HideTips();
    }

    void openEquipUIType(EnumEquipOperateUIType type)
    {
        if (!type.IsOpen(tell: true) && currentOpenType != None) return;
        if (type is < Strengthen or > Rebuild) LogCtrl.Debug($"没有适配的类型：{type}");
        pages.Show((int)type);
    }

    void Add<TPage>(EnumEquipOperateUIType type) where TPage : Component, new() =>
        pages.Add<TPage>(tabs.Find($"{type}_Toggle")!.Get<Toggle>()!, type.Function(), (int)type);

    /// <summary>A lesson may have lifted a tab out of its row.</summary>
    void handleRedpoint()
    {
        foreach (var (tab, page) in pages.Switcher.MapData)
            tab.ShowRedPoint(EquipModule.Instance.EquipOperateDict.ContainsKey((EnumEquipOperateUIType)page.Index));
    }
}
