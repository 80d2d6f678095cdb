/// <summary>Leaves small numbered cubes where a developer wants to see that something was.</summary>
public static class AStarDebug
{
    static int index;

    public static void DebugCube(string funName, Vector3 pos)
    {
        const string root = "DebugRoot";
        global::DebugCube.Make($"{index++}_{Clock.Frame}_{funName}", Node.FindInScenes(root) ?? new(root), pos, new(.1f));
        Log.Info($" DebugCube {funName} {pos} {Clock.Frame}");
    }
}
