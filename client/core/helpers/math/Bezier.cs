/// <summary>Curved flights through the air.</summary>
public static class Bezier
{
    /// <summary>The point at t, from 0 to 1, of the curve from p0 to p2 that p1 pulls aside.</summary>
    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2)
    {
        float u = 1 - t;
        return u * u * p0 + u * 2 * t * p1 + t * t * p2;
    }

    /// <summary>So many points along the curve; the start isn't among them, the end is the last.</summary>
    public static Vector3[] GetBeizerList(Vector3 startPoint, Vector3 controlPoint, Vector3 endPoint, int segmentNum)
    {
        var points = new Vector3[segmentNum];
        for (int i = 1; i <= segmentNum; i++)
            points[i - 1] = CalculateCubicBezierPoint(i / (float)segmentNum, startPoint, controlPoint, endPoint);
        return points;
    }
}
