/*
 * Handles the answers and pushes for weal, signing, offerings, the bonfire, the quiz, the boss and
 * the kill ranking. HearActivities registers the handlers. Those for the player's own actions stop
 * unless ResultSuccess accepts the result, so a refused action changes nothing here. The others
 * write to WarGroupManager first and then post a notification or open a panel, because what
 * listens reads the manager and not the message.
 */
using static NetManager;
using static NotificationNames;

/// <summary>What the server tells of weal, offerings and the territory.</summary>
public sealed partial class WarGroupModule
{
    static void HearActivities()
    {
        Net.Register<GCGetAwardMoneyResult>(OnGetAwardMoneyResponse);
        Net.Register<GCWarGroupSignResult>(HandleWarGroupSignMsg);
        Net.Register<GCWarGroupSacrificeResult>(HandleWarGroupSacrificeResult);
        Net.Register<GCTakeSacrificeBoxResult>(HandleTakeSacrificeBoxResult);
        Net.Register<GCEnterManorResult>(OnEnterManorResult);
        // The answer to leaving the territory needs no action here, so its handler is empty, as is
        // the one for a quiz answer below.
        Net.Register<GCExitManorResult>(static _ => { });
        Net.Register<GCPushWarGroupExpMsg>(HandlePushWargroupExpMsg);
        Net.Register<GCExpDrinkResult>(HandleExpDrinkResult);
        Net.Register<GCPushWarGroupBossInfoMsg>(HandlePushWargroupBossInfo);
        Net.Register<GCPushWarGroupAnswerMsg>(HandlePushWargroupAnswerMag);
        Net.Register<GCWarGroupAnswerResult>(static _ => { });
        Net.Register<GCWarGroupRightNumResult>(HandleAnswerRightNumResult);
        Net.Register<GCPushKillRank>(handleGCPushKillRank);
    }

    static void OnGetAwardMoneyResponse(GCGetAwardMoneyResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        // Has to come before the check, which lights the point for a reward above 0.
        Manager.SetRewardMoney(0);
        Manager.CheckWealRedPoint();
        Post(WARGROUP_REFRESH_WEAL_REDPOINT);
        Post(WARGROUP_REFRESH_SIGN_BTN);
    }

    static void HandleWarGroupSignMsg(GCWarGroupSignResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        Tip(LangStringDefine.WARGROUP_SIGN_SUCCESS);
        // Set before the notification and the check, since both lead to code that reads the state.
        // The point still stays lit if money is waiting.
        Manager.SetSignState(true);
        Post(WARGROUP_REFRESH_SIGN_BTN);
        Manager.CheckWealRedPoint();
    }

    static void HandleWarGroupSacrificeResult(GCWarGroupSacrificeResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        // An unknown row costs just the tip; the offering was accepted and is counted below all
        // the same.
        if (SacrificePrototype.Of(msg.TempId) is { } row)
            Tip(LangStringDefine.SystemGetWargroupMoney, row.money);
        Manager.AddSacrificeCount();
        Post(WARGROUP_REFRESH_SACRIFICEUI);
    }

    static void HandleTakeSacrificeBoxResult(GCTakeSacrificeBoxResult msg)
    {
        if (!ResultSuccess(msg.Result)) return;
        // Added before the check, or the box just taken would still count as open and keep the
        // point lit.
        Manager.sacrificeBoxList.Add(msg.Id);
        Post(WARGROUP_REFRESH_SACRIFICEUI);
        Manager.CheckSacrificeRedPoint();
    }

    static void OnEnterManorResult(GCEnterManorResult msg)
    {
        // The group's window closes once the server has let the player in, not when the request is
        // sent.
        if (ResultSuccess(msg.Result)) Manager.HideWarGroupUI();
    }

    static void HandlePushWargroupExpMsg(GCPushWarGroupExpMsg msg)
    {
        const int burning = 1;
        // Any other type ends the evening: bonfire and quiz panels close, and the stored data
        // stays untouched.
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
        // The data is kept in every scene, but the panel opens or refreshes just in the group's
        // own territory.
        if (!SceneParamManager.Instance.EquipType(EnumSceneType.WarGroup)) return;
        if (Screens.GetUI<WarGroupExitLand>(EnumUIType.WarGroupExitLand) is { } open) open.RefreshBossInfo();
        else Screens.OpenUI(EnumUIType.WarGroupExitLand);
    }

    static void HandlePushWargroupAnswerMag(GCPushWarGroupAnswerMsg msg)
    {
        // Comes first because it may reset hasLeftQuiz, and because the panel reads the manager.
        Manager.UpdateAskQuestionData(msg);
        // An open panel refreshes even without a question. A closed one opens for an id above 0,
        // unless the player has left the quiz.
        if (Screens.GetUI<WarGroupAskQuestionPanel>(EnumUIType.WarGroupAskQuestionPanel) is { } open) open.Refresh();
        else if (msg.QuestionId > 0 && !Manager.hasLeftQuiz) Screens.OpenUI(EnumUIType.WarGroupAskQuestionPanel);
    }

    static void HandleAnswerRightNumResult(GCWarGroupRightNumResult msg) => Manager.answerRightNum = msg.RightNum;

    static void handleGCPushKillRank(GCPushKillRank msg) => Manager.RefreshRankData(msg);
}
