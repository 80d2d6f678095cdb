/*
 * Handles the server's answers and pushes about the group's record, name, notice, history,
 * buildings and skills. HearGroup registers the handlers; those for the player's own actions
 * return early on a refused result. Accepted data goes into WarGroupManager before a notification
 * is posted, since listeners read it there. OnGetWarGroupInfoResponse serves every kind of
 * information request and chooses by the type that the message carries. The full record also opens
 * the group's window and closes the finder.
 */
using static NetManager;
using static NotificationNames;

/// <summary>What the server tells of the group itself, its buildings and its skills.</summary>
public sealed partial class WarGroupModule
{
    static void HearGroup()
    {
        Net.Register<GCPushWarGroupInfo>(OnNotifyWarGroupInitInfoOnline);
        Net.Register<GCPushImportantData>(OnImportantDataNotify);
        Net.Register<GCCreatWarGroupResult>(OnWarGroupCreateResponse);
        Net.Register<GCModifyNameResult>(OnWarGroupRenameResponse);
        Net.Register<GCModifyNoticeResult>(OnWarGroupDeclareResponse);
        Net.Register<GCGetWarGroupInfoResult>(OnGetWarGroupInfoResponse);
        Net.Register<GCPushWarGroupHistory>(OnWarGroupPushHistoryNotify);
        Net.Register<GCLevelUpBuildResult>(OnBuildLevelUpResponse);
        Net.Register<GCAllocationSkillPointResult>(OnAllocationSkillPointReponse);
        Net.Register<GCLevelUpSkillResult>(OnLearnSkillResponse);
    }

    /// <summary>
    /// At login, after a broken line, and whenever much has changed: on a new day there is something to claim again. A finder that is
    /// still open has nothing left to offer, and makes way for the group's window.
    /// </summary>
    static void OnNotifyWarGroupInitInfoOnline(GCPushWarGroupInfo msg)
    {
        // Must be worked out before InitUserInfo overwrites uid. With 7 stored, a message with 9
        // or 0 forgets the old group first; one without an id, or with 7, doesn't.
        bool wasPutOutUnheard = msg.HasWarGroupId && Manager.uid > 0 && Manager.uid != msg.WarGroupId;      // while the line was cut
        if (wasPutOutUnheard) ForgetGroup();
        Manager.InitUserInfo(msg);
        Post(WARGROUP_REFRESH_SIGN_BTN);
        Post(WARGROUP_UI_SETSKILL_REFRESH);
        // Just fills the timer, so the request goes out with the next update, if the window is
        // meant to be shown.
        Manager.RefreshWindow();
        if (Manager.uid > 0 && Screens.GetUIObject(EnumUIType.WarGroupApplyPanel) is not null)
            SendGetWarGroupInfoRequest(EGetWargroupInfoType.All);
    }

    static void OnImportantDataNotify(GCPushImportantData msg)
    {
        // Remembered before the data is taken, so that the skill page is refreshed only when the
        // points really differ.
        int points = Manager.skillPoint;
        Manager.SetImportData(msg);
        if (Manager.skillPoint != points) Post(WARGROUP_UI_SETSKILL_REFRESH);
        Post(WARGROUP_UI_REFRESH_MONEY);
        Post(WARGROUP_REFRESH_SACRIFICEUI);
        // The message may have raised today's score past a box, so the point is judged again after
        // it is stored.
        Manager.CheckSacrificeRedPoint();
    }

    static void OnWarGroupCreateResponse(GCCreatWarGroupResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Tip(LangStringDefine.WARGROUP_CREATE_SUCCESS);
        // The record has to be in place before the window opens below and reads it.
        Manager.InitWarGroupInfo(msg.WarGroup);
        Screens.CloseMutexUI(EnumUIType.WarGroupApplyPanel);
        Manager.ShowWarGroupUI();
    }

    static void OnWarGroupRenameResponse(GCModifyNameResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Tip(LangStringDefine.WARGROUP_RENAME_SUCCESS);
        Screens.CloseMutexUI(EnumUIType.WarGroupRenamePanel);
        // Takes the name from the answer, and before the notification, so that listeners find the
        // new one.
        Manager.ModifyName(msg.Name);
        Post(WARGROUP_UI_REFRESH_NAME);
    }

