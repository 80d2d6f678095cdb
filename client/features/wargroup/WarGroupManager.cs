/// <summary>The player's own war group, as the server last told it.</summary>
public sealed partial class WarGroupManager : Singleton<WarGroupManager>
{
    /// <summary>
    /// Stores the group's record, its lists and the window's refresh timer; WarGroupModule feeds it
    /// from server messages, and windows read it. InitUserInfo takes the player's part,
    /// InitWarGroupInfo the group's, and the smaller setters take single changes. While showGroupUI
    /// is set, On_Update counts _curTime up to _requestTime and then asks for everything;
    /// RefreshWindow fills the timer to bring that forward. The answer leads back to
    /// ShowWarGroupUI, which starts the count anew. Clear drops the group and puts the button into
    /// its state for a player without one.
    /// </summary>
    public const int viewListId = 200;

    const int renameCostSysId = 2054, yes = 1;
    const float _requestTime = 300;

    /// <summary>
    /// Seconds since the last full request or since the window was shown; setting it to
    /// _requestTime makes the next update ask.
    /// </summary>
    float _curTime;

    /// <summary>Below 1 without a group.</summary>
    public long uid { get; private set; }

    /// <summary>The number that players search for.</summary>
    public int showId { get; private set; }

    public string warGroupname { get; private set; } = "";
    public string declaration { get; private set; } = "";

    /// <summary>The flag's row.</summary>
    public int imageId { get; private set; }

    public int level { get; private set; }
    public int fightCore { get; private set; }
    public int money { get; private set; }
    public int moneyMax { get; private set; }
    public string createName { get; private set; } = "";
    public long createTime { get; private set; }
    public long chairmanId { get; private set; }
    public string chairmanName { get; private set; } = "";
    public bool autojoin { get; private set; }
    public int memberNum { get; private set; }
    public int maxMemNum { get; private set; }

    public List<BuildLevelData> buildList { get; } = [];
    public List<HistoryData> historyList { get; } = [];
    public List<HistoryData> sacrificeHistoryList { get; } = [];

    /// <summary>
    /// Parsed anew from the system table on each read, so a caller that needs it repeatedly should
    /// keep the result.
    /// </summary>
    public CostItemHelper.CostItem renameCost => CostItemHelper.CostItem.Read(SystemPrototype.GetStringParam(renameCostSysId));

    /// <summary>The window is meant to be shown, and is kept fresh.</summary>
    public bool showGroupUI { get; private set; }

    /// <summary>
    /// Asks the screens themselves, because the window can be closed without HideWarGroupUI, and
    /// showGroupUI then stays true for a while.
    /// </summary>
    static bool IsWindowOpen => Screens.GetUIObject(EnumUIType.WarGroupPanel) is not null;

    public void InitUserInfo(GCPushWarGroupInfo info)
    {
        if (info.HasFortWarSign) fortWarSign = info.FortWarSign;
        if (info.HasCanGetMoney) rewardMoney = info.CanGetMoney;
        if (info.HasWarGroupId) uid = info.WarGroupId;
        // An empty list leaves the known skills alone, whereas the taken boxes below are replaced
        // even by an empty list, so that they can be claimed again.
        ReplaceUnlessEmpty(userSkillList, info.memberSkillsList);
        UpdateSkillSetList(info.skillIdsList);
        Replace(sacrificeBoxList, info.sacrificeBoxSList.Distinct());
        (signState, sacrificeCount) = (info.SignState == yes, info.SacrificeCount);
        // The red points come last because they read the skills, boxes and score held by now.
        CheckSkillRedPoint();
        CheckSacrificeRedPoint();
        // Uses the stored uid, so a message without an id judges by the one known before.
        ShowButtonRedPoint(uid < 1);
    }

    /// <summary>What the record leaves out stays as it was.</summary>
    public void InitWarGroupInfo(WarGroupData? info)
    {
        if (info is null) return;
        if (info.HasWarGroupBase1) Take(info.WarGroupBase1);
        if (info.HasWarGroupBase2) Take(info.WarGroupBase2);
        // An open window keeps the order that it shows; otherwise the default order is used. A
        // record without members leaves the list as it was.
        ReplaceUnlessEmpty(memberList, IsWindowOpen ? InShownOrder(info.membersList) : InDefaultOrder(info.membersList));
        ReplaceUnlessEmpty(buildList, info.buildsList);
        UpdateSkillSetList(info.skillIdsList);
    }

    public void SetImportData(GCPushImportantData data)
    {
        if (data.HasMoney) money = data.Money;
        if (data.HasSkillPoint) skillPoint = data.SkillPoint;
        // The same score also comes with WarGroupBase1; whichever message arrives last counts.
        if (data.HasSacrificeScore) curSacrificeContribute = data.SacrificeScore;
    }

    /// <summary>
    /// Null empties the list of the given type. Types other than History and Sacrifice change
    /// nothing.
    /// </summary>
    public void UpdateHistory(IEnumerable<HistoryData>? datas, WarGroupModule.EGetWargroupInfoType type)
    {
        if (type == WarGroupModule.EGetWargroupInfoType.History) Replace(historyList, datas ?? []);
        if (type == WarGroupModule.EGetWargroupInfoType.Sacrifice) Replace(sacrificeHistoryList, datas ?? []);
    }

    /// <summary>Whatever the group writes down has changed what its open window shows.</summary>
    public void AddHistory(HistoryData history)
    {
        historyList.Add(history);
        RefreshWindow();
    }

    /// <summary>If it is open.</summary>
    public void RefreshWindow() => _curTime = _requestTime;

