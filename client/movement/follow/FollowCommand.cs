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
        if (EntityManager.User is not { } user || EntityManager.Instance.GetEntity<CharacterEntity>(followEntityId) is not { } leader)
            return;
        if (!CommonMathUtils.LessThanDistance(user.position, leader.position, stopDistance))
            AIController.Instance.DoMove<AStarFollowEvent>(user, leader.position, stopDistance);
    }
}
