namespace Kw.Follow;

/// <summary>Lets the pet cast, until it has nobody left or the player is too far away.</summary>
public sealed class PetAttackCommand : ICommand
{
    const float Leash = 10;
    /// <summary>In place of a skill's id: the pet chooses.</summary>
    const int NextSkill = 0;

    public EnumCommondType GetCommandType() => EnumCommondType.Attack;

    public bool Finish() =>
        PetFollowDirector.Pet is not { } pet || pet.skillPlayer.IsOver()
        || EntityManager.User is not { } user || !CommonMathUtils.LessThanDistance(pet.position, user.position, Leash);

    public void Excute() => PetManager.Instance.CastSkill(NextSkill);
}
