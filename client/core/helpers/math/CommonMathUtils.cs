/// <summary>Distances, equality and containment on the ground: x and z count, height mostly doesn't.</summary>
public static class CommonMathUtils
{
    public static float Vector3ToAngle(Vector3 v) => MathfUtils.Vector3ToAngle(v);
    public static Vector3 Vector3Rotato(Vector3 pos, float angle) => MathfUtils.Vector3Rotato(pos, angle);
    public static float Length(float x, float z) => MathfUtils.Length(x, z);

    public static float GetMax(float param1, float param2, float param3, float param4) =>
        Math.Max(Math.Max(param1, param2), Math.Max(param3, param4));
    public static float GetMin(float param1, float param2, float param3, float param4) =>
        Math.Min(Math.Min(param1, param2), Math.Min(param3, param4));

    public static bool Vector3Equal(Vector3 src, Vector3 dest, float dis = .001f) =>
        Vector3EqualRejectY(src, dest, dis) && Math.Abs(src.Y - dest.Y) <= dis;

    public static bool Vector3EqualRejectY(Vector3 src, Vector3 dest, float dis = .001f) =>
        Math.Abs(src.X - dest.X) <= dis && Math.Abs(src.Z - dest.Z) <= dis;

    public static bool floatEqual(float src, float dest) => Math.Abs((double)(src - dest)) <= 1e-4;

    public static float DistanceRejectY(Vector3 v1, Vector3 v2) => Length(v1.X - v2.X, v1.Z - v2.Z);

    /// <summary>Also true at exactly that distance.</summary>
    public static bool LessThanDistance(Vector3 v1, Vector3 v2, float distance)
    {
        float x = v1.X - v2.X, z = v1.Z - v2.Z;
        return x * x + z * z <= distance * distance;
    }

    /// <summary>Whether the lines v1–v2 and v3–v4 cross or touch.</summary>
    public static bool CrossPoint(Vector3 v1, Vector3 v2, Vector3 v3, Vector3 v4) =>
        Overlap(v1.X, v2.X, v3.X, v4.X) && Overlap(v1.Z, v2.Z, v3.Z, v4.Z)
        && mulptis(v1, v2, v3) * mulptis(v1, v2, v4) <= 0
        && mulptis(v3, v4, v1) * mulptis(v3, v4, v2) <= 0;

    /// <summary>Whether a point lies in a convex four-sided figure, or on its edge. A figure without an area holds nothing.</summary>
    public static bool InRect(Vector3 p, Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3)
    {
        float a = mulptis(v0, v1, p), b = mulptis(v1, v2, p), c = mulptis(v2, v3, p), d = mulptis(v3, v0, p);
        bool neverRight = GetMin(a, b, c, d) >= 0, neverLeft = GetMax(a, b, c, d) <= 0;
        return neverRight != neverLeft;
    }

    /// <summary>On which side of the line ps–pe the point lies: the sign tells.</summary>
    internal static float mulptis(Vector3 ps, Vector3 pe, Vector3 p) => (pe.X - ps.X) * (p.Z - ps.Z) - (pe.Z - ps.Z) * (p.X - ps.X);

    static bool Overlap(float a, float b, float c, float d) => Math.Max(a, b) >= Math.Min(c, d) && Math.Max(c, d) >= Math.Min(a, b);
}
