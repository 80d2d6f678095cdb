/*
 * Takes in the server's emblem messages, writes them to EmblemList and then tells the listeners.
 * The login push replaces the whole list, while the other messages are answers that change one
 * emblem or one of its stones. An answer with Result 0 or without its info is dropped without a
 * notice. Data is written before the notification goes out, so a listener that reads the list
 * finds the new state.
 */
using static NotificationNames;

public sealed partial class EmblemModule
{
    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCLoginPushEmbleData>(handleGCLoginPushEmbleData);
        net.Register<GCEmblemActiveResult>(handleGCEmblemActiveResult);
        net.Register<GCEmblemAddLevelResult>(handleGCEmblemAddLevelResult);
        net.Register<GCStoneActiveResult>(handleGCStoneActiveResult);
        net.Register<GCStoneStageResult>(handleGCStoneStageResult);
        net.Register<GCStoneStrengthResult>(handleGCStoneStrengthResult);
    }

    void handleGCLoginPushEmbleData(GCLoginPushEmbleData push)
    {
        // Cleared first, so that groups missing from the push don't survive. If a group comes
        // twice, the later record wins.
        EmblemList.Clear();
        foreach (var record in push.emblemInfosList) EmblemList[record.GroupId] = record;
        Tell(EMBLEM_UPDATE, null);
        // Comes after the list is filled, because Judge reads it.
        CheckRedPoint();
    }

    void handleGCEmblemActiveResult(GCEmblemActiveResult reply)
    {
        if (reply is { Result: not 0, HasEmblemInfo: true }) Store(reply.EmblemInfo, EMBLEM_ACTIVATE);
    }

    void handleGCEmblemAddLevelResult(GCEmblemAddLevelResult reply)
    {
        if (reply is { Result: not 0, HasEmblemInfo: true }) Store(reply.EmblemInfo, EMBLEM_UPDATE_LEVEL);
    }

    void handleGCStoneActiveResult(GCStoneActiveResult reply)
    {
        if (reply.Result == 0 || !reply.HasStoneInfo || GetEmblemInfoByGroupId(reply.GroupId) is not { } record) return;
        record.AddStoneInfos(reply.StoneInfo);
        Tell(EMBLEM_STONE_ACTIVE, null);
        Tell(EMBLEM_UPDATE, record.EmblemId);
    }

    void handleGCStoneStageResult(GCStoneStageResult reply)
    {
        // Raise writes, so it stands last in the condition and runs only for a successful answer
        // that carries a stone. A null from it means that the emblem isn't active.
        if (reply.Result == 0 || !reply.HasStoneInfo || Raise(reply.GroupId, reply.StoneInfo) is not { } record) return;
        MessageController.Instance.SendNotification(EMBLEM_STONE_REFRESH_STAGE, this, null, record, reply.StoneInfo.Pos);
        Tell(EMBLEM_UPDATE, record.EmblemId);
    }

    void handleGCStoneStrengthResult(GCStoneStrengthResult reply)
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
        // Writes into the stone already held, found by its Pos, instead of replacing it. When no
        // stone matches, nothing is written, yet the record is returned and the callers still send
        // their notices.
        if (record?.stoneInfosList.FirstOrDefault(stone => stone.Pos == raised.Pos) is { } kept)
            (kept.StageId, kept.StrengthId) = (raised.StageId, raised.StrengthId);
        return record;
    }
}
