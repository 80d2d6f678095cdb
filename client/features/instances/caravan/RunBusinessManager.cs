/*
 * Holds where the player stands in a caravan run and brings it to its settlement. The car isn't
 * stored here: GetCommodityCarData looks it up by the present attack mode at each call, so a
 * change of mode can change or remove it. SetRunState writes RunState, opens or closes the panels
 * to match and posts the change. InteractBalance and RoberDeliver end in SendRunBusinessEnd, which
 * asks the server to settle, while RunBusinessEnd clears the state on this side. On_Init connects
 * scene changes, the one-second tick and team refreshes to their handlers.
 */
using static NotificationNames;

/// <summary>The player's part in a caravan run: its state, its losses and gains, and its settlement.</summary>
public sealed partial class RunBusinessManager : Singleton<RunBusinessManager>
{
    /// <summary>In place of a leg, where an NPC names none.</summary>
    public const int NoPath = -1;

    const float npcSearchRadius = 5;

    static readonly FromTables<OrderedDictionary<EnumRunBusinessMoneyType, MoneyTypeData>> moneyTypes = new(initMoneyTypeDataDict);

    public static OrderedDictionary<EnumRunBusinessMoneyType, MoneyTypeData> MoneyTypeDataDict => moneyTypes.Value;

    public EnumRunBusinessState RunState { get; private set; }
    public int DailyTotalGold { get; private set; }
    public int DailyTotalCoin { get; private set; }

    /// <summary>Of the currency that he is paid in now.</summary>
    public int DailyTotal => GetRewardType() == EnumRunBusinessMoneyType.Gold ? DailyTotalGold : DailyTotalCoin;

    public bool IsOpenSimpleUI => Screens.GetUIObject(EnumUIType.Panel_RunbusinessSimpleUI) is not null;

    /// <summary>An identity or an attack mode is the merchant's or the guard's.</summary>
    public static bool Trades(int identity) => (EnumIdentityType)identity is EnumIdentityType.BusinessMan or EnumIdentityType.ArmedEscort;

    public static EnumRunBusinessMoneyType GetRewardType()
    {
        // The first currency whose levels hold the player's wins, in the order of the setting.
        // Without a player the level counts as 0, and where no range fits it is Coin.
        foreach (var (money, levels) in MoneyTypeDataDict)
            if (levels.Holds(EntityManager.User?.level ?? 0)) return money;
        return EnumRunBusinessMoneyType.Coin;
    }

    /// <summary>Travels to somebody and speaks to him.</summary>
    /// <param name="text">Scene, position and NPC, between bars.</param>
    public static void FindNpc(string text)
    {
        // Exactly three parts are needed, and the first and last must be numbers: "7|position|42"
        // leads to NPC 42 in scene 7, while "7|42" is logged as an error.
        if (text.Split('|') is [var first, var position, var last] && int.TryParse(first, out int scene) && int.TryParse(last, out int npc))
            MapTransferManager.TransferMapSid(scene, Utilities.TryParse(position), null, npc, isSelect: true,
                MapTransferManager.Near, npcSearchRadius);
        else LogCtrl.Error(" Param Error EventClickbtnEnd : {0}", text);
    }

    /// <param name="lost">Empty when an attack has cost nothing yet; none when there was no attack.</param>
    public static void EventRefreshCommodity(List<CommodityData>? lost)
    {
        // Null shows no tip but is still passed on with the notification, so listeners must be
        // ready for it.
        if (lost is not null) ShowAttackCarTips(lost);
        MessageController.Instance.SendNotification(RUNBUSINESS_REFRESH_CAR_NUM, null, lost);
    }

    public override void On_Init()
    {
        Listen(CHANGE_SCENE, EventChangeScene);
        Listen(GAMETIMECOUNT_ONESECOND, EventRefreshTime);
        Listen(REFRESH_TEAM_DATA, EventRefreshTeamInfo);
    }

    /// <summary>His attack mode says which car is his, not his identity; in an ordinary mode he has none.</summary>
    public CommodityCarData? GetCommodityCarData() => RunBusinessModule.Current?.GetCommodityCarData(IdentityManager.GetIdentityPkMode());

    public bool HasCommodity() => GetCommodityCarData() is { IsLoaded: true };

    /// <summary>
    /// Goes through RunningCar, so before the start and after the end even his own car gives false.
    /// </summary>
    public bool IsSelfCar(long entityId) => RunningCar is { IsLoaded: true } car && car.CarId == entityId;

    public string GetRunBusinessLeftTime() =>
        RunningCar is { } car ? Utilities.GetTimeString2(car.TimeOut / 1000 - TimeManager.Instance.GetUnix()) : "";

