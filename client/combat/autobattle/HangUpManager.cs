/// <summary>The auto-battle: while it is on, the player fights whatever comes near the place where it began.</summary>
public sealed partial class HangUpManager : Singleton<HangUpManager>
{
    /// <summary>Seconds from one tick to the next.</summary>
    const float _castIntervalTime = 2;

    /// <summary>A foe may come just after a tick. He doesn't wait for the next.</summary>
    const float secondsToRecover = .3f;

    /// <summary>For so long others go before a foe to whom no way led.</summary>
    const float secondsGivenUp = 10;

    /// <summary>So many ticks without a foe are no lull any more, not even before the next floor of a tower; he is told so.</summary>
    const int longLull = 6;

    static readonly Func<bool> isAttackedUnseen = static () => Screens.HoldsHim && EntityManager.User is { IsEnterFight: true };

    readonly Dictionary<long, (double Time, float Reach)> givenUp = [];
    float _curTime, hasStood;
    int lull;

    /// <summary>Whether the hunt still lasts into which he was led; none while he fights on his own account.</summary>
    Func<bool>? hunt;

    public bool IsHangUp { get; private set; }

    /// <summary>Behind a window he strikes back at who attacks him, and at nobody else.</summary>
    bool IsOnGuard => hunt == isAttackedUnseen;

    /// <summary>He has switched it on, or what leads him. Nobody is told of the guard, and it ends when he falls.</summary>
    public bool IsSwitchedOn => IsHangUp && !IsOnGuard;

