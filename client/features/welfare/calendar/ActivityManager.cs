/// <summary>The player's side of the calendar: what he has done today, the liveness that it earned, and the way to each activity.</summary>
public sealed partial class ActivityManager : Singleton<ActivityManager>
{
    /// <summary>Seconds between two looks at the red points, and at the open activities.</summary>
    const float _updateLife = 60, _activityTimeLife = 1;

    readonly OrderedDictionary<int, ActivityInfo> _activities = [];
    float _curLife, _curActivityTimeLift;
    int tablesVersion = -1;

    /// <summary>The awards that he has claimed today.</summary>
    public List<int> AwardLivenessIdList { get; } = [];

    public int CurrentLiveness { get; private set; }

    /// <summary>What fills the bar.</summary>
    public int TotalLiveness => SystemPrototype.GetIntParam(SystemPrototype.ActivityMaxShowProgress);

    /// <summary>Whose foes count for him in this place now.</summary>
    public ActivityInfo? HuntHere =>
        Infos.Values.FirstOrDefault(static info =>
            info.Config.hunt > 0 && info.Config.hunt == SceneParamManager.Instance.SceneId && info.CanJoin());

    static List<ActivityLivenessPrototype> Awards => ActivityLivenessPrototype.All;

    /// <summary>Made when first needed: the tables may come after the manager.</summary>
    OrderedDictionary<int, ActivityInfo> Infos
    {
        get
        {
            if (tablesVersion == PrototypeManager.Version) return _activities;
            tablesVersion = PrototypeManager.Version;
            foreach (var row in ActivityPrototype.All.Where(row => row.isOpen))
                _activities.TryAdd(row.PrototypeId, new(row));
            return _activities;
        }
    }

    public override void On_Update(float ElapsedSeconds)
    {
        if (EntityManager.User is null) return;
        if ((_curLife += ElapsedSeconds) >= _updateLife)
        {
            _curLife = 0;
            UpdateRedPointState();
        }
        if ((_curActivityTimeLift += ElapsedSeconds) < _activityTimeLife) return;
        _curActivityTimeLift = 0;
        CheckNotifyOnline();
        TellChanges();
    }

    public ActivityInfo? GetActivityInfo(int id) => Infos.GetValueOrDefault(id);

    public List<ActivityInfo> GetInfoListByGroup(ActivityPrototype.EGroup group) =>
        [.. Infos.Values.Where(info => info.Group == group && info.Config.IsInEdition && info.IsHis)];

    public static List<WeekActivityData> GetWeekActityList() =>
        WeekActivityData.Plan(ActivityPrototype.All.Where(row => !row.IsOutgrown), TimeManager.Instance.CurrentTimeWithTimezone);

    public void UpdateActityInfo(ActivityData data)
    {
        if (GetActivityInfo(data.ActId) is not { } info)
        {
            LogCtrl.Error($"没有初始化到配置ID为 {data.ActId} 的活动配置");
            return;
        }
        bool wasFinished = info.IsFinish();
        info.Update(data);
        if (info.IsFinish() != wasFinished) TellOpenState();
    }

    public void AddAwardLivenessId(int id)
    {
        if (AwardLivenessIdList.Contains(id)) LogCtrl.Error($"活动活跃度 awardLivenessIdList为空 或者 重复添加 {id}");
        else AwardLivenessIdList.Add(id);
    }

    /// <summary>Liveness falls only with a new day, and then yesterday's claims are forgotten.</summary>
    public void UpdateCurrentLiveness(int liveness)
    {
        CurrentLiveness = liveness;
        if (liveness > 0) GiftModule.Instance.CheckReturnRewardRedPoint();
        foreach (var award in Awards.Where(award => award.Liveness > liveness)) AwardLivenessIdList.Remove(award.PrototypeId);
    }

    public ClaimState StateOf(ActivityLivenessPrototype award) =>
        Claim.StateOf(AwardLivenessIdList.Contains(award.PrototypeId), reached: CurrentLiveness >= award.Liveness);

    /// <summary>Whether an activity or an award waits.</summary>
    public bool GetRedPointState() =>
        Infos.Values.Any(info => info.ShowRedPoint()) || Awards.Exists(award => StateOf(award) == ClaimState.Claimable);

    public void UpdateRedPointState()
    {
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.ActivityButton, GetRedPointState());
        MainUIRedPointListioner.UpdateRedPointState(
            EnumSystemOpen.GroupFight, GetActivityInfo((int)EnumActivityType.GroupFight)?.ShowRedPoint() ?? false);
    }

    /// <summary>Takes the player to an activity.</summary>
    /// <param name="uitype">The screen that closes when he sets out.</param>
    public static void GotoActivity(ActivityPrototype? config, EnumUIType? uitype)
    {
        const float offset = 2, radius = 5;
        if (config is null || EntityManager.User is null) return;
        if (config is { type: ActivityPrototype.EType.Team, npcInteractiveID: > 0 } && !TeamModule.Instance.IsInTeam) return;
        if (config.type == ActivityPrototype.EType.Wargroup
            && WarGroupManager.Instance.ShowJoinWargroupMessageBox(LangStringDefine.WARGROUPACTIVITY_MUST_JOIN)) return;
        if (config.npcInteractiveID > 0) InteractManager.Instance.SelectInteractivePrototype(config.npcInteractiveID, null);
        else if (config.pos is not { } place) return;
        else if (config.hunt > 0) GoHunting(place);
        else if (config.npcId < 1) MapTransferManager.TransferMapNone(place.SceneId, place.Pos, null, offset);
        else MapTransferManager.TransferMapSid(place.SceneId, place.Pos, null, config.npcId, isSelect: true, offset, radius);
        if (uitype is { } screen) Screens.CloseMutexUI(screen);
    }

    /// <summary>Into the hunt's scene, and from there or wherever he stands in it to the next foes.</summary>
    static void GoHunting(ScenePos place)
    {
        if (SceneParamManager.Instance.SceneId == place.SceneId) HangUpManager.Instance.GoToFoes();
        else MapTransferManager.TransferMapNone(place.SceneId, place.Pos, _ => HangUpManager.Instance.GoToFoes(), MapTransferManager.Near);
    }

    /// <summary>Has the device remind the player before the activity opens.</summary>
    public static void RegisterPush(ActivityPrototype? config)
    {
        if (config?.openDesc is not { openType: var type } periods) return;
        long seconds = periods.GetBeginLastTime() / TimeSpan.MillisecondsPerSecond;
        int delay = (int)Math.Max(0, seconds - config.broadcastTime * TimeSpan.SecondsPerMinute);
        LogCtrl.Debug($"距离该活动开启还有 {delay}秒 {delay / TimeSpan.SecondsPerMinute}分");
        Game.Instance.PlatformTools.PushActivity(config.PrototypeId, config.Name, config.broadcastStr,
            dayLoop: type == ActivityPrototype.EOpenType.Day, weekLoop: type == ActivityPrototype.EOpenType.Week, delay);
    }

    public static void UnRegistPush(int id) => Game.Instance.PlatformTools.CanclePushActivity(id);
}
