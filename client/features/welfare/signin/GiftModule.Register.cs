/// <summary>The sign-in.</summary>
public sealed partial class GiftModule
{
    /// <summary>
    /// HandleGCRegisterInfo replaces both sets whole; between two such messages the result handlers
    /// add single ids to them.
    /// </summary>
    readonly HashSet<int> listRegister = [], listCumuRegister = [];

    /// <summary>In milliseconds; 0 for never.</summary>
    long lastRegisterTime;

    /// <summary>Missed days that may still be made up.</summary>
    public int CanRegisterNum { get; private set; }

    /// <summary>
    /// Comes from the server as a number of its own and is raised by Sign; it is not derived from
    /// the size of listRegister.
    /// </summary>
    public int CumulateRegisterCount { get; private set; }

    /// <summary>Today's row.</summary>
    public int RegisterCurDay { get; private set; }

    /// <summary>He has signed in today, by the server's wall clock.</summary>
    public bool IsRegister =>
        lastRegisterTime != 0
            && TimeManager.Instance.ToServerLocalTime(lastRegisterTime).Date == TimeManager.Instance.CurrentTimeWithTimezone.Date;

    /// <summary>
    /// Sending changes nothing here. The state moves when the matching result arrives, so the page
    /// shows the old state until then.
    /// </summary>
    public static void SendMsgCGGetRegisterMsg(int id) => Send(new CGGetRegisterMsg { RegisterId = id });

    public static void SendMsgCGGetCumuRegisterMsg(int id) => Send(new CGGetCumuRegisterMsg { RegisterId = id });

    public static void SendMsgCGGetRetroactiveMsg(int id) => Send(new CGGetRetroactiveMsg { RegisterId = id });

    public int GetRegisterDays() => listRegister.Count;

    public bool ContainRegisterData(int id) => listRegister.Contains(id);

    public bool ContainCumuRegisterData(int id) => listCumuRegister.Contains(id);

    void RegisterSignIn()
    {
        NetManager.Instance.Register<GCRegisterInfo>(HandleGCRegisterInfo);
        NetManager.Instance.Register<GCGetRegisterResult>(HandleGCGetRegisterResult);
        NetManager.Instance.Register<GCGetCumuRegisterResult>(HandleGCGetCumuRegisterResult);
        NetManager.Instance.Register<GCGetRetroactiveResult>(HandleGCGetRetroactiveResult);
    }

    void HandleGCRegisterInfo(GCRegisterInfo info)
    {
        // Clearing first makes the message a full replacement, so days of an earlier cycle can't
        // linger.
        listRegister.Clear();
        listRegister.UnionWith(info.registerDayList);
        listCumuRegister.Clear();
        listCumuRegister.UnionWith(info.cumuRegisterDayList);
        (RegisterCurDay, lastRegisterTime) = (info.WeekDay, info.LastRegisterTime);
        (CanRegisterNum, CumulateRegisterCount) = (info.GetRetroactiveNum, info.RegisterNum);
        // Runs before the notification, because a page that redraws on it reads the make-up day
        // and the claimable prizes from GiftManager.
        GiftManager.Instance.RefreshRegister();
        Tell(NotificationNames.GIFT_REFRESH_REGISTER);
    }

    void HandleGCGetRegisterResult(GCGetRegisterResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        // Stamped on the client so that IsRegister already holds when the page is told, without
        // another GCRegisterInfo.
        lastRegisterTime = TimeManager.Instance.GetCurrentTime();
        Sign(result.RegisterId);
        Tell(NotificationNames.GIFT_REFRESH_REGISTER, result.RegisterId);
    }

    void HandleGCGetCumuRegisterResult(GCGetCumuRegisterResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        // The id must be in the set before the refresh, which then drops it from the claimable
        // prizes and recounts the red point.
        listCumuRegister.Add(result.RegisterId);
        GiftManager.Instance.RefreshRegister();
        Tell(NotificationNames.GIFT_REGISTER_CUMUL, result.RegisterId);
    }

    void HandleGCGetRetroactiveResult(GCGetRetroactiveResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        // Lowered before Sign, whose refresh looks at the number left. With one make-up left and
        // days 2 and 4 missed, making up 4 leaves 0 and no further offer; in the other order day 2
        // would still be offered.
        CanRegisterNum--;
        Sign(result.RegisterId);
        // Sign has already moved the offer on to the next missed day, if there is one. That day is
        // told too, since its cell gains the make-up.
        if (GiftManager.Instance.registerMakeUpId is > 0 and var next) Tell(NotificationNames.GIFT_REFRESH_REGISTER, next);
        Tell(NotificationNames.GIFT_REFRESH_REGISTER, result.RegisterId);
    }

    /// <summary>
    /// Shared by signing in and making up, as both add a day to the cumulative count. The refresh
    /// comes last because it reads the set and the count.
    /// </summary>
    void Sign(int day)
    {
        listRegister.Add(day);
        CumulateRegisterCount++;
        GiftManager.Instance.RefreshRegister();
    }
}
