using Engine.UI;

/// <summary>Shows the player what he has just earned.</summary>
public static class PopUps
{
    /// <summary>
    /// From one step of a lesson to the next there is a moment without any, and so there is before it: it often begins with what has
    /// earned the pop-up, or with a quest that has just come to rest. Between a talk and the page that it leads to none is open either.
    /// </summary>
    public const float SecondsOfCalm = 1;

    /// <summary>After a talk or a window, he first goes on with what he was about to do.</summary>
    public const float SecondsBetween = 5;

    /// <summary>After a click, for the next one would fall on what has come.</summary>
    const float secondsToNextClick = 2.5f;

    /// <summary>They all stand in the same place.</summary>
    static readonly EnumUIType[] all =
        [EnumUIType.NewTitle, EnumUIType.NewAchievementUI, EnumUIType.Panel_NewSurfaceUI, EnumUIType.SendSystemRedPacketPanel];

    public static bool IsShown => Array.Exists(all, static popUp => Screens.GetUIObject(popUp) is not null);

    /// <summary>What closes all windows: a talk, a lesson, a cut-scene, the end of a dungeon, and a journey.</summary>
    static bool IsSweptAway => IsTalking
        || NoviceGuideManager.Instance.IsNoviceGuide || NoviceGuideUI.Shown is not null || CinemaManager.IsShowing
        || SceneParamManager.Instance.DungeonIsOver || LoadingManager.IsShowing || MapTransferManager.Instance.SmallProgressState;

    /// <summary>
    /// What comes unasked, a window or a question, may come now: it covers neither a fight nor the next one, and its answer takes him
    /// out of nothing.
    /// </summary>
    public static bool AreWelcome => !IsSweptAway && !IsBusy && !FightsOnByHimself;

    /// <summary>Calls as soon as they are welcome, and no next step of a lesson has begun.</summary>
    public static void AwaitWelcome(Action call) => RightMoment.Await(static () => AreWelcome && IsHandAtRest, call, SecondsOfCalm);

    /// <summary>
    /// A whole window may come: it covers neither another, nor what he is just clicking, nor the name of the place that he has just reached,
    /// nor somebody's words.
    /// </summary>
    public static bool IsWindowWelcome => AreWelcome && IsHandAtRest && !PopUpManager.Instance.IsAskedEnough
        && !MapTitleUI.IsOpen && !Screens.HasMutexUI && !GoesOnByHimself;

    /// <summary>Opens it as soon as it is welcome, and some seconds after what was there before.</summary>
    public static void AwaitWindow(Action open) => RightMoment.Await(static () => IsWindowWelcome, open, SecondsBetween);

    /// <summary>There nothing opens that he hasn't asked for: over a fight, in a copy, and where the next fight begins by itself.</summary>
    public static bool WouldCoverFight => IsInFight || SceneParamManager.Instance.IsInstance || FightsOnByHimself;

    /// <summary>What others ask him waits only for this, and for no auto-fight, which may last for hours, unless it is with a boss.</summary>
    public static bool HasHandsFull => IsSweptAway || IsShown || IsInFight && (!FightsOnByHimself || IsBesideBoss);

    static bool IsHandAtRest => !Pointers.HasActedWithin(secondsToNextClick);

    /// <summary>By a pop-up, an offer or a question.</summary>
    public static bool IsAsked => IsShown || IsQuestioned || Screens.GetUIObject(EnumUIType.NewEquipTipsUI) is not null;

    /// <summary>Whatever else has popped up lies behind it.</summary>
    static bool IsQuestioned => UIControlCenter.UIPanelManager.GetMsgBoxOpen()
        || Screens.GetUIObject(EnumUIType.Panel_MessageCostMoneyUI) is not null || TeamVoteUI.IsOpen;

    public static bool IsTalking => Screens.GetUIObject(EnumUIType.Panel_MissionDialogueUI) is not null
        || Screens.GetUIObject(EnumUIType.Panel_NPCDialogueUI) is not null;

    public static bool IsInFight => EntityManager.User is { IsDeath: true } or { IsEnterFight: true };

    /// <summary>One that wakes or wanders up to him begins the next fight.</summary>
    static bool IsBesideFoe => EntityManager.Instance.IsBesideUser(IsFoe) || IsBesideBoss;

    /// <summary>Others fight around him, far and wide. One that a quest has called up marks the ground like a boss.</summary>
    static bool IsBesideBoss => EntityManager.Instance.IsBesideUser(
        static entity => IsFoe(entity) && entity is NPCEntity npc && (npc.npcPrototype is { IsBoss: true } || npc.IsBelongMonster()), metres: 25);

