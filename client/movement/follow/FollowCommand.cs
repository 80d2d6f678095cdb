namespace Kw.Follow;

/// <summary>Keeps the player near somebody, for as long as it isn't taken back.</summary>
public sealed class FollowCommand : ICommand
{
    public long followEntityId { get; set; }
    public float stopDistance { get; set; } = 2;

    public EnumCommondType GetCommandType() => EnumCommondType.Default;

    public bool Finish() => false;

    public void Excute()
    {
        var leader = EntityManager.Instance.GetEntity<CharacterEntity>(followEntityId);
        if (EntityManager.User is not { IsDeath: false } user || leader is null && !TeamModule.Follows) return;
        bool mayRide = !user.IsEnterFight && SceneParamManager.Instance.CurrentPrototype is { usehorse: true };
        if (mayRide && TeamModule.Follows && leader is PlayerEntity { mountId: > 0 }) MountModule.Instance.RideIfAble();
        var goal = leader?.position ?? TeamModule.Instance.GetCaptainPos();
        if (!CommonMathUtils.LessThanDistance(user.position, goal, stopDistance))
            AIController.Instance.GoAfter(user, goal, stopDistance);
    }
}
