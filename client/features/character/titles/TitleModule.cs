using static NotificationNames;

/// <summary>The messages of titles, achievements and ranks of honour.</summary>
public sealed class TitleModule : BaseObject, IServerMessage
{
    static TitleManager Titles => TitleManager.Instance;

    public static void SendGetGloryInfo() => Send(new CGGloryMapMsg());
    public static void SendWearGlory(int gloryId) => Send(new CGUserGloryMsg { GloryId = gloryId });
    public static void SendGetOffGlory() => Send(new CGDebusGloryMsg());
    public static void SendUpHonorTitle(int titleId) => Send(new CGUpTitleMsg { TitleId = titleId });
    public static void SendReceiveAchieveReward(int templateId) => Send(new CGAchieveReward { TemplateId = templateId });

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCUpTitleResult>(MessageID.GCUpTitleResult, OnUpHonorTitleResult);
        net.Register<GCGloryInfo>(MessageID.GCGloryInfo, OnGloryInfoNotify);
        net.Register<GCUserGloryResult>(MessageID.GCUserGloryResult, HandleWearGloryResult);
        net.Register<GCDebusGloryResult>(MessageID.GCDebusGloryResult, HandleGetOffGloryResult);
        net.Register<GCGloryTimeOutId>(MessageID.GCGloryTimeOutId, PastDueGloryNotify);
        net.Register<GCGetNewGlory>(MessageID.GCGetNewGlory, ObtainNewGloryNotify);
        net.Register<GCAchieveRewardResult>(MessageID.GCAchieveRewardResult, AchieveRewardNotify);
    }

    static void OnUpHonorTitleResult(int msgId, GCUpTitleResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        if (HonorTitlePrototype.Of(result.TitleId) is { } rank) MessageTipsManager.ShowMessage(LangStringDefine.GetHonorTitle, rank.Name);
        Post(GLORY_LEVEL_UP);
    }

    /// <summary>It only adds: what it doesn't list stays as it is.</summary>
    static void OnGloryInfoNotify(int msgId, GCGloryInfo all)
    {
        Titles.InitObtainGloryInfo(all.gloryInfoList);
        foreach (var progress in all.gloryNotInfoList) Titles.UpdateGroupProgress(progress);
        if (all.HasUserGloryId) Titles.WearId = all.UserGloryId;
        Titles.CheckRedPoint();
        Post(GLORY_OPEN_REFRESH);
    }

    static void HandleWearGloryResult(int msgId, GCUserGloryResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        Titles.WearId = result.GloryId;
        RefreshRow(result.LastGloryId);
        RefreshRow(result.GloryId);
        MessageTipsManager.ShowMessage(LangStringDefine.WearGlorySuccess);
    }

    static void HandleGetOffGloryResult(int msgId, GCDebusGloryResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        Titles.WearId = 0;
        RefreshRow(result.LastGloryId);
    }

    static void PastDueGloryNotify(int msgId, GCGloryTimeOutId expired)
    {
        foreach (int id in expired.gloryIdList)
        {
            Titles.OnGloryPastDue(id);
            RefreshRow(id);
        }
    }

    static void ObtainNewGloryNotify(int msgId, GCGetNewGlory earned)
    {
        if (!earned.HasGloryInfo) return;
        Titles.AddGloryInfo(earned.GloryInfo);
        Titles.GetNewGlory(earned.GloryInfo);
        RefreshRow(earned.GloryInfo.GloryId);
    }

    static void AchieveRewardNotify(int msgId, GCAchieveRewardResult result)
    {
        const int refused = 0;
        if (result.Result == refused) return;
        AudioManager.Instance.Play(EnumCue.Reward);
        Titles.AddReceiveReward(result.TemplateId);
        Titles.CheckAchievementRedPoint();
        RefreshRow(result.TemplateId);
    }

    static void RefreshRow(int gloryId) => MessageController.Instance.SendNotification(GLORY_LISTITEM_REFRESH, null, null, gloryId);
}
