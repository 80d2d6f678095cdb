/*
 * Takes a merchant from a loaded car to a started leg. BuyCommodityOKBusiness asks whether he
 * wants company and keeps the answer in startState; BuyOk sees to a team and its target;
 * EventRefreshTeamInfo then acts on that answer, at once or when team data arrives. AskForContract
 * puts a leg to the team's vote and remembers it in pendingPathId, ContractAllAgree has the
 * captain send it, and RunBusinessStart sets the running state and takes up following. Since these
 * steps wait on the server, startState must be set before the team is touched.
 */
using StartState = EnumRunBusinessStartState;

/// <summary>From the loaded car to the road: a team, and its contract for each leg.</summary>
public sealed partial class RunBusinessManager
{
    /// <summary>The setting that names the NPCs at which runs begin.</summary>
    const int contractNpcs = 3055;

    /// <summary>
    /// Kept between calls, so that the last leg offered is still known when no trader is in sight;
    /// 0 until one has been seen or set.
    /// </summary>
    static int firstPathId;

    /// <summary>
    /// Alone and Multi mean that EventRefreshTeamInfo still has to act; their Ready forms keep
    /// later team refreshes from acting again.
    /// </summary>
    StartState startState;

    /// <summary>The leg that the team is voting on.</summary>
    int pendingPathId;

    /// <summary>The leg that a trader in sight offers, else the one that was offered last.</summary>
    public static int GetFirstPathId()
    {
        XmlUtil.ParseString(SystemPrototype.GetStringParam(contractNpcs), XmlUtil.Bar, XmlUtil.Commas, out int[][] entries);
        // The setting holds entries between bars with commas inside, and the second number is the
        // NPC: "5,70|6,80" gives 70 and 80. Entries with one number are skipped.
        int[] npcIds = [.. entries.Where(static entry => entry.Length > 1).Select(static entry => entry[1])];
        if (npcIds is [])
        {
            LogCtrl.Error("Setting {0} names no caravan NPC", contractNpcs);
            return 0;
        }
        foreach (var npc in EntityManager.Instance.MapCharacter.Values.OfType<NPCEntity>())
        {
            if (npc is not { EntityBid: EnumBID.NPC, npcPrototype: { } row } || !npcIds.Contains(row.PrototypeId)) continue;
            // The search doesn't stop at a match: if several traders or options offer a leg, the
            // last one gone through wins.
            foreach (var option in InteractHelper.GetAvailableInteract(row.InteractionID, npc))
                if (option is InteractConditionFirstContract { Number: { } leg }) firstPathId = leg;
        }
        return firstPathId;
    }

    public static void SetFirstPathId(int pathId) => firstPathId = pathId;

    /// <summary>The legs that go on from one, without those into scenes that he can't enter; none where the route ends.</summary>
    public static List<RunBusinessPathProtytype>? GetChoiceIds(RunBusinessPathProtytype? leg) => leg?.GetchoiceId()
        ?.Select(RunBusinessPathProtytype.Of).OfType<RunBusinessPathProtytype>()
        .Where(static row =>
            row.sceneId == SceneParamManager.Instance.SceneId || MapTransferManager.CanEnterScene(row.sceneId, showTip: false))
        .ToList();

    /// <summary>Those of them that his level allows.</summary>
    public static List<RunBusinessPathProtytype> GetOpenChoices(RunBusinessPathProtytype? leg) =>
        GetChoiceIds(leg)?.FindAll(static row => row.openLevel <= EntityManager.User?.level) ?? [];

    public static void SetRunBusinessContract(string text)
    {
        RunBusinessModule.Current?.HandleGCMakeContract(text);
        LogCtrl.Debug("SetRunBusinessContract : {0}", text);
    }

    /// <summary>
    /// Read from the first goods in the car, which stands for the whole load. Null without a car,
    /// without goods or where no leg follows.
    /// </summary>
    public RunBusinessPathProtytype? GetNextPathPrototype() =>
        GetCommodityCarData()?.ListCommodityInfos is [var first, ..] ? first.PrototypePath?.Next : null;

    public void BuyCommodityOKArmedEscort()
    {
        var (identity, mode) = (IdentityManager.Instance.identityCamp, IdentityManager.GetIdentityPkMode());
        // Both the identity and the attack mode must be a merchant's or a guard's, as the car is
        // looked up by the mode.
        if (Trades((int)identity) && Trades(mode)) SetRunState(EnumRunBusinessState.BuyCommodity);
        else LogCtrl.Debug("The car is loaded, but identity {0} in mode {1} is no merchant or guard", identity, mode);
    }

