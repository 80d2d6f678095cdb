/// <summary>The festival, at which friends send each other gifts. It has no page: the friends' menu and the rankings show it.</summary>
public sealed class PreferenceLogicEidActivitis(int id) : PreferenceLogicBase(EnumPreferenceLogicType.EidActivitis, id), IIsAvailable
{
    /// <summary>Its rankings.</summary>
    public const int SentList = 18, ReceivedList = 19;

    readonly OrderedDictionary<int, EidActivitisPrototype> mapData = [];
    EidActivitisPrototype? templetData;

    public int SendNum { get; private set; }
    public int RecvNum { get; private set; }

    /// <summary>None while there is no festival.</summary>
    public static PreferenceLogicEidActivitis? GetInstance() => PreferenceManager.Instance.ContainLogic(PreferenceModule.EidActivitis)
        ? PreferenceManager.Instance.GetLogic<PreferenceLogicEidActivitis>(PreferenceModule.EidActivitis)
        : null;

    public void AddDataToMap(EidActivitisPrototype row) => mapData[row.Id] = row;

    public EidActivitisPrototype? GetTempletData() => templetData ??= MainRow(mapData.Values, row => row.Name != "");

    /// <summary>Gifts can be sent even without a named row.</summary>
    public bool IsAvailable()
    {
        if (GetTempletData() is null) LogCtrl.Debug(" TempletInfo Is Null   ...");
        return true;
    }

    /// <summary>Counts never fall.</summary>
    public void RefreshCount(int sent, int received) => (SendNum, RecvNum) = (Math.Max(SendNum, sent), Math.Max(RecvNum, received));

    public List<EidActivitisPrototype> GetAllSendButtonData() => [.. mapData.Values.Where(row => row.IsSendButtonData)];

    public List<GameReward>? GameRewards(int rankType, int ranking) =>
        mapData.Values.FirstOrDefault(row => row.CanGetReward(rankType, ranking))?.GetRewards();
}
