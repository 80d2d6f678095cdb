using Engine.UI;
using static NetManager;
using static NotificationNames;

/// <summary>What the server tells of finding, joining and leaving a group, and of its seats.</summary>
public sealed partial class WarGroupModule
{
    static void HearMembers()
    {
        Net.Register<GCWarGroupListResult>(OnWarGroupListResponse);
        Net.Register<GCSearchWarGroupResult>(OnWarGroupSearchResponse);
        Net.Register<GCApplyJoinResult>(OnWarGroupApplyResponse);
        Net.Register<GCPushJoinWarGroup>(OnJoinWarGroupNotify);
        Net.Register<GCPushApplyJoinMsg>(HandlePushApplyJoinMsg);
        Net.Register<GCGetApplyMemberResult>(OnGetApplyMemberResponse);
        Net.Register<GCDealApplyResult>(OnWarGroupDealApplyResponse);
        Net.Register<GCSetApplyAutoResult>(OnSetApplyAutoResult);
        Net.Register<GCChangePositionResult>(OnWarGroupPosChangeResponse);
        Net.Register<GCExitWarGroupResult>(OnLeaveWarGroupResponse);
        Net.Register<GCKickMemberResult>(OnWarGroupKickOutResponse);
        Net.Register<GCKickOutResult>(OnKickoutNotify);
    }

    static void OnWarGroupListResponse(GCWarGroupListResult msg)
    {
        Finder.maxPage = msg.PageMax;
        Finder.AddWarGroupListInfo(msg);
        if (Screens.GetUIObject(EnumUIType.WarGroupApplyPanel) is null) Screens.OpenMutexUI(EnumUIType.WarGroupApplyPanel);
        else MessageController.Instance.SendNotification(WARGROUP_APPLYUI_REFRESH_WARGROUPLIST, null, null, msg.Page);
    }

    static void OnWarGroupSearchResponse(GCSearchWarGroupResult msg)
    {
        Finder.SetSearchWarGroupResult(msg.HasWarGroupSimple ? msg.WarGroupSimple : null);
        Post(WARGROUP_APPLYUI_REFRESH_SEARCHLIST);
    }

    static void OnWarGroupApplyResponse(GCApplyJoinResult msg)
    {
        if (!ResultSuccess(msg.Result) || msg.warGroupIdList.Count == 0) return;
        Finder.RefreshApplySuccesWarGroupInfo(msg.warGroupIdList);
        Post(WARGROUP_APPLYUI_APPLY_REFRESH);
        Tip(LangStringDefine.WARGROUP_APPLYMESSAGE_SEND);
        Screens.CloseMutexUI(EnumUIType.WarGroupSendApplyUI);
    }

    static void OnJoinWarGroupNotify(GCPushJoinWarGroup msg)
    {
        WarGroupManager.ShowButtonRedPoint(lacksGroup: false);
        Tip(LangStringDefine.WARGOURP_JOINNOTIFY, Markup.Literal(msg.WarGroupName));
    }

    static void HandlePushApplyJoinMsg(GCPushApplyJoinMsg msg) => Manager.MarkApplicants(unseen: true);

    static void OnGetApplyMemberResponse(GCGetApplyMemberResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Manager.InitApplyPlayers(msg.applyMembersList);
        Post(WARGROUP_UI_OPEN_APPLYUI);
    }

    static void OnWarGroupDealApplyResponse(GCDealApplyResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        if (msg.Type == yes)
        {
            Manager.AddMember(msg.membersList);
            Manager.DeleteJoinPlayer(msg.membersList);
            Manager.DeleteJoinPlayer(msg.playerGuidList);
            foreach (var member in msg.membersList) Tip(LangStringDefine.WARGROUP_AGREE_JOIN, Markup.Literal(member.Name));
        }
        else Manager.ClearAllJoinPlayer();
        Post(WARGROUP_UI_OPEN_APPLYUI);
    }

    static void OnSetApplyAutoResult(GCSetApplyAutoResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Manager.SetAutoJoin(msg.IsAutoCome);
        Tip(Manager.autojoin ? LangStringDefine.WARGROUP_AUTOAPPLY_OPEN : LangStringDefine.WARGROUP_AUTOAPPLY_CLOSE);
        Post(WARGROUP_MEMBERUI_AUTOJOIN_REFRESH);
    }

    static void OnWarGroupPosChangeResponse(GCChangePositionResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        foreach (var moved in msg.positionDataList) Manager.SetPosition(moved.PlayerId, moved.Position);
        // His own, or what he has just given: the last one, after that of whoever has made room.
        var news = msg.positionDataList.OrderBy(static moved => EntityManager.IsUser(moved.PlayerId)).LastOrDefault();
        // Who gives one knows the members. Who gets one may not.
        string? name = Manager.GetMemberData(news?.PlayerId ?? 0)?.Name ?? EntityManager.User?.entityName;
        Tip(LangStringDefine.WARGROUP_SETPOS_SUCCESS, Markup.Literal(name), WarGroupPowerPrototype.GetPowerName(news?.Position ?? 0));
        Post(WARGROUP_SETPOS_REFRESH);
        Post(WARGROUP_UI_REFRESH_MEMBERUI);
    }

    static void OnLeaveWarGroupResponse(GCExitWarGroupResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Tip(LangStringDefine.WARGROUP_EXIT_SUCCESS);
        ForgetGroup();
        Finder.Clear();
        Finder.RequestWarGroupList();
    }

    static void OnWarGroupKickOutResponse(GCKickMemberResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        if (Manager.GetMemberData(msg.PlayerGuid) is not { } member)
        {
            LogCtrl.Error($"找不到踢掉玩家的信息 {msg.PlayerGuid}");
            return;
        }
        Tip(LangStringDefine.WARGROUP_KICKOUT_SUCCESS, Markup.Literal(member.Name));
        Manager.DeleteMember(msg.PlayerGuid);
        Post(WARGROUP_UI_REFRESH_MEMBERUI);
    }

    static void OnKickoutNotify(GCKickOutResult msg) => ForgetGroup();

    static void ForgetGroup()
    {
        Manager.HideWarGroupUI();
        Screens.CloseMutexUI(EnumUIType.WarGroupBuildSetSkillPanel, EnumUIType.WarGroupModifyDecalaraPanel, EnumUIType.WarGroupPosPanel,
            EnumUIType.WarGroupPosSettingPanel, EnumUIType.WarGroupRenamePanel, EnumUIType.WarGroupHistoryPanel, EnumUIType.WarGroupSignUI);
        Manager.MarkApplicants(unseen: false);
        Manager.Clear();
    }
}
