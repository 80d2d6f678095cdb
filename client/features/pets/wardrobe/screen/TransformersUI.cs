using Engine.UI;

/// <summary>The wardrobe's panes, for every kind: the looks, their colours and durations, and what the picked one costs or gives.</summary>
public sealed class TransformersUI : Component
{
    [Child("itemView")] readonly CellList _itemView = null!;
    [Child("labelName")] readonly Label _labelName = null!;
    [Child("labelDesc")] readonly Label _labelDesc = null!;
    [Child("labelTime")] readonly Label _labelTime = null!;
    [Child("sprColorBg")] readonly Node _sprColorBg = null!;
    [Child("girdColor")] readonly Grid _gridColor = null!;
    [Child("tabGroupTime")] readonly Grid _tabGroupTime = null!;
    [Child("labLimit")] readonly Label _labLimit = null!;
    [Child("gridLimit")] readonly Grid _gridLimit = null!;
    [Child("gridCost")] readonly Grid _gridCost = null!;
    [Child("AttributeView")] readonly TransformersAttributeViewUI _goAttributeView = null!;
    [Child("labelEquip")] readonly Node _labelEquip = null!;
    [Child("labelEquipDefault")] readonly Node _labelEquipDefault = null!;
    [Child("buttonUnlock")] readonly Node _buttonUnlock = null!;
    [Child("buttonGetOn")] readonly Node _buttonGetOn = null!;
    [Child("buttonGetOff")] readonly Node _buttonGetOff = null!;
    [Child("buttonGetCost")] readonly Node _buttonGetCost = null!;

    SurfaceData? _commonDatas;

    static SurfaceManager Manager => SurfaceManager.Instance;

    public void SetCommonContent(SurfaceData surface)
    {
        _commonDatas = surface;
        Refresh();
        _itemView.ScrollTo(Math.Max(0, _itemView.SelectedIndex));
    }

    public void RefreshTime() => _labelTime.Text = SurfaceManager.GetLeftTime(_commonDatas?.GetSelectLeftTime() ?? 0);

    public void Refresh()
    {
        if (_commonDatas is not { } data) return;
        var groups = Manager.GetCurrentGroupList();
        _itemView.Show(groups, (TransformersItem cell, SurfaceDataGroup group) => cell.Show(group, data.Module),
            group => Pick(ColourIn(group)));
        if (groups.Count == 0) return;

        int index = Math.Max(0, groups.FindIndex(group => group.GroupId == data.Selected?.modelGroupId));
        var colour = ColourIn(groups[index]);
        if (!colour.ListTimes.Contains(data.Selected!)) data.SetSelectContent(TimeIn(colour).PrototypeId);
        _itemView.Select(index);
        RefreshChoices(data, groups[index], colour);
        RefreshContent(data, data.Selected!);
    }

    protected override void OnWake()
    {
        OnClick(_buttonGetOn, (module, row) => module.SendGetOn(row.PrototypeId));
        OnClick(_buttonGetOff, (module, row) => module.SendGetOff(row.PrototypeId));
        OnClick(_buttonUnlock, (module, row) =>
        {
            if (CostRewardHelper.IsCostEnough(row.GetCostItem(), showMessage: true)) module.SendUnlock(row.PrototypeId);
        });
        OnClick(_buttonGetCost, (_, row) =>
        {
            if (!LimitLockHelper.IsLimit(row.GetLimits(), showTips: true)) CostRewardHelper.ApproachOfAchieving(row.GetCostItem());
        });

        void OnClick(Node button, Action<AppearanceModule, AppearancePrototype> act) => button.OnClick(() =>
        {
            if (_commonDatas is { Selected: { } row } data) act(data.Module, row);
        });
    }

    /// <summary>Another look keeps the picked colour, if it has that.</summary>
    SurfaceDataColor ColourIn(SurfaceDataGroup group) =>
        group.ListColors.Find(colour => colour.ColorId == _commonDatas!.Selected?.colourId) ?? group.ListColors[0];

    /// <summary>And another colour keeps the duration.</summary>
    AppearancePrototype TimeIn(SurfaceDataColor colour) =>
        colour.ListTimes.Find(row => row.timeLimitDesc == _commonDatas!.Selected?.timeLimitDesc) ?? colour.ListTimes[0];

    void Pick(SurfaceDataColor colour) => EventSelectTime(TimeIn(colour));

    void EventSelectTime(AppearancePrototype row)
    {
        if (row != _commonDatas!.Selected) _commonDatas.SetSelectContent(row.PrototypeId);
        Refresh();
    }

    void RefreshChoices(SurfaceData data, SurfaceDataGroup group, SurfaceDataColor picked)
    {
        _sprColorBg.Active = data.Selected is not TransformersPrototype;
        _gridColor.Show(group.ListColors,
            (TransformersColorItem cell, SurfaceDataColor colour) => cell.Show(colour, data.Module, colour == picked), Pick);

        bool single = picked.ListTimes.Count == 1;
        _labLimit.Text = single ? picked.ListTimes[0].timeLimitDesc : "";
        _tabGroupTime.Show(single ? [] : picked.ListTimes, (Toggle option, AppearancePrototype row) =>
        {
            (option.Node.GetBelow<Label>(inactiveToo: true)!.Text, option.Value) = (row.timeLimitDesc, row == data.Selected);
            option.ShowRedPoint(Manager.HasPending(row));
        }, EventSelectTime);
    }

    void RefreshContent(SurfaceData data, AppearancePrototype row)
    {
        (_labelName.Text, _labelDesc.Text) = (row.Name, row.Desc);
        RefreshTime();
        _goAttributeView.Init(row);

        bool locked = data.Module.IsLockId(row.PrototypeId);
        _gridLimit.Show(locked ? row.GetLimits() : [], (Label line, ILimitable limit) =>
        {
            line.Text = UIUtility.GetConditionStr($"{limit}", !limit.IsLimit());
            line.Node.Parent!.Find("sprFlag")!.Active = limit.IsLimit();
        });
        _gridCost.Show(locked ? row.GetCostItem() ?? [] : [], (UIItemNormalScr slot, GameReward cost) =>
        {
            UIItemFreshUtility.FreshUICostGameReward(slot, cost, EFreshCountType.CostWithTotalNum);
            slot.Node.Find("costName")!.Get<Label>()!.Text = LangStringDefine.GetString(LangStringDefine.Transform_Limit_Cost,
                PrototypeManager.Instance.GetPrototype<ItemPrototype>(cost.ID)?.Name);
        });

        bool affordable = CostRewardHelper.IsCostEnough(row.GetCostItem(), showMessage: false);
        bool worn = !locked && row.PrototypeId == data.Module.CurrentSelectId;
        // He returns to his first transformation by laying another down.
        bool isDefault = row is TransformersPrototype && row.PrototypeId == data.GetDefaultId();
        (_buttonUnlock.Active, _buttonGetCost.Active) = (locked && affordable, locked && !affordable);
        (_buttonGetOn.Active, _buttonGetOff.Active) = (!locked && !worn && !isDefault, worn && !isDefault);
        (_labelEquip.Active, _labelEquipDefault.Active) = (worn, worn && isDefault);
    }
}
