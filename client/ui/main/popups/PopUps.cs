using Engine.UI;

/// <summary>What comes unasked waits until the player is free. What gets in his way meanwhile goes, and comes again.</summary>
public static class PopUps
{
    /// <summary>From one step of a lesson to the next, or from a talk to the page that it leads to, there is a moment without any.</summary>
    public const float SecondsOfCalm = 1;

    /// <summary>After a talk, a window or a way, he first goes on with what he was about to do.</summary>
    public const float SecondsBetween = 5;

    /// <summary>They all stand in the same place.</summary>
    static readonly EnumUIType[] all =
        [EnumUIType.NewTitle, EnumUIType.NewAchievementUI, EnumUIType.Panel_NewSurfaceUI, EnumUIType.SendSystemRedPacketPanel];

    /// <summary>No windows, but he reads or answers there.</summary>
    static readonly EnumUIType[] inUse = [EnumUIType.FirePanel, EnumUIType.ArenaBattleEndUI, EnumUIType.FightPowerChangeUI];

    public static bool IsShown => Array.Exists(all, IsOpen);

    public static bool IsTalking => IsOpen(EnumUIType.Panel_MissionDialogueUI) || IsOpen(EnumUIType.Panel_NPCDialogueUI);

    public static bool IsInFight => EntityManager.User is { IsDeath: true } or { IsEnterFight: true };

    /// <summary>To wherever he has chosen to be led.</summary>
    public static bool IsOnHisWay => MissionManager.Instance.IsUnderWay || MapTransferManager.Instance.SmallProgressState
        || EntityManager.User is { IsFindingPath: true };

    /// <summary>Who stood still to read would soon be bitten.</summary>
    public static bool IsAmongHunters => EntityManager.Instance.IsBesideUser(
        static entity => IsFoe(entity) && entity is NPCEntity { npcPrototype.ackType: not 0 }, metres: 12);

    /// <summary>There nothing opens that he hasn't asked for: over a fight, in a copy, and where the next fight begins by itself.</summary>
    public static bool WouldCoverFight => IsInFight || SceneParamManager.Instance.IsInstance || FightsOnByHimself;

    /// <summary>What others ask him waits only for this, and for no auto-fight, which may last for hours, unless it is with a boss.</summary>
    public static bool HasHandsFull => IsSweptAway || IsShown || IsInFight && (!FightsOnByHimself || IsBesideBoss);

    /// <summary>By a pop-up, an offer or a question.</summary>
    public static bool IsAsked => IsShown || IsQuestioned || IsOpen(EnumUIType.NewEquipTipsUI);

    /// <summary>He fights, or stands where the next fight may begin, or something else waits for him.</summary>
    public static bool IsBusy => IsSweptAway || IsAsked || WouldCoverFight || IsAmongHunters || IsBesideBoss
        || EntityManager.Instance.IsBesideUser(IsFoe) || Array.Exists(inUse, IsOpen);

    /// <summary>After a click, for the next one would fall on what has come.</summary>
    public static bool IsHandAtRest => !Pointers.HasActedWithin(2.5f);

    /// <summary>What closes all windows: a talk, a lesson, a cut-scene, the end of a dungeon, and a journey.</summary>
    static bool IsSweptAway => IsTalking
        || NoviceGuideManager.Instance.IsNoviceGuide || NoviceGuideUI.Shown is not null || CinemaManager.IsShowing
        || SceneParamManager.Instance.DungeonIsOver || LoadingManager.IsShowing || MapTransferManager.Instance.SmallProgressState;

    /// <summary>Whatever else has popped up lies behind it.</summary>
    static bool IsQuestioned => UIControlCenter.UIPanelManager.GetMsgBoxOpen()
        || IsOpen(EnumUIType.Panel_MessageCostMoneyUI) || TeamVoteUI.IsOpen;

    /// <summary>Others fight around him, far and wide. One that a quest has called up marks the ground like a boss.</summary>
    static bool IsBesideBoss => EntityManager.Instance.IsBesideUser(
        static entity => IsFoe(entity) && entity is NPCEntity npc && (npc.npcPrototype is { IsBoss: true } || npc.IsBelongMonster()), metres: 25);

