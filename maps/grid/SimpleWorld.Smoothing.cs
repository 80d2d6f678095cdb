namespace Maps;

public sealed partial class SimpleWorld
{
    /// <summary>Where a way passes from one cell into its neighbour; both ends are zero for cells that don't touch.</summary>
    public void ComputePortal(Vector3 start, Vector3 end, out Vector3 left, out Vector3 right)
    {
        int from = GetIndexByPos(start), to = GetIndexByPos(end);
        int direction = from < 0 || to < 0 ? -1 : (int)GetNeighborDirection(from, to);
        // The ends lie towards the directions on both sides of the step's own: corners for a straight step, else middles of edges.
        Vector3 Towards(int side) => GetPosByIndex(from) + new Vector3(StepX[side % 8], 0, StepZ[side % 8]) / 2;
        (left, right) = direction < 0 ? default : (Towards(direction + 7), Towards(direction + 1));
    }

    public void ComputePortals(Vector3[]? roughPath, out Vector3[]? lefts, out Vector3[]? rights)
    {
        (lefts, rights) = (null, null);
        if (roughPath is not { Length: >= 2 }) return;
        (lefts, rights) = (new Vector3[roughPath.Length - 1], new Vector3[roughPath.Length - 1]);
        for (int i = 0; i < lefts.Length; i++) ComputePortal(roughPath[i], roughPath[i + 1], out lefts[i], out rights[i]);
    }

    /// <summary>The path pulled taut within its cells.</summary>
    public Vector3[]? GetSmoothPath(Vector3[]? roughPath)
    {
        if (roughPath is not { Length: > 0 }) return null;
        ComputePortals(roughPath, out var lefts, out var rights);
        return PathSmoother.Smooth(roughPath, roughPath[0], roughPath[^1], lefts ?? [], rights ?? []);
    }

    /// <summary>The path without the inner points of its straight runs.</summary>
    public Vector3[]? GetSmoothPathEx(Vector3[]? roughPath)
    {
        if (roughPath is not { Length: > 0 }) return null;
        List<Vector3> path = [roughPath[0]];
        Vector3? before = null;
        for (int i = 1; i < roughPath.Length; i++)
        {
            var direction = Vector3.Normalize(roughPath[i] - roughPath[i - 1]);
            if (direction == before) path[^1] = roughPath[i];
            else path.Add(roughPath[i]);
            before = direction;
        }
        return [.. path];
    }
}
