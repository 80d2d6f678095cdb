namespace Kw.Follow;

/// <summary>Keeps the pet near the player, and sets it on whom he attacks or who hits him.</summary>
public sealed class PetFollowDirector : Singleton<PetFollowDirector>
{
    readonly FollowDirectorComponent _director = new();

    /// <summary>The pet's target, and one that it remembers for afterwards; 0 for none.</summary>
    public long curEntityId, cacheEntityId;

    /// <summary>The player's pet while it is out and alive.</summary>
    internal static UserPetEntity? Pet =>
        PetManager.Instance.GetPetState() == PetManager.EnumPetFightState.Fight
        && EntityManager.UserPet is { IsDeath: false } pet ? pet : null;

    public void StartFollow()
    {
        if (_director.GetCommand(EnumCommondType.Default) is null) _director.AddCommand(new PetFollowCommand(), excute: true);
    }

    public void StartAttack()
    {
        if (_director.GetCommand(EnumCommondType.Attack) is null) _director.InsertCommand(new PetAttackCommand());
    }

    public void UserStartAttack()
    {
        curEntityId = TargetManager.Instance.curTargetId;
        StartAttack();
    }

    /// <summary>Somebody has hit the player.</summary>
    public void ListionHit(BaseEntity? hitter)
    {
        if (hitter is null) return;
        if (curEntityId < 1) curEntityId = hitter.entityId;
        else if (hitter.entityId != curEntityId) cacheEntityId = hitter.entityId;
        StartAttack();
    }

    /// <summary>Forgets the targets that are dead or gone, up to the first that isn't.</summary>
    public bool HasTarget() => Lives(ref curEntityId) || Lives(ref cacheEntityId);

    public void SingleFollowFinish() => _director.SingleFollowFinish();

    public void Clear() => _director.Clear();

    public override void On_Update(float ElapsedSeconds) => _director.On_Update(ElapsedSeconds);

    static bool Lives(ref long id)
    {
        if (id < 1 || EntityManager.Instance.GetEntity(id) is not { IsDeath: false }) id = 0;
        return id != 0;
    }
}
