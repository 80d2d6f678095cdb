using static EnumSystemOpen;

/// <summary>The wardrobe: when it opens, what it lists, and what the player tries on in it.</summary>
public sealed partial class SurfaceManager : Singleton<SurfaceManager>
{
    const float longWalk = 30;
    const long secondsADay = 86400;

    static readonly EnumSystemOpen[] listSurfaceTypes = [Apperance_transformer, Apperance_ride, Apperance_wing, Apperance_fashion];

    readonly Dictionary<EnumSystemOpen, List<SurfaceDataGroup>> _mapAllDatas = [];
    readonly Dictionary<EnumSystemOpen, ISurfaceUIable> _mapDatas = [];

    public bool IsOpenUI { get; set; }

    public EnumSystemOpen CurrentSelectType { get; private set; }

    public static bool InFight => user?.GetIntAttribute((int)EnumAttributeType.FightState) == 1;

    /// <summary>A follower can't stand still before the mirror.</summary>
    public static bool IsLed => TeamModule.Follows && !TeamModule.Instance.IsCaptain;

    static UserEntity? user => EntityManager.User;

    public static IReadOnlyList<EnumSystemOpen> GetListTypes() => listSurfaceTypes;

    /// <summary>What he owns of a kind has changed.</summary>
    public static void InitialPending(EnumSystemOpen type)
    {
        Instance.RefreshGroupData(type);
        PendingManager.Instance.InitialDataPending(type);
    }

    public static string GetLeftTime(long time) =>
        time < 1 ? ""
            : Lang.Transform_Left_Time + TimeManager.Instance.GetLeftTime(time, true, true);

    /// <summary>Whether so many days from now reach that moment.</summary>
    public static bool ComparTimeRitht(long time, int day) => (TimeManager.Instance.GetUnix() + day * secondsADay) * 1000 >= time;

    /// <param name="param">The kind, and a row of it; both may be left out.</param>
    public static void OpenSurfaceUI(params object?[] param)
    {
        if (user is null) return;
        if (InFight) MessageTipsManager.ShowMessage(LangStringDefine.NotInFight);
        else if (IsLed) MessageTipsManager.ShowMessage(LangStringDefine.Team_NotWhileFollowing);
        else Screens.OpenMutexUI(true, EnumUIType.Panel_SurfaceUI, param);
    }

    /// <summary>Mounts before a long walk.</summary>
    public static void OnMount(Vector3 targetPos)
    {
        var scene = SceneParamManager.Instance;
        if (user is null || !SystemOpenLimitManager.Instance.IsAlreadyOpen(Ride)) return;
        if (scene.EquipType(EnumSceneType.Dungeon) && scene.CurrentPrototype is { isPlane: not 1 }) return;
        if (scene.CurrentPrototype is { usehorse: false }) return;      // the server would refuse, with a tip that he never asked for
        if (InteractManager.GetDistance(targetPos, user.position) > longWalk) MountModule.Instance.RideIfAble();
    }

    public void ListenHit()
    {
        if (IsOpenUI) Screens.CloseMutexUI(EnumUIType.Panel_SurfaceUI);
    }

    /// <summary>Makes a kind the current one; what is no kind changes nothing.</summary>
    public void SetSurfaceType(EnumSystemOpen type)
    {
        if ((GetSurfaceData(type) ?? CreateSurfaceData(type)) is not { } surface) return;
        _mapDatas[surface.GetSurfaceType()] = surface;
        if (CurrentSelectType == Apperance_ride && type != Apperance_ride) Seat(user?.mountId ?? 0);       // a mount was only tried
        CurrentSelectType = type;
    }

    /// <summary>None for a kind that hasn't been shown since the wardrobe opened.</summary>
    public ISurfaceUIable? GetSurfaceData(EnumSystemOpen type) => _mapDatas.GetValueOrDefault(type);

    public ISurfaceUIable? GetCurrentSurface() => GetSurfaceData(CurrentSelectType);

    public void ClearDatas()
    {
        foreach (var surface in _mapDatas.Values) surface.Release();
        _mapDatas.Clear();
        CurrentSelectType = None;
    }

    public List<SurfaceDataGroup> GetCurrentGroupList() => _mapAllDatas.GetValueOrDefault(CurrentSelectType) ?? [];

    /// <summary>Whether he could unlock this row of the current kind now.</summary>
    public bool HaPendingId(int key) =>
        PendingManager.Instance.GetPendingData(CurrentSelectType) is PendingSurface pending && pending.GetStatus(key);

    public bool HasPendingColorId(SurfaceDataColor cs) => cs.ListTimes.Exists(option => HaPendingId(option.Key));

    public bool HasPendingGroupId(SurfaceDataGroup group) => group.AllTimes.Any(option => HaPendingId(option.Key));

    static SurfaceData? CreateSurfaceData(EnumSystemOpen type)
    {
        SurfaceData? surface = type switch
        {
            Apperance_fashion => new SurfaceExteriorData(),
            Apperance_ride => new SurfaceMountData(),
            Apperance_wing => new SurfaceWingsData(),
            Apperance_transformer => new TransformersData(),
            _ => null,
        };
        if (surface is null) LogCtrl.Error($"{type} is no kind of look.");
        surface?.Initial();
        return surface;
    }

    void RefreshGroupData(EnumSystemOpen type)
    {
        if (AppearanceModule.Of(type) is not { } module) return;
        var groups = _mapAllDatas[type] = [];
        foreach (var row in module.GetDatas())
        {
            var group = groups.Find(known => known.GroupId == row.modelGroupId);
            string icon = row is TransformersPrototype form && user?.sex == (int)EnumSex.Female ? form.Icon1 : row.Icon;
            if (group is null) groups.Add(group = new(row.modelGroupId, icon));

            var option = new SurfaceDataTime(row.PrototypeId, row.timeLimitDesc);
            if (row is TransformersPrototype) group.AddDataTime(option);
            else (group.GetColor(row.colourId) ?? group.AddDataColor(new(group.GroupId, row.colourId, row.color))).AddDataTime(option);
        }
    }
}
