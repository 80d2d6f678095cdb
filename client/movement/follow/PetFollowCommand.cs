namespace Kw.Follow;

/// <summary>Brings the pet back to the player when he has gone on.</summary>
public sealed class PetFollowCommand : ICommand
{
    const float stopDistance = 3;

    public EnumCommondType GetCommandType() => EnumCommondType.Default;

    public bool Finish() => PetFollowDirector.Pet is null;

    public void Excute()
    {
        if (EntityManager.User is not { } user || PetFollowDirector.Pet is not { } pet) return;
        if (!CommonMathUtils.LessThanDistance(pet.position, user.position, stopDistance))
            AIController.Instance.DoMove<AStarMoveEvent>(pet, user.position, stopDistance);
    }
}
