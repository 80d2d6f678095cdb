using static EnumSystemOpen;

/// <summary>The wardrobe: when it opens, what it lists, and what the player tries on in it.</summary>
public sealed class SurfaceManager : Singleton<SurfaceManager>
{
    const int notInFight = 8314, notWhileFollowing = 4695;
    const float longWalk = 30;
    const long secondsADay = 86400;

    readonly Dictionary<EnumSystemOpen, SurfaceData> _mapDatas = [];

    /// <summary>The transformation that he tries on; 0 for none.</summary>
    int transformId;

    /// <summary>The mount that he tries, or would.</summary>
    public int mountId { get; private set; }

    public bool isMount { get; private set; }

    public bool IsOpenUI { get; private set; }

    public EnumSystemOpen CurrentSelectType { get; private set; }

    public static bool InFight => user?.GetIntAttribute((int)EnumAttributeType.FightState) == 1;

    static UserEntity? user => EntityManager.User;

    public static EnumSystemOpen[] GetListTypes() => [Apperance_transformer, Apperance_ride, Apperance_wing, Apperance_fashion];

    public static void InitialPending(EnumSystemOpen type) => PendingManager.Instance.InitialDataPending(type);

    public static string GetLeftTime(long time) =>
        time < 1 ? ""
            : LangStringDefine.GetString(LangStringDefine.Transform_Left_Time) + TimeManager.Instance.GetLeftTime(time, true, true);

    /// <summary>Whether so many days from now reach that moment.</summary>
    public static bool ComparTimeRitht(long time, int day) => (TimeManager.Instance.GetUnix() + day * secondsADay) * 1000 >= time;

    /// <param name="param">The kind, and a row of it; both may be left out.</param>
    public static void OpenSurfaceUI(params object?[] param)
    {
        if (user is null) return;
        if (InFight) MessageTipsManager.ShowMessage(notInFight);
        else if (TeamModule.Follows && !TeamModule.Instance.IsCaptain) MessageTipsManager.ShowMessage(notWhileFollowing);
        else UIControlCenter.UIManager.OpenMutexUI(true, EnumUIType.Panel_SurfaceUI, false, param);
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
        if (IsOpenUI) UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_SurfaceUI);
    }

    /// <summary>The wardrobe has opened.</summary>
    public void Begin() => (IsOpenUI, isMount, mountId) = (true, user?.isMount == true, MountModule.Instance.CurrentSelectId);

    /// <summary>It has closed: he looks and rides as the server says.</summary>
    public void ReleasePrivew()
    {
        _mapDatas.Clear();
        (IsOpenUI, CurrentSelectType, transformId, mountId, isMount) = (false, None, 0, 0, false);
        user?.ChangeTransform(user.svrTransformId);
        user?.StartMount(user.mountId);
    }

    /// <summary>Makes a kind the current one. None for what is no kind.</summary>
    public SurfaceData? SetSurfaceType(EnumSystemOpen type)
    {
        if (AppearanceModule.Of(type) is not { } module) return null;
        CurrentSelectType = type;
        return _mapDatas.GetValueOrDefault(type) ?? (_mapDatas[type] = new(module));
    }

    public List<SurfaceDataGroup> GetCurrentGroupList() =>
        [.. (AppearanceModule.Of(CurrentSelectType)?.GetDatas() ?? [])
            .GroupBy(row => row.modelGroupId).Select(rows => new SurfaceDataGroup(rows))];

    /// <summary>Whether he could unlock one of these rows of the current kind now.</summary>
    public bool HasPending(params IEnumerable<AppearancePrototype> rows) =>
        PendingManager.Instance.GetPendingData(CurrentSelectType) is PendingSurface pending
            && rows.Any(row => pending.GetStatus(row.PrototypeId));

    /// <summary>Shows a look on the player's own figure.</summary>
    public void Preview(AppearancePrototype row)
    {
        if (user is null) return;
        int id = row.PrototypeId;
        if (row is TransformersPrototype)
        {
            (transformId, mountId, isMount) = (id, 0, false);
            user.ChangeTransform(id);
            return;
        }
        if (transformId > 0) user.ChangeTransform(transformId = 0);
        if (row is ExteriorPrototype) user.ChangeExterior(id);
        else if (row is WingsPrototype) user.EquipHangingObjs(id);
        else
        {
            (mountId, isMount) = (id, true);
            user.StartMount(id);
        }
    }

    /// <summary>Gets on or off the mount that he tries.</summary>
    public void PrivewMountBtnClick()
    {
        if (transformId > 0) return;
        isMount = !isMount;
        user?.StartMount(isMount ? mountId : 0);
    }
}