    public void SetRunState(EnumRunBusinessState state)
    {
        // Set before the panels are touched and the notification is sent, so that whoever reads
        // RunState in response sees the new one. Setting the same state again repeats both.
        RunState = state;
        if (state == EnumRunBusinessState.None)
        {
            Screens.CloseUI(EnumUIType.Panel_RunbusinessSimpleUI);
            Screens.CloseMutexUI(
                EnumUIType.Panel_RunBusinessInfoUI, EnumUIType.Panel_RunBusinessRobInfoUI, EnumUIType.RunBusinessSelectPathUI);
        }
        else Screens.OpenUI(EnumUIType.Panel_RunbusinessSimpleUI);
        Post(RUNBUSINESS_STATE);
    }

    public void RunBusinessEnd()
    {
        // Must come before SetRunState, after which the test would fail. It clears the captain's
        // following even when FindCarState is None, where StopFindCarPosition wouldn't.
        if (RunState != EnumRunBusinessState.None && TeamModule.PlayerIsCaptain()) FollowDirector.Instance.Clear();
        SetRunState(EnumRunBusinessState.None);
        StopFindCarPosition();
    }

    public void InteractBalance(int pathId)
    {
        int mode = IdentityManager.GetIdentityPkMode();
        if (!HasCommodity()) LogCtrl.Debug("   Commondity Is Null Return  {0}", mode);
        else if (Trades(mode)) SendRunBusinessEnd(pathId);
        else Screens.OpenMutexUI(EnumUIType.Panel_RunBusinessRobSaleUI);
    }

    public bool SendRunBusinessEnd(int pathId)
    {
        // False tells the caller that nothing was sent.
        if (!HasCommodity()) return false;
        RunBusinessModule.SendMsgCGRunBusinessEnd(pathId);
        return true;
    }

    /// <summary>A fellow robber has sold his loot, and takes the player's along if he likes.</summary>
    public void RoberDeliver()
    {
        if (!HasCommodity()) return;
        // The load is checked again in SendRunBusinessEnd, since it may be gone by the time he
        // answers.
        Question.Ask(LangStringDefine.RunBusiness_DeliverToo, () => SendRunBusinessEnd(NoPath));
    }

    public void EventRefreshRobNum(List<CommodityData> gained)
    {
        foreach (var goods in gained) MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_Get_Car_Item, goods.Prototype.Name);
        // An empty list leaves the state as it is, so a refresh without gains doesn't make him a
        // robber, but the notification still goes out.
        if (gained.Count > 0) SetRunState(EnumRunBusinessState.Robber);
        Post(RUNBUSINESS_REFRESH_ROB_NUM);
    }

    /// <summary>What the day's limit leaves of a profit.</summary>
    public int GetPaid(int profit) => IdentityManager.Instance.LevelRow is not { } row ? profit
        : Math.Clamp(row.DailyRewardLimitDict.GetValueOrDefault((int)GetRewardType()) - DailyTotal, 0, profit);

    /// <summary>
    /// The server sends the day's totals, which replace the old ones and aren't added to them.
    /// </summary>
    public void UpdateDailyTotalReward(GCPushTotalReward push) => (DailyTotalGold, DailyTotalCoin) = (push.TotalGold, push.TotalCopper);

    /// <summary>
    /// Null outside the running state even if a car exists, which keeps the tick, the time left and
    /// IsSelfCar idle while it is merely loaded.
    /// </summary>
    CommodityCarData? RunningCar => RunState == EnumRunBusinessState.RunBusiness ? GetCommodityCarData() : null;

    static void Post(string name) => MessageController.Instance.SendNotification(name);

    static void ShowAttackCarTips(List<CommodityData> lost)
    {
        // For an empty list this is the one message, as the loop has nothing to go through.
        if (lost is []) MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_UnderAttack);
        foreach (var goods in lost)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_Lost_Commodity, goods.Prototype.Name);
            MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_Profit_Less, goods.GetSumPrice());
        }
    }

    static OrderedDictionary<EnumRunBusinessMoneyType, MoneyTypeData> initMoneyTypeDataDict()
    {
        string setting = SystemPrototype.GetStringConfig((int)EnumSystemIntParam.SwitchRunBusinessRewardType);
        XmlUtil.ParseString(setting, XmlUtil.Bar, XmlUtil.Commas, out int[][] entries);
        // An entry needs three numbers: the first two make the level range, the third is the
        // currency and becomes the key. "1,30,2", for example, files the range 1 and 30 under
        // currency 2. The order is kept because GetRewardType takes the first match, and a
        // currency named twice throws.
        return new(entries.Select(entry => KeyValuePair.Create((EnumRunBusinessMoneyType)entry[2], new MoneyTypeData(entry[0], entry[1]))));
    }
}
