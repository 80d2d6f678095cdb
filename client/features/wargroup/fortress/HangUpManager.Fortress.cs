public sealed partial class HangUpManager
{
    /// <summary>
    /// Who storms a fort has farther from one gate to the next than he looks for foes, and who has risen at the camp doesn't see the heart.
    /// </summary>
    void StormOn()
    {
        if (!FortressModule.Instance.IsAttacker || EntityManager.User is not { } user) return;
        if (Targets.NearestFoe(user.position) is { } next) startPos = next.position;
        else if (BeyondSight(user.position).FirstOrDefault(static row => NPCPrototype.Of(row.NPCID) is { MonsterType: > 0 }) is { } goal)
            MapTransferManager.TransferMapNone(goal.BirthPositon, fightOn, Reach);
    }
}