    public void ModifyDeclaration(string dec) => declaration = dec;

    public void ModifyName(string name) => warGroupname = name;

    /// <summary>
    /// The server sends a number; 1 means on, and everything else off.
    /// </summary>
    public void SetAutoJoin(int auto) => autojoin = auto == yes;

    /// <summary>
    /// With what the client knows already. Buttons call <see cref="WarGroupFinder.ShowWarGroupUI"/>, which asks the server first.
    /// </summary>
    public void ShowWarGroupUI()
    {
        (showGroupUI, _curTime) = (true, 0);
        Screens.OpenMutexUI(EnumUIType.WarGroupPanel);
    }

    public void HideWarGroupUI()
    {
        (showGroupUI, _curTime) = (false, 0);
        Screens.CloseMutexUI(EnumUIType.WarGroupPanel);
    }

    /// <summary>Offers the finder to a player without a group, and says whether it had to.</summary>
    public bool ShowJoinWargroupMessageBox(int msgId)
    {
        if (EntityManager.User is null) LogCtrl.Error("主角为空");
        // True just for a user whose warGroupId is below 1. Without a user the pattern fails as
        // well, so the method returns false and asks nothing.
        if (EntityManager.User is not { warGroupId: < 1 }) return false;
        Question.Ask(msgId, WarGroupFinder.Instance.ShowWarGroupUI);
        return true;
    }

    /// <summary>A member's button still shows what waits behind it.</summary>
    public static void ShowButtonRedPoint(bool lacksGroup)
    {
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.WarGroupButton, lacksGroup);
        if (!lacksGroup) MainUIRedPointListioner.ChangeParentState(EnumSystemOpen.WargroupMember);
    }

    public void Clear()
    {
        // Turning showGroupUI off also ends the periodic requests of On_Update.
        showGroupUI = autojoin = false;
        uid = createTime = chairmanId = 0;
        moneyMax = imageId = level = fightCore = money = maxMemNum = skillPoint = 0;
        warGroupname = declaration = createName = chairmanName = "";
        userSkillList.Clear();
        memberList.Clear();
        buildList.Clear();
        historyList.Clear();
        applyPlayerList.Clear();
        skillSetList.Clear();
        sacrificeHistoryList.Clear();
        // Resets the fields of the other half of the class; a new activity field has to be added
        // there to be forgotten with the group.
        ClearActivities();
        ShowButtonRedPoint(lacksGroup: true);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        // Stands before the test of showGroupUI, so a finished building doesn't wait for the
        // five-minute timer.
        if (IsSomeBuildDue() && IsWindowOpen) WarGroupModule.SendGetWarGroupInfoRequest(WarGroupModule.EGetWargroupInfoType.Build);
        if (!showGroupUI) return;
        _curTime += ElapsedSeconds;
        // At 0.5 seconds per update, the 600th update since the last reset reaches 300 and goes
        // on.
        if (_curTime < _requestTime) return;
        (showGroupUI, _curTime) = (IsWindowOpen, 0);        // the answer would open a window that something else has closed
        if (!showGroupUI) return;
        WarGroupModule.SendGetWarGroupInfoRequest(WarGroupModule.EGetWargroupInfoType.All);
        LogCtrl.Debug("战盟5分钟请求数据");
    }

    /// <summary>
    /// Each Has flag tells whether the field was sent. A record with just Level 5 raises the level
    /// and keeps name, flag and leader; without the tests they would be overwritten by defaults.
    /// </summary>
    void Take(WarGroupBase1 face)
    {
        if (face.HasUid) uid = face.Uid;
        if (face.HasShowId) showId = face.ShowId;
        if (face.HasName) warGroupname = face.Name;
        if (face.HasNotice) declaration = face.Notice;
        if (face.HasFlag) imageId = face.Flag;
        if (face.HasLevel) level = face.Level;
        if (face.HasLeaderUid) chairmanId = face.LeaderUid;
        if (face.HasLeaderName) chairmanName = face.LeaderName;
        if (face.HasMemberNum) memberNum = face.MemberNum;
        if (face.HasMemberMaxNum) maxMemNum = face.MemberMaxNum;
        if (face.HasSacrificeScore) curSacrificeContribute = face.SacrificeScore;
    }

    void Take(WarGroupBase2 inside)
    {
        if (inside.HasIsAutoCome) SetAutoJoin(inside.IsAutoCome);
        if (inside.HasFightScore) fightCore = inside.FightScore;
        if (inside.HasMoney) money = inside.Money;
        if (inside.HasMoneyMax) moneyMax = inside.MoneyMax;
        if (inside.HasCreatorName) createName = inside.CreatorName;
        if (inside.HasCreatTime) createTime = inside.CreatTime;
        if (inside.HasSkillPoint) skillPoint = inside.SkillPoint;
    }

    static void Replace<T>(List<T> list, IEnumerable<T> entries)
    {
        // A sequence that filters or sorts this same list is evaluated lazily, and would come out
        // empty if the list were cleared first.
        T[] fresh = [.. entries];       // they may be drawn from the list itself
        list.Clear();
        list.AddRange(fresh);
    }

    /// <summary>
    /// For lists that a partial record may leave out; it can't empty a list, which takes Replace or
    /// Clear. The entries are walked twice, once by Any and once by Replace, so the sequence must
    /// be repeatable.
    /// </summary>
    static void ReplaceUnlessEmpty<T>(List<T> list, IEnumerable<T> entries)
    {
        if (entries.Any()) Replace(list, entries);
    }
}
