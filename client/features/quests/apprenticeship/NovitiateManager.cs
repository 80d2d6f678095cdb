using System.Globalization;
using Engine.UI;
using static EnumNovitiateLevelType;

/// <summary>The player's role in an apprenticeship, and what its page shows: partners, empty places, the wait and the progress.</summary>
public sealed partial class NovitiateManager : Singleton<NovitiateManager>
{
    long selectedId;

    /// <summary>Whose progress is shown; none once he has left the list.</summary>
    public NovitiateInfo? CurrentSelect => GetRealDatas(GetCurrentType()).Find(info => info.PlayerID == selectedId);

    /// <summary>He finds no other master.</summary>
    public bool HasGraduated => GetCurrentType() == Disciple && Module.IsGraduate;

    static NovitiateModule Module => NovitiateModule.Instance;

    public static EnumNovitiateLevelType GetNoviciateLevel() => EntityManager.User is { } user ? GetNoviciateLevel(user.level) : None;

    public static EnumNovitiateLevelType GetNoviciateLevel(int userLevel)
    {
        if (userLevel >= SystemPrototype.GetIntConfig(EnumSystemIntParam.NovitiateLevelTeacher)) return Teacher;
        return userLevel >= SystemPrototype.GetIntConfig(EnumSystemIntParam.NovitiateLevelDisciple) ? Disciple : None;
    }

    /// <summary>The role on the other side.</summary>
    public static EnumNovitiateLevelType ConvertDatasType(EnumNovitiateLevelType type) => type switch
    {
        Teacher => Disciple,
        Disciple => Teacher,
        _ => type,
    };

    public static bool IsOpen(bool showTip) => SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Social_Novitiate, showTip);

    /// <summary>How many partners a role may have.</summary>
    public static int GetMaxCount(EnumNovitiateLevelType type) => type switch
    {
        Teacher => SystemPrototype.GetIntConfig(EnumSystemIntParam.NovitiateDiscipleCount),
        Disciple => 1,
        _ => -1,
    };

    public static string GetStringCount(EnumNovitiateLevelType type, int sum, int onLine)
    {
        int caption = type == Teacher ? LangStringDefine.Novitiate_List_Disciple : LangStringDefine.Novitiate_List_Teacher;
        return $"{LangStringDefine.GetString(caption)}{onLine}/{sum}";
    }

    /// <summary>What somebody is to the player.</summary>
    public static EnumNovitiateLevelType GetPlayerIdType(long playerId)
    {
        var other = ConvertDatasType(GetNoviciateLevel());
        return Module.GetMapData(other, playerId) is { Status: not NovitiateModule.Graduated } ? other : None;
    }

    /// <summary>Opens the list of those who look for somebody like the player.</summary>
    public static void FindPartner(EnumNovitiateLevelType wanted)
    {
        if (wanted == None) return;
        var type = wanted == Teacher ? EnumRecommendType.Teacher : EnumRecommendType.Disciple;
        FriendRecommendManager.Instance.RequestRecommend(type, opens: true, clearsWait: true);
    }

    public EnumNovitiateLevelType GetCurrentType() => Module.CurType;

    /// <param name="type">The role of those listed.</param>
    public int GetDatasCount(EnumNovitiateLevelType type, bool containGraduate) => Module.GetDatasCount(type, containGraduate);

    public bool HasNovitiateInfo(EnumNovitiateLevelType type, bool containGraduate) => GetDatasCount(type, containGraduate) > 0;

    public int GetDiscipleCount() => Module.DiscipleCount;

    /// <summary>The partners of a role.</summary>
    public List<NovitiateInfo> GetRealDatas(EnumNovitiateLevelType type) => Module.GetDatas(ConvertDatasType(type), containGraduate: false);

    /// <summary>The same, followed by a null for each empty place.</summary>
    public List<NovitiateInfo?> GetDatas(EnumNovitiateLevelType type, out int onLine)
    {
        var partners = GetRealDatas(type);
        onLine = partners.Count(info => info.OnlineFlag == 1);
        int empty = HasGraduated ? 0 : type == Disciple ? 1 : Math.Max(0, GetMaxCount(type) - partners.Count);
        return [.. partners, .. new NovitiateInfo?[empty]];
    }

    /// <summary>Milliseconds; below 0 when the wait is over.</summary>
    public long GetCountDownTime() =>
        Module.CDTime < 1 ? 0 : Module.CDTime - TimeManager.Instance.GetUnix() * TimeSpan.MillisecondsPerSecond;

    public bool HasCountDwonTime() => GetCountDownTime() > 0;

    public string GetCountDownTimeStr() => HasCountDwonTime() ? Utilities.GetTimeColddownString(GetCountDownTime()) : "";

    public void SetSelectData(NovitiateInfo? info) => selectedId = info?.PlayerID ?? 0;

    public void RefreshDataList() => MessageController.Instance.SendNotification(NotificationNames.NOVITIATE_REFRESH_LIST, this);

    public void SendMsgGetReward(int prototypeId)
    {
        if (CurrentSelect is { } partner) NovitiateModule.SendMsgCGGetNovitiateReward(prototypeId, GetCurrentType(), partner.PlayerID);
        else LogCtrl.Error($" Error ???   {prototypeId}");
    }

    /// <summary>The lines of the chosen partner; none without one.</summary>
    /// <param name="progress">How many of the goals' rewards are claimed.</param>
    public List<NovitiateProgressData>? GetNovitiateAchive(out int sumProgress, out int progress)
    {
        sumProgress = progress = 0;
        if (EntityManager.User is not { } user || CurrentSelect is not { } partner) return null;
        var (key, master, disciple) = GetCurrentType() == Teacher
            ? (partner.PlayerID, user.entityName, partner.Name)
            : (NovitiateModule.OwnKey, partner.Name, user.entityName);
        string day = TimeManager.Instance.ToDateTime(partner.Time).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        List<NovitiateProgressData> lines =
            [new(Lang.Novitiate_Join.With(day, Markup.Literal(disciple), Markup.Literal(master)))];
        foreach (var goal in ProgressPrototype.All)
            lines.Add(new(goal.Desc, goal, Module.ContainReward(key, goal.PrototypeId), Module.GetAchiveParam(key, goal.type)));
        (sumProgress, progress) = (lines.Count - 1, lines.Count(line => line.IsGetReward));
        return lines;
    }
}
