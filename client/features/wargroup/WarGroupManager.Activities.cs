/// <summary>What members do together, and the player's share in it.</summary>
public sealed partial class WarGroupManager
{
    /// <summary>
    /// Keeps the player's and the group's state for signing, offerings, bonfire, quiz, boss and
    /// kill ranking. The handlers of WarGroupModule write it, and then post notifications or open
    /// panels that read it. Bonfire and quiz messages may be partial, so their update methods take
    /// the fields that are present and leave the others. The red point checks compute from the
    /// stored values, so they have to run after the values are written. Clear, in the other half of
    /// the class, resets the activities through ClearActivities.
    /// </summary>
    const int usualFireOdds = 100;

    /// <summary>For the siege: below 0 it isn't known yet, 0 it may sign up, 1 it has.</summary>
    public int fortWarSign { get; set; } = -1;

    public bool HasSignedUp => fortWarSign == 1;

    /// <summary>Weal money that waits to be claimed.</summary>
    public int rewardMoney { get; private set; }

    public bool signState { get; private set; }
    public int sacrificeCount { get; private set; }

    /// <summary>The group's score of today.</summary>
    public int curSacrificeContribute { get; private set; }

    /// <summary>The boxes that he has taken.</summary>
    public List<int> sacrificeBoxList { get; } = [];

    /// <summary>
    /// Looked up in the system table on each read, like the score's maximum below.
    /// </summary>
    public int maxSacrificeCount => SystemPrototype.GetIntParam(SystemPrototype.WarGroupSacrificeCount);
    public int maxSacrificeContribute => SystemPrototype.GetIntParam(SystemPrototype.WarGroupMaxSacrificeContribute);

    /// <summary>
    /// The four merit figures are read from the player's attributes on demand, so there is no copy
    /// here to update or clear.
    /// </summary>
    public int contributeNow => Own(EnumAttributeType.BangGong);
    public int contributeAll => Own(EnumAttributeType.HistoryBangGong);
    public int contributeFreeze => Own(EnumAttributeType.FreezeBangGong);
    public int weekContribute => Own(EnumAttributeType.WeekBangGong);

    /// <summary>When the bonfire goes out.</summary>
    public long expEndTime { get; private set; }

    /// <summary>Percent.</summary>
    public int fireAddOdds { get; private set; } = usualFireOdds;

    /// <summary>
    /// Set from two sides: the bonfire message through UpdateFireData, and the successful answer to
    /// the player's own drink.
    /// </summary>
    public bool fireDrinkState { get; set; }
    public bool fireDrinkFull { get; private set; }
    public int firDrinkNum { get; private set; }

    public long AskQuestionStartTime { get; private set; }
    public long AskQuestionEndTime { get; private set; }
    public int QuestionId { get; private set; }
    public int QuestionIndex { get; private set; }

    /// <summary>In the order in which they are shown.</summary>
    public List<int> answerList { get; } = [];

    public int selectQuesId { get; set; }
    public int selectAnswerId { get; set; }

    /// <summary>He has closed a question, and isn't asked the next ones until he opens the quiz himself.</summary>
    public bool hasLeftQuiz { get; set; }

    /// <summary>In the quiz that runs.</summary>
    public int answerRightNum { get; set; }

    public GCPushWarGroupBossInfoMsg? BossInfoMsg { get; private set; }
    public int RankKillNum { get; private set; }
    public long RankDamage { get; private set; }

    public void SetRewardMoney(int money) => rewardMoney = money;

    public void SetSignState(bool state) => signState = state;

    /// <summary>
    /// Counts locally after a successful offering, and stops at the maximum: with a maximum of 3, a
    /// count of 2 becomes 3 and then stays there.
    /// </summary>
    public void AddSacrificeCount() => sacrificeCount = Math.Min(sacrificeCount + 1, maxSacrificeCount);

    /// <summary>
    /// The user's id is part of the key, so two players on one device don't share the stored text.
    /// </summary>
    public string GetSignPrefsKey() => $"WargroupSign{EntityManager.UserId}";

    public void SetSignPrefs(string msg) => Store.SetText(GetSignPrefsKey(), msg);

