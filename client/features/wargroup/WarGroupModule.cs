/// <summary>Carries all that is asked and told about war groups.</summary>
public sealed partial class WarGroupModule : BaseObject, IServerMessage
{
    /// <summary>
    /// Turns what the windows ask into messages to the server, and registers the handlers for what
    /// comes back. The send methods return nothing: a result arrives later at a handler in another
    /// part of the class, which updates WarGroupManager and then tells the windows. Requests that
    /// carry a collection aren't sent when it is empty. RegisterMessageHandler has to run before
    /// messages are expected, as it joins all four groups of handlers. The enum values travel as
    /// numbers, All as 0 up to Sacrifice as 6, so their order must stay.
    /// </summary>
    public enum EGetWargroupInfoType { All, Info, Member, Build, History, Skill, Sacrifice }

    /// <summary>
    /// Sent as CostType, counting from 1: Item is 1, MoneyOnce 2 and MoneyTen 3. A value put in
    /// between would shift the later ones.
    /// </summary>
    public enum ELearnSkillType { Item = 1, MoneyOnce, MoneyTen }

    /// <summary>
    /// The messages carry yes and no as the numbers 1 and 0.
    /// </summary>
    const int yes = 1;

    /// <summary>
    /// Looked up at each use; the exclamation mark merely silences the compiler, so the module must
    /// exist before this is read.
    /// </summary>
    public static WarGroupModule Instance => ModuleManager.Instance.GetModule<WarGroupModule>()!;

    static NetManager Net => NetManager.Instance;
    static WarGroupManager Manager => WarGroupManager.Instance;
    static WarGroupFinder Finder => WarGroupFinder.Instance;
    /// <summary>
    /// The answer comes to OnGetWarGroupInfoResponse, where most types open a window; a Build
    /// request refreshes the data without opening one.
    /// </summary>
    public static void SendGetWarGroupInfoRequest(EGetWargroupInfoType type) => Send(new CGGetWarGroupInfoMsg { Type = (int)type });

    public static void SendWarGroupListRequest(int page) => Send(new CGGetListMsg { Page = page });

    /// <summary>
    /// The argument is the number that players search for, sent as ShowId, and not the long id that
    /// the other requests use.
    /// </summary>
    public static void SendWarGroupSearchRequest(int uid) => Send(new CGSearchWarGroupMsg { ShowId = uid });

    public static void SendWarGroupApplyRequest(IEnumerable<long> WarGroupIdList, string msg)
    {
        var request = new CGApplyJoinMsg { ApplyMessage = msg };
        foreach (long id in WarGroupIdList) request.AddWarGroupId(id);
        // Counts the ids in the request and not in the argument, so the given sequence is walked
        // just once.
        if (request.warGroupIdList.Count > 0) Send(request);
    }

    public static void SendWarGroupCreateRequest(string name, string declaration, int imageId, bool autoCome) =>
        Send(new CGCreatWarGroupMsg { Name = name, Notice = declaration, Flag = imageId, IsAutoCome = autoCome ? yes : 0 });

    public static void SendRenameWarGroupName(string name) => Send(new CGModifyNameMsg { Name = name });

    public static void SendWarGroupDeclareRequest(string declare) => Send(new CGModifyNoticeMsg { Notice = declare });

    public static void SendLeaveWarGroupRequest() => Send(new CGExitWarGroupMsg());

    public static void SendWarGroupChangePosRequest(long playerId, int posId) =>
        Send(new CGChangePositionMsg { PlayerId = playerId, Position = posId });

    public static void SendWarGroupKickOutRequest(long playerId) => Send(new CGKickMemberMsg { PlayerGuid = playerId });

    public static void OnGetApplyMemberRequest() => Send(new CGGetApplyMemberMsg());

    public static void SendWarGroupDealApplyRequest(IEnumerable<long> playerId, bool agree)
    {
        // One decision holds for all the players in the request: 1 accepts them, 0 turns them
        // down.
        var request = new CGDealApplyMsg { Type = agree ? yes : 0 };
        foreach (long id in playerId) request.AddPlayerGuid(id);
        if (request.playerGuidList.Count > 0) Send(request);
    }

    public static void SendApplyAutoJoin(bool auto) => Send(new CGSetApplyAutoMsg { IsAutoCome = auto ? yes : 0 });

    public static void SendBuildLevelUpRequest(EWarGroupBuildType type) => Send(new CGLevelUpBuildMsg { Type = (int)type });

    /// <param name="setSkillList">By slot, the levels to add.</param>
    public static void SendAllocationSkillPointRequest(Dictionary<int, int> setSkillList)
    {
        var request = new CGAllocationSkillPointMsg();
        // The levels are an increase and not a target: slot 2 with 3 asks for three more levels in
        // slot 2.
        foreach (var (slot, levels) in setSkillList) request.AddSkillData(new() { SkillPos = slot, LevelUpCount = levels });
        if (setSkillList.Count > 0) Send(request);
    }

    public static void SendLearnSkillRequest(int skillId, ELearnSkillType type) =>
        Send(new CGLevelUpSkillMsg { SkillId = skillId, CostType = (int)type });

    /// <summary>
    /// The reward isn't touched here; it drops to 0 when the server confirms.
    /// </summary>
    public static void SendGetAwardMoneyRequest() => Send(new CGGetAwardMoneyMsg());

    public static void SendWarGroupSignMsg(string msg) => Send(new CGWarGroupSignMsg { Content = msg });

    public static void SendWarGroupSacrifice(int id) => Send(new CGWarGroupSacrificeMsg { TempId = id });

    public static void SendTakeSacrificeBox(int id) => Send(new CGTakeSacrificeBoxMsg { Id = id });

    public static void SendEnterManor()
    {
        // The window stays open until OnEnterManorResult hears of success.
        Send(new CGEnterManorMsg());
        LogCtrl.Debug("SendEnterManor ");
    }

    public static void SendExitManor() => Send(new CGExitManorMsg());

    public static void SendBattleBossAct(long entityId) => Send(new CGBattleBossActMsg { NpcUid = entityId });

    public static void SendExpDrink() => Send(new CGExpDrinkMsg());

    public static void SendWarGroupAnswer(string msg) => Send(new CGWarGroupAnswerMsg { AnswerContent = msg });

    public void RegisterMessageHandler()
    {
        HearGroup();
        HearMembers();
        HearActivities();
        // The rankings are kept in this object, so these handlers belong to the instance, unlike
        // the static ones for group and activities.
        HearFight();
    }

    /// <summary>
    /// The number names a text, and the words fill its places in the given order.
    /// </summary>
    static void Tip(int text, params object[] words) => MessageTipsManager.ShowMessage(text, words);
}
