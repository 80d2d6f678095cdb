namespace PathComponents;

/// <summary>Ground that agents walk on, as numbered nodes.</summary>
public interface IPathTerrain
{
    int GetPathNodeIndex(Vector3 position);
    Vector3 GetPathNodePos(int index);
    void ComputePortalsForPathSmoothing(Vector3[] roughPath, out Vector3[] lefts, out Vector3[] rights);
    bool IsInBounds(Vector3 position);
    Vector3 GetValidPathFloorPos(Vector3 position);
    float GetTerrainHeight(Vector3 position);
}

/// <summary>The nodes as a search sees them.</summary>
public interface IPlanningWorld
{
    IEnumerable<int> GetNeighbors(int index);
    int GetNumNodes();
    float GetHCost(int from, int goal);
    float GetGCost(int from, int to);
    bool IsNodeBlocked(int index);
}

/// <summary>Knows how high the ground is.</summary>
public interface IHeightmap
{
    float SampleHeight(Vector3 position);
}

/// <summary>Where an agent wants to go.</summary>
public interface INavTarget
{
    Vector3 GetNavTargetPosition();
}

/// <summary>Who asks for a path, and hears what came of it.</summary>
public interface IPathAgent
{
    Vector3 GetPathAgentFootPos();
    void OnPathAgentRequestSucceeded(IPathRequestQuery request);
    void OnPathAgentRequestFailed();
}

/// <summary>A request for a path, as its agent sees it.</summary>
public interface IPathRequestQuery
{
    IReadOnlyList<int> GetSolutionPath();
    Vector3[] GetSolutionPath(IPathTerrain terrain);
    Vector3 GetStartPos();
    Vector3 GetGoalPos();
    IPathAgent GetPathAgent();
    bool HasCompleted();
    bool HasSuccessfullyCompleted();
    bool HasFailed();
}

/// <summary>A component on an agent's node, or above it, that wants to know how its way ended.</summary>
public interface INavigationListener
{
    void OnNavigationRequestFailed();
    void OnNavigationRequestSucceeded();
}
