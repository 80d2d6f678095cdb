/// <summary>A quest that has somebody for its target, and how it stands with him.</summary>
public sealed record MissionEntityStateData(MissionInfo MissionData, MissionStatusType MissionType);

/// <summary>Knows which of the people and things in view wear a quest's mark.</summary>
public sealed class MissionEntityState
{
    readonly Dictionary<long, List<MissionEntityStateData>> mapAll = [];

    /// <summary>None when no quest has it for its target.</summary>
    public static List<MissionEntityStateData>? GetMissionNPCStatus(BaseEntity entity)
    {
        if (entity.GetEntityType() is not (EEntityType.Npc or EEntityType.Device)) return null;
        List<MissionEntityStateData>? found = null;
        foreach (var quest in MissionManager.Instance.GetMissionDic().Values)
            if (quest.GetMissionEnityStatus(entity) is not MissionStatusType.None and var status) (found ??= []).Add(new(quest, status));
        return found;
    }

    public void EntityEnterView(BaseEntity entity)
    {
        if (GetMissionNPCStatus(entity) is { } quests) mapAll[entity.entityId] = quests;
    }

    public void EntityLeaveView(BaseEntity entity) => mapAll.Remove(entity.entityId);

    public void RefreshAllEntityHeadInfo()
    {
        mapAll.Clear();
        foreach (var entity in EntityManager.Instance.GetEntityForType(EnumBID.NPC, EnumBID.Gather))
        {
            EntityEnterView(entity);
            entity.RefreshMissionState();
        }
    }

    /// <summary>A quest that can be handed in counts most, else the latest.</summary>
    public MissionEntityStateData? GetData(long entityId) => mapAll.GetValueOrDefault(entityId) is { } quests
        ? quests.Find(quest => quest.MissionType == MissionStatusType.Complete) ?? quests[^1]
        : null;

    public MissionStatusType GetType(long entityId) => GetData(entityId)?.MissionType ?? MissionStatusType.None;
}