    /// <summary>Also on the way to a fight, and between two.</summary>
    static bool FightsOnByHimself => HangUpManager.Instance.IsHangUp || MissionManager.Instance.IsHunting
        || RunBusinessManager.Instance.RunState == EnumRunBusinessState.RunBusiness;        // raiders strike his cart, not him

    /// <summary>Asks as soon as he isn't busy, if need be over the window that he reads.</summary>
    public static void WhenCalm(Action call) => RightMoment.Await(static () => !IsBusy && IsHandAtRest, call, SecondsOfCalm);

    /// <summary>Opens a window as soon as he is free for one.</summary>
    public static void WhenFree(Action call) => RightMoment.Await(static () => PopUpManager.Instance.IsFree, call, SecondsOfCalm);

    /// <summary>The same, and again if a fight begins before he has answered.</summary>
    /// <param name="ask">None when the question has become idle.</param>
    public static void Ask(Func<MessageBox?> ask) =>
        WhenCalm(() => Withdraw(ask(), static () => WouldCoverFight, then: () => Ask(ask)));

    /// <summary>Asks for somebody else as soon as he has his hands free, and again if they are full before he has answered.</summary>
    public static void PassOn(Func<MessageBox?> ask) => RightMoment.Await(static () => !HasHandsFull, calm: SecondsOfCalm, call: () =>
        Withdraw(ask(), static () => HasHandsFull, then: () => PassOn(ask)));

    /// <summary>
    /// Asks whether he wants to go elsewhere. Silence is a no; the question also goes when a fight begins, when his team waits for his
    /// answer, or he has gone by himself.
    /// </summary>
    public static MessageBox? Offer(string question, Action yes, float seconds)
    {
        int scene = SceneParamManager.Instance.SceneId;
        var box = UIControlCenter.UIPanelManager.OpenMessageBoxCountDown(question, EnumMessageBoxType.doubleButton,
            Clicks.Handler(yes), null, EnumMessageBoxCountDownType.Cancel, seconds);
        Withdraw(box, () => WouldCoverFight || TeamVoteUI.IsOpen || SceneParamManager.Instance.SceneId != scene);
        return box;
    }

    /// <summary>Takes a question back, unanswered, as soon as it is in the way.</summary>
    /// <param name="then">Hears of it.</param>
    public static void Withdraw(MessageBox? box, Func<bool> isInTheWay, Action? then = null) =>
        RightMoment.Await(() => box == null || isInTheWay(), () =>
        {
            if (box == null || box.IsAnswered) return;
            box.CloseMySelf();
            then?.Invoke();
        });

    /// <summary>Shows what he has just earned. With parameters each has its turn; one without shows all there is.</summary>
    /// <param name="isNews">Asked when its moment has come and while it is open: the player may have seen to it by himself.</param>
    public static void Announce(EnumUIType popUp, Func<bool> isNews, params object?[] parameters) => WhenFree(() =>
    {
        const float secondsToSee = .5f;
        if (!isNews()) return;
        Screens.OpenMutexUI(popUp, parameters);
        var shown = Screens.GetUIObject(popUp);
        if (shown is null) return;
        Pointers.Renewed(shown, secondsToSee);
        RightMoment.Await(() => IsInTheWay() || !IsThere() || !isNews(), () =>
        {
            bool comesAgain = IsInTheWay();
            if (comesAgain || IsThere()) Screens.CloseMutexUI(popUp);
            if (comesAgain) Announce(popUp, isNews, parameters);
        });

        bool IsThere() => Screens.GetUIObject(popUp) == shown;

        bool IsInTheWay() => IsSweptAway || IsThere() && (IsInFight || IsQuestioned);
    });

    static bool IsOpen(EnumUIType screen) => Screens.GetUIObject(screen) is not null;

    static bool IsFoe(BaseEntity entity) =>
        entity is NPCEntity && TargetManager.TargetTypeIsRight(EntityManager.User, entity, ESkillTargetType.Enemy);
}
