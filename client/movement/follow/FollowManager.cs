/// <summary>Any number of followers, each sent after its leader twice a second by whoever updates this.</summary>
[Unlisted]
public sealed class FollowManager : Singleton<FollowManager>
{
    const float _updateInterval = .5f;

    readonly Dictionary<long, FollowComponent> _followComponent = [];
    float _curInterval = _updateInterval;

    public void StartFollow(CharacterEntity? src, long destEntityId) =>
        StartFollow(src, EntityManager.Instance.GetEntity<CharacterEntity>(destEntityId));

    public void StartFollow(CharacterEntity? src, CharacterEntity? dest)
    {
        if (src is null || dest is null) return;
        (_followComponent[src.entityId] = GetFollowComponent(src.entityId) ?? FollowComponent.Create(src)!).Follow(dest);
    }

    public FollowComponent? GetFollowComponent(long entityId) => _followComponent.GetValueOrDefault(entityId);

    public void Continue(CharacterEntity entity) => GetFollowComponent(entity.entityId)?.Continue();

    public void StopFollow(CharacterEntity? entity)
    {
        if (entity is not null) StopFollow(entity.entityId);
    }

    public void StopFollow(long entityId)
    {
        ReleaseFollow(entityId);
        LogCtrl.Debug("{0} follows nobody any more", entityId);
    }

    /// <summary>Only if it is this one whom he follows.</summary>
    public void StopFollow(long srcEntityId, long destEntityId)
    {
        if (GetFollowComponent(srcEntityId)?.destEntityId == destEntityId) StopFollow(srcEntityId);
    }

    public void ReleaseFollow(long entityId)
    {
        AIController.Instance.StopAIAction(entityId);
        _followComponent.Remove(entityId);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        if (_followComponent.Count == 0) return;
        if (_curInterval < _updateInterval)
        {
            _curInterval += ElapsedSeconds;
            return;
        }
        _curInterval = 0;
        foreach (var component in _followComponent.Values) component.Continue();
    }
}
