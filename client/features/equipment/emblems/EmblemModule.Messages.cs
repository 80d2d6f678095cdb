using static NotificationNames;

public sealed partial class EmblemModule
{
    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCLoginPushEmbleData>(MessageID.GCLoginPushEmbleData, handleGCLoginPushEmbleData);
        net.Register<GCEmblemActiveResult>(MessageID.GCEmblemActiveResult, handleGCEmblemActiveResult);
        net.Register<GCEmblemAddLevelResult>(MessageID.GCEmblemAddLevelResult, handleGCEmblemAddLevelResult);
        net.Register<GCStoneActiveResult>(MessageID.GCStoneActiveResult, handleGCStoneActiveResult);
        net.Register<GCStoneStageResult>(MessageID.GCStoneStageResult, handleGCStoneStageResult);
        net.Register<GCStoneStrengthResult>(MessageID.GCStoneStrengthResult, handleGCStoneStrengthResult);
    }

    void handleGCLoginPushEmbleData(int msgId, GCLoginPushEmbleData push)
    {
        EmblemList.Clear();
        foreach (var record in push.emblemInfosList) EmblemList[record.GroupId] = record;
        Tell(EMBLEM_UPDATE, null);
        CheckRedPoint();
    }

    void handleGCEmblemActiveResult(int msgId, GCEmblemActiveResult reply)
    {
        if (reply is { Result: not 0, HasEmblemInfo: true }) Store(reply.EmblemInfo, EMBLEM_ACTIVATE);
    }

    void handleGCEmblemAddLevelResult(int msgId, GCEmblemAddLevelResult reply)
    {
        if (reply is { Result: not 0, HasEmblemInfo: true }) Store(reply.EmblemInfo, EMBLEM_UPDATE_LEVEL);
    }

    void handleGCStoneActiveResult(int msgId, GCStoneActiveResult reply)
    {
        if (reply.Result == 0 || !reply.HasStoneInfo || GetEmblemInfoByGroupId(reply.GroupId) is not { } record) return;
        record.AddStoneInfos(reply.StoneInfo);
        Tell(EMBLEM_STONE_ACTIVE, null);
        Tell(EMBLEM_UPDATE, record.EmblemId);
    }

    void handleGCStoneStageResult(int msgId, GCStoneStageResult reply)
    {
        if (reply.Result == 0 || !reply.HasStoneInfo || Raise(reply.GroupId, reply.StoneInfo) is not { } record) return;
        MessageController.Instance.SendNotification(EMBLEM_STONE_REFRESH_STAGE, this, null, record, reply.StoneInfo.Pos);
        Tell(EMBLEM_UPDATE, record.EmblemId);
    }

    void handleGCStoneStrengthResult(int msgId, GCStoneStrengthResult reply)
    {
        if (reply.Result == 0 || !reply.HasStoneInfo || Raise(reply.GroupId, reply.StoneInfo) is not { } record) return;
        MessageController.Instance.SendNotification(EMBLEM_STONE_REFRESH_STRENGTHEN, this, null, record, reply.StoneInfo.Pos);
        Tell(EMBLEM_STONE_EFFECT, reply.StoneInfo.Pos);
    }

    void Store(EmblemInfo record, string change)
    {
        EmblemList[record.GroupId] = record;
        Tell(change, record.EmblemId);
    }

    /// <summary>Puts a stone on its new rows, and gives its emblem; none when that isn't active.</summary>
    EmblemInfo? Raise(int group, StoneInfo raised)
    {
        var record = GetEmblemInfoByGroupId(group);
        if (record?.stoneInfosList.FirstOrDefault(stone => stone.Pos == raised.Pos) is { } kept)
            (kept.StageId, kept.StrengthId) = (raised.StageId, raised.StrengthId);
        return record;
    }
}
