using static NetManager;
using static NotificationNames;

/// <summary>What the server tells of weal, offerings and the territory.</summary>
public sealed partial class WarGroupModule
{
    static void HearActivities()
    {
        Hear<GCGetAwardMoneyResult>(MessageID.GCGetAwardMoneyResult, OnGetAwardMoneyResponse);
        Hear<GCWarGroupSignResult>(MessageID.GCWarGroupSignResult, HandleWarGroupSignMsg);
        Hear<GCWarGroupSacrificeResult>(MessageID.GCWarGroupSacrificeResult, HandleWarGroupSacrificeResult);
        Hear<GCTakeSacrificeBoxResult>(MessageID.GCTakeSacrificeBoxResult, HandleTakeSacrificeBoxResult);
        Hear<GCEnterManorResult>(MessageID.GCEnterManorResult, OnEnterManorResult);
        Hear<GCExitManorResult>(MessageID.GCExitManorResult, static _ => { });
        Hear<GCPushWarGroupExpMsg>(MessageID.GCPushWarGroupExpMsg, HandlePushWargroupExpMsg);
        Hear<GCExpDrinkResult>(MessageID.GCExpDrinkResult, HandleExpDrinkResult);
        Hear<GCPushWarGroupBossInfoMsg>(MessageID.GCPushWarGroupBossInfoMsg, HandlePushWargroupBossInfo);
        Hear<GCPushWarGroupAnswerMsg>(MessageID.GCPushWarGroupAnswerMsg, HandlePushWargroupAnswerMag);
        Hear<GCWarGroupAnswerResult>(MessageID.GCWarGroupAnswerResult, static _ => { });
        Hear<GCWarGroupRightNumResult>(MessageID.GCWarGroupRightNumResult, HandleAnswerRightNumResult);
        Hear<GCPushKillRank>(MessageID.GCPushKillRank, handleGCPushKillRank);
    }

    static void OnGetAwardMoneyResponse(GCGetAwardMoneyResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Manager.SetRewardMoney(0);
        Manager.CheckWealRedPoint();
        Post(WARGROUP_REFRESH_WEAL_REDPOINT);
        Post(WARGROUP_REFRESH_SIGN_BTN);
    }

    static void HandleWarGroupSignMsg(GCWarGroupSignResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Tip(LangStringDefine.WARGROUP_SIGN_SUCCESS);
        Manager.SetSignState(true);
        Post(WARGROUP_REFRESH_SIGN_BTN);
        Manager.CheckWealRedPoint();
    }

    static void HandleWarGroupSacrificeResult(GCWarGroupSacrificeResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        if (PrototypeManager.Instance.GetPrototype<SacrificePrototype>(msg.TempId) is { } row)
            Tip(LangStringDefine.SystemGetWargroupMoney, row.money);
        Manager.AddSacrificeCount();
        Post(WARGROUP_REFRESH_SACRIFICEUI);
    }

    static void HandleTakeSacrificeBoxResult(GCTakeSacrificeBoxResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Manager.sacrificeBoxList.Add(msg.Id);
        Post(WARGROUP_REFRESH_SACRIFICEUI);
        Manager.CheckSacrificeRedPoint();
    }

    static void OnEnterManorResult(GCEnterManorResult msg)
    {
        if (ResultSuccess(msg.Result)) Manager.HideWarGroupUI();
    }

    static void HandlePushWargroupExpMsg(GCPushWarGroupExpMsg msg)
    {
        const int burning = 1;
        if (msg.Type != burning)
        {
            Screens.CloseUI(EnumUIType.FirePanel);
            Screens.CloseUI(EnumUIType.WarGroupAskQuestionPanel);
            return;
        }
        Manager.UpdateFireData(msg);
        Screens.OpenUI(EnumUIType.FirePanel);
        Post(WARGROUP_REFRESH_FIREUI);
    }

    static void HandleExpDrinkResult(GCExpDrinkResult msg)
    {
        if (ResultSuccess(msg.Result)) Manager.fireDrinkState = true;
    }

    static void HandlePushWargroupBossInfo(GCPushWarGroupBossInfoMsg msg)
    {
        Manager.UpdateBossInfo(msg);
        if (!SceneParamManager.Instance.EquipType(EnumSceneType.WarGroup)) return;
        if (Screens.GetUI<WarGroupExitLand>(EnumUIType.WarGroupExitLand) is { } open) open.RefreshBossInfo();
        else Screens.OpenUI(EnumUIType.WarGroupExitLand);
    }

    static void HandlePushWargroupAnswerMag(GCPushWarGroupAnswerMsg msg)
    {
        Manager.UpdateAskQuestionData(msg);
        if (Screens.GetUI<WarGroupAskQuestionPanel>(EnumUIType.WarGroupAskQuestionPanel) is { } open) open.Refresh();
        else if (msg.QuestionId > 0) Screens.OpenUI(EnumUIType.WarGroupAskQuestionPanel);
    }

    static void HandleAnswerRightNumResult(GCWarGroupRightNumResult msg) => Manager.answerRightNum = msg.RightNum;

    static void handleGCPushKillRank(GCPushKillRank msg) => Manager.RefreshRankData(msg);
}
