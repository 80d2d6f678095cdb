/// <summary>Which of some places lie in a circle, a rectangle or a sector; the nearest first.</summary>
public static class EntityRangeUtil
{
    /// <summary>Metres; a sector catches whom it grazes.</summary>
    const float bodyRadius = .5f;

    public static void SortByDistance(Vector3 point, List<long> ids, Dictionary<long, Vector3> positions) =>
        ids.Sort((a, b) => Vector3.DistanceSquared(point, positions[a]).CompareTo(Vector3.DistanceSquared(point, positions[b])));

    /// <summary>Whatever the height.</summary>
    public static List<long> GetEntitiesInRange(Dictionary<long, Vector3> positions, Vector3 point, float radius) =>
        Where(positions, point, place => CommonMathUtils.LessThanDistance(point, place, radius));

    /// <param name="offsetX">Is added to the width.</param>
    /// <param name="offsetY">Is added to the distance.</param>
    public static List<long> GetEntitiesFrontLine_Rect(Dictionary<long, Vector3> positions, Vector3 point, Vector3 dir, float distance,
        float width, float offsetX, float offsetY)
    {
        var side = new Vector3(-dir.Z, 0, dir.X) * (width + offsetX) / 2;
        var ahead = dir * (distance + offsetY);
        var (a, b) = (point + side, point - side);
        return Where(positions, point, place => CommonMathUtils.InRect(place, a + ahead, b + ahead, b, a));
    }

    /// <param name="angle">Degrees, from side to side.</param>
    public static List<long> GetEntitiesInSector(Dictionary<long, Vector3> positions, Vector3 point, Vector3 dir, float radius, float angle,
        float inradius) => Where(positions, point, place =>
    {
        float distance = Vector3.Distance(point, place);
        if (distance > radius || distance < inradius) return false;
        if (distance < bodyRadius) return true;
        float cosine = Vector3.Dot(place - point, Vector3.Normalize(dir)) / distance;
        float aside = MathF.Acos(Math.Clamp(cosine, -1, 1)) - MathF.Asin(bodyRadius / distance);
        return float.RadiansToDegrees(aside) <= angle / 2;
    });

    static List<long> Where(Dictionary<long, Vector3> positions, Vector3 point, Func<Vector3, bool> inside)
    {
        var ids = new List<long>();
        foreach (var (id, place) in positions)
            if (inside(place)) ids.Add(id);
        SortByDistance(point, ids, positions);
        return ids;
    }
}
