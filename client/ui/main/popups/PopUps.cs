using Engine.UI;

/// <summary>What comes unasked waits until it isn't in the player's way. What gets there meanwhile goes, and comes again.</summary>
public static class PopUps
{
    /// <summary>
    /// From one step of a lesson to the next, or from a talk to the page that it leads to, there is a moment without any.
    /// </summary>
    public const float SecondsOfCalm = 1;

    /// <summary>After a talk, a window or a way, he first goes on with what he was about to do.</summary>
    public const float SecondsBetween = 5;

    /// <summary>One is there that leaves him what is behind it, like all that tell of what he has just earned.</summary>
    public static bool IsShown => Screens.HasMutexUIWhere(static screen => PopUpManager.Instance.ShowsBeside(screen));

    /// <summary>A window is open. Those make way for it.</summary>
    public static bool IsReading => Screens.HasMutexUIWhere(static screen => !PopUpManager.Instance.ShowsBeside(screen));

    public static bool IsTalking => IsOpen(EnumUIType.Panel_MissionDialogueUI) || IsOpen(EnumUIType.Panel_NPCDialogueUI);

    /// <summary>Also when his last foe has fallen, until he lets go of the button.</summary>
    public static bool IsInFight => EntityManager.User is { IsDeath: true } or { IsEnterFight: true } or { StrikesOn: true };

    /// <summary>To wherever he has chosen to be led.</summary>
    public static bool IsOnHisWay => MissionManager.Instance.IsUnderWay || MapTransferManager.Instance.SmallProgressState
        || EntityManager.User is { IsFindingPath: true };

    /// <summary>Who stood still to read would soon be bitten.</summary>
    public static bool IsAmongHunters => EntityManager.Instance.IsBesideUser(
        static entity => IsFoe(entity) && entity is NPCEntity { npcPrototype.ackType: not 0 }, metres: 12);

    /// <summary>There nothing opens that he hasn't asked for: over a fight, in a copy, and where the next fight begins by itself.</summary>
    public static bool WouldCoverFight => IsInFight || SceneParamManager.Instance.IsInstance || FightsOnByHimself;

    /// <param name="isAwaited">Only then it is worth looking for foes around him.</param>
    internal static Attention GetAttention(bool isAwaited) =>
        IsSweptAway || IsInFight && (!FightsOnByHimself || isAwaited && IsBesideBoss) ? Attention.Taken
        : WouldCoverFight || TeamVoteUI.IsOpen ? Attention.Fighting
        : IsQuestioned || isAwaited && (IsAmongHunters || IsBesideBoss || EntityManager.Instance.IsBesideUser(IsFoe)) ? Attention.Asked
        : IsReading ? Attention.Reading
        : IsShown || IsOnHisWay || IsOpen(EnumUIType.FightPowerChangeUI) || Intent.HasActedWithin(.1f) ? Attention.Busy
        : Attention.Free;

    /// <summary>What closes all windows: a talk, a lesson, a cut-scene, the end of a dungeon, and a journey.</summary>
    static bool IsSweptAway => IsTalking
        || NoviceGuideManager.Instance.IsNoviceGuide || NoviceGuideUI.Shown is not null || CinemaManager.IsShowing
        || SceneParamManager.Instance.DungeonIsOver || LoadingManager.IsShowing || MapTransferManager.Instance.SmallProgressState;

    /// <summary>Or chooses for himself, from a list that a question would fold up.</summary>
    static bool IsQuestioned => OpenLists.IsAnyOpen || UIControlCenter.UIPanelManager.GetMsgBoxOpen()
        || IsOpen(EnumUIType.Panel_MessageCostMoneyUI) || !IsShown && IsOpen(EnumUIType.NewEquipTipsUI)
        || IsOpen(EnumUIType.FirePanel) || IsOpen(EnumUIType.ArenaBattleEndUI);

    /// <summary>Others fight around him, far and wide. One that a quest has called up marks the ground like a boss.</summary>
    static bool IsBesideBoss => EntityManager.Instance.IsBesideUser(metres: 25, filter: static entity =>
        IsFoe(entity) && entity is NPCEntity npc && (npc.npcPrototype is { IsBoss: true } || npc.IsBelongMonster()));

    /// <summary>Also on the way to a fight, and between two.</summary>
    static bool FightsOnByHimself => HangUpManager.Instance.IsHangUp || MissionManager.Instance.IsHunting
        || RunBusinessManager.Instance.RunState == EnumRunBusinessState.RunBusiness;        // raiders strike his cart, not him

    /// <param name="ask">None when there is nothing to ask any more.</param>
    /// <param name="isNews">Asked when its moment has come and while it is there: he may have seen to it by himself.</param>
    public static void Ask(Unasked kind, Func<Component?> ask, Func<bool>? isNews = null) =>
        PopUpManager.Instance.Await(new(kind, ask, isNews ?? (static () => true)));

    /// <summary>Shows what he has just earned, or an offer. With parameters each has its turn; one without shows all there is.</summary>
    public static void Announce(EnumUIType popUp, Func<bool> isNews, params object?[] parameters) => Ask(Unasked.News, () =>
    {
        Screens.OpenMutexUI(popUp, parameters);
        return Screens.GetUI<BaseUI>(popUp);
    }, isNews);

    /// <summary>Takes a question back, unanswered, as soon as it is idle.</summary>
    public static void Withdraw(MessageBox? box, Func<bool> isIdle) => RightMoment.Await(() => box == null || isIdle(), () =>
    {
        if (box != null) box.CloseMySelf();
    });

    static bool IsOpen(EnumUIType screen) => Screens.GetUIObject(screen) is not null;

    static bool IsFoe(BaseEntity entity) =>
        entity is NPCEntity && TargetManager.TargetTypeIsRight(EntityManager.User, entity, ESkillTargetType.Enemy);
}
