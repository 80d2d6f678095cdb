/// <summary>The sign-in.</summary>
public sealed partial class GiftManager
{
    /// <summary>
    /// Day ids are tested with &gt; 0 before use, so -1 reads as no day in RefreshPendingRegister
    /// and in GiftModule's retroactive handler.
    /// </summary>
    const int noDay = -1;

    readonly List<int> registerCanGetCumulateIds = [];

    /// <summary>The latest missed day, while one may be made up; else -1.</summary>
    public int registerMakeUpId { get; private set; } = noDay;

    public static OrderedDictionary<int, RegisterPrototype> GetMapRegister() => PrototypeManager.Instance.GetTableDic<RegisterPrototype>();

    public static OrderedDictionary<int, CumulativeRegisterPrototype> GetMapCumulativeRegister() =>
        PrototypeManager.Instance.GetTableDic<CumulativeRegisterPrototype>();

    /// <summary>
    /// Needs both records to agree: the day is not in the signed set, and the time of the last
    /// sign-in does not fall on today.
    /// </summary>
    public bool CanRegister(int id) => !IsRegister(id) && id == GetGiftModule().RegisterCurDay && !GetGiftModule().IsRegister;

    public bool CanMakeUp(int id) => id == registerMakeUpId;

    public bool IsRegister(int id) => GetGiftModule().ContainRegisterData(id);

    public bool IsGetRegisterCumu(int id) => GetGiftModule().ContainCumuRegisterData(id);

    public int GetRegisterMakeUpNum() => GetGiftModule().CanRegisterNum;

    public int GetCumulateCount() => GetGiftModule().CumulateRegisterCount;

    /// <summary>
    /// The -1 for an empty table keeps Max from throwing; GiftNodeRegister.Build lays out nothing
    /// for a value below 1.
    /// </summary>
    public int GetMaxCumulateCount() => GetMapCumulativeRegister().Values.Select(row => row.param).DefaultIfEmpty(-1).Max();

    public void RegisterGetReward(RegisterPrototype data) => GiftModule.SendMsgCGGetRegisterMsg(data.PrototypeId);

    public void RegisterMakeUp(RegisterPrototype data) => GiftModule.SendMsgCGGetRetroactiveMsg(data.PrototypeId);

    public bool CanGetRegisterCumulateId(int id) => registerCanGetCumulateIds.Contains(id);

    /// <summary>Works out what may be made up and claimed, and then the red point.</summary>
    public void RefreshRegister()
    {
        RefreshMakeUpId();
        RefreshCanGetCumulateId();
        // Reads the results of the two calls above, so it has to stay last.
        RefreshPendingRegister();
    }

    void RefreshMakeUpId()
    {
        // With today at 5 and days 1 and 3 signed, 2 and 4 are missed and 4 is offered; once it is
        // made up, the next refresh offers 2. With no make-ups left the result is -1.
        var missed = GetMapRegister().Keys.Where(day => day < GetGiftModule().RegisterCurDay && !IsRegister(day));
        registerMakeUpId = GetRegisterMakeUpNum() > 0 ? missed.DefaultIfEmpty(noDay).Max() : noDay;
    }

    void RefreshCanGetCumulateId()
    {
        // At a count of 5, with prizes at 3, 5 and 7 and the first one claimed, just the row for 5
        // ends up in the list.
        var reached = GetMapCumulativeRegister().Values.Where(row => row.param <= GetCumulateCount());
        registerCanGetCumulateIds.Clear();
        registerCanGetCumulateIds.AddRange(reached.Select(row => row.PrototypeId).Where(id => !IsGetRegisterCumu(id)));
    }

    void RefreshPendingRegister()
    {
        bool waits = !IsRegister(GetGiftModule().RegisterCurDay) || registerMakeUpId > 0 || registerCanGetCumulateIds.Count > 0;
        KeepPending(EnumSystemOpen.Welfare_Register, waits);
    }
}
