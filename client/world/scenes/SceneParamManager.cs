using static EnumSceneType;

/// <summary>Knows what kind of scene the player is in, and opens the screens that belong to it.</summary>
public sealed partial class SceneParamManager : Singleton<SceneParamManager>
{
    static readonly FromTables<Dictionary<int, WorldMapPrototype>> mapWorlds = new(() =>
        WorldMapPrototype.All.DistinctBy(row => row.sceneID).ToDictionary(row => row.sceneID));

    static readonly FromTables<int> warGroupSceneId = new(() =>
        SceneMapPrototype.All.Find(row => row.SceneType == WarGroup)?.PrototypeId ?? -1);

    /// <summary>None before the first entry.</summary>
    public SceneMapPrototype? CurrentPrototype { get; private set; }

    /// <summary>The fight here is decided, in a dungeon or any other copy: no foe comes any more, and leaving needs no question.</summary>
    public bool DungeonIsOver { get; set; }

    public int SceneId => CurrentPrototype?.PrototypeId ?? 0;

    /// <summary>A lair, a dungeon or a battle: nobody travels there, so nothing that runs by itself may take the player out.</summary>
    public bool IsInstance => CurrentPrototype is { transmit: 0 };

    /// <summary>One comes here to fight, also where one can travel to. Nobody rides there.</summary>
    public bool IsBattleground => IsInstance || CurrentPrototype is { usehorse: false };

    public bool IsAvaiable() => CurrentPrototype is not null;

    public EnumSceneType GetCurrentType() => CurrentPrototype?.SceneType ?? None;

    public bool EquipType(EnumSceneType type) => GetCurrentType() == type;

    public static bool EquipSceneType(EnumSceneType type, int sceneId) => SceneMapPrototype.Of(sceneId)?.SceneType == type;

    /// <summary>The war groups' own land; -1 when there is none.</summary>
    public static int GetWarGroupSceneId() => warGroupSceneId.Value;

    public static WorldMapPrototype? GetWorldMapForSceneId(int sceneId)
    {
        if (mapWorlds.Value.TryGetValue(sceneId, out var row)) return row;
        LogCtrl.Error($"{mapWorlds.Value.Count}  GetWorldMapForSceneId Error  {sceneId}");
        return null;
    }

    /// <summary>Shows the name of a scene, or of an area in one, for a moment.</summary>
    public static void ShowMapTitle(int sceneId)
    {
        if (SceneMapPrototype.Of(sceneId) is not { } row || HodgepodgeManager.Instance.FirstStoryProcess is { IsTelling: true }) return;
        if (FortOf(sceneId) > 0) FortressModule.SendGetFortMaster();
        var title = new MapTitleUIData(row, HolderOf(sceneId));
        if (Screens.GetUI<MapTitleUI>(EnumUIType.Panel_MapTitleUI) is { } open)
        {
            open.SetData(title);
            open.ResetPlay();
        }
        else Screens.OpenUI(EnumUIType.Panel_MapTitleUI, [title]);
    }

    /// <summary>The war group that holds a scene's fortress; empty for none, and until the server has named it.</summary>
    public static string HolderOf(int sceneId) => FortressModule.Instance.GetCityWarGroupInfo(FortOf(sceneId))?.WarGroupName ?? "";

    static int FortOf(int sceneId) => mapWorlds.Value.GetValueOrDefault(sceneId)?.fortId ?? 0;

    public void EnterSceneOK(int sceneId)
    {
        CurrentPrototype = SceneMapPrototype.Of(sceneId);
        MapManager.Instance.ClearAllData();
        FortressModule.Instance.ForgetSiege();
        DropItemManager.Instance.Clear();
        Screens.CloseOtherAllMutexUI(CurrentPrototype?.GetDontCloseUI() ?? []);
    }

    public void OnSceneLoadComplete()
    {
        if (!IsAvaiable()) return;
        DungeonIsOver = false;
        StartOpenCurrentUI();
    }

    public void StartOpenCurrentUI()
    {
        var (screens, type) = (Screens, GetCurrentType());
        if (type is ClimbTower or TeamClimb) screens.OpenUI(EnumUIType.Panel_ClimbTowerInfoUI, [true]);
        if (type is SingleLimitDungeon or MultiLimitDungeon) screens.OpenUI(EnumUIType.LimitDungeonBattleUI, [true]);
        OpenOnlyIn(Arena, EnumUIType.ArenaBattleUI);
        OpenOnlyIn(WarGroupFight, EnumUIType.WargroupBattleUI);
    }

    public override void On_Init()
    {
        Listen(NotificationNames.DUNGEON_OVER, EventDungeonOver);
        Listen(NotificationNames.PLAYER_ATTRIBUTE_CAMP_CHANGE, EventPkModelChange);
    }

    void OpenOnlyIn(EnumSceneType type, EnumUIType screen)
    {
        if (EquipType(type)) Screens.OpenUI(screen);
        else Screens.CloseUI(screen);
    }

    void EventDungeonOver(Notification notification) => DungeonIsOver = true;
}
