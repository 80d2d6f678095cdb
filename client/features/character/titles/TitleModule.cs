/*
 * Links the server's messages to TitleManager and the open pages. The Send methods change nothing
 * locally; the handlers registered here write the outcome into TitleManager first and notify
 * afterwards, because the pages read their state from there when they redraw. Most answers end in
 * RefreshRow, while the full list posts GLORY_OPEN_REFRESH, at which TitleUI also adds its pages.
 */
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
        net.Register<GCUpTitleResult>(OnUpHonorTitleResult);
        net.Register<GCGloryInfo>(OnGloryInfoNotify);
        net.Register<GCUserGloryResult>(HandleWearGloryResult);
        net.Register<GCDebusGloryResult>(HandleGetOffGloryResult);
        net.Register<GCGloryTimeOutId>(PastDueGloryNotify);
        net.Register<GCGetNewGlory>(ObtainNewGloryNotify);
        net.Register<GCAchieveRewardResult>(AchieveRewardNotify);
    }

    static void OnUpHonorTitleResult(GCUpTitleResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        if (HonorTitlePrototype.Of(result.TitleId) is { } rank) MessageTipsManager.ShowMessage(LangStringDefine.GetHonorTitle, rank.Name);
        Post(GLORY_LEVEL_UP);
    }

    /// <summary>It only adds: what it doesn't list stays as it is.</summary>
    static void OnGloryInfoNotify(GCGloryInfo all)
    {
        Titles.InitObtainGloryInfo(all.gloryInfoList);
        foreach (var progress in all.gloryNotInfoList) Titles.UpdateGroupProgress(progress);
        // Without this field the title worn so far is kept; it isn't reset to 0.
        if (all.HasUserGloryId) Titles.WearId = all.UserGloryId;
        Titles.CheckRedPoint();
        Post(GLORY_OPEN_REFRESH);
    }

    static void HandleWearGloryResult(GCUserGloryResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        // Set before both refreshes, since a row picks its button by comparing WearId with its own
        // id.
        Titles.WearId = result.GloryId;
        RefreshRow(result.LastGloryId);
        RefreshRow(result.GloryId);
        MessageTipsManager.ShowMessage(LangStringDefine.WearGlorySuccess);
    }

    static void HandleGetOffGloryResult(GCDebusGloryResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        Titles.WearId = 0;
        RefreshRow(result.LastGloryId);
    }

    static void PastDueGloryNotify(GCGloryTimeOutId expired)
    {
        foreach (int id in expired.gloryIdList)
        {
            // Takes the title out of the owned ones but leaves WearId alone.
            Titles.OnGloryPastDue(id);
            RefreshRow(id);
        }
    }

    static void ObtainNewGloryNotify(GCGetNewGlory earned)
    {
        if (!earned.HasGloryInfo) return;
        // Has to precede GetNewGlory, whose pop-up conditions read the obtain and reward flags
        // that are stored here.
        Titles.AddGloryInfo(earned.GloryInfo);
        Titles.GetNewGlory(earned.GloryInfo);
        RefreshRow(earned.GloryInfo.GloryId);
    }

    static void AchieveRewardNotify(GCAchieveRewardResult result)
    {
        const int refused = 0;
        // Only 0 stops here, and without a message; any other result counts as a reward received.
        if (result.Result == refused) return;
        AudioManager.Instance.Play(EnumCue.Reward);
        Titles.AddReceiveReward(result.TemplateId);
        // Comes after the flag is set, so the red point goes out once no other obtained
        // achievement has a reward waiting.
        Titles.CheckAchievementRedPoint();
        RefreshRow(result.TemplateId);
    }

    /// <summary>
    /// The id travels with the notification, but GloryPage answers by redrawing its categories and
    /// its whole list, and only while it is active.
    /// </summary>
    static void RefreshRow(int gloryId) => MessageController.Instance.SendNotification(GLORY_LISTITEM_REFRESH, null, null, gloryId);
}
