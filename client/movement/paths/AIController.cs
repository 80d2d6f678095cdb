/// <summary>Runs every walk along a path. An entity has one at a time: a new one takes the old one's place.</summary>
public sealed class AIController : Singleton<AIController>
{
    /// <summary>Oldest first. A finished one stays until the next update.</summary>
    readonly List<AStarBaseEvent> actions = [];

    /// <summary>Starts an action that was made and bound by the caller. False while the entity can neither run nor walk.</summary>
    public bool DoMove(AStarBaseEvent? action, CharacterEntity? entity)
    {
        if (action is null || !MakeRoom(entity)) return false;
        actions.Add(action);
        action.Start();
        return true;
    }

    /// <param name="offset">How near the target counts as there.</param>
    /// <param name="args">What the kind of action wants to know besides.</param>
    public bool DoMove<T>(CharacterEntity? entity, Vector3 targetPos, float offset, object?[]? args = null) where T : AStarBaseEvent, new()
    {
        if (!MakeRoom(entity)) return false;
        var action = new T();
        actions.Add(action);
        action.Create(entity, targetPos, offset, args);
        action.Start();
        return true;
    }

    /// <summary>Follows somebody who moves. A walk that still leads to him goes on: to plan a long way takes a while, standing.</summary>
    public void GoAfter(CharacterEntity follower, Vector3 leader, float distance)
    {
        if (!LeadsTo(leader, follower)) DoMove<AStarFollowEvent>(follower, leader, distance);
    }

    public void StopAIAction(long entityId)
    {
        for (int i = 0; i < actions.Count; i++)
            if (actions[i].entityId == entityId) End(actions[i]);
    }

    public void StopAllAIAction() => actions.ForEach(End);

    public void PauseAIAction() => actions.ForEach(static action => action.Pause());

    public void ResumeAIAction() => actions.ForEach(static action => action.Resume());

    public EPathState GetAIPathState(long entityId)
    {
        foreach (var action in actions)
            if (action.entityId == entityId) return action.GetPathState();
        return EPathState.None;
    }

    /// <summary>The first action that passes the test, if it is of that kind.</summary>
    public T? GetAction<T>(Predicate<AStarBaseEvent> match) where T : AStarBaseEvent => actions.Find(match) as T;

    /// <summary>From the end, so that a walk which an arrival begins takes its first step in the next frame.</summary>
    public override void On_Update(float deltaTime)
    {
        for (int i = actions.Count - 1; i >= 0; i--)
            if (actions[i].isDelete) actions.RemoveAt(i);
            else actions[i].Update(deltaTime);
    }

    public override void On_Destroy()
    {
        actions.Clear();        // a stop would be reported, and the line is closed by now
        base.On_Destroy();
    }

    /// <summary>The old action isn't stopped: the new one takes its controller over in mid-stride.</summary>
    bool MakeRoom(CharacterEntity? entity)
    {
        if (entity?.logicStateMgr?.CanEnterMoveState() != true) return false;
        foreach (var action in actions)
            if (action.entityId == entity.entityId) action.isDelete = true;
        entity.moveToAttack = false;
        return true;
    }

    /// <summary>The farther he has to go, the less it matters where exactly the other one is.</summary>
    bool LeadsTo(Vector3 leader, CharacterEntity follower)
    {
        const float shareOfWay = .25f;
        bool follows = actions.Exists(action => action is AStarFollowEvent { isDelete: false } && action.entityId == follower.entityId);
        return follows && follower.GetAStarController() is { state: EPathState.Finding } walk
            && CommonMathUtils.LessThanDistance(
                walk.position, leader, CommonMathUtils.DistanceRejectY(follower.position, leader) * shareOfWay);
    }

    static void End(AStarBaseEvent action)
    {
        action.isDelete = true;
        action.Stop();
    }
}
