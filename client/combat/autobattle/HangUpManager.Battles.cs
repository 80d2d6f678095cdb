/// <summary>In a siege and on the Great Wall he doesn't wait for foes: he goes where it is fought, and waits there.</summary>
public sealed partial class HangUpManager
{
    /// <summary>From the camp to the fight, and from one gate to the next, it is farther than he looks for foes.</summary>
    void MarchOn()
    {
        if (EntityManager.User is not { } user) return;
        bool isStorming = FortressModule.Instance.IsAttacker;
        if (!isStorming && !GreatWallModule.Instance.Calls(user)) return;
        if (Targets.NearestFoe(user.position) is { } next) startPos = next.position;
        else if ((isStorming ? NextGate(user.position) : GreatWallModule.Instance.NextFlag(user.position)) is { } goal
            && !CommonMathUtils.LessThanDistance(user.position, goal, Reach))
            MapTransferManager.TransferMapNone(goal, fightOn, Reach);
    }

    /// <summary>Or the heart, which nobody sees from the camp.</summary>
    static Vector3? NextGate(Vector3 here) =>
        BeyondSight(here).FirstOrDefault(static row => NPCPrototype.Of(row.NPCID) is { MonsterType: > 0 })?.BirthPositon;
}
