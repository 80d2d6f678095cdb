/// <summary>A function that lasts until a walk has ended, at its goal or not.</summary>
public abstract class DungeonSignalWalk : DungeonSignalAffectHandle
{
    /// <summary>Seconds that it waits for a walker who is in the middle of a blow, and for one whom a barrier holds up.</summary>
    const float toSetOut = 3, toArrive = 30;

    AStarDungeonMoveEvent? walk;
    long walkerId;
    Vector3 distPosition;

    protected override bool IsDone => Walker is null || walk is { isDelete: true } || timeCount >= (walk is null ? toSetOut : toArrive);

    CharacterEntity? Walker => EntityManager.Instance.GetEntity<CharacterEntity>(walkerId);

    protected void Walk(CharacterEntity walker, Vector3 to)
    {
        walker.AttachAStarComponent();
        (walkerId, distPosition) = (walker.entityId, to);
        GoOn();
    }

    protected override void GoOn()
    {
        if (walk is not null || Walker is not { } walker || walker.logicStateMgr?.CanEnterMoveState() != true) return;
        walk = new();
        walk.Create(walker, distPosition, 0, SetComplete, null);
        AIController.Instance.DoMove(walk, walker);
    }
}

/// <summary>The player is walked to a "place", and can't steer meanwhile.</summary>
public sealed class DungeonSignalPlayerWalkAffect : DungeonSignalWalk
{
    protected override void Act()
    {
        if (EntityManager.User is not { } user) return;
        LogCtrl.Debug("==============================禁止移动");
        user.SetControllerOnOff(false);
        Walk(user, Place(0));
    }

    protected override void Restore()
    {
        LogCtrl.Debug("==============================开启移动");
        EntityManager.User?.EnterState(EntityLogicStateType.Idle);
        EntityManager.User?.SetControllerOnOff(true);
    }
}

/// <summary>An NPC walks, and doesn't talk meanwhile: "object|place".</summary>
public sealed class DungeonSignalNPCMoveAffect : DungeonSignalWalk
{
    protected override void Act()
    {
        if (Figure(0) is not NPCEntity npc)
        {
            LogCtrl.Warn("npc == null!!!!!!");      // he is out of sight when the player has got himself unstuck meanwhile
            return;
        }
        npc.CanInteraction = false;
        Walk(npc, Place(1));
    }

    protected override void Restore() => (Figure(0) as NPCEntity)?.CanInteraction = true;
}
