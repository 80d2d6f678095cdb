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
    [Child("labelCovered")] readonly Node _labelCovered = null!;
    [Child("buttonUnlock")] readonly Node _buttonUnlock = null!;
    [Child("buttonGetOn")] readonly Node _buttonGetOn = null!;
    [Child("buttonGetOff")] readonly Node _buttonGetOff = null!;
    [Child("buttonGetCost")] readonly Node _buttonGetCost = null!;

    ISurfaceUIable? _commonDatas;
    List<SurfaceDataGroup> groups = [];

    /// <summary>The next pick is tried on even if it is the picked one: the server may have dressed him anew.</summary>
    bool _isInitial;

    ISurfaceUIable Surface => _commonDatas!;

    /// <summary>Who fights for his identity wears its clothes over his outfits, and no wings.</summary>
    bool IsCovered
    {
        get
        {
            const int identityModes = 4;
            return Surface.GetSurfaceType() is EnumSystemOpen.Apperance_fashion or EnumSystemOpen.Apperance_wing
                && IdentityManager.GetPkModeGroup() == identityModes;
        }
    }

    public void SetCommonContent(ISurfaceUIable surface)
    {
        (_commonDatas, _isInitial) = (surface, true);
        InitialView();
    }

    public void RefreshTime() => _labelTime.Text = SurfaceManager.GetLeftTime(_commonDatas?.GetSelectLeftTime() ?? 0);

    public void RefreshPackageBag()
    {
        if (_commonDatas is null) return;
        ShowGroups();
        RefreshContent();
    }

    protected override void OnWake()
    {
        OnClick(_buttonGetOn, surface => surface.SendMsgGetOn());
        OnClick(_buttonGetOff, surface => surface.SendMsgGetOff());
        OnClick(_buttonUnlock, surface =>
        {
            if (CostRewardHelper.IsCostEnough(surface.GetConstDatas(), showMessage: true)) surface.SendMsgOnUnlock();
        });
        OnClick(_buttonGetCost, surface =>
        {
            bool unmet = LimitLockHelper.IsLimit(surface.GetLimitDatas(), showTips: true);
            if (!unmet) CostRewardHelper.ApproachOfAchieving(surface.GetConstDatas());
        });

        void OnClick(Node button, Action<ISurfaceUIable> act) => button.OnSingleClick(() =>
        {
            if (_commonDatas is not null) act(_commonDatas);
        });
    }

    void InitialView()
    {
        groups = SurfaceManager.Instance.GetCurrentGroupList();
        ShowGroups();
        int index = Math.Max(0, groups.FindIndex(group => group.GroupId == Surface.GetSelectGroupId()));
        _itemView.Choose(index);
        _itemView.ScrollTo(index);
    }

    void ShowGroups() =>
        _itemView.Show(groups, (TransformersItem cell, SurfaceDataGroup look) => cell.Show(look, Surface), EventSelectGroup);

    /// <summary>Another look keeps the picked colour, if it has that.</summary>
    void EventSelectGroup(SurfaceDataGroup group)
    {
        if (group.ListColors is [var first, ..]) EventSelectColor(group.GetColor(Surface.GetSelectColor()) ?? first);
        else EventSelectTime(TimeIn(group.ListTimes));
    }

    void EventSelectColor(SurfaceDataColor colour) => EventSelectTime(TimeIn(colour.ListTimes));

    /// <summary>And it keeps the duration, as another colour does.</summary>
    SurfaceDataTime TimeIn(List<SurfaceDataTime> times) => times.Find(option => option.TimeDes == Surface.GeSelecttTimeDes()) ?? times[0];

    void EventSelectTime(SurfaceDataTime option)
    {
        if (_isInitial || option.Key != Surface.GetSelectId()) Surface.SetSelectContent(option.Key);
        _isInitial = false;
        RefreshContent();
    }

    void RefreshColor(List<SurfaceDataColor> colours)
    {
        _sprColorBg.Active = colours is not [];
        _gridColor.Show(colours,
            (TransformersColorItem cell, SurfaceDataColor colour) => cell.SetItemContent(colour, Surface), EventSelectColor);
    }

    /// <summary>A single duration is only named.</summary>
    void RefreshTimes(List<SurfaceDataTime> times)
    {
        _labLimit.Text = times is [var only] ? only.TimeDes : "";
        _tabGroupTime.Show(times is [_] ? [] : times,
            (TransformersTimeItem cell, SurfaceDataTime option) => cell.SetItemContent(option, Surface), EventSelectTime);
    }

    void RefreshContent()
    {
        int id = Surface.GetSelectId();
        if (Surface.GetPrototype() is not { } row || groups.Find(look => look.ContainTime(id)) is not { } group) return;
        (_labelName.Text, _labelDesc.Text) = (row.Name, row.Desc);
        RefreshTime();
        RefreshColor(group.ListColors);
        RefreshTimes(group.GetColor(Surface.GetSelectColor())?.ListTimes ?? group.ListTimes);
        _goAttributeView.Init(Surface);

        bool locked = Surface.IsLockKey(id);
        var (limits, costs) = locked ? (Surface.GetLimitDatas(), Surface.GetConstDatas()) : default;
        _gridLimit.Show(limits ?? [], (TransformersLimitItem line, ILimitable limit) => line.SetItemLimit(limit));
        _gridCost.Show(costs ?? [], (TransformersCostItem line, GameReward cost) => line.SetItemContent(cost));

        bool affordable = CostRewardHelper.IsCostEnough(costs, showMessage: false);
        bool worn = !locked && id == Surface.GetCurrentId();
        // He returns to his first transformation by laying another down.
        bool isDefault = Surface.GetSurfaceType() == EnumSystemOpen.Apperance_transformer && id == Surface.GetDefaultId();
        (_buttonUnlock.Active, _buttonGetCost.Active) = (locked && affordable, locked && !affordable);
        (_buttonGetOn.Active, _buttonGetOff.Active) = (!locked && !worn && !isDefault, worn && !isDefault);
        (_labelEquip.Active, _labelEquipDefault.Active, _labelCovered.Active) = (worn, worn && isDefault, worn && IsCovered);
    }
}
