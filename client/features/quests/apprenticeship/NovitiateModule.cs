using static EnumNovitiateLevelType;

/// <summary>Keeps the player's master and apprentices, how far each apprenticeship has come, and the wait after one has ended.</summary>
public sealed partial class NovitiateModule : BaseObject, IServerMessage
{
    /// <summary>A record's status. The second waits until the master has taken note of it.</summary>
    public const int Graduated = 1, GraduatedByItself = 2;

    /// <summary>The key of an apprentice's own counters and rewards; a master's are under each apprentice's id.</summary>
    public const long OwnKey = 0;

    public enum EnumOperateType { Initial, Addition, Delete }

    /// <summary>By the role of those listed.</summary>
    readonly Dictionary<EnumNovitiateLevelType, List<NovitiateInfo>> mapAllDatas = [];

    readonly Dictionary<(long Key, int Type), NovitiateAchive> mapAchive = [];
    readonly Dictionary<long, ReciveReward> mapReward = [];

    public static NovitiateModule Instance => ModuleHelper.novitiateModule!;

    public EnumNovitiateLevelType CurType { get; private set; } = None;
    public bool IsGraduate { get; private set; }

    /// <summary>How many he has led to their graduation.</summary>
    public int DiscipleCount { get; private set; }

    /// <summary>Until when he may begin no new one, in milliseconds since 1970.</summary>
    public long CDTime { get; private set; }

    static NovitiateManager Manager => NovitiateManager.Instance;

    public NovitiateInfo? GetMapData(EnumNovitiateLevelType type, long id) => Listed(type).Find(info => info.PlayerID == id);

    public List<NovitiateInfo> GetDatas(EnumNovitiateLevelType type, bool containGraduate) =>
        Listed(type).FindAll(info => containGraduate || info.Status != Graduated);

    public int GetDatasCount(EnumNovitiateLevelType type, bool containGraduate) => GetDatas(type, containGraduate).Count;

    public NovitiateAchive? GetMapDataAchive(long uid, int type) => mapAchive.GetValueOrDefault((uid, type));

    public int GetAchiveParam(long uid, int type) => GetMapDataAchive(uid, type)?.Param ?? 0;

    public ReciveReward? GetMapDataReward(long uid) => mapReward.GetValueOrDefault(uid);

    public bool ContainReward(long uid, int id) => GetMapDataReward(uid)?.reciveIdsList.Contains(id) == true;

    public void AddMapToAchive(NovitiateAchive achive) => mapAchive[(achive.Guid, achive.Type)] = achive;

    public void AddMapToReward(ReciveReward reward) => mapReward[reward.Guid] = reward;

    public void SetCDTime(long time) => CDTime = time;

    public void SetDiscipleGraduate(int status) => IsGraduate = status == Graduated;

    public void SetDiscipleCount(int count) => DiscipleCount = count;

    public void AddDataToMap(EnumNovitiateLevelType type, NovitiateInfo info)
    {
        if (GetMapData(type, info.PlayerID) is null) Listed(type).Add(info);
        else LogCtrl.Error($" Add Error   {info.PlayerID}");
    }

    public void RemoveDataToMap(EnumNovitiateLevelType type, long uid)
    {
        if (Listed(type).RemoveAll(info => info.PlayerID == uid) == 0) LogCtrl.Error($" Delete Error   {uid}");
    }

    public void RefreshMapData(EnumNovitiateLevelType type, EnumOperateType operate, IEnumerable<NovitiateInfo> infos)
    {
        foreach (var info in infos)
        {
            if (operate is EnumOperateType.Initial or EnumOperateType.Addition) AddDataToMap(type, info);
            else if (operate == EnumOperateType.Delete) RemoveDataToMap(type, info.PlayerID);
        }
    }

    /// <summary>The master takes note of a graduation that came by itself. The server needn't know.</summary>
    public void SendMsgAutoGraduate(long userid)
    {
        if (GetMapData(Disciple, userid) is { } info) info.Status = Graduated;
        else LogCtrl.Error(" SendMsgAutoGraduate Null??? ");
        Manager.RefreshDataList();
    }

    public void ClearAllData()
    {
        mapAllDatas.Clear();
        mapAchive.Clear();
        mapReward.Clear();
    }

    protected override void OnLoad()
    {
        Listen(NotificationNames.USER_BUILD_END, UserBuildEnd);
        Listen(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, EventUserLevelChange);
    }

    List<NovitiateInfo> Listed(EnumNovitiateLevelType type) =>
        mapAllDatas.TryGetValue(type, out var listed) ? listed : mapAllDatas[type] = [];

    void UserBuildEnd(Notification notification) => SetNovitiateLevelType(isInit: true);

    void EventUserLevelChange(Notification notification) => SetNovitiateLevelType(isInit: false);

    void SetNovitiateLevelType(bool isInit)
    {
        if (EntityManager.User is not { level: var level }) return;
        var before = CurType;
        CurType = NovitiateManager.GetNoviciateLevel(level);
        if (CurType != before) Manager.RefreshDataList();
        if (!isInit) Manager.RefreshLevelType(CurType, level);
    }
}
