namespace PathComponents;

/// <summary>What an agent asks for.</summary>
/// <param name="m_replanInterval">Seconds after which the way is planned anew, from where the agent is to where
/// the target is; 0 for never.</param>
public sealed record PathPlanParams(Vector3 m_startPos, INavTarget m_target, float m_replanInterval)
{
    public Vector3 m_goalPos { get; } = m_target.GetNavTargetPosition();
}

/// <summary>A target that stays.</summary>
public sealed class NavTargetPos(Vector3 position, IPathTerrain terrain) : INavTarget
{
    public Vector3 GetNavTargetPosition() => terrain.GetValidPathFloorPos(position);
}

/// <summary>A target that may move.</summary>
public sealed class NavTargetObject(Node target, IPathTerrain terrain) : INavTarget
{
    public Vector3 GetNavTargetPosition() => terrain.GetValidPathFloorPos(target.Position);
}