    static void OnWarGroupDeclareResponse(GCModifyNoticeResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Screens.CloseMutexUI(EnumUIType.WarGroupModifyDecalaraPanel);
        Manager.ModifyDeclaration(msg.Notice);
        Post(WARGROUP_UI_REFRESH_DECLARATION);
        Tip(LangStringDefine.WARGROUP_MODIFY_DECALAR_SUCCESS);
    }

    static void OnGetWarGroupInfoResponse(GCGetWarGroupInfoResult msg)
    {
        LogCtrl.Debug("res.type {0}", msg.Type);
        // A missing record becomes an empty one, so the cases below can read its lists. Histories
        // are then emptied, while the other lists of the record keep their entries.
        var group = msg.HasWarGroup ? msg.WarGroup : new();
        var type = (EGetWargroupInfoType)msg.Type;
        switch (type)
        {
            case EGetWargroupInfoType.History or EGetWargroupInfoType.Sacrifice:
                // An answer of either kind replaces the stored history, even with nothing, and
                // then opens the panel for that type.
                Manager.UpdateHistory(type == EGetWargroupInfoType.History ? group.historysList : group.sacrificeHistorysList, type);
                Screens.OpenMutexUI(EnumUIType.WarGroupHistoryPanel, [type]);
                break;
            case EGetWargroupInfoType.Build:
                // The buildings are handled by UpdateBuild. The record made below carries just the
                // two base parts, so InitWarGroupInfo finds no members or buildings in it and
                // leaves both lists alone.
                Manager.UpdateBuild([.. group.buildsList]);
                Manager.InitWarGroupInfo(
                    new() { WarGroupBase1 = group.WarGroupBase1 ?? new(), WarGroupBase2 = group.WarGroupBase2 ?? new() });
                Post(WARGROUP_UI_BUILD_REFRESH_DETAIL);
                break;
            default:
                // Reached by All, Info, Member and Skill alike: each of these answers shows the
                // window, even if it was closed.
                Manager.InitWarGroupInfo(group);
                // Also sets the refresh timer to 0, so the next full request is a whole interval
                // away.
                Manager.ShowWarGroupUI();
                Screens.CloseMutexUI(EnumUIType.WarGroupSendApplyUI, EnumUIType.WarGroupApplyPanel);
                WarGroupManager.ShowButtonRedPoint(lacksGroup: false);
                Post(WARGROUP_UI_REFRESH_MONEY);        // for the page that is open already
                Post(WARGROUP_UI_REFRESH_MEMBERUI);
                break;
        }
    }

    static void OnWarGroupPushHistoryNotify(GCPushWarGroupHistory msg)
    {
        if (!msg.HasHistory) return;
        // Also brings the next full request forward, since the entry may stand for a change
        // elsewhere in the record.
        Manager.AddHistory(msg.History);
        Post(WARGROUP_REFRESH_HISTORY);
    }

    static void OnBuildLevelUpResponse(GCLevelUpBuildResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        // Comes before the lookup, so that the tip is built from the building as it stands after
        // the upgrade.
        Manager.BuildLevelUpResult(msg);
        // If either lookup finds nothing, just the tip is left out; the page is refreshed
        // regardless.
        if (Manager.GetBuildData((EWarGroupBuildType)msg.Type) is { } building && WarGroupBuildPrototype.Of(building.BuildId) is { } row)
            Tip(LangStringDefine.WARGROUP_BUILDING_LEVELUP_SUCCESS, row.Name, row.upTime);
        Post(WARGROUP_UI_BUILD_REFRESH_DETAIL);
    }

    static void OnAllocationSkillPointReponse(GCAllocationSkillPointResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Manager.AllowcationSkillPoint(msg);
        Post(WARGROUP_UI_SETSKILL_REFRESH);
    }

    static void OnLearnSkillResponse(GCLevelUpSkillResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Manager.LearnSkillResult(msg);
        // Carries the new skill's id, so that a listener can tell which skill was learned.
        Post(WARGROUP_UI_LEARNSKILL_REFRESH, msg.NewSkillId);
    }
}