    /// <summary>Its function is open. Before that quests fight for him, too, but he has heard of no auto-battle.</summary>
    public static bool IsKnown => SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.HangUp);

    /// <summary>No foe has been near for a while.</summary>
    public bool Waits => lull >= longLull;

    /// <summary>The centre, around which targets are looked for.</summary>
    public Vector3 startPos { get; set; }

    /// <summary>Where his captain began the auto-battle.</summary>
    public Vector3 teamStartPos { get; set; }

    /// <summary>A follower fights only when his captain does, and nobody in the wardrobe, a cut-scene, or the hands of a script.</summary>
    public static bool MayFight => !EntityManager.Instance.UserIsDressing && !CinemaManager.HasScreen
        && EntityManager.User is not { IsLedByScript: true }
        && (!TeamModule.Follows || FollowDirector.Instance.GetCurrentCommond() == EnumCommondType.Attack);

    static bool IsInTheOpen => SceneParamManager.Instance.EquipType(EnumSceneType.None);

    /// <summary>Says something of the auto-battle to who knows it.</summary>
    public static void Tell(int message, params object?[] values)
    {
        if (IsKnown) MessageTipsManager.ShowMessage(message, values);
    }

    public static string GetPlayerPrefsKey() => $"Hangup{EntityManager.UserId}";

    /// <summary>The player's own fight outlasts the game.</summary>
    public void SetState(bool on) => SetState(on, null, null);

    /// <summary>A quest, a treasure, his captain or the place leads him into a fight. It ends with its reason, or with the scene.</summary>
    /// <param name="isFoe">None when he takes on whoever comes.</param>
    public void Hunt(TargetManager.DelegateSelectTargetFilter? isFoe, Func<bool> lasts) => SetState(true, isFoe, lasts);

    /// <summary>Who rises by himself where he fell fights on: his death doesn't switch it off.</summary>
    void SetState(bool on, TargetManager.DelegateSelectTargetFilter? isFoe, Func<bool>? lasts)
    {
        if (!on && IsSwitchedOn && EntityManager.User is { IsDeath: true })
        {
            if (ReviveManager.Instance.TryAutoReviveHere()) return;
            if (!SceneParamManager.Instance.EquipType(EnumSceneType.Arena))      // there the fight has ended, too
                Tell(IsInTheOpen ? LangStringDefine.HangUp_TooHard : LangStringDefine.HangUp_EndedByFall);
        }
        IsHangUp = on;
        (hunt, Targets.ExtraSelectTargetFilter) = (lasts, isFoe);
        Store.SetInt(GetPlayerPrefsKey(), on && lasts is null ? 1 : 0);
        if (on) StartHangup();
        TeamModule.Current?.SendTeamLeaderHangupState(IsSwitchedOn ? 1 : 0, EntityManager.User?.position ?? Vector3.Zero);
        MessageController.Instance.SendNotification(NotificationNames.HANGUP_REFRESH_STATE);
        UserActionListener.HangupStateChange(on);
    }

    /// <summary>Switches it off if it is on. So the first scene's arrival leaves alone what the last game has stored.</summary>
    public void Stop()
    {
        if (IsHangUp) SetState(false);
    }

    /// <summary>The next frame ticks, around where the player stands.</summary>
    public void StartHangup()
    {
        _curTime = _castIntervalTime;
        lull = longLull - 2;        // where he has just switched it on he expects something at once
        givenUp.Clear();
        SetStartPos();
    }

    public void SetStartPos() => startPos = TeamModule.Follows
        ? TeamModule.Instance.CaptainEntity?.position ?? teamStartPos
        : EntityManager.User?.position ?? Vector3.Zero;

    /// <summary>The player has gone somewhere by his own will: the fight goes on there.</summary>
    public void FollowUser()
    {
        if (IsHangUp) SetStartPos();
    }

    /// <summary>Who fights him is a target wherever he has come to, or he would drag him along to the next.</summary>
    public bool SelectTargetFilter(BaseEntity? entity) => TeamModule.Follows || entity is not null
        && (IsNear(entity) || EntityManager.User?.IsInBattle(entity.entityId) == true)
        && !IsGivenUp(entity) && !IsLeftAlone(entity);

    bool IsNear(BaseEntity foe) => !IsOnGuard && Targets.TargetInRange(startPos, foe, range);

    /// <summary>Else the nearest foe, behind a wall, would keep him from all others.</summary>
    /// <param name="reach">Of the skill that he wanted to cast: he strikes a foe who comes so near by himself.</param>
    public void GiveUp(long foe, float reach) => givenUp[foe] = (Clock.Time, reach);

    bool IsGivenUp(BaseEntity foe) =>
        givenUp.TryGetValue(foe.entityId, out var failed) && Clock.Time < failed.Time + secondsGivenUp
        && EntityManager.User is { } user && !TargetManager.Instance.TargetInRange(user.position, foe, failed.Reach);

    /// <summary>Between the ticks each blow leads to the next; a tick only has to begin a fight.</summary>
    public override void On_Update(float ElapsedSeconds)
    {
        if (hunt?.Invoke() == false) EndHunt();
        hasStood = EntityManager.User is { } user && StandsFree(user) ? hasStood + ElapsedSeconds : 0;
        if (hasStood >= secondsToRecover && !IsHangUp && MayFight && isAttackedUnseen()) Hunt(null, isAttackedUnseen);
        _curTime += ElapsedSeconds;
        if (_curTime >= _castIntervalTime)
        {
            _curTime = 0;
            TickDrugs();
            Fight();
            if (updateNum == 0) TellOfBoss();
            MoveOnOrTell();
        }
        else if (hasStood >= secondsToRecover) Fight();
    }

    public override void On_Destroy()
    {
        IsHangUp = false;
        MessageController.Instance.SendNotification(NotificationNames.HANGUP_REFRESH_STATE);
        listeners.Clear();
        base.On_Destroy();
    }

    /// <summary>Whom it has cost his life may fight on when he has risen.</summary>
    void EndHunt()
    {
        (hunt, Targets.ExtraSelectTargetFilter) = (null, null);
        if (EntityManager.User is { IsDeath: false }) Stop();
    }

    /// <summary>He lets a search for the way to a foe end: begun anew at each tick, one that takes longer never would.</summary>
    void Fight()
    {
        hasStood = 0;
        if (!IsHangUp || !MayFight || EntityManager.User is not { CanUseSkill: true } user) return;
        if (user.GetPathManager() is not { IsFindingWay: true }) user.CastSkill(0);
    }

    /// <summary>
    /// Where nobody is left he goes on to the next, or reads so. In a closed place the fight's centre moves, too, or he would stand idle
    /// beside his next foe.
    /// </summary>
    void MoveOnOrTell()
    {
        bool waits = IsSwitchedOn && MayFight && EntityManager.User is { IsDeath: false } user && StandsFree(user)
            && Targets.NearestFoe(startPos, IsNear) is null;
        lull = waits && !DialogueManager.HasHisAttention && !SceneParamManager.Instance.DungeonIsOver ? lull + 1 : 0;
        if (waits && !IsInTheOpen) SetStartPos();
        if (waits) MarchOn();
        if (lull == longLull) Tell(LangStringDefine.HangUp_NobodyIsNear, range);
    }

    /// <summary>He neither strikes nor is on his way, and gathers nothing.</summary>
    static bool StandsFree(UserEntity user) => user.CanCastSkill() && !user.IsFindingPath && !SmallProgressManager.Instance.IsBusy;
}
