/// <summary>
/// The red packets that the server has last listed, the player's allowances, and the packets that his titles have brought.
/// </summary>
public sealed class RedPacketManager : Singleton<RedPacketManager>
{
    /// <summary>What a listed packet is to the player.</summary>
    public const int Unopened = 0, Taken = 1, Missed = 2;

    DateTime today;

    /// <summary>Shares that he has taken today.</summary>
    public int receiveNum;

    /// <summary>For the ranking of the generous.</summary>
    public int point;

    public int maxNum { get; private set; }
    public int maxGoldNum { get; private set; }
    public int maxYuanbaoNum { get; private set; }

    /// <summary>What he has put into packets today.</summary>
    public int curGoldNum { get; private set; }

    public int curYuanbaoNum { get; private set; }

    /// <summary>Neither sent nor dismissed yet, the oldest first.</summary>
    public List<GCSendSysRedPackMsg> SystemRedList { get; } = [];

    public List<RedPackSimpleInfo> WargroupRedList { get; private set; } = [];
    public List<RedPackSimpleInfo> WorldRedList { get; private set; } = [];
    public List<PlayerRedPackInfo> PlayerRedList { get; private set; } = [];

    /// <summary>Of empty packets, which change no more.</summary>
    public List<RedPackInfo> DetailList { get; } = [];

    /// <summary>The title's packet that the next answer to a sending is about; 0 for a paid one.</summary>
    public long Sending { get; set; }

    public bool MayTake => receiveNum < maxNum;

    public static int SortRedPacket(RedPackSimpleInfo a, RedPackSimpleInfo b) => (a.State, b.OutTime).CompareTo((b.State, a.OutTime));

    public static int SortMyRedPacket(PlayerRedPackInfo a, PlayerRedPackInfo b) => (a.IsSend, b.OutTime).CompareTo((b.IsSend, a.OutTime));

    /// <summary>A player's blessing, or the title that has brought the packet.</summary>
    public static string TextOf(int operaType, string name, string desc) =>
        operaType == (int)RedPacketPrototype.EnumType.Player
            ? LocalizationConfig.AnalyzeSystemMessage(desc)
            : LocalizationConfig.GetLocalizationSplitString(name);

    public static TakeRedPackInfo? OwnShare(RedPackInfo info) =>
        info.infoList.LastOrDefault(share => share.PlayerId == EntityManager.UserId);

    public static bool IsEmpty(RedPackInfo info) => info.infoList.Count >= info.Num;

    public override void On_Init()
    {
        maxNum = SystemPrototype.GetIntParam(SystemPrototype.RedPacketMaxNum);
        maxGoldNum = SystemPrototype.GetIntParam(SystemPrototype.RedPacketGoldMaxNum);
        maxYuanbaoNum = SystemPrototype.GetIntParam(SystemPrototype.RedPacketYuanbaoMaxNum);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        var now = TimeManager.Instance.CurrentTimeWithTimezone.Date;
        if (now == today) return;
        today = now;
        receiveNum = curGoldNum = curYuanbaoNum = 0;
        MessageController.Instance.SendNotification(NotificationNames.REDPACKET_REFRESH_ALL_PACKAGE_NUM);
    }

    /// <summary>Takes a share, or looks into a packet that has none for him.</summary>
    public void Open(long uid, bool wouldTake)
    {
        if (wouldTake && !MayTake) MessageTipsManager.ShowMessage(LangStringDefine.REDPACKET_ROBOT_MAX);
        else RedPacketModule.SendRobRedPacket(uid);
    }

    /// <summary>It can only be given to his war group, so it waits until he has one, and covers no window.</summary>
    public void AddSystemRedPacket(GCSendSysRedPackMsg msg)
    {
        SystemRedList.Add(msg);
        RightMoment.Await(static () => EntityManager.User is { warGroupId: > 0 },
            () => PopUps.Announce(EnumUIType.SendSystemRedPacketPanel, () => SystemRedList.Count > 0));
    }

    public void DeleteSystemRedPacketCache(long uid) => SystemRedList.RemoveAll(packet => packet.Uid == uid);

    public void CacheAllRedPacketInfo(GCViewRedPackListResult lists)
    {
        (receiveNum, curGoldNum, curYuanbaoNum) = (lists.HadNum, lists.JinBiNum, lists.YuanBaoNum);
        WargroupRedList = [.. lists.warGroupinfoList];
        WorldRedList = [.. lists.worldInfoList];
        PlayerRedList = [.. lists.selfInfoList];
        Sort();
        DeleteExtraDetail();
    }

    public void DeleteExtraDetail() =>
        DetailList.RemoveAll(detail => !Listed(detail.Uid).Any() && !PlayerRedList.Exists(own => own.Uid == detail.Uid));

    public void AddRedPacketDetail(RedPackInfo info)
    {
        if (DetailList.Contains(info)) LogCtrl.Error("添加了重复的红包详细信息");
        else if (IsEmpty(info)) DetailList.Add(info);
    }

    public void UpdateCacheAllRedPacketInfo(RedPackInfo info)
    {
        bool hasShare = OwnShare(info) is not null;
        foreach (var listed in Listed(info.Uid)) listed.State = hasShare ? Taken : Missed;
        if (PlayerRedList.Find(packet => packet.Uid == info.Uid) is { } own)
            (own.IsSend, own.State, own.IsTake) = (1, IsEmpty(info) ? 1 : 0, hasShare ? 1 : 0);
        Sort();
    }

    public void RequestViewDetail(long uid) =>
        Screens.OpenMutexUI(EnumUIType.RedPacketDetailPanel, [DetailList.Find(detail => detail.Uid == uid)]);

    IEnumerable<RedPackSimpleInfo> Listed(long uid) => WargroupRedList.Concat(WorldRedList).Where(packet => packet.Uid == uid);

    void Sort()
    {
        WargroupRedList.Sort(SortRedPacket);
        WorldRedList.Sort(SortRedPacket);
        PlayerRedList.Sort(SortMyRedPacket);
    }
}
