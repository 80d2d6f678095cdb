using GloryData = GloryPrototypeGroup.GloryData;

/// <summary>The titles and achievements that the player has, how far he is with the others, and which title he wears.</summary>
public sealed partial class TitleManager : Singleton<TitleManager>
{
    readonly Dictionary<int, int> GroupProgressDic = [];
    readonly List<int> gloryIdList = [];

    /// <summary>Lines of titles with a new one that the player hasn't looked at.</summary>
    readonly HashSet<(int Type, int Group)> newGloryList = [];

    public Dictionary<int, List<GloryPrototypeGroup>> TypeGloryDic { get; private set; } = [];

    /// <summary>One group in each category.</summary>
    public Dictionary<int, List<GloryPrototypeGroup>> TypeAchievementDic { get; private set; } = [];

    /// <summary>0 for none.</summary>
    public int WearId { get; set; }

    /// <summary>The titles that he has.</summary>
    public IReadOnlyList<int> GloryIdList => gloryIdList;

    public override void On_Init()
    {
        TypeGloryDic = Grouped(GloryPrototype.Titles, row => row.Type, row => row.GroupId);
        TypeAchievementDic = Grouped(GloryPrototype.Achievements, row => row.Gather, row => row.Gather);
        Listen(NotificationNames.IDENTITY_CHANGE_IDENTITY, _ => ForgetHidden());
    }

    public override void On_Destroy()
    {
        TypeGloryDic = [];
        TypeAchievementDic = [];
        WearId = 0;
        firstShowHonorRed = true;
        GroupProgressDic.Clear();
        gloryIdList.Clear();
        newGloryList.Clear();
    }

    public void InitObtainGloryInfo(IEnumerable<GloryGetInfoMsg> msg)
    {
        foreach (var info in msg) AddGloryInfo(info);
    }

    public void AddGloryInfo(GloryGetInfoMsg info)
    {
        if (DataOf(info.GloryId) is not { } data) return;
        data.Obtain(info);
        if (data.config.Series == GloryPrototype.Titles && !gloryIdList.Contains(info.GloryId)) gloryIdList.Add(info.GloryId);
    }

    public GloryPrototypeGroup? GetPrototypeGroup(int id) =>
        GloryPrototype.Of(id) is { } row ? TypeGloryDic.GetValueOrDefault(row.Type)?.Find(line => line.Group == row.GroupId) : null;

    public List<GloryPrototypeGroup>? GetPrototypeGroupListByGroup(int type) => GroupsOf(TypeGloryDic, type);

    /// <summary>What the list of a category shows; none for a category that has no titles.</summary>
    public List<GloryData>? GetShowGloryDataList(int type) => GetPrototypeGroupListByGroup(type)?.SelectMany(line => line.Shown()).ToList();

    public void UpdateGroupProgress(GloryNotGetInfoMsg info) => GroupProgressDic[info.GroupId] = info.Progress;

    public int GetProgressByGroup(int group) => GroupProgressDic.GetValueOrDefault(group);

    /// <summary>A title has run out. If he wears it, the server takes it off him by itself.</summary>
    public void OnGloryPastDue(int gloryId)
    {
        gloryIdList.Remove(gloryId);
        if (DataOf(gloryId) is not { } data) return;
        data.obtain = false;
        RemoveFromNewGet(data.config.Type, data.config.GroupId);
        MessageTipsManager.ShowMessage(LangStringDefine.GloryDue, data.config.Name);
    }

    /// <summary>Tells the player of one that he has just earned.</summary>
    public void GetNewGlory(GloryGetInfoMsg info)
    {
        if (DataOf(info.GloryId) is not { config: var row } data) return;
        bool isTitle = row.Series == GloryPrototype.Titles;
        if (isTitle) newGloryList.Add((row.Type, row.GroupId));
        if (isTitle) PopUps.Announce(EnumUIType.NewTitle, () => data.obtain && WearId != info.GloryId, info.GloryId);
        else PopUps.Announce(EnumUIType.NewAchievementUI, () => data.CanClaim, info.GloryId);
        MainUIRedPointListioner.UpdateRedPointState(isTitle ? EnumSystemOpen.Glory : EnumSystemOpen.Achievement, true);
    }

    public bool IsNew(int type, int groupId) => newGloryList.Contains((type, groupId));

    public bool HasNew(int type) => newGloryList.Any(mark => mark.Type == type);

    public void RemoveFromNewGet(int type, int groupId)
    {
        newGloryList.Remove((type, groupId));
        CheckGloryRedPoint();
    }

    public void CheckRedPoint()
    {
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Honor, IsHonorTitleShowRedPoint());
        CheckGloryRedPoint();
        CheckAchievementRedPoint();
    }

    public void CheckGloryRedPoint() => MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Glory, newGloryList.Count > 0);

    /// <summary>A title of the identity that he has left is on no list, so he couldn't look at it.</summary>
    void ForgetHidden()
    {
        newGloryList.RemoveWhere(mark =>
            !TypeGloryDic[mark.Type].Exists(line => line.Group == mark.Group && line.Shown().Any(data => data.obtain)));
        CheckGloryRedPoint();
    }

    GloryData? DataOf(int id) => GloryPrototype.Of(id)?.Series switch
    {
        GloryPrototype.Titles => Found(GetPrototypeGroup(id), id, "获取称号组信息失败 {0}"),
        GloryPrototype.Achievements => Found(GetAchievementPrototypeGroup(id), id, "获取成就组信息失败 {0}"),
        _ => null,
    };

    static GloryData? Found(GloryPrototypeGroup? group, int id, string error)
    {
        if (group is null) LogCtrl.Error(error, id);
        return group?.Find(id);
    }

    static List<GloryPrototypeGroup>? GroupsOf(Dictionary<int, List<GloryPrototypeGroup>> categories, int type)
    {
        if (!categories.TryGetValue(type, out var groups)) LogCtrl.Error("根据类别获取List<GloryPrototypeGroup>失败");
        return groups;
    }

    static Dictionary<int, List<GloryPrototypeGroup>> Grouped(
        int series, Func<GloryPrototype, int> category, Func<GloryPrototype, int> group) =>
        GloryPrototype.All.Where(row => row.Series == series).GroupBy(category)
            .ToDictionary(rows => rows.Key, rows => rows.GroupBy(group).Select(same => new GloryPrototypeGroup(same.Key, same)).ToList());
}
