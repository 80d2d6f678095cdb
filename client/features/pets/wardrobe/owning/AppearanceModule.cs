/// <summary>A look that the player owns.</summary>
/// <param name="TimeLimit">When it runs out, in milliseconds since 1970; negative for never.</param>
public sealed record OwnedLook(int Id, long TimeLimit);

/// <summary>Which looks of one kind the player owns, until when, and which he wears.</summary>
public abstract class AppearanceModule(EnumSystemOpen kind) : BaseObject
{
    protected readonly Dictionary<int, OwnedLook> _mapDatas = [];

    public EnumSystemOpen Kind => kind;

    public bool OwnsAny => _mapDatas.Count > 0;

    /// <summary>What he wears; below 1 for nothing.</summary>
    public int CurrentSelectId { get; protected set; }

    protected abstract IEnumerable<AppearancePrototype> Rows { get; }

    /// <summary>None for a function that is no kind of look.</summary>
    public static AppearanceModule? Of(EnumSystemOpen kind) => kind switch
    {
        EnumSystemOpen.Apperance_fashion => ExteriorModule.Instance,
        EnumSystemOpen.Apperance_ride => MountModule.Instance,
        EnumSystemOpen.Apperance_wing => WingsModule.Instance,
        EnumSystemOpen.Apperance_transformer => TransformersModule.Instance,
        _ => null,
    };

    public AppearancePrototype? Row(int id) => id < 1 ? null : Find(id);

    public OwnedLook? GetData(int id) => _mapDatas.GetValueOrDefault(id);

    /// <summary>True while he doesn't own it, like the two below.</summary>
    public bool IsLockId(int id) => !_mapDatas.ContainsKey(id);

    public bool IsLockGroup(int groupId) => !_mapDatas.Keys.Any(id => Row(id)?.modelGroupId == groupId);

    public bool IsLockColor(int groupId, int colorId) => GetUnLockMaxTimeData(groupId, colorId) is null;

    /// <summary>What he has of that look and colour that lasts longest.</summary>
    public OwnedLook? GetUnLockMaxTimeData(int groupId, int colorId)
    {
        OwnedLook? longest = null;
        foreach (var owned in _mapDatas.Values)
        {
            if (Row(owned.Id) is not { } row || row.modelGroupId != groupId || row.colourId != colorId) continue;
            if (owned.TimeLimit < 0) return owned;
            if (longest is null || owned.TimeLimit >= longest.TimeLimit) longest = owned;
        }
        return longest;
    }

    /// <summary>A duration that would end before what he has already isn't offered.</summary>
    public bool IsCanShowColorData(AppearancePrototype row) =>
        row.timeLimit < 0 || GetUnLockMaxTimeData(row.modelGroupId, row.colourId) is not { } owned || owned.Id == row.PrototypeId
        || owned.TimeLimit > 0 && SurfaceManager.ComparTimeRitht(owned.TimeLimit, row.timeLimit);

    /// <summary>The rows that the wardrobe offers him.</summary>
    public List<AppearancePrototype> GetDatas() => EntityManager.User is null ? [] : [.. Rows.Where(IsCanShowColorData)];

    /// <summary>Shows a message with a look's name in it.</summary>
    public void Tip(int message, int id)
    {
        if (Row(id) is { } row) MessageTipsManager.ShowMessage(message, row.Name);
    }

    protected abstract AppearancePrototype? Find(int id);

    protected void TakeAll(IEnumerable<OwnedLook> owned, int worn)
    {
        _mapDatas.Clear();
        foreach (var look in owned) _mapDatas[look.Id] = look;
        CurrentSelectId = worn;
        Changed(EnumOperateType.Initial);
    }

    protected void TakeUnlocked(int result, OwnedLook look)
    {
        if (NetManager.ResultSuccess(result))
        {
            _mapDatas[look.Id] = look;
            MessageTipsManager.ShowMessage(LangStringDefine.Transform_Lock_Succeed);
        }
        Changed();
    }

    protected void TakeWorn(int result, int id, int message)
    {
        if (NetManager.ResultSuccess(result))
        {
            CurrentSelectId = id;
            Tip(message, id);
        }
        Changed();
    }

    protected void TakeOff(int result)
    {
        if (NetManager.ResultSuccess(result)) CurrentSelectId = -1;
        Changed();
    }

    protected void TakeExpired(IEnumerable<int> ids)
    {
        foreach (int id in ids) Expire(id);
        Changed();
    }

    protected void Expire(int id)
    {
        _mapDatas.Remove(id);
        Tip(LangStringDefine.Appearance_RanOut, id);
    }

    void Changed(EnumOperateType how = EnumOperateType.Refresh)
    {
        SurfaceManager.InitialPending(kind);
        MessageController.Instance.SendNotification(NotificationNames.MOUNT_REFRESH_DATA, null, how);
        FancyDressModule.Instance.CheckRedPoint();
    }
}
