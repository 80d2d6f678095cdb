/// <summary>True for an entity that may be chosen.</summary>
public delegate bool TargetFilterHandler(BaseEntity entity);

/// <summary>
/// Who is alive in an area, the nearest first; never the player at this computer. There is no list when the one to
/// look from isn't in view.
/// </summary>
public sealed partial class EntityManager
{
    /// <summary>The candidates of the running query; so one query must not start another.</summary>
    readonly Dictionary<long, Vector3> _entityPosDic = [];

    public BaseEntity? GetNearestEntity(Vector3 point, TargetFilterHandler? filter = null)
    {
        BaseEntity? nearest = null;
        float least = float.MaxValue;
        foreach (var entity in _mapCharacter.Values)
        {
            float distance = Vector3.DistanceSquared(point, entity.position);
            if (distance >= least || entity.IsDeath || entity is CharacterEntity character && character.IsInDeathState()) continue;
            if (filter is null || filter(entity)) (nearest, least) = (entity, distance);
        }
        return nearest;
    }

    /// <summary>Whether the nearest of them is only a few steps away from the player.</summary>
    public bool IsBesideUser(TargetFilterHandler filter, float metres = 8) =>
        User is { } user && GetNearestEntity(user.position, filter) is { } nearest
            && TargetManager.Instance.TargetInRange(user.position, nearest, metres);

    public List<long>? GetEntityFrontLine_Rect(long id, float distance, float width, float offsetX, float offsetY,
        ESkillTargetType targetType) =>
        GetEntityDirLine_Rect(id, distance, GetEntity<BaseEntity>(id)?.forward ?? default, width, offsetX, offsetY, targetType);

    public List<long>? GetEntityDirLine_Rect(long id, float distance, Vector3 dir, float width, float offsetX, float offsetY,
        ESkillTargetType targetType)
    {
        if (GetEntity<BaseEntity>(id) is not { } source) return null;
        return EntityRangeUtil.GetEntitiesFrontLine_Rect(Candidates(source, targetType), source.position, dir, distance, width,
            offsetX, offsetY);
    }

    /// <summary>Around somebody; friend and foe are the player's, not his.</summary>
    public List<long>? GetEntityInRange(long id, float radius, ESkillTargetType targetType) =>
        GetEntity<BaseEntity>(id) is { } middle ? GetEntityInRange(_user, middle.position, radius, targetType) : null;

    public List<long>? GetEntityInRange(BaseEntity? source, Vector3 point, float radius, ESkillTargetType targetType) =>
        source is null ? null : EntityRangeUtil.GetEntitiesInRange(Candidates(source, targetType), point, radius);

    public List<long>? GetEntityInSector(long id, float radius, float angle, float inradius, ESkillTargetType targetType)
    {
        if (GetEntity<BaseEntity>(id) is not { } source) return null;
        return EntityRangeUtil.GetEntitiesInSector(Candidates(source, targetType), source.position, source.forward, radius, angle,
            inradius);
    }

    public List<BaseEntity>? GetEntityNearby(long id, float radius, float inradius, ESkillTargetType targetType) =>
        GetEntitiesNearby(GetEntity<BaseEntity>(id), radius, inradius, targetType);

    /// <summary>In a ring around somebody, roughly measured.</summary>
    public List<BaseEntity>? GetEntitiesNearby(BaseEntity? source, float radius, float inradius, ESkillTargetType targetType)
    {
        if (source is null || _mapCharacter.Count == 0) return null;
        return [.. from candidate in Candidates(source, targetType)
                   let way = candidate.Value - source.position
                   let distance = MathfUtils.fastApproxDeltaDistance(way.X, way.Y, way.Z)
                   where candidate.Key != source.entityId && distance >= inradius && distance <= radius
                   orderby distance
                   select _mapCharacter[candidate.Key]];
    }

    Dictionary<long, Vector3> Candidates(BaseEntity actor, ESkillTargetType targetType)
    {
        _entityPosDic.Clear();
        foreach (var (id, entity) in _mapCharacter)
            if (TargetManager.TargetTypeIsRight(actor, entity, targetType)) _entityPosDic[id] = entity.position;
        return _entityPosDic;
    }
}
