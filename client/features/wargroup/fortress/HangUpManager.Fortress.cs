public sealed partial class HangUpManager
{
    /// <summary>Who storms a fort has farther from one gate to the next than he looks for foes.</summary>
    void StormOn()
    {
        if (FortressModule.Instance.IsAttacker && EntityManager.User is { } user && EntityManager.Instance.GetNearestEntity(user.position,
            foe => TargetManager.TargetTypeIsRight(user, foe, ESkillTargetType.Enemy)) is { } next) startPos = next.position;
    }
}
