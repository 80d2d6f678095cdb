namespace Maps;

/// <summary>Pulls a path taut through the portals between its cells.</summary>
public static class PathSmoother
{
    public static Vector3[] Smooth(Vector3[] path, Vector3 start, Vector3 goal, Vector3[] lefts, Vector3[] rights)
    {
        if (path.Length <= 2) return [start, goal];
        // Two points in one cell have no portal between them.
        List<(Vector3 Left, Vector3 Right)> portals = [.. lefts.Zip(rights).Where(portal => portal != default), (goal, goal)];
        List<Vector3> taut = [start];
        var apex = start;
        var left = start;
        var right = start;
        int leftAt = -1;
        int rightAt = -1;
        for (int i = 0; i < portals.Count; i++)
        {
            var portal = portals[i];
            if (Side(apex, left, portal.Right) > 0) i = TurnAt(left, leftAt);
            else if (Side(apex, right, portal.Left) < 0) i = TurnAt(right, rightAt);
            else
            {
                if (Side(apex, right, portal.Right) >= 0) (right, rightAt) = (portal.Right, i);
                if (Side(apex, left, portal.Left) <= 0) (left, leftAt) = (portal.Left, i);
            }
        }
        if (taut[^1] != goal) taut.Add(goal);
        return [.. taut];

        int TurnAt(Vector3 corner, int at)
        {
            taut.Add(corner);
            apex = left = right = corner;
            leftAt = rightAt = at;
            return at;
        }
    }

    /// <summary>Above 0 when the point lies to the left of the line from the apex.</summary>
    static float Side(Vector3 apex, Vector3 end, Vector3 point) => Vector3.Cross(point - apex, end - apex).Y;
}
