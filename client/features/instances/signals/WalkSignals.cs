/// <summary>A function that lasts until a walk has ended, at its goal or not.</summary>
public abstract class DungeonSignalWalk : DungeonSignalAffectHandle
{
    AStarDungeonMoveEvent? walk;
    long walkerId;

    protected override bool IsDone => walk is null || walk.isDelete || EntityManager.Instance.GetEntity(walkerId) is null;

    protected void Walk(CharacterEntity walker, Vector3 goal)
    {
        walker.AttachAStarComponent();
        (walk, walkerId) = (new(), walker.entityId);
        walk.Create(walker, goal, 0, SetComplete, null);
        if (!AIController.Instance.DoMove(walk, walker)) walk = null;
    }
}

/// <summary>The player is walked to a "place", and can't steer meanwhile.</summary>
public sealed class DungeonSignalPlayerWalkAffect : DungeonSignalWalk
{
    bool wasFighting;

    protected override void Act()
    {
        if (EntityManager.User is not { } user) return;
        wasFighting = HangUpManager.Instance.IsHangUp;
        HangUpManager.Instance.Stop();      // it would lead him back to where it began
        user.SetControllerOnOff(false);
        Walk(user, Place(0));
    }

    protected override void Restore()
    {
        EntityManager.User?.EnterState(EntityLogicStateType.Idle);
        EntityManager.User?.SetControllerOnOff(true);
        if (wasFighting) HangUpManager.Instance.SetState(true);
    }
}

/// <summary>An NPC walks, and doesn't talk meanwhile: "object|place".</summary>
public sealed class DungeonSignalNPCMoveAffect : DungeonSignalWalk
{
    protected override void Act()
    {
        if (Figure(0) is not NPCEntity npc)
        {
            LogCtrl.Error("npc == null!!!!!!");
            return;
        }
        npc.CanInteraction = false;
        Walk(npc, Place(1));
    }

    protected override void Restore() => (Figure(0) as NPCEntity)?.CanInteraction = true;
}
