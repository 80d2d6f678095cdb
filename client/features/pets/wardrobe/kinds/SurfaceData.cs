/// <summary>What the player has picked of one kind of look, while the wardrobe is open. The kinds differ in requests and preview.</summary>
public abstract class SurfaceData(AppearanceModule _module) : ISurfaceUIable
{
    const int none = -1;

    int _defaultId = none;
    AppearancePrototype? _currentSelect;

    public EnumSystemOpen GetSurfaceType() => _module.Kind;

    public void Initial() => _currentSelect = GetPrototype(GetCurrentId()) ?? GetPrototype(GetDefaultId());

    public int GetCurrentId() => _module.CurrentSelectId;

    public void SetSelectContent(int key)
    {
        if (key < 1) Release();
        if (GetPrototype(key) is not { } row) return;
        _currentSelect = row;
        Preview(key);
    }

    public long GetSelectLeftTime() => _module.GetData(GetSelectId())?.TimeLimit ?? none;

    public List<GameReward>? GetConstDatas() => _currentSelect?.GetCostItem();

    public List<ILimitable>? GetLimitDatas() => _currentSelect?.GetLimits();

    public int GetSelectId() => _currentSelect?.PrototypeId ?? none;

    public int GetSelectGroupId() => _currentSelect?.modelGroupId ?? none;

    public int GetSelectColor() => _currentSelect?.colourId ?? none;

    public int GetDefaultId() => _defaultId != none ? _defaultId : _defaultId = _module.GetDatas().FirstOrDefault()?.PrototypeId ?? none;

    public AppearancePrototype? GetPrototype() => _currentSelect;

    public AppearancePrototype? GetPrototype(int key) => _module.Row(key);

    public string GeSelecttTimeDes() => _currentSelect?.timeLimitDesc ?? "";

    public abstract void SendMsgOnUnlock();

    public abstract void SendMsgGetOff();

    public abstract void SendMsgGetOn();

    public void Release() => _currentSelect = null;

    public bool IsLockColor(int groupId, int colorId) => _module.IsLockColor(groupId, colorId);

    public bool IsLockGroup(int groupId) => _module.IsLockGroup(groupId);

    public bool IsLockKey(int key) => _module.IsLockId(key);

    public int GetGroupId(int key) => GetPrototype(key)?.modelGroupId ?? none;

    protected abstract void Preview(int id);
}