    public void BuyCommodityOKBusiness(bool isLogin)
    {
        SetRunState(EnumRunBusinessState.BuyCommodity);
        // After a login the state and its panel are restored, but the question about company isn't
        // put again.
        if (isLogin)
        {
            LogCtrl.Debug($"BuyCommodityOKBusiness  Is Login {isLogin}");
            return;
        }
        Screens.CloseMutexUI(EnumUIType.Panel_RunBusinessConfirmUI, EnumUIType.Panel_RunBusinessUI);
        UIControlCenter.UIPanelManager.OpenDoubleMessageBox(Lang.RunBusiness_AskCompany,
            Lang.RunBusiness_GoTogether,
            Lang.RunBusiness_GoAlone,
            Clicks.Handler(() => Choose(StartState.Multi)), Clicks.Handler(() => Choose(StartState.Alone)));

        void Choose(StartState company)
        {
            // Set before BuyOk, which may run EventRefreshTeamInfo at once; that method does
            // nothing for a merchant whose choice isn't known.
            startState = company;
            if (company == StartState.Multi && !TeamModule.Instance.IsFull) Screens.OpenMutexUI(EnumUIType.theTeamUI);
            BuyOk();
        }
    }

    /// <summary>Even a lone merchant needs a team; a new one goes on when the server has told of it.</summary>
    public void BuyOk()
    {
        const int target = (int)EnumTeamTargetId.RunBusiness;
        var team = TeamModule.Instance;
        if (team.TeamMemberCount < 1)
        {
            // Nothing more happens here. REFRESH_TEAM_DATA later calls EventRefreshTeamInfo, which
            // finds startState still at Alone or Multi and goes on.
            team.SendCreateTeam(target);
            return;
        }
        if (team.IsCaptain && team.TargetID != target) team.SendUpdateTeamTarget(team.MaxLevel, team.MinLevel, target, isMatch: false);
        EventRefreshTeamInfo(null);
    }

    public void StartFirstRunbusiness(StartState state)
    {
        AskForContract(GetFirstPathId());
        startState = state;
    }

    public void AskForContract(int pathId)
    {
        // The agreement comes back without a leg, so ContractAllAgree reads it from here. A second
        // request before that replaces the first.
        pendingPathId = pathId;
        TeamConfirmModule.SendCGMakeTeamConfirm(EnumConfirmType.RunBusiness, pathId);
    }

    public void ContractAllAgree()
    {
        // Set for members too, before the captain's test, as it permits one walk to the NPC under
        // this contract.
        mayWalkToNpc = true;
        if (TeamModule.Current is not { IsCaptain: true } team) return;
        RunBusinessModule.SendMsgCGRunBusinessStart(pendingPathId);
        if (team.IsTeamMatching) team.SendCancelTeamAutoMatch();
    }

    public void RunBusinessStart()
    {
        if (GetCommodityCarData() is null) return;
        SetRunState(EnumRunBusinessState.RunBusiness);
        // Whoever followed before a break, or follows now, goes on after the car. A new run of a
        // lone merchant also follows at once, while one with company starts at None and chooses
        // for himself.
        bool followed = rememberedFlow != EnumRunBusinessFlowState.None || FindCarState != EnumRunBusinessFlowState.None;
        // The state is already None, so force is needed for the cancel message and the
        // notification to go out.
        if (!followed) SetFlowState(EnumRunBusinessFlowState.None, force: true);
        if (followed || startState == StartState.AloneReady) SendMsgFindCarPosition();
        startState = StartState.None;
    }

    void EventRefreshTeamInfo(Notification? notification)
    {
        // Members are sought, and the call worded, by the team's target: it waits for the refresh that brings the caravan's.
        if (startState == StartState.Multi && TeamModule.Current is { IsInTeam: true, TargetID: (int)EnumTeamTargetId.RunBusiness } team)
        {
            // A full team votes right away. One with free places looks for members and calls once;
            // MultiReady then keeps the next refresh from calling again, and this method asks for
            // no vote.
            if (team.IsFull) StartFirstRunbusiness(StartState.MultiReady);
            else
            {
                if (!team.IsMatchingTeam) team.SendTeamAutoMatch();
                team.SendOneKeyCall(EnumChatChannel.MakeTeam);
                startState = StartState.MultiReady;
            }
        }
        else if (startState == StartState.Alone) StartFirstRunbusiness(StartState.AloneReady);
        // On the road the current follow state is sent again after a team change; without force
        // SetFlowState would drop it as unchanged.
        if (RunState == EnumRunBusinessState.BuyCommodity) Post(NotificationNames.RUNBUSINESS_STATE);
        else if (RunState == EnumRunBusinessState.RunBusiness) SetFlowState(FindCarState, force: true);
    }
}
