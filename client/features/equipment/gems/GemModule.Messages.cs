public sealed partial class GemModule
{
    /// <summary>
    /// Only sends the request. The hole keeps its present gem until handleGCSetGemResult gets the
    /// server's answer.
    /// </summary>
    public static void sendCGSetGem(int holeId, int gemId)
    {
        Send(new CGSetGem { GemInfo = new() { PosId = holeId, Sid = gemId } });
        LogCtrl.Info($"CGSetGem 孔ID:{holeId} 宝石ID:{gemId}");
    }

    /// <summary>
    /// As with inlaying, nothing changes here: handleGCOffGemResult empties the hole once the
    /// server agrees.
    /// </summary>
    public static void sendCGOffGem(int holeId)
    {
        Send(new CGOffGem { PosId = holeId });
        LogCtrl.Info($"CGOffGem PosId:{holeId}");
    }

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCLoginPushGemData>(handleGCLoginPushGemData);
        NetManager.Instance.Register<GCSetGemResult>(handleGCSetGemResult);
        NetManager.Instance.Register<GCOffGemResult>(handleGCOffGemResult);
    }

    /// <summary>All that are inlaid. One that was taken out just as his line broke is not among them.</summary>
    void handleGCLoginPushGemData(GCLoginPushGemData push)
    {
        LogCtrl.Info("GCLoginPushGemData 获取结果成功！");
        // The push names only filled holes, so all are emptied first; otherwise a gem that is no
        // longer inlaid would stay in its hole.
        foreach (var hole in allHoleDict.Values) hole.UnloadGem();
        foreach (var inlaid in push.gemInfosList)
        {
            if (GetHoleDataById(inlaid.PosId) is not { } hole)
            {
                LogCtrl.Error($"GCLoginPushGemData 找不到HoleId为{inlaid.PosId}的孔！");
                return;
            }
            if (ItemPrototype.Of(inlaid.Sid) is not { } gem)
            {
                LogCtrl.Error($"GCLoginPushGemData 找不到ItemId为{inlaid.Sid}的宝石道具！");
                return;
            }
            hole.LoadGem(gem);
        }
        // Set before CheckRedPoint, whose notification makes the inlay page redraw its resonance
        // label from this value.
        WorkingSyntonyId = push.SuitId;
        CheckRedPoint();
    }

    void handleGCSetGemResult(GCSetGemResult reply)
    {
        // Result 0 means failure. A reply without GemInfo counts as failed too, because the next
        // line reads the ids from it.
        if (!Succeeded(nameof(GCSetGemResult), reply.Result != 0 && reply.HasGemInfo)) return;
        var (holeId, gemId) = (reply.GemInfo.PosId, reply.GemInfo.Sid);
        LogCtrl.Info($"data.GemInfo.PosId：{holeId} | data.GemInfo.Sid：{gemId}");
        // Both ids are looked up before anything changes: if either is unknown, the hole keeps its
        // gem, the resonance stays, and no result is told.
        if (GetHoleDataById(holeId) is not { } hole) LogCtrl.Error($"GCSetGemResult 找不到Id为{holeId}的孔！");
        else if (ItemPrototype.Of(gemId) is not { } gem) LogCtrl.Error($"GCSetGemResult 找不到Id为{gemId}的宝石！");
        else
        {
            // The hole must hold the gem before TellResult, since the listening page draws from
            // the hole's data and not from the notification.
            hole.LoadGem(gem);
            TellResult(NotificationNames.GEM_LOAD_RESULT, isEmpty: false, reply.SuitId);
        }
        // TellResult only posts to the windows; this also renews the main screen's red point, and
        // it runs even when an id was unknown.
        CheckRedPoint();
    }

    void handleGCOffGemResult(GCOffGemResult reply)
    {
        if (!Succeeded(nameof(GCOffGemResult), reply.Result != 0)) return;
        LogCtrl.Info($"data.PosId：{reply.PosId}");
        if (GetHoleDataById(reply.PosId) is not { } hole) LogCtrl.Error($"GCOffGemResult 找不到HoleId为{reply.PosId}的孔！");
        else
        {
            hole.UnloadGem();
            TellResult(NotificationNames.GEM_UNLOAD_RESULT, isEmpty: true, reply.SuitId);
        }
        CheckRedPoint();
    }

    /// <summary>
    /// Logs either outcome and hands the flag back, so that a handler can log and leave in one
    /// condition.
    /// </summary>
    static bool Succeeded(string reply, bool done)
    {
        if (done) LogCtrl.Info($"{reply} 获取结果成功！");
        else LogCtrl.Error($"{reply} 获取结果失败！");
        return done;
    }

    /// <summary>
    /// Stores the resonance first, because the page that hears the result reads WorkingSyntonyId
    /// while it redraws.
    /// </summary>
    void TellResult(string result, bool isEmpty, int resonance)
    {
        WorkingSyntonyId = resonance;
        Tell(result, isEmpty);
        Post(NotificationNames.GEM_REFRESH_RED_POINT);
    }
}
