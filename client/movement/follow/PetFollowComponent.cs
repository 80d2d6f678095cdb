/// <summary>Lets a pet catch up with somebody; in a fight only when he has gone far.</summary>
public sealed class PetFollowComponent : FollowComponent
{
    const float behind = 4, maxFollowDistance = 18;

    public override void Follow(CharacterEntity? dest)
    {
        if (dest is null || _selfEntity is not { moveToAttack: false } pet) return;
        UpdateFollowDistance(UsualDistance);
        float leash = pet.IsEnterFight ? maxFollowDistance : behind;
        if (CommonMathUtils.DistanceRejectY(pet.position, dest.position) > leash) base.Follow(dest);
    }
}
