/*
 * Keeps the running managers in one list and drives them through it. InitFirst and InitAll fill
 * the list, Update, FixUpdate, LateUpdate and Reconnect go through it by way of Pass, and Destroy
 * ends the managers and empties it. A manager that fails in a pass is logged and stays in the
 * list, so it is called again in the next one.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>The managers of the running game. Each pass calls them in the order in which they registered.</summary>
public static class SingletonManager
{
    static readonly List<BaseSingleton> _singletonList = [];

    /// <summary>The managers that <see cref="InitAll"/> registers; their order is the order of every pass.</summary>
    public static readonly string[] Names =
    [
        "CustomManager", "HttpTranslateManager", "NetManager", "AIController", "EntityManager", "SkillMissilesManager",
        "MissionManager", "ParticelAttachManager", "PoolManager", "InteractManager", "TimeManager", "AudioManager", "EntityCreatorMgr",
        "UserSkillManager", "TargetManager", "TreasureMapManager", "DynamicEntityBlockMgr", "SignalManager",
        "DialogueManager", "SmallProgressManager",
        "UserDungeonGuideManager", "SystemOpenLimitManager", "DropItemManager", "ReviveManager", "HangUpManager", "WarGroupFinder",
        "WarGroupManager", "LoadingManager", "PetManager", "RunBusinessManager", "ShowSkillRange", "ActivityManager", "MapManager",
        "MapTransferManager", "TitleManager", "NoviceGuideManager", "IdentityManager", "FriendManager", "SceneParamManager",
        "UseDrugManager", "PendingManager", "SurfaceManager", "FollowDirector", "PetFollowDirector", "RedPacketManager",
        "PreferenceManager", "SystemSettingManager", "DynamicLoadManager", "LuaManager", "DropFlyManager", "MessageTipsManager",
        "HodgepodgeManager", "FriendRecommendManager", "GiftManager", "TeamConfirmManager",
        "ClimbTowerManager", "ClimbTowerMutilManager", "LimitDungeonManager", "RunBusinessCommodityManager",
        "NovitiateManager", "PopUpManager",
    ];

    /// <summary>
    /// Must stay below Names: static fields are initialised in the order of the text, and Names
    /// would still be null above it.
    /// </summary>
    static readonly Type[] all = GameClasses.Named<BaseSingleton>(Names);

    /// <summary>Initialises a manager and takes it into the passes, unless it is there already.</summary>
    public static void RegisteSingleton(BaseSingleton? single)
    {
        if (single is null || _singletonList.Contains(single)) return;
        // Init comes before Add, so a manager whose Init throws gets no passes, and one that it
        // registers meanwhile stands ahead of it.
        single.Init();
        _singletonList.Add(single);
    }

    /// <summary>What the resource update needs before anything else is there.</summary>
    public static void InitFirst() => RegisteSingleton(HttpTranslateManager.Instance);

    public static void InitAll()
    {
        MainUIRedPointListioner.Init();
        OpenUIManager.Reset();
        foreach (var manager in all)
        {
            try { RegisteSingleton(InstanceOf(manager)); }
            catch (Exception e) { Log.Error($"{manager.Name} didn't start and is left out: {e}"); }
        }
        // Outside the try above, so a failure here reaches the caller.
        if (Game.Instance.PlatformTools.IsShowLog()) RegisteSingleton(MobileWriteLogFile.Instance);
    }

    public static void Update(float ElapsedSeconds) => Pass(static (m, seconds) => m.OnUpdate(seconds), ElapsedSeconds);

    /// <summary>
    /// Pass hands over 0 seconds, which is ignored, as OnFixedUpdate reads Clock.Delta itself.
    /// </summary>
    public static void FixUpdate() => Pass(static (m, _) => m.OnFixedUpdate());

    public static void LateUpdate(float ElapsedSeconds) => Pass(static (m, seconds) => m.OnLateUpdate(seconds), ElapsedSeconds);

    public static void Reconnect() => Pass(static (m, _) => m.On_Reconnect());

    public static void Destroy()
    {
        // Runs in order of registration, not in reverse. Singleton.On_Destroy drops the instance,
        // so a later InitAll registers new objects.
        Pass(static (m, _) => m.Destroy());
        _singletonList.Clear();
    }

    /// <summary>
    /// Instance is declared on the generic base class, and reflection finds an inherited static
    /// property only with FlattenHierarchy.
    /// </summary>
    static BaseSingleton? InstanceOf(Type manager) =>
        (BaseSingleton?)manager.GetProperty("Instance",
            BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!.GetValue(null);

    /// <summary>Calls every manager, those included that register meanwhile. What one throws doesn't reach the others.</summary>
    static void Pass(Action<BaseSingleton, float> call, float seconds = 0, [CallerMemberName] string pass = "")
    {
        // Count is read again at each step; a foreach would throw once a manager registers
        // another. With three managers, one added during the pass is called at index 3.
        for (int i = 0; i < _singletonList.Count; i++)
        {
            var manager = _singletonList[i];
            try { call(manager, seconds); }
            catch (Exception e) { Log.Error($"{manager.GetType().Name} in {pass}: {e}"); }
        }
    }
}
