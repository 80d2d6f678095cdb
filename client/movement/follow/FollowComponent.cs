/// <summary>Lets one character walk after another.</summary>
public class FollowComponent
{
    protected const float UsualDistance = 2;

    protected CharacterEntity? _selfEntity, _destEntity;

    public float followDistance { get; private set; } = UsualDistance;
    public long destEntityId { get; private set; }

    public static FollowComponent? Create(CharacterEntity? src)
    {
        if (src is null) return null;
        var component = src.GetEntityType() == EEntityType.Pet ? new PetFollowComponent() : new FollowComponent();
        component.Initialization(src);
        return component;
    }

    public void Initialization(CharacterEntity src) =>
        (_selfEntity, followDistance) = (src, UsualDistance * ((TeamModule.Current?.selfIndex ?? 0) + 1));

    public void UpdateFollowDistance(float distance) => followDistance = distance > 0 ? distance : UsualDistance;

    public virtual void Follow(CharacterEntity? dest)
    {
        if (dest is null)
        {
            LogCtrl.Error("找不到跟随的目标了");
            return;
        }
        (_destEntity, destEntityId) = (dest, dest.entityId);
        if (_selfEntity is not null) AIController.Instance.GoAfter(_selfEntity, dest.position, followDistance);
    }

    /// <summary>Sets out anew when the other has got too far ahead.</summary>
    public void Continue()
    {
        _destEntity = EntityManager.Instance.GetEntity<CharacterEntity>(destEntityId);
        if (_destEntity is null || _selfEntity is null) return;
        if (!CommonMathUtils.LessThanDistance(_selfEntity.position, _destEntity.position, followDistance)) Follow(_destEntity);
    }
}