    /// <summary>
    /// True while some box is earned but not taken: a score of 60 lights the point for an untaken
    /// box at 50, but not for one at 80.
    /// </summary>
    public bool IsShowSacrificeRedPoint() => SacrificeBoxPrototype.All
        .Exists(box => box.score <= curSacrificeContribute && !sacrificeBoxList.Contains(box.PrototypeId));

    public void CheckSacrificeRedPoint() =>
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.wargroupSacrifice, IsShowSacrificeRedPoint());

    /// <summary>
    /// Either reason is enough, so claiming the money leaves the point lit until the player has
    /// signed too.
    /// </summary>
    public void CheckWealRedPoint() =>
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.WargroupWeal, !signState || rewardMoney > 0);

    /// <summary>The forts that the group holds.</summary>
    public string GetFortressName()
    {
        // Without the map it can't be told whether the group holds a fort, so the text stays empty
        // and doesn't claim that there is none.
        if (FortressModule.Instance.MapDict is null) return "";
        string names = string.Join(' ', FortressModule.Instance.OwnForts.Select(fort => fort.Name));
        return names != "" ? names : Lang.WARGROUP_NO_FORTRESS;
    }

    /// <summary>
    /// A message that carries just JoinNum changes the number of drinkers and leaves end time, odds
    /// and states as they were.
    /// </summary>
    public void UpdateFireData(GCPushWarGroupExpMsg msg)
    {
        if (msg.HasEndTime) expEndTime = msg.EndTime;
        if (msg.HasAddOdds) fireAddOdds = msg.AddOdds;
        if (msg.HasDrinkState) fireDrinkState = msg.DrinkState == yes;
        if (msg.HasFullState) fireDrinkFull = msg.FullState == yes;
        if (msg.HasJoinNum) firDrinkNum = msg.JoinNum;
    }

    public void UpdateBossInfo(GCPushWarGroupBossInfoMsg msg)
    {
        BossInfoMsg = msg;
        // Both ids could be 0 when there is no team, and would then match; the first test rules
        // that out.
        bool isOwnTeam = msg.TeamID > 0 && msg.TeamID == TeamModule.Instance.TeamID;
        // The tip comes with every message for the own team while the kills are at or above the
        // limit, not just when it is reached.
        if (isOwnTeam && msg.PlayerKillNum >= SystemPrototype.GetIntParam(SystemPrototype.WarGroupDadaoMaxNum))
            MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_KILL_MAX);
    }

    public void UpdateAskQuestionData(GCPushWarGroupAnswerMsg msg)
    {
        if (msg.HasActStartTime) AskQuestionStartTime = msg.ActStartTime;
        if (msg.HasAnswerEndTime) AskQuestionEndTime = msg.AnswerEndTime;
        if (msg.HasQuestionId) QuestionId = msg.QuestionId;
        // Tests the stored id, so it has to follow the line above. An id of 0 forgets the selected
        // question and lets the panel open by itself again.
        if (QuestionId < 1) (selectQuesId, hasLeftQuiz) = (0, false);       // the next quiz may begin with the last one's question
        if (msg.HasId) QuestionIndex = msg.Id;
        // Unlike the fields above, the answers are replaced without a test: a message that brings
        // none empties the list.
        Replace(answerList, msg.answersList);
    }

    public void RefreshRankData(GCPushKillRank data) => (RankKillNum, RankDamage) = (data.KillNum, data.Damage);

    /// <summary>
    /// Gives 0 while there is no user, so the merit properties can be read at that time.
    /// </summary>
    static int Own(EnumAttributeType merit) => EntityManager.User?.GetIntAttribute((int)merit) ?? 0;

    /// <summary>
    /// Called by Clear. The lists are emptied in place, since they have no setter and others may
    /// hold them.
    /// </summary>
    void ClearActivities()
    {
        rewardMoney = sacrificeCount = curSacrificeContribute = firDrinkNum = 0;
        QuestionId = QuestionIndex = selectQuesId = selectAnswerId = answerRightNum = 0;
        expEndTime = AskQuestionStartTime = AskQuestionEndTime = 0;
        signState = fireDrinkState = fireDrinkFull = hasLeftQuiz = false;
        // The resting value is 100 percent, not 0 like the other numbers.
        fireAddOdds = usualFireOdds;
        sacrificeBoxList.Clear();
        answerList.Clear();
    }
}
