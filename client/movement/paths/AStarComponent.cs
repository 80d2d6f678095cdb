/// <summary>What an entity needs to walk along paths: who plans them, and who leads it along.</summary>
public sealed class AStarComponent(CharacterEntity? entity)
{
    public PathManager? pathManager { get; private set; } = entity is null ? null : new(entity.GetEntityType());
    public AStarController? astarController { get; private set; } = entity is null ? null : new(entity);

    public void Update(float deltaTime) => pathManager?.On_Update(deltaTime);

    public void Destory()
    {
        pathManager?.On_Destroy();
        (pathManager, astarController) = (null, null);
    }
}
