/// <summary>What the world asks about quests: who is a target, what he says, where a quest leads.</summary>
public sealed partial class MissionManager
{
    readonly MissionEntityState missionState = new();

    public void EntityEnterView(BaseEntity entity) => missionState.EntityEnterView(entity);

    public void EntityLeaveView(BaseEntity entity) => missionState.EntityLeaveView(entity);

    public MissionEntityStateData? GetMissionNPCData(BaseEntity entity) => missionState.GetData(entity.entityId);

    public MissionStatusType GetMissionNPCType(BaseEntity entity) => missionState.GetType(entity.entityId);

    /// <summary>Whether a held quest brings this figure out of hiding.</summary>
    public bool Shows(EnumBID bid, int sid) => dic_Mission.Values.Any(quest => quest.table_Mission.ShownFigures.Contains((bid, sid)));

    /// <param name="isSelect">The player has selected it: the quest also talks to it, or walks there.</param>
    public MissionInfo? GetTargetMissionInfo(BaseEntity entity, bool isSelect) =>
        dic_Mission.Values.FirstOrDefault(quest => quest.IsMissionTarget(entity, isSelect));

    /// <summary>True when a quest's talk takes the place of the NPC's own.</summary>
    public bool CanMissionInteract(BaseEntity entity, bool isSelect) =>
        GetTargetMissionInfo(entity, isSelect) is { LogicType: not EnumMissionLogicType.LookingItem } quest
        && quest.GetMissionStatus() == MissionStatusType.Complete;

    /// <summary>What an NPC says in its window: about a quest if it is the target of one. Empty when it has no words.</summary>
    public static string GetNpcDialogueContent(NPCEntity npc)
    {
        string? aboutQuest = Instance.GetMissionNPCData(npc) switch
        {
            (var quest, MissionStatusType.Complete) =>
                quest.table_Mission.completeTalk.Select(MissionTalkPrototype.Of)
                    .FirstOrDefault(line => line is { IsHeroTalk: false })?.talk,
            ({ table_Mission: { NotCompleteTalkId: > 0 } row }, _) => row.notCompleteTalk,
            _ => null,
        };
        if (!string.IsNullOrEmpty(aboutQuest)) return aboutQuest;
        if (npc.npcPrototype is { DialogueId: > 0 } own) return own.Dialogue;
        LogCtrl.Debug(" NPCDialogueUI Content  Is Null.  NPC ID " + npc.EntitySid);
        return "";
    }

    /// <summary>Where the quest leads now: to its work, or to who takes it back.</summary>
    public static bool TryGetPositionParam(MissionInfo quest, out int dungeonId, out int sceneId, out Vector3 position)
    {
        var row = quest.table_Mission;
        (dungeonId, string[] place) = quest.GetMissionStatus() switch
        {
            MissionStatusType.Complete => (row.completeFubenId, row.completePosition),
            MissionStatusType.NotComplete => (row.fuBenId, row.notCompletePosition),
            _ => (0, []),
        };
        return TryGetPosition(place, out sceneId, out position);
    }

    public static bool TryGetPosition(string[] texts, out int sceneId, out Vector3 position)
    {
        (sceneId, position) = (none, default);
        if (!CheckStringArrayLength(texts, 2) || MissionActionData.Numbers(texts[1]) is not [var x, var y, var z]) return false;
        position = new(x, y, z);
        return int.TryParse(texts[0], out sceneId);
    }

    public static bool CheckStringArrayLength(string[]? texts, int length) => texts?.Length >= length;
}