    /// <summary>Who stood still to read would soon be bitten.</summary>
    public static bool IsAmongHunters => EntityManager.Instance.IsBesideUser(
        static entity => IsFoe(entity) && entity is NPCEntity { npcPrototype.ackType: not 0 }, metres: 12);

    static bool IsFoe(BaseEntity entity) =>
        entity is NPCEntity && TargetManager.TargetTypeIsRight(EntityManager.User, entity, ESkillTargetType.Enemy);

    /// <summary>Also to somebody whose talk would take the place of what has opened on the way.</summary>
    static bool GoesOnByHimself => FightsOnByHimself || IsOnHisWay;

    /// <summary>To wherever he has chosen to be led.</summary>
    public static bool IsOnHisWay => MissionManager.Instance.IsUnderWay || MapTransferManager.Instance.SmallProgressState
        || EntityManager.User is { IsFindingPath: true };

    /// <summary>Also on the way to a fight, and between two: the next one would begin beneath what has opened.</summary>
    static bool FightsOnByHimself => HangUpManager.Instance.IsHangUp || MissionManager.Instance.IsHunting
        || RunBusinessManager.Instance.RunState == EnumRunBusinessState.RunBusiness;        // raiders strike his cart, not him

    /// <summary>
    /// He fights, stands beside a foe, is in a copy, sits at the bonfire with its quiz, or something else waits for his click: a question,
    /// his team's vote, a fight's result, another pop-up.
    /// </summary>
    static bool IsBusy => IsInFight
        || SceneParamManager.Instance.IsInstance || Screens.GetUIObject(EnumUIType.FirePanel) is not null
        || IsAsked || Screens.GetUIObject(EnumUIType.ArenaBattleEndUI) is not null || IsBesideFoe || IsAmongHunters;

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

    /// <summary>Asks for somebody else as soon as he has his hands free, and again if they are full before he has answered.</summary>
    public static void PassOn(Func<MessageBox?> ask) => RightMoment.Await(static () => !HasHandsFull, calm: SecondsOfCalm, call: () =>
        Withdraw(ask(), static () => HasHandsFull, then: () => PassOn(ask)));

    /// <summary>Takes a question back, unanswered, as soon as it is in the way.</summary>
    /// <param name="then">Hears of it.</param>
    public static void Withdraw(MessageBox? box, Func<bool> isInTheWay, Action? then = null) =>
        RightMoment.Await(() => box == null || isInTheWay(), () =>
        {
            if (box == null || box.IsAnswered) return;
            box.CloseMySelf();
            then?.Invoke();
        });

    /// <summary>
    /// What has earned it may also close all windows, or the next fight begin beneath it: it comes after that, again if need be. Of several
    /// with parameters, each has its turn; one without shows all there is. It covers no window, nor one that a talk has covered meanwhile,
    /// and waits for the answer to a question that comes over it.
    /// </summary>
    /// <param name="isNews">Asked when its moment has come and while it is open: the player may have seen to it by himself.</param>
    public static void Announce(EnumUIType popUp, Func<bool> isNews, params object?[] parameters)
    {
        double calmFrom = Clock.Time + SecondsOfCalm;
        RightMoment.Await(HasCome, Open);

        bool HasCome()
        {
            if (GoesOnByHimself) calmFrom = Clock.Time + SecondsBetween;        // a lesson may follow the quest
            else if (IsSweptAway || IsBusy || PopUpManager.Instance.IsAskedEnough || Screens.HasMutexUI)
                calmFrom = Math.Max(calmFrom, Clock.Time + SecondsOfCalm);
            return Clock.Time >= calmFrom && IsHandAtRest
                && Screens.GetUIObject(EnumUIType.FightPowerChangeUI) is null;      // it would cover half of that
        }

        void Open()
        {
            const float secondsToSee = .5f;
            if (!isNews()) return;
            Screens.OpenMutexUI(popUp, parameters);
            var shown = Screens.GetUIObject(popUp);
            if (shown is not null) Pointers.Renewed(shown, secondsToSee);
            RightMoment.Await(() => IsInTheWay(shown) || !IsOpen(shown) || !isNews(), () => End(shown));
        }

        bool IsOpen(Node? shown) => shown is not null && Screens.GetUIObject(popUp) == shown;

        bool IsInTheWay(Node? shown) => IsSweptAway || IsOpen(shown) && (IsInFight || IsQuestioned);

        void End(Node? shown)
        {
            bool comesAgain = IsInTheWay(shown);
            if (comesAgain || IsOpen(shown)) Screens.CloseMutexUI(popUp);
            if (comesAgain) Announce(popUp, isNews, parameters);
        }
    }
}
