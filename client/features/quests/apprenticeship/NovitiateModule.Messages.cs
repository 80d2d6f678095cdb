using static EnumNovitiateLevelType;

/// <summary>What goes to the server, and what comes back.</summary>
public sealed partial class NovitiateModule
{
    static NetManager Net => NetManager.Instance;

    public static void SendMsgCGSignUp(EnumNovitiateLevelType type) => Send(new CGSignUp { Type = (int)type });

    public static void SendMsgCGGetMasters() => Send(new CGGetMasters());

    public static void SendMsgCGGetPupils() => Send(new CGGetPupils());

    public static void SendMsgCGTakeAsMaster(long id) => Send(new CGTakeAsMaster { Guid = id });

    public static void SendMsgCGApplyChoice(bool accepts, long uid) =>
        Send(new CGApplyChoice { Operate = accepts ? 1 : 0, MasterID = uid });

    public static void SendMsgCGDelMaster() => Send(new CGDelMaster());

    public static void SendMsgCGDelPupil(long uid) => Send(new CGDelPupil { Guid = uid });

    public static void SendMsgCGGraduate(long uid) => Send(new CGGraduate { Guid = uid });

    public static void SendMsgCGGraduateChoice(bool agrees) => Send(new CGGraduateChoice { Operate = agrees ? 1 : 0 });

    public static void SendMsgCGGetNovitiateReward(int id, EnumNovitiateLevelType type, long discipleId) =>
        Send(new CGGetNovitiateReward { Id = id, Type = (int)type, Guid = discipleId });

    public void RegisterMessageHandler()
    {
        Net.Register<GCSignUpResult>(HandleGCSignUpResult);
        Net.Register<GCGetMasters>(found => Recommend(EnumRecommendType.Teacher, found.infosList));
        Net.Register<GCGetPupils>(found => Recommend(EnumRecommendType.Disciple, found.infosList));
        Net.Register<GCTakeAsMaster>(answer => LogCtrl.Debug($"GCTakeAsMaster {answer.Result}"));
        Net.Register<GCPushApplyMsg>(asked => Manager.PushApplyMsg(asked.MasterID, asked.MasterName));
        Net.Register<GCApplyChoice>(answer => LogCtrl.Debug($"GCApplyChoice {answer.Result}"));
        Net.Register<GCDelMaster>(HandleGCDelMaster);
        Net.Register<GCDelPupil>(HandleGCDelPupil);
        Net.Register<GCSendGraduateMsg>(asked => Manager.DiscipleGraduateForDisciple(asked.MasterName));
        Net.Register<GCGraduateChoiceResult>(HandleGCGraduateChoiceResult);
        Net.Register<GCLoginPushNovitiate>(HandleGCLoginPushNovitiate);
        Net.Register<GCUpdateNovitiateInfo>(HandleGCUpdateNovitiateInfo);
        Net.Register<GCGetNovitiateReward>(HandleGCGetNovitiateReward);
        Net.Register<GCLoginPushNovitiateAchive>(HandleGCLoginPushNovitiateAchive);
        Net.Register<GCUpdateNovitiateAchive>(HandleGCUpdateNovitiateAchive);
    }

    static void Recommend(EnumRecommendType type, IEnumerable<NovitiateInfo> infos) =>
        FriendRecommendManager.Instance.ProcessDatasNovitiate(type, infos);

    static void HandleGCSignUpResult(GCSignUpResult answer)
    {
        if (NetManager.ResultSuccess(answer.Result)) MessageTipsManager.ShowMessage(LangStringDefine.Novitiate_Sigin_Succeed);
    }

    void HandleGCDelMaster(GCDelMaster answer)
    {
        if (!NetManager.ResultSuccess(answer.Result)) return;
        SetCDTime(answer.CdTime);
        int removed = Listed(Teacher).RemoveAll(info => info.Status != Graduated);
        if (removed != 1) LogCtrl.Error($"HandleGCDelMaster Error    {removed}");
        Manager.RefreshDataList();
    }

    void HandleGCDelPupil(GCDelPupil answer)
    {
        if (!NetManager.ResultSuccess(answer.Result)) return;
        SetCDTime(answer.CdTime);
        RemoveDataToMap(Disciple, answer.Guid);
        Manager.RefreshDataList();
    }

    void HandleGCGraduateChoiceResult(GCGraduateChoiceResult answer)
    {
        if (!NetManager.ResultSuccess(answer.Result)) return;
        IsGraduate = true;
        if (answer.Guid > 0)
        {
            DiscipleCount++;
            if (GetMapData(Disciple, answer.Guid) is { } info) info.Status = answer.Auto == 1 ? GraduatedByItself : Graduated;
            else LogCtrl.Error($"The graduate {answer.Guid} isn't listed.");
        }
        Manager.RefreshDataList();
    }

    /// <summary>It comes again after a broken line, and is the whole truth then too.</summary>
    void HandleGCLoginPushNovitiate(GCLoginPushNovitiate push)
    {
        if (push.HasCdTime) SetCDTime(push.CdTime);
        if (push.HasNum) SetDiscipleCount(push.Num);
        if (push.HasStatus) SetDiscipleGraduate(push.Status);
        mapAllDatas.Clear();
        if (push.HasMasterInfo) AddDataToMap(Teacher, push.MasterInfo);
        RefreshMapData(Disciple, EnumOperateType.Initial, push.pupilInfosList);
    }

    void HandleGCUpdateNovitiateInfo(GCUpdateNovitiateInfo update)
    {
        RefreshMapData((EnumNovitiateLevelType)update.Type, (EnumOperateType)update.Operate, update.infosList);
        Manager.RefreshDataList();
    }

    void HandleGCGetNovitiateReward(GCGetNovitiateReward answer)
    {
        if (!NetManager.ResultSuccess(answer.Result)) return;
        var claimed = GetMapDataReward(answer.Guid) ?? new() { Guid = answer.Guid };
        claimed.AddReciveIds(answer.Id);
        AddMapToReward(claimed);
        Manager.RefreshDataList();
    }

    void HandleGCLoginPushNovitiateAchive(GCLoginPushNovitiateAchive push)
    {
        foreach (var counter in push.achivesList) AddMapToAchive(counter);
        foreach (var claimed in push.neciveRewardsList) AddMapToReward(claimed);
        Manager.RefreshDataList();
    }

    void HandleGCUpdateNovitiateAchive(GCUpdateNovitiateAchive counter)
    {
        AddMapToAchive(new() { Guid = counter.Guid, Type = counter.Type, Param = counter.Param });
        Manager.RefreshDataList();
    }
}
