using Engine.UI;

/// <summary>One slot of the bag's page: a stack with its marks and its cool-down, an empty slot, or a locked one.</summary>
[Control("PackageItem")]
public sealed class PackageItemUI : Component
{
    [Child("Desc")] readonly Label opensAt = null!;

    UIItemNormalScr? _itemUI;
    PackageItem? _packData;
    bool _isCDEnd;

    /// <summary>The row of what is shown; 0 for an empty or locked slot.</summary>
    public int prototypeId => _packData?.prototypeId ?? 0;

    /// <param name="label">What a locked slot says.</param>
    public void Show(int gid, string label)
    {
        if (ModuleHelper.packageModule is not { } bag) return;
        bool locked = gid >= bag.openNum;
        _itemUI ??= Node.Get<UIItemNormalScr>()!;
        _packData = locked ? null : bag.GetPackItemByPos(gid);
        UIItemFreshUtility.FreshUIPackNormalItem(_itemUI, _packData, isLock: locked);
        _itemUI.SetScrMemberInfo(EItemInfoType.New, _packData is not null && bag.IsNewItem(gid));
        opensAt.Text = locked ? label : "";
        ShowCoolDown();
    }

    protected override void OnStep()
    {
        if (_packData is not null && (!_isCDEnd || _packData.IsCD())) ShowCoolDown();
    }

    void ShowCoolDown()
    {
        _isCDEnd = _packData?.IsCD() != true;
        _itemUI!.SetCDProgress(EItemInfoType.CD, !_isCDEnd, _packData?.GetCDProcess() ?? 0);
    }
}
